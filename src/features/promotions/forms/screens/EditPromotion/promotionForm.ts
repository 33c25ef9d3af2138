import {dateLib} from '@/i18n/dates';
import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import type {DeliveryPromotionForm} from '@/shared/promotions/deliveryPromotionForm';
import type {RoamlyPromotion} from '@/shared/promotions/state/promotion';

/**
 * The errors in the form. `field…` means that a field is empty, `valid…` that it is invalid. `emojiName`: the name is
 * invalid, such as one with emojis or only blanks.
 */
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
