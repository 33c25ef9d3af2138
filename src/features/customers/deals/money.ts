import {t} from '@/i18n/i18n';

import type {DealCoupon} from './state/deal';

/** Stands for a figure that hasn't come: nobody should take it for none. */
export const unknown = '-';

export const formatCouponCount = (count?: number | null) =>
  typeof count === 'number' ? t('deal.coupon', {value: count}) : unknown;

type Sold = Pick<DealCoupon, 'gpPercent' | 'gpPrice' | 'gpVat' | 'merchandisePrice' | 'merchandiseVat' | 'vatPercent'>;

/** What the platform keeps of a price: a row for each part that there is. */
export function deductionsOf(
  {gpPercent, gpPrice, gpVat, merchandisePrice, merchandiseVat, vatPercent}: Sold,
  texts: 'deal.allRedemption' | 'deal.orderDealDetail',
): {label: string; amount: number}[] {
  const vat = (gpVat ?? 0) + (merchandiseVat ?? 0);
  return [
    ...(gpPercent ? [{label: t(`${texts}.GPServiceFee`, {value: gpPercent}), amount: gpPrice ?? 0}] : []),
    ...(merchandisePrice ? [{label: t(`${texts}.otherCost`), amount: merchandisePrice}] : []),
    ...(vat ? [{label: t(`${texts}.vat`, {value: vatPercent ?? 0}), amount: vat}] : []),
  ];
}
