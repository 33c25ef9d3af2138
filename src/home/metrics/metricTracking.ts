import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

/**
 * The shop's result for cancelled orders. `FailedOrder`: the shop has passed, but has missed orders. `None`: there is
 * no result.
 */
export const BannerStatus = {Passed: 'Passed', Failed: 'Failed', FailedOrder: 'FailedOrder', None: 'None'} as const;
export type BannerStatus = keyof typeof BannerStatus;

/**
 * Maps each reason for cancelled orders to the tracking name of the button that helps the shop against this reason. If
 * several reasons are equally frequent, the first one in this list is the top reason.
 */
const actionButtons = {
  TIMEOUT: 'soundCheck',
  SHOP_CLOSED: 'setHoliday',
  OOS: 'viewEditOrderArticle',
  UNAVAILABLE: 'viewTemporaryClosedArticle',
  CANNOT_CONTACT: 'setContact',
  LOCATION_NOT_FOUND: 'setRestaurantLocation',
  ALMOST_CLOSED: 'setWorkingHour',
  OTHERS: 'seeOthers',
} as const;
export type CancelOrderReasons = keyof typeof actionButtons;

const isReason = (reason: string): reason is CancelOrderReasons => Object.hasOwn(actionButtons, reason);
const reasons = Object.keys(actionButtons).filter(isReason);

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

const getCustom = (status: BannerStatus, reason?: CancelOrderReasons) => ({
  cancelSectionStatus: status,
  actionCancelReasonSection: reason,
  actionButtonSection: reason && actionButtons[reason],
});

const track = (ec: string, ea: keyof typeof EVENT_ACTION, rest?: {c?: object; cd?: string}) =>
  customTrackEvent({ec, ea: EVENT_ACTION[ea], el: 'metricDashboard', ...rest});

/**
 * Tracks a press on a button or section about the shop's performance or penalty. `penalty`: the result of
 * `useMetricPenaltyTrackingData`.
 */
export const trackMetricPress = (category: string, penalty: object) => track(category, 'click', {c: penalty});

const notReadyList = 'metricReadyToPickupOrderList';

export function useMetricTracking() {
  const reason = useAppSelector(selectCancellationTopReason);
  return {
    trackPenaltyBottomSheetImpress: (status: BannerStatus) =>
      track('metricDashboardSection', 'impress', {c: {...getCustom(status, reason), layer: 'penaltyBottomSheet'}}),
    trackNonReadyToPickupOrderListImpress: () => track(notReadyList, 'impress', {cd: notReadyList}),
    trackNonReadyToPickupOrderListClick: (orderId: string, orderIndex: number) =>
      track('orderDetailButton', 'click', {c: {orderId, orderIndex}, cd: notReadyList}),
  };
}
