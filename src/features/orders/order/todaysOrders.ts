import {closeRoute, navigate, openOrdersAbove} from '@/base/navigate';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
import {knownOrder, ordersWithAddition, ringingOrders} from '@/shared/orders/knownOrders';
import {getStore} from '@/store/current';
import {ALL_BRANCHES} from '@/store/state/branch';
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

/** True while this device still has to accept a new order. The order then leaves the tab "New" by itself. */
function isAcceptedSoon(orderId: number): boolean {
  const {acceptance = 'settled', isAccepted} = knownOrder(orderId);
  return acceptance !== 'settled' && !isAccepted;
}

/**
 * Returns the ids of the chosen branch's orders that wait for staff: new orders, orders that ring, and orders to which
 * the table has added something.
 */
function getWaitingOrderIds(): number[] {
  const {branch, orders} = getStore().getState();
  const created = orders.created.items.map(({id, business}) => ({orderId: id, businessId: business?.id ?? 0}));
  return [...created, ...ringingOrders(), ...ordersWithAddition()]
    .filter(({businessId}) => branch.id === ALL_BRANCHES || branch.id === businessId)
    .map(({orderId}) => orderId)
    .filter(orderId => !isAcceptedSoon(orderId));
}

/**
 * Opens the list on the tab with the orders that wait for staff. Without such orders, the list opens as staff have left
 * it. The notices alone don't tell which orders wait, since terminals with a built-in printer show few of them.
 */
export function openOrdersForNotices(notices: NotificationEntry[]) {
  const orderIds = [...notices.map(({data}) => data?.orderId ?? 0), ...getWaitingOrderIds()];
  if (orderIds.length === 0) navigate('order');
  else openTodaysOrders({areAccepted: orderIds.every(id => knownOrder(id).isAccepted)});
}
