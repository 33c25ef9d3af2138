import {formatNumber} from '@/i18n/numbers';

type Amount = number | null | undefined;

/** 1,250.50 */
export const formatAmount = (amount: Amount) => formatNumber(amount, '0,0.00');

/** Discounts are shown as what they take away: -12.50 */
export const formatDiscount = (amount: Amount) => formatAmount(-(amount ?? 0));

/** 1,000 */
export const formatQuantity = (quantity: number) => formatNumber(quantity, '0,0');
