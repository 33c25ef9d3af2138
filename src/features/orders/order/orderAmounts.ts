import {formatAmount, formatNumber} from '@/i18n/numbers';

/** Discounts are shown as what they take away: -12.50 */
export const formatDiscount = (amount: number | null | undefined) => formatAmount(-(amount ?? 0));

/** 1,000 */
export const formatQuantity = (quantity: number) => formatNumber(quantity, '0,0');
