import {DEFAULT_ALL_WEEK} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import type {CreatePromotionInput} from '@/services/graphql/types.generated';
import {OrderDiscountType} from '@/shared/promotions/kinds';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';

import type {EnablePromotionManagePage} from '../state/enablePromotionManagePage';
import {DEFAULT_PROMOTION_TIME, type MinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';

const {RatioDiscount} = OrderDiscountType;

/** The server's names of the weekdays. In the app, a weekday is the index in this list. */
const DAY_NAMES = ['SUN', 'MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT'];

export const getDayOfWeekInNumber = (names: string[] | null | undefined) =>
  DAY_NAMES.flatMap((name, day) => (names?.includes(name) ? day : []));

// Without the fields that order discounts don't use.
type Form = Omit<MinimumPurchasePromotionPage, 'validDate' | 'expiredDate' | 'disableDaySetting'>;
type Quotas = Omit<EnablePromotionManagePage, 'limitPerOrder' | 'amountPerOrder' | 'active' | 'error'>;
/** The two forms of an order discount: `form` has its amount and period, `quotas` how often it can be used. */
export type OrderDiscountForms = {form: Form; quotas: Quotas};

/** Returns 0 until staff have entered an amount. */
const minimumOf = ({minimumAmount}: Form) => Number(minimumAmount.value ?? 0);

/** Returns the title for customers, by default in the app's language. */
export function getPromotionTitle(form: Form, locale?: Locale): string {
  const minimumAmount = minimumOf(form);
  const discount = Number(form.discount.value);
  const texts = 'minimumPurchasePromotion.promotionName';
  if (form.discountType === RatioDiscount && form.isMaximumDiscount) {
    const maximum = Number(form.maximumDiscount.value);
    return t(`${texts}.RATIO_DISCOUNT_MAXIMUM`, {locale, minimumAmount, discount, limited: maximum});
  }
  return t(`${texts}.${form.discountType}`, {locale, minimumAmount, value: discount});
}

/** Returns the chosen weekdays, or an empty list if the discount applies on every day of its period. */
function chosenDays({daysOfWeek, availableDayOfWeek}: Form): number[] {
  // If the period lacks a weekday, staff can't choose days.
  const isShortPeriod = availableDayOfWeek.length < 7;
  const areAllChosen = daysOfWeek.length === 7;
  return isShortPeriod || areAllChosen ? [] : daysOfWeek;
}

/** Returns the chosen hours, or an empty list for the whole day. */
const chosenHours = ({timePeriods: {begin, end}}: Form) =>
  begin === DEFAULT_PROMOTION_TIME.START && end === DEFAULT_PROMOTION_TIME.END ? [] : [{begin, end}];

/** 0 means no limit. */
const limitOrZero = (isLimited: boolean, amount: string) => (isLimited ? Number(amount) : 0);

export function orderDiscountRequest(form: Form, quotas: Quotas) {
  const isRatio = form.discountType === RatioDiscount;
  const discount = Number(form.discount.value);
  return {
    title: {th: getPromotionTitle(form, Locale.TH), en: getPromotionTitle(form, Locale.EN)},
    promotionType: form.discountType,
    info: {
      discount: isRatio ? 0 : discount,
      minimumAmount: minimumOf(form),
      percentageAmount: isRatio ? discount : 0,
      maxDiscount: limitOrZero(form.isMaximumDiscount, form.maximumDiscount.value),
    },
    quota: {
      // The form hides the total limit of a discount without an end.
      maxQuota: limitOrZero(quotas.limitPromotion && !form.noExpired.value, quotas.amountPromotion),
      maxUserQuota: limitOrZero(quotas.limitPerUser, quotas.amountPerUser),
      maxDailyQuota: limitOrZero(quotas.limitPerDay, quotas.amountPerDay),
    },
    date: {
      startDate: form.startDate.value,
      endDate: form.noExpired.value ? undefined : form.endDate.value,
      daysOfWeek: chosenDays(form).flatMap(day => DAY_NAMES[day] ?? []),
      timePeriods: chosenHours(form),
    },
  } satisfies Omit<CreatePromotionInput, 'businessId'>;
}

const toText = (amount: number | null | undefined) => (amount ? String(amount) : '');

/** Returns milliseconds, even if the server has sent the time as text. */
const toTime = (date: number | null | undefined) => (date ? dateLib(date).valueOf() : undefined);

const startOfDay = (time: number | undefined) => time && dateLib(time).startOf('day').valueOf();

/**
 * Returns the fields to compare two discounts by. Only the days of its dates count, not the times: a new discount
 * starts at the moment when its form was opened.
 */
export function toComparable({form, quotas}: OrderDiscountForms) {
  const {date, ...terms} = orderDiscountRequest(form, quotas);
  return {...terms, date: {...date, startDate: startOfDay(date.startDate), endDate: startOfDay(date.endDate)}};
}

/** Returns the forms, filled with a saved discount. */
export function toForms({info, quota, date, isNoExpired}: MinimumPurchasePromotion): OrderDiscountForms {
  const isRatio = info.discountType === RatioDiscount;
  const cap = isRatio ? toText(info.maxDiscount) : '';
  const [period] = date.timePeriods;
  const amountPromotion = toText(quota?.maxQuota);
  const amountPerDay = toText(quota?.maxDailyQuota);
  const amountPerUser = toText(quota?.maxUserQuota);
  const hasDays = date.daysOfWeek.length > 0;
  return {
    form: {
      minimumAmount: {value: String(info.minimumAmount ?? '')},
      discountType: isRatio ? RatioDiscount : OrderDiscountType.FixedDiscount,
      discount: {value: String((isRatio ? info.percentageAmount : info.discount) ?? '')},
      isMaximumDiscount: cap !== '',
      maximumDiscount: {value: cap},
      startDate: {value: toTime(date.startDate) ?? 0},
      // A discount without an end has an `endDate`, too. It has no effect, and may lie before the start.
      endDate: {value: isNoExpired ? undefined : toTime(date.endDate)},
      noExpired: {value: Boolean(isNoExpired)},
      isAdvanceSetting: hasDays,
      daysOfWeek: hasDays ? getDayOfWeekInNumber(date.daysOfWeek) : [...DEFAULT_ALL_WEEK],
      // Only limited once staff change the period.
      availableDayOfWeek: [...DEFAULT_ALL_WEEK],
      timePeriods: {
        begin: period?.begin ?? DEFAULT_PROMOTION_TIME.START,
        end: period?.end ?? DEFAULT_PROMOTION_TIME.END,
      },
    },
    quotas: {
      limitPromotion: amountPromotion !== '',
      amountPromotion,
      limitPerDay: amountPerDay !== '',
      amountPerDay,
      limitPerUser: amountPerUser !== '',
      amountPerUser,
      usedQuota: quota?.usedQuota ?? 0,
    },
  };
}
