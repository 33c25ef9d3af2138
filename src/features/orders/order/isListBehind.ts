import {ORDER_STATUS} from '@/base/constants/orders';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {getStore} from '@/store/current';
import {isLoading} from './loadsUnderWay';
import {isListed} from './operations/orderDetail';
import {mapOrderStatusToOrderListState} from './orderStates';
import {selectCurrentOrderState} from './useOrderList';

/**
 * Whether a list still holds the order as it was, or lacks it where staff look. Others may have changed it, and the next
 * reload can be half a minute away. New orders and ready ones are brought up to date by roads of their own.
 */
export function isListBehind({orderId, businessId}: OrderIds, orderStatus: string): boolean {
  const listState = mapOrderStatusToOrderListState(orderStatus);
  if (!listState || orderStatus === ORDER_STATUS.CREATED || orderStatus === ORDER_STATUS.READY_TO_PICK_UP) return false;
  const state = getStore().getState();
  const held = findOrderInLists(state.orders, orderId);
  if (held) return held.orderStatus !== orderStatus;
  // What is on its way may be older than this event.
  return isLoading(orderId) || (isListed(state, businessId) && selectCurrentOrderState(state) === listState);
}
