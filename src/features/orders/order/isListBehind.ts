import {ORDER_STATUS} from '@/base/constants/orders';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {getStore} from '@/store/current';
import {mayStillChange} from './editedTickets';
import {isLoading} from './loadsUnderWay';
import {isListed} from './operations/orderDetail';
import {mapOrderStatusToOrderListState} from './orderStates';
import {selectCurrentOrderState} from './useOrderList';

/** What their alerts load anyway. */
const LOADED_BY_ALERT: readonly string[] = [ORDER_STATUS.CREATED, ORDER_STATUS.PENDING_ADD];

/**
 * Whether a list still holds the order as it was, or lacks it where staff look. Others may have changed it, and the next
 * reload can be half a minute away. Ready orders are brought up to date by a road of their own.
 */
export function isListBehind({orderId, businessId}: OrderIds, orderStatus: string): boolean {
  const listState = mapOrderStatusToOrderListState(orderStatus);
  if (!listState || LOADED_BY_ALERT.includes(orderStatus)) return false;
  const state = getStore().getState();
  const held = findOrderInLists(state.orders, orderId);
  // The event may say that the customer has paid: its status stays the same then.
  if (mayStillChange(state, orderId) || held?.paid === false) return true;
  if (orderStatus === ORDER_STATUS.READY_TO_PICK_UP) return false;
  if (held) return held.orderStatus !== orderStatus;
  // What is on its way may be older than this event.
  return isLoading(orderId) || (isListed(state, businessId) && selectCurrentOrderState(state) === listState);
}
