import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import {hasRememberedTicket} from '@/shared/printing/lastTickets';
import {getStore} from '@/store/current';
import {awaitsConfirmation} from './governmentLock';
import {isLoading} from './loadsUnderWay';
import {isInOrderLists} from './operations/orderDetail';
import {mapOrderStatusToOrderListState} from './orderStates';
import {selectHasUnpaidEdit} from './state/orderUpdatePending';
import {selectTabListState} from './useOrderList';

/** The alerts of these statuses load the order anyway. */
const LOADED_BY_ALERT: readonly string[] = [ORDER_STATUS.CREATED, ORDER_STATUS.PENDING_ADD];

/**
 * True if the order has to be loaded after this event, since the next reload of the lists may be half a minute away:
 * - A list, or the kitchen's ticket, shows an old state of the order.
 * - The tab that staff look at doesn't have the order yet.
 * False if the list only doesn't show yet that the order is ready: `syncReadyOrder` updates it with a smaller request.
 */
export function isListBehind({orderId, businessId}: OrderIds, orderStatus: string): boolean {
  const listState = mapOrderStatusToOrderListState(orderStatus);
  if (!listState || LOADED_BY_ALERT.includes(orderStatus)) return false;
  const state = getStore().getState();
  const listed = findOrderInLists(state.orders, orderId);
  // The customer may have paid, or the shop may have confirmed a campaign's order. The status stays the same then.
  if (selectHasUnpaidEdit(state, orderId) || listed?.paid === false || awaitsConfirmation(listed)) return true;
  if (listed && listed.orderStatus !== orderStatus) return orderStatus !== ORDER_STATUS.READY_TO_PICK_UP;
  // The rider of a ready order may have come. The status stays the same then.
  const isReady = orderStatus === ORDER_STATUS.READY_TO_PICK_UP;
  if (isReady && listed?.customerType === CUSTOMER_TYPE.DELIVERY && !listed.driverArrivedTime) return true;
  // Somebody may have edited the order, whose ticket then needs a new version.
  if (hasRememberedTicket(orderId) && !hasLeftOrEnded(orderStatus)) return true;
  if (listed || isReady) return false;
  // The response in flight may be older than this event.
  if (isLoading(orderId)) return true;
  const isMissingOnOpenTab = isInOrderLists(state, businessId) && selectTabListState(state) === listState;
  return isMissingOnOpenTab;
}
