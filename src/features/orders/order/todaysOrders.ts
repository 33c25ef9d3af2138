import {bringOrders, closeRoute, navigate, runWithUnsavedCheck} from '@/base/navigate';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
import {knownOrder} from '@/shared/orders/knownOrders';
import {getStore} from '@/store/current';
import {eventOrderDetail} from './state/orderDetail';
import {eventStatusOrderList} from './state/statusOrderList';

type Led = {
  /** Whether all that wait there are accepted already, by a device or by the server. */
  areAccepted?: boolean;
  resetBranch?: boolean;
};

/**
 * For whoever is led to new orders, by a notice or the like: brings today's list to the front, at the tab that has them,
 * whatever staff had left there.
 */
export function openTodaysOrders({areAccepted = false, ...params}: Led = {}) {
  const {dispatch} = getStore();
  runWithUnsavedCheck(
    // The store has one open order: an editor asks before its own gives way to the next.
    () => closeRoute('editOrder'),
    () => bringOrders(params),
    // A page below the list has the order of its own open again when staff come back: until then nobody sees that one.
    () => dispatch(eventOrderDetail.resetOnlineOrderDetail()),
    () => dispatch(eventStatusOrderList.setStatusOrderList(areAccepted ? 'IN_PROGRESS' : 'CREATED')),
  );
}

/** The same for the notices that tell of them. Whoever comes without any finds the list as it was left. */
export function openOrdersForNotices(notices: NotificationEntry[], params?: {resetBranch?: boolean}) {
  if (notices.length === 0) return navigate('order', params);
  openTodaysOrders({...params, areAccepted: notices.every(({data}) => knownOrder(data?.orderId ?? 0).isAccepted)});
}
