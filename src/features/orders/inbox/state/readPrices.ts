import {createReducer, isAnyOf} from '@reduxjs/toolkit';

import {ORDER_STATUS} from '@/base/constants/orders';
import {mapOrderStatusToOrderTabStatus} from '@/features/orders/order/orderStates';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrders} from '@/features/orders/order/state/orders';
import type {ListedOrder} from '@/store/listedOrder';
import type {RootState} from '@/store/types';

// Finds orders that somebody has edited since staff read them. A kitchen without a printer only learns of such an edit
// from the order list. Lists only have the names of the dishes, not their number, so another price counts as an edit.

/** How many orders to remember. This is more than a kitchen cooks at once. */
const MAX_ORDERS = 1000;

type Priced = Pick<ListedOrder, 'id' | 'orderStatus' | 'totalPrice' | 'updatePending'>;

/** The price that staff have read, and the newest one. An unpaid edit doesn't change the newest price. */
type Prices = {read: number; newest: number};
/** By order id. */
type State = Record<number, Prices>;

const isNewOrCooking = (orderStatus: string) =>
  ['CREATED', 'IN_PROGRESS'].includes(mapOrderStatusToOrderTabStatus(orderStatus) ?? '');

/** True if the row of the order needn't show an edit. */
function mustForget({orderStatus}: Priced, known: Prices | undefined): boolean {
  if (!isNewOrCooking(orderStatus)) return true;
  // If a table orders more, staff get an alert, and the row needn't show an edit. So forget the known price: the price
  // after the addition then counts as read.
  const hasUnreadEdit = known?.read !== known?.newest;
  return orderStatus === ORDER_STATUS.PENDING_ADD && !hasUnreadEdit;
}

/**
 * Stores the price of an order. `isRead`: true if staff have the order's page open. For an order that staff haven't
 * opened yet, the first known price counts as read.
 */
function notePrice(state: State, order: Priced, isRead = false) {
  const {id, totalPrice, updatePending} = order;
  const known = state[id];
  if (mustForget(order, known)) {
    delete state[id];
    return;
  }
  // An unpaid edit doesn't count yet. If no price is known, 0 makes the edit show once it is paid.
  const newest = updatePending ? (known?.newest ?? 0) : totalPrice;
  const countsAsRead = isRead || !known;
  state[id] = {read: countsAsRead ? newest : known.read, newest};
}

/**
 * True if somebody has edited the order since staff read it. Uses the price in the row, since the newest price in this
 * state may come from a stale response.
 */
export function isEdited({readPrices}: RootState, {id, totalPrice, updatePending}: ListedOrder): boolean {
  const known = readPrices[id];
  if (!known) return false;
  const price = updatePending ? known.newest : totalPrice;
  return price !== known.read;
}

export default createReducer<State>({}, builder => {
  builder.addCase(eventOrders.updateOrder, (state, {payload}) => {
    if (payload) notePrice(state, payload);
  });
  builder.addCase(eventOrderDetail.setOnlineOrderDetail, (state, {payload}) => {
    if (payload) notePrice(state, payload, true);
  });
  builder.addMatcher(isAnyOf(eventOrders.setOrders, eventOrders.appendOrders), (state, {payload}) => {
    for (const order of payload.orders) notePrice(state, order);
    // For some orders, the app never learns that they are over. Delete the oldest ones, which have the lowest ids and
    // so come first.
    for (const id of Object.keys(state).slice(0, -MAX_ORDERS)) delete state[Number(id)];
  });
});
