import {t} from '@/i18n/i18n';

import type {DealCoupon} from './state/deal';

/** Shown for a figure that isn't loaded. A zero would look like a result. */
export const missingFigure = '-';

export const formatCouponCount = (count?: number | null) =>
  typeof count === 'number' ? t('deal.coupon', {value: count}) : missingFigure;

/** `merchandisePrice`: other costs, not the price of the goods. */
type Sale = Pick<DealCoupon, 'gpPercent' | 'gpPrice' | 'gpVat' | 'merchandisePrice' | 'merchandiseVat' | 'vatPercent'>;

/** Returns a row for each part of the price that the platform keeps, such as its fee and the VAT. */
export function deductionsOf(
  {gpPercent, gpPrice, gpVat, merchandisePrice, merchandiseVat, vatPercent}: Sale,
  texts: 'deal.allRedemption' | 'deal.orderDealDetail',
): {label: string; amount: number}[] {
  const vat = (gpVat ?? 0) + (merchandiseVat ?? 0);
  return [
    ...(gpPercent ? [{label: t(`${texts}.GPServiceFee`, {value: gpPercent}), amount: gpPrice ?? 0}] : []),
    ...(merchandisePrice ? [{label: t(`${texts}.otherCost`), amount: merchandisePrice}] : []),
    ...(vat ? [{label: t(`${texts}.vat`, {value: vatPercent ?? 0}), amount: vat}] : []),
  ];
}
