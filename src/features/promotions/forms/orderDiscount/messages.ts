/*
 * Checks the fields of an order discount, and returns a translated message for a wrong value or
 * `undefined` for a good one. The functions only read the form, so callers have to store the
 * messages themselves. Amounts arrive as text and are converted here, and the limits come from the
 * remote config.
 */
import {roundToSatang} from '@/base/roundToSatang';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {OrderDiscountType} from '@/shared/promotions/kinds';

import type {MinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';

const {FixedDiscount, RatioDiscount} = OrderDiscountType;
const texts = 'minimumPurchasePromotion';

/**
 * A function, so that the limits are looked up at each check and not once when the module loads.
 */
export const orderDiscountLimits = () => getRemoteConfigValue('minimumPurchasePromotionConfig');

/** Until staff have entered the minimum amount, any discount in baht is too high. */
export function tooHighMessage({discountType, discount, minimumAmount}: MinimumPurchasePromotionPage) {
  const {highestDiscountFixedLimit, highestDiscountPercentageLimit} = orderDiscountLimits();
  const value = Number(discount.value);
  if (discountType === RatioDiscount) {
    return value > highestDiscountPercentageLimit
      ? t(`${texts}.discountPrice.errorPercent`, {value: highestDiscountPercentageLimit})
      : undefined;
  }
  // The limit is a percentage of the minimum amount. With 60 and a minimum of ฿199, the highest
  // discount is ฿119.4, so ฿120 is refused.
  const highest = Number(minimumAmount.value) * (highestDiscountFixedLimit / 100);
  return value > highest ? t(`${texts}.discountPrice.errorDiscount`, {value: roundToSatang(highest)}) : undefined;
}

/** Like `tooHighMessage`, but accepts any discount in baht until staff have entered the minimum amount. */
export const tooHighMessageOnceMinimumIsSet = (form: MinimumPurchasePromotionPage) =>
  form.discountType === RatioDiscount || Number(form.minimumAmount.value) ? tooHighMessage(form) : undefined;

/**
 * `highest` is the upper limit for the minimum amount, and 0 means that there is none. With 5000,
 * an amount of 5000 passes and 5001 doesn't.
 */
export function minimumMessage({minimumAmount: {value}, discountType}: MinimumPurchasePromotionPage, highest: number) {
  if (!value) return t(`${texts}.required`);
  const {minFixedMinimumAmount, minPercentageMinimumAmount} = orderDiscountLimits();
  const lowest = discountType === FixedDiscount ? minFixedMinimumAmount : minPercentageMinimumAmount;
  if (Number(value) < lowest) return t(`${texts}.minimumBillPrice.requiredMinimum`, {value: lowest});
  return highest && Number(value) > highest
    ? t(`${texts}.minimumBillPrice.errorMaximum`, {value: formatNumber(highest, '0,0')})
    : undefined;
}

export function discountMessage(form: MinimumPurchasePromotionPage) {
  const {discount, discountType, minimumAmount} = form;
  if (!discount.value) return t(`${texts}.required`);
  // The missing minimum amount has a message of its own.
  if (!minimumAmount.value) return undefined;
  const isAtLeastOne = Number(discount.value) >= 1;
  if (isAtLeastOne) return tooHighMessageOnceMinimumIsSet(form);
  // The text for percentages names both ends of the range, so it serves for values below 1 as well
  // as for those that are too high.
  return discountType === FixedDiscount
    ? t(`${texts}.discountPrice.errorMoreThanZero`)
    : t(`${texts}.discountPrice.errorPercent`, {value: orderDiscountLimits().highestDiscountPercentageLimit});
}

/**
 * A maximum that is switched off, or that belongs to a discount in baht, is not checked, even if
 * the form still holds a value.
 */
export function capMessage({discountType, isMaximumDiscount, ...form}: MinimumPurchasePromotionPage) {
  if (discountType !== RatioDiscount || !isMaximumDiscount) return undefined;
  const {value} = form.maximumDiscount;
  if (!value) return t(`${texts}.required`);
  // The discount on the smallest order. The maximum discount can't be lower.
  const lowest = (Number(form.minimumAmount.value) * Number(form.discount.value)) / 100;
  // For 10% on a minimum of ฿200, `lowest` is 20: "19" is refused and "20" passes.
  return Number(value) < lowest ? t(`${texts}.discountPrice.errorMaximum`, {value: roundToSatang(lowest)}) : undefined;
}

/**
 * Doesn't look at `noExpired`. An end date that is hidden has to be removed from the form
 * beforehand, or it could still raise an error here.
 */
export function startMessage({startDate, endDate}: MinimumPurchasePromotionPage) {
  if (!startDate.value) return t(`${texts}.required`);
  return endDate.value && endDate.value < startDate.value ? t('promotion.error.start_date') : undefined;
}

export function endMessage({endDate: {value}, noExpired}: MinimumPurchasePromotionPage) {
  if (noExpired.value) return undefined;
  if (!value) return t(`${texts}.required`);
  // Compares whole days, so an end earlier today is still accepted.
  return dateLib(value).isBefore(dateLib(), 'day') ? t('promotion.error.expired') : undefined;
}
