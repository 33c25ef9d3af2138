import {roundToSatang} from '@/base/roundToSatang';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {OrderDiscountType} from '@/shared/promotions/kinds';
import type {Business} from '@/store/business';
import type {Field} from '@/store/formFields';
import type {AppThunk} from '@/store/types';

import {limitFault} from '../limitFault';
import {actionsEnablePromotionManagePage} from '../state/enablePromotionManagePage';
import {
  eventMinimumPurchasePromotionPage,
  type MinimumPurchasePromotionPage,
} from '../state/minimumPurchasePromotionPage';

const {FixedDiscount, RatioDiscount} = OrderDiscountType;
const texts = 'minimumPurchasePromotion';

export const orderDiscountLimits = () => getRemoteConfigValue('minimumPurchasePromotionConfig');

export function tooHighMessage({discountType, discount, minimumAmount}: MinimumPurchasePromotionPage) {
  const {highestDiscountFixedLimit, highestDiscountPercentageLimit} = orderDiscountLimits();
  const value = Number(discount.value);
  if (discountType === RatioDiscount) {
    return value > highestDiscountPercentageLimit
      ? t(`${texts}.discountPrice.errorPercent`, {value: highestDiscountPercentageLimit})
      : undefined;
  }
  const highest = Number(minimumAmount.value) * (highestDiscountFixedLimit / 100);
  return value > highest ? t(`${texts}.discountPrice.errorDiscount`, {value: roundToSatang(highest)}) : undefined;
}

/** Like `tooHighMessage`, but accepts any discount in baht until staff have entered the minimum amount. */
export const tooHighMessageOnceMinimumIsSet = (form: MinimumPurchasePromotionPage) =>
  form.discountType === RatioDiscount || Number(form.minimumAmount.value) ? tooHighMessage(form) : undefined;

function minimumMessage({minimumAmount: {value}, discountType}: MinimumPurchasePromotionPage, highest: number) {
  if (!value) return t(`${texts}.required`);
  const {minFixedMinimumAmount, minPercentageMinimumAmount} = orderDiscountLimits();
  const lowest = discountType === FixedDiscount ? minFixedMinimumAmount : minPercentageMinimumAmount;
  if (Number(value) < lowest) return t(`${texts}.minimumBillPrice.requiredMinimum`, {value: lowest});
  return highest && Number(value) > highest
    ? t(`${texts}.minimumBillPrice.errorMaximum`, {value: formatNumber(highest, '0,0')})
    : undefined;
}

function discountMessage(form: MinimumPurchasePromotionPage) {
  const {discount, discountType, minimumAmount} = form;
  if (!discount.value) return t(`${texts}.required`);
  // The missing minimum amount has a message of its own.
  if (!minimumAmount.value) return undefined;
  const isAtLeastOne = Number(discount.value) >= 1;
  if (isAtLeastOne) return tooHighMessageOnceMinimumIsSet(form);
  return discountType === FixedDiscount
    ? t(`${texts}.discountPrice.errorMoreThanZero`)
    : t(`${texts}.discountPrice.errorPercent`, {value: orderDiscountLimits().highestDiscountPercentageLimit});
}

function capMessage({discountType, isMaximumDiscount, ...form}: MinimumPurchasePromotionPage) {
  if (discountType !== RatioDiscount || !isMaximumDiscount) return undefined;
  const {value} = form.maximumDiscount;
  if (!value) return t(`${texts}.required`);
  // The discount on the smallest order. The maximum discount can't be lower.
  const lowest = (Number(form.minimumAmount.value) * Number(form.discount.value)) / 100;
  return Number(value) < lowest ? t(`${texts}.discountPrice.errorMaximum`, {value: roundToSatang(lowest)}) : undefined;
}

function startMessage({startDate, endDate}: MinimumPurchasePromotionPage) {
  if (!startDate.value) return t(`${texts}.required`);
  return endDate.value && endDate.value < startDate.value ? t('promotion.error.start_date') : undefined;
}

function endMessage({endDate: {value}, noExpired}: MinimumPurchasePromotionPage) {
  if (noExpired.value) return undefined;
  if (!value) return t(`${texts}.required`);
  return dateLib(value).isBefore(dateLib(), 'day') ? t('promotion.error.expired') : undefined;
}

const withError = <Value>(field: Field<Value>, errorMessage: string | undefined): Field<Value> =>
  errorMessage ? {...field, errorMessage} : field;

export const withoutError = <Value>({value}: Field<Value>): Field<Value> => ({value});

export function findInvalidPart({minimumAmount, discount, maximumDiscount}: MinimumPurchasePromotionPage) {
  if (minimumAmount.errorMessage) return 'minimum';
  return discount.errorMessage || maximumDiscount.errorMessage ? 'discount' : 'dates';
}

/**
 * Each function validates a page of the form before the next step. It shows the errors in the form, and returns true if
 * there are none.
 */
export const actionsMinimumPurchasePromotionPage = {
  validateForm:
    (shop: Business): AppThunk<boolean> =>
    (dispatch, getState) => {
      const form = getState().ui.minimumPurchasePromotionPage;
      const checked = {
        minimumAmount: withError(form.minimumAmount, minimumMessage(form, shop.dpqInformation?.maxGoodsValue ?? 0)),
        discount: withError(form.discount, discountMessage(form)),
        maximumDiscount: withError(form.maximumDiscount, capMessage(form)),
        startDate: withError(form.startDate, startMessage(form)),
        endDate: withError(form.endDate, endMessage(form)),
      };
      dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion(checked));
      return Object.values(checked).every(({errorMessage}) => !errorMessage);
    },

  validateQuota: (): AppThunk<boolean> => (dispatch, getState) => {
    const {enablePromotionManagePage: quotas, minimumPurchasePromotionPage: form} = getState().ui;
    // The form hides the total limit of a discount without an end. Staff can't enter a missing number there, so the limit
    // is switched off.
    const isTotalHidden = form.noExpired.value;
    const limitPromotion = quotas.limitPromotion && (!isTotalHidden || Number(quotas.amountPromotion) > 0);
    const totalFault = isTotalHidden ? undefined : limitFault(limitPromotion, quotas.amountPromotion, quotas.usedQuota);
    const dailyFault = limitFault(quotas.limitPerDay, quotas.amountPerDay);
    const userFault = limitFault(quotas.limitPerUser, quotas.amountPerUser);
    const error = {
      errPromotion: totalFault === 'missing',
      errNumPromotion: totalFault === 'wrong',
      errPerDay: dailyFault === 'missing',
      errNumDay: dailyFault === 'wrong',
      errPerUser: userFault === 'missing',
      errNumUser: userFault === 'wrong',
    };
    dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage({limitPromotion, error}));
    return !totalFault && !dailyFault && !userFault;
  },
};
