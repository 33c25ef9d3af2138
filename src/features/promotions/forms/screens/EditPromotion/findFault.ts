/*
 * Checks the form before a save and stops at the first problem. Missing fields are reported
 * together, and only a complete form goes on to the checks of name, prices, limits and dates. The
 * later checks rely on the earlier ones, so their order matters.
 */
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {isValidName} from '@/shared/menu/names';

import {limitFault} from '../../limitFault';
import type {FormErrors, PromotionForm} from './promotionForm';

/** The errors to show in the form, and the texts of an alert. */
type Fault = {errors: FormErrors; title?: string; message?: string};

/**
 * The pattern accepts "45.50" but not "12." or an empty text. "0.00" fits the pattern, but fails
 * since its number is 0.
 */
const isPrice = (text: string) => /^\d+(\.\d+)?$/.test(text) && Number(text) > 0;

/**
 * An amount can be missing only while its limit is on.
 */
const findMissing = (form: PromotionForm, needsPhoto: boolean): FormErrors => ({
  fieldName: !form.name,
  fieldDiscountPrice: !form.discountedPrice,
  fieldOriginalPrice: !form.originalPrice,
  fieldPic: needsPhoto && !form.promotionPic,
  fieldStartDate: !form.startDate,
  fieldEndDate: !form.endDate,
  fieldAmount: form.limit && !form.amount,
  fieldAmountPerPerson: form.limitPerPerson && !form.amountPerPerson,
});

/** Returns all missing fields or, if there are none, the first invalid field. */
export function findFault(form: PromotionForm, needsPhoto: boolean, highestPrice: number): Fault | undefined {
  const {name, discountedPrice, originalPrice, startDate, endDate} = form;
  const missing = findMissing(form, needsPhoto);
  if (Object.values(missing).includes(true)) {
    return {errors: missing, title: t('promotion.error.incomplete_field')};
  }
  if (!name.trim() || !isValidName(name)) return {errors: {...form.errors, emojiName: true}};

  // Replaces all earlier errors with a single one.
  const warn = (error: keyof FormErrors, message: string): Fault => ({
    errors: {[error]: true},
    title: t('promotion.error.warn'),
    message,
  });
  if (!isPrice(discountedPrice)) return warn('validDiscountedPrice', t('promotion.error.price'));
  if (!isPrice(originalPrice)) return warn('validOriginalPrice', t('promotion.error.price'));
  // The limit itself is allowed: with 2000, "2000" passes and "2000.5" does not.
  if (Number(originalPrice) > highestPrice) {
    const value = formatNumber(highestPrice, '0,0');
    return warn('isExceedDeliveryCartSize', t('promotion.error.exceed_delivery_cart_size', {value}));
  }
  // Compares numbers, as texts would put "100" before "45.50". Equal prices are refused too.
  if (Number(originalPrice) <= Number(discountedPrice)) {
    return warn('greaterPrice', t('promotion.error.greater_price'));
  }
  // Takes the uses so far into account: with 5 uses, a limit of 4 is refused, and the message
  // names the 5.
  if (limitFault(form.limit, form.amount, form.used)) {
    const {used} = form;
    return warn('validAmount', used ? t('promotion.requiredMoreThanUsedQuota', {used}) : t('promotion.error.amount'));
  }
  if (limitFault(form.limitPerPerson, form.amountPerPerson)) {
    return warn('validAmountPerPerson', t('promotion.error.amountPerPerson'));
  }
  // Only whole days count, so an end on the day of the start is valid.
  if (dateLib(endDate).isBefore(startDate, 'day')) {
    return {errors: {validEndDate: true}, title: t('promotion.error.date')};
  }
  // A promotion may still end today.
  if (dateLib(endDate).isBefore(dateLib(), 'day')) return warn('validEndDate', t('promotion.error.expired'));
  return undefined;
}
