import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useAppSelector} from '@/store/hooks';

import {type BannerStatus, type CancelOrderReasons, selectCancellationTopReason} from './cancellation';

/** By reason for cancelled orders: the tracking name of the button that helps the shop against this reason. */
const actionButtons: Record<CancelOrderReasons, string> = {
  TIMEOUT: 'soundCheck',
  SHOP_CLOSED: 'setHoliday',
  OOS: 'viewEditOrderArticle',
  UNAVAILABLE: 'viewTemporaryClosedArticle',
  CANNOT_CONTACT: 'setContact',
  LOCATION_NOT_FOUND: 'setRestaurantLocation',
  ALMOST_CLOSED: 'setWorkingHour',
  OTHERS: 'seeOthers',
};

const getCustom = (status: BannerStatus, topReason?: CancelOrderReasons) => ({
  cancelSectionStatus: status,
  actionCancelReasonSection: topReason,
  actionButtonSection: topReason && actionButtons[topReason],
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
  const topReason = useAppSelector(selectCancellationTopReason);
  return {
    trackPenaltyBottomSheetImpress: (status: BannerStatus) =>
      track('metricDashboardSection', 'impress', {
        c: {...getCustom(status, topReason), layer: 'penaltyBottomSheet'},
      }),
    trackNonReadyToPickupOrderListImpress: () => track(notReadyList, 'impress', {cd: notReadyList}),
    trackNonReadyToPickupOrderListClick: (orderId: string, orderIndex: number) =>
      track('orderDetailButton', 'click', {c: {orderId, orderIndex}, cd: notReadyList}),
  };
}
