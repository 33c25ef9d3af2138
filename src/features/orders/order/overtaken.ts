import {ORDER_STATUS} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {hasLeft, isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel, getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

type Overtaken = Pick<OrderDetail, 'id' | 'orderId' | 'orderStatus' | 'orderReadyToPickUpTime'>;

function whatHappened({orderStatus, orderReadyToPickUpTime}: Overtaken) {
  if (isCancelled(orderStatus)) return 'canceled';
  if (orderStatus === ORDER_STATUS.FINISH) return 'finished';
  if (orderStatus === ORDER_STATUS.DELIVERING) return 'pickedUp';
  if (orderStatus === ORDER_STATUS.PENDING_ADD) return 'added';
  // A rider who is found after that changes the status once more.
  return orderReadyToPickUpTime || orderStatus === ORDER_STATUS.READY_TO_PICK_UP ? 'ready' : 'accepted';
}

/**
 * A colleague, the customer or the rider was faster. Staff read what the order is now: there is nothing to report. What
 * they were about to press may mean something else by now, so they answer first. An order that has left has no such
 * button. `isTicketInDoubt`: nobody can tell whether there is a ticket.
 */
export const tellOvertaken =
  (order: Overtaken, isTicketInDoubt = false): AppThunk =>
  dispatch => {
    const text = t(`order.overtaken.${whatHappened(order)}`, {value: getOrderLabel(order)});
    const orders = getShortOrderNumber(order.orderId, order.id);
    const question = isTicketInDoubt ? t('printer.alert.noTicket.question', {orders}) : undefined;
    dispatch(hasLeft(order.orderStatus) ? actionsToast.show(text) : actionsAlert.setCustomAlert(text, question));
  };
