import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import {isValidName} from '@/shared/menu/names';
import type {DeliveryPromotionForm} from '@/shared/promotions/deliveryPromotionForm';
import type {RoamlyPromotion} from '@/shared/promotions/state/promotion';

import {limitFault} from '../../limitFault';

/** The errors in the form. `field…` means that a field is empty, `valid…` (and `emojiName`) that it is invalid. */
export type FormErrors = Partial<
  Record<
    | 'fieldName'
    | 'emojiName'
    | 'fieldDiscountPrice'
    | 'fieldOriginalPrice'
    | 'validDiscountedPrice'
    | 'validOriginalPrice'
    | 'greaterPrice'
    | 'isExceedDeliveryCartSize'
    | 'fieldPic'
    | 'fieldStartDate'
    | 'fieldEndDate'
    | 'validEndDate'
    | 'fieldAmount'
    | 'validAmount'
    | 'fieldAmountPerPerson'
    | 'validAmountPerPerson',
    boolean
  >
>;

/** Prices and amounts are the typed texts. */
export type PromotionForm = {
  name: string;
  description: string;
  discountedPrice: string;
  originalPrice: string;
  /** The address of the shown photo. After an upload, this is a file on the device. */
  promotionPic: string;
  /** The addresses of the photo on the server. */
  imageUrl: DeliveryPromotionForm['photo'];
  imgLoading: boolean;
  startDate?: Date;
  endDate?: Date;
  /** True if customers can only buy the promotion `amount` times in all. */
  limit: boolean;
  amount: string;
  /** How often customers have bought the promotion. */
  used: number;
  limitPerPerson: boolean;
  amountPerPerson: string;
  active: boolean;
  status: DeliveryPromotionForm['status'];
  errors: FormErrors;
};

const emptyForm: PromotionForm = {
  name: '',
  description: '',
  discountedPrice: '',
  originalPrice: '',
  promotionPic: '',
  imageUrl: {},
  imgLoading: false,
  limit: false,
  amount: '',
  used: 0,
  limitPerPerson: false,
  amountPerPerson: '',
  active: true,
  status: '',
  errors: {},
};

const toLimitText = (limit: number | null | undefined) => (limit && limit > 0 ? String(limit) : '');
const toDate = (seconds: number | null | undefined) => (seconds ? new Date(seconds * 1000) : undefined);

export function toForm(promotion?: RoamlyPromotion): PromotionForm {
  if (!promotion) return emptyForm;
  const {photo, status} = promotion;
  const amount = toLimitText(promotion.quota);
  const amountPerPerson = toLimitText(promotion.limitPerUser);
  return {
    ...emptyForm,
    name: promotion.title ?? '',
    description: promotion.detail ?? '',
    discountedPrice: String(promotion.unitPrice || 0),
    originalPrice: String(promotion.fullPrice || 0),
    promotionPic: photo?.largeUrl ?? '',
    imageUrl: photo ?? {},
    startDate: toDate(promotion.startDate),
    endDate: toDate(promotion.endDate),
    limit: amount !== '',
    amount,
    used: promotion.claim ?? 0,
    limitPerPerson: amountPerPerson !== '',
    amountPerPerson,
    active: status !== TGenRoamlyPromotionStatus.Unavailable,
    status: status ?? '',
  };
}

/** The errors that disappear when staff change a field. */
const errorsByField = {
  name: ['fieldName', 'emojiName'],
  description: [],
  discountedPrice: ['fieldDiscountPrice', 'validDiscountedPrice'],
  originalPrice: ['fieldOriginalPrice', 'validOriginalPrice', 'greaterPrice', 'isExceedDeliveryCartSize'],
  limit: [],
  amount: ['fieldAmount', 'validAmount'],
  limitPerPerson: [],
  amountPerPerson: ['fieldAmountPerPerson', 'validAmountPerPerson'],
  active: [],
} satisfies Partial<Record<keyof PromotionForm, (keyof FormErrors)[]>>;

type FieldName = keyof typeof errorsByField;
export type OnChange = (field: FieldName, value: string | boolean) => void;

export const remainingErrors = (form: PromotionForm, ...solved: (keyof FormErrors)[]): FormErrors => ({
  ...form.errors,
  ...Object.fromEntries(solved.map(error => [error, false])),
});

export function withChange(form: PromotionForm, field: FieldName, value: string | boolean): PromotionForm {
  const changed = {...form, [field]: value, errors: remainingErrors(form, ...errorsByField[field])};
  if (field === 'limit' && !value) return withChange(changed, 'amount', '');
  if (field === 'limitPerPerson' && !value) return withChange(changed, 'amountPerPerson', '');
  return changed;
}

export function withStartDate(form: PromotionForm, date: Date): PromotionForm {
  // Without the time of day, since a promotion for a single day could otherwise start after its end.
  const startDate = dateLib(date).startOf('day').toDate();
  return {...form, startDate, errors: remainingErrors(form, 'fieldStartDate')};
}

export function withEndDate(form: PromotionForm, date: Date): PromotionForm {
  const {startDate} = form;
  if (startDate && date < startDate) return {...form, endDate: startDate};
  return {...form, endDate: date, errors: remainingErrors(form, 'fieldEndDate', 'validEndDate')};
}

/** The errors to show in the form, and the texts of an alert. */
type Fault = {errors: FormErrors; title?: string; message?: string};

const isPrice = (text: string) => /^\d+(\.\d+)?$/.test(text) && Number(text) > 0;

const findMissing = (form: PromotionForm, isNew: boolean): FormErrors => ({
  fieldName: !form.name,
  fieldDiscountPrice: !form.discountedPrice,
  fieldOriginalPrice: !form.originalPrice,
  // A photo that is still uploading would be missing in the request.
  fieldPic: form.imgLoading || (isNew && !form.promotionPic),
  fieldStartDate: !form.startDate,
  fieldEndDate: !form.endDate,
  fieldAmount: form.limit && !form.amount,
  fieldAmountPerPerson: form.limitPerPerson && !form.amountPerPerson,
});

/** Returns the first problem that prevents a save. */
export function findFault(form: PromotionForm, isNew: boolean, highestPrice: number): Fault | undefined {
  const {name, discountedPrice, originalPrice, startDate, endDate} = form;
  const missing = findMissing(form, isNew);
  if (Object.values(missing).includes(true)) {
    return {errors: missing, title: t('promotion.error.incomplete_field')};
  }
  if (!name.trim() || !isValidName(name)) return {errors: {...form.errors, emojiName: true}};

  const warn = (error: keyof FormErrors, message: string): Fault => ({
    errors: {[error]: true},
    title: t('promotion.error.warn'),
    message,
  });
  if (!isPrice(discountedPrice)) return warn('validDiscountedPrice', t('promotion.error.price'));
  if (!isPrice(originalPrice)) return warn('validOriginalPrice', t('promotion.error.price'));
  if (Number(originalPrice) > highestPrice) {
    const value = formatNumber(highestPrice, '0,0');
    return warn('isExceedDeliveryCartSize', t('promotion.error.exceed_delivery_cart_size', {value}));
  }
  if (Number(originalPrice) <= Number(discountedPrice)) {
    return warn('greaterPrice', t('promotion.error.greater_price'));
  }
  if (limitFault(form.limit, form.amount, form.used)) {
    const {used} = form;
    return warn('validAmount', used ? t('promotion.requiredMoreThanUsedQuota', {used}) : t('promotion.error.amount'));
  }
  if (limitFault(form.limitPerPerson, form.amountPerPerson)) {
    return warn('validAmountPerPerson', t('promotion.error.amountPerPerson'));
  }
  if (dateLib(endDate).isBefore(startDate, 'day')) {
    return {errors: {validEndDate: true}, title: t('promotion.error.date')};
  }
  if (dateLib(endDate).isBefore(dateLib(), 'day')) return warn('validEndDate', t('promotion.error.expired'));
  return undefined;
}

/** The parts of the form, from top to bottom, with the errors that they show. */
const parts: Record<string, (keyof FormErrors)[]> = {
  fields: [
    'fieldName',
    'emojiName',
    'fieldDiscountPrice',
    'fieldOriginalPrice',
    'validDiscountedPrice',
    'validOriginalPrice',
    'greaterPrice',
    'isExceedDeliveryCartSize',
  ],
  photoAndDates: ['fieldPic', 'fieldStartDate', 'fieldEndDate', 'validEndDate'],
  limits: ['fieldAmount', 'validAmount', 'fieldAmountPerPerson', 'validAmountPerPerson'],
};

export const findWrongPart = (errors: FormErrors): string =>
  Object.keys(parts).find(part => parts[part]?.some(error => errors[error])) ?? 'fields';

/** Returns the request for a form without errors. */
export const formToRequest = (form: PromotionForm): DeliveryPromotionForm => ({
  title: form.name.trim(),
  description: form.description,
  photo: form.imageUrl,
  limitPerUser: form.limitPerPerson ? Number(form.amountPerPerson) : 0,
  quota: form.limit ? Number(form.amount) : 0,
  discountedPrice: Number(form.discountedPrice),
  originalPrice: Number(form.originalPrice),
  startDate: dateLib(form.startDate).startOf('day').unix(),
  endDate: dateLib(form.endDate).endOf('day').unix(),
  published: form.active,
  status: form.status,
});
