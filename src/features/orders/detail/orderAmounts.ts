import {i18n} from '@/i18n/i18n';

/** 1,250.50 */
export const formatAmount = (amount: number | null | undefined) => i18n.numberToCurrency(amount ?? 0, {format: '%n'});

/** Discounts are shown as what they take away: -12.50 */
export const formatDiscount = (amount: number | null | undefined) => formatAmount(-(amount ?? 0));

/** 1,000 */
export const formatQuantity = (quantity: number) =>
  i18n.numberToCurrency(quantity, {format: '%n', stripInsignificantZeros: true});
