import {ORDER_STATUS} from '@/base/constants/orders';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import {hasKitchenTicket} from '@/shared/printing/lastPapers';
import {getStore} from '@/store/current';
import {isLocked} from './governmentLock';
import {isLoading} from './loadsUnderWay';
import {isInOrderLists} from './operations/orderDetail';
import {mapOrderStatusToOrderListState} from './orderStates';
import {selectHasUnpaidEdit} from './state/orderUpdatePending';
import {selectTabOrderState} from './useOrderList';

/** What their alerts load anyway. */
const LOADED_BY_ALERT: readonly string[] = [ORDER_STATUS.CREATED, ORDER_STATUS.PENDING_ADD];

/**
 * Whether a list or the last ticket still has the order as it was, or the list lacks it where staff look. Others may have changed
 * it, and the next reload can be half a minute away. What becomes ready is brought up to date by a road of its own.
 */
export function isListBehind({orderId, businessId}: OrderIds, orderStatus: string): boolean {
  const listState = mapOrderStatusToOrderListState(orderStatus);
  if (!listState || LOADED_BY_ALERT.includes(orderStatus)) return false;
  const state = getStore().getState();
  const held = findOrderInLists(state.orders, orderId);
  // The event may say that the customer has paid, or the shop has confirmed a campaign's order: its status stays the same then.
  if (selectHasUnpaidEdit(state, orderId) || held?.paid === false || isLocked(held)) return true;
  if (held && held.orderStatus !== orderStatus) return orderStatus !== ORDER_STATUS.READY_TO_PICK_UP;
  // Or that somebody has edited the order, whose ticket came out here.
  if (hasKitchenTicket(orderId) && !hasLeftOrEnded(orderStatus)) return true;
  if (held || orderStatus === ORDER_STATUS.READY_TO_PICK_UP) return false;
  // What is on its way may be older than this event.
  return isLoading(orderId) || (isInOrderLists(state, businessId) && selectTabOrderState(state) === listState);
}
