import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

/**
 * The shop's result for cancelled orders. `FailedOrder`: the shop has passed, but has missed orders. `None`: there is
 * no result.
 */
export const BannerStatus = {Passed: 'Passed', Failed: 'Failed', FailedOrder: 'FailedOrder', None: 'None'} as const;
export type BannerStatus = keyof typeof BannerStatus;

/** If several reasons are equally frequent, the first one in this list is the top reason. */
const reasons = [
  'TIMEOUT',
  'SHOP_CLOSED',
  'OOS',
  'UNAVAILABLE',
  'CANNOT_CONTACT',
  'LOCATION_NOT_FOUND',
  'ALMOST_CLOSED',
  'OTHERS',
] as const;
export type CancelOrderReasons = (typeof reasons)[number];

function selectCancellationStatus({metric, restaurant}: RootState): BannerStatus {
  const {info, summary} = metric.summary ?? {};
  const {isPass, totalOfMissingOrder} = summary?.cancellation ?? {};
  const isOfShop = String(info?.restaurantId) === String(restaurant.value?.businessInformation?.id);
  if (!isOfShop || typeof isPass !== 'boolean') return BannerStatus.None;
  if (!isPass) return BannerStatus.Failed;
  return (totalOfMissingOrder ?? 0) > 0 ? BannerStatus.FailedOrder : BannerStatus.Passed;
}

export const useMetricBannerStatus = () => ({status: useAppSelector(selectCancellationStatus)});

export function selectCancellationTopReason({metric}: RootState): CancelOrderReasons | undefined {
  const items = metric.cancellation?.items ?? [];
  const highestCount = Math.max(0, ...items.map(({orderCount}) => orderCount ?? 0));
  const topReasons = items.filter(({orderCount}) => orderCount === highestCount).map(({reason}) => reason);
  return reasons.find(reason => topReasons.includes(reason));
}
