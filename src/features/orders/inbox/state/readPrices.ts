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
const MOST = 1000;

type Priced = Pick<ListedOrder, 'id' | 'orderStatus' | 'totalPrice' | 'updatePending'>;

/** By order. An edit changes nothing until its customer has paid for it. */
type State = Record<number, {read: number; newest: number}>;

/** `isRead`: on its own page. What was never open here counts as read when it came. */
function follow(state: State, {id, orderStatus, totalPrice, updatePending}: Priced, isRead = false) {
  const known = state[id];
  const newest = updatePending ? (known?.newest ?? 0) : totalPrice;
  const tab = mapOrderStatusToOrderTabStatus(orderStatus);
  const isCookedFrom = tab === 'CREATED' || tab === 'IN_PROGRESS';
  // Of what guests add staff are told anyway. It may have its price only once it is accepted.
  const isToldOf = orderStatus === ORDER_STATUS.PENDING_ADD && known?.read === known?.newest;
  if (!isCookedFrom || isToldOf) delete state[id];
  else state[id] = {read: isRead ? newest : (known?.read ?? newest), newest};
}

/** The row's own price counts: a late answer may have brought an older one here. */
export function isEdited({readPrices}: RootState, {id, totalPrice, updatePending}: ListedOrder): boolean {
  const known = readPrices[id];
  return known !== undefined && known.read !== (updatePending ? known.newest : totalPrice);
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
    for (const id of Object.keys(state).slice(0, -MOST)) delete state[Number(id)];
  });
});
