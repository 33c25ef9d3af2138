import {createReducer, isAnyOf} from '@reduxjs/toolkit';

import {ORDER_STATUS} from '@/base/constants/orders';
import {mapOrderStatusToOrderTabStatus} from '@/features/orders/order/orderStates';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrders} from '@/features/orders/order/state/orders';
import type {ListedOrder} from '@/store/listedOrder';
import type {RootState} from '@/store/types';

// A kitchen without a printer cooks by the app. Lists have neither the dishes nor how many they are: by another price they tell
// that somebody has edited an order which staff have read.

/** More than are cooked at once. */
const MAX_ORDERS = 1000;

type Priced = Pick<ListedOrder, 'id' | 'orderStatus' | 'totalPrice' | 'updatePending'>;

/** By order. An edit changes nothing until its customer has paid for it. */
type State = Record<number, {read: number; newest: number}>;

const isNewOrCooking = (orderStatus: string) =>
  ['CREATED', 'IN_PROGRESS'].includes(mapOrderStatusToOrderTabStatus(orderStatus) ?? '');

/** `isRead`: on its own page. What was never open here counts as read when it came. */
function follow(state: State, {id, orderStatus, totalPrice, updatePending}: Priced, isRead = false) {
  const known = state[id];
  const hasUnreadEdit = known?.read !== known?.newest;
  // Of what guests add staff are told anyway. It may have its price only once it is accepted.
  const isAdditionOnly = orderStatus === ORDER_STATUS.PENDING_ADD && !hasUnreadEdit;
  if (!isNewOrCooking(orderStatus) || isAdditionOnly) {
    delete state[id];
    return;
  }
  const newest = updatePending ? (known?.newest ?? 0) : totalPrice;
  const read = isRead ? newest : (known?.read ?? newest);
  state[id] = {read, newest};
}

/** The row's own price counts: a late answer may have brought an older one here. */
export function isEdited({readPrices}: RootState, {id, totalPrice, updatePending}: ListedOrder): boolean {
  const known = readPrices[id];
  if (!known) return false;
  const price = updatePending ? known.newest : totalPrice;
  return price !== known.read;
}

export default createReducer<State>({}, builder => {
  builder.addCase(eventOrders.updateOrder, (state, {payload}) => {
    if (payload) follow(state, payload);
  });
  builder.addCase(eventOrderDetail.setOnlineOrderDetail, (state, {payload}) => {
    if (payload) follow(state, payload, true);
  });
  builder.addMatcher(isAnyOf(eventOrders.setOrders, eventOrders.appendOrders), (state, {payload}) => {
    for (const order of payload.orders) follow(state, order);
    // Of some nobody hears how they end. The oldest have the lowest ids, and stand first.
    for (const id of Object.keys(state).slice(0, -MAX_ORDERS)) delete state[Number(id)];
  });
});
