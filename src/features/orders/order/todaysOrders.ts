import {closeRoute, navigate, openOrdersAbove} from '@/base/navigate';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
import {knownOrder} from '@/shared/orders/knownOrders';
import {getStore} from '@/store/current';
import {eventOrderDetail} from './state/orderDetail';
import {eventStatusOrderList} from './state/statusOrderList';

type Options = {
  /** True if the new orders are accepted already. They are on another tab then. */
  areAccepted?: boolean;
  /** True shows all branches, false at least the managed shop. By default, an open list stays as it is. */
  resetBranch?: boolean;
};

/** Opens today's orders in front of all pages, on the tab with the new ones. */
export function openTodaysOrders({areAccepted = false, ...params}: Options = {}) {
  const {dispatch} = getStore();
  runWithUnsavedCheck(
    // The store holds only one open order, so an open editor has to close. It asks about unsaved changes first.
    () => closeRoute('editOrder'),
    () => openOrdersAbove(params),
    // If the page of an order lies below, `useRestoreOrderOnFocus` restores its order later.
    () => dispatch(eventOrderDetail.resetOnlineOrderDetail()),
    () => dispatch(eventStatusOrderList.setStatusOrderList(areAccepted ? 'IN_PROGRESS' : 'CREATED')),
  );
}

/** Opens the list for the orders of these notices. Without notices, the list opens as staff have left it. */
export function openOrdersForNotices(notices: NotificationEntry[], params?: {resetBranch?: boolean}) {
  if (notices.length === 0) return navigate('order', params);
  openTodaysOrders({...params, areAccepted: notices.every(({data}) => knownOrder(data?.orderId ?? 0).isAccepted)});
}
