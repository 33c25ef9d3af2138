import {ORDER_STATUS} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {hasLeftOrEnded, isCancelled, isCooked} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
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
  if (orderReadyToPickUpTime || orderStatus === ORDER_STATUS.READY_TO_PICK_UP) return 'ready';
  return orderStatus === ORDER_STATUS.DRIVER_ARRIVED ? 'riderWaits' : 'accepted';
}

/**
 * A colleague, the customer or the rider was faster. Staff read what the order is now: there is nothing to report. What
 * they were about to press may mean something else by now, so they answer first. An order that has left has no such
 * button.
 */
export const tellOvertaken =
  (order: Overtaken): AppThunk =>
  dispatch => {
    const text = t(`order.overtaken.${whatHappened(order)}`, {value: getOrderLabel(order)});
    dispatch(hasLeftOrEnded(order.orderStatus) ? actionsToast.show(text) : actionsAlert.setCustomAlert(text));
  };

/** Whether somebody counts on the food: it is ready, its rider stands in the shop, or it has left. */
const isAwaited = ({orderStatus, orderReadyToPickUpTime}: Overtaken) =>
  isCooked(orderStatus) || orderStatus === ORDER_STATUS.DRIVER_ARRIVED || Boolean(orderReadyToPickUpTime);

/**
 * Whether staff who cancel the order have to know first what others did with it. `known`: as it was when they began. What
 * somebody cooks by now costs more. Ready food can be cancelled too, by those who know that it is.
 */
export const isOvertaken = (known: Overtaken, now: Overtaken) =>
  !isCancelled(now.orderStatus) &&
  ((known.orderStatus === ORDER_STATUS.CREATED && now.orderStatus !== ORDER_STATUS.CREATED) ||
    (isAwaited(now) && !isAwaited(known)));

/**
 * For each step of a cancellation. Gives whether staff had to be told: then nothing is cancelled. `loaded`: the order as it
 * is by now, for those who may have another one open.
 */
export const tellIfOvertaken =
  (known: Overtaken, loaded?: Overtaken): AppThunk<boolean> =>
  (dispatch, getState) => {
    const open = getState().orderDetail.value;
    const now = open?.id === known.id ? open : loaded;
    if (!now || !isOvertaken(known, now)) return false;
    dispatch(tellOvertaken(now));
    return true;
  };
