import {ORDER_STATUS} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {hasLeftOrEnded, isCancelled, isCooked} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

type OrderProgress = Pick<OrderDetail, 'id' | 'orderId' | 'orderStatus' | 'orderReadyToPickUpTime'>;

function getChange({orderStatus, orderReadyToPickUpTime}: OrderProgress) {
  if (isCancelled(orderStatus)) return 'canceled';
  if (orderStatus === ORDER_STATUS.FINISH) return 'finished';
  if (orderStatus === ORDER_STATUS.DELIVERING) return 'pickedUp';
  if (orderStatus === ORDER_STATUS.PENDING_ADD) return 'added';
  // If a rider is found for a ready order, its status changes again. The time still says that it is ready.
  if (orderReadyToPickUpTime || orderStatus === ORDER_STATUS.READY_TO_PICK_UP) return 'ready';
  return orderStatus === ORDER_STATUS.DRIVER_ARRIVED ? 'riderWaits' : 'accepted';
}

/**
 * Tells staff that a colleague, the customer or the rider was faster, and what has become of the order. Staff have to
 * close this alert, since the order's button may do something else now. If the order has left, it has no button, and a
 * toast is enough.
 */
export const tellOrderChanged =
  (order: OrderProgress): AppThunk =>
  dispatch => {
    const text = t(`order.overtaken.${getChange(order)}`, {value: getOrderLabel(order)});
    dispatch(hasLeftOrEnded(order.orderStatus) ? actionsToast.show(text) : actionsAlert.setCustomAlert(text));
  };

/** True if the food is ready or has left, or if its rider waits in the shop. */
const isReadyOrRiderWaits = ({orderStatus, orderReadyToPickUpTime}: OrderProgress) =>
  isCooked(orderStatus) || orderStatus === ORDER_STATUS.DRIVER_ARRIVED || Boolean(orderReadyToPickUpTime);

/**
 * True if staff who are cancelling the order have to know first what others have done with it: they have accepted it,
 * so that the kitchen cooks, or the food is ready. `known`: the order as it was when staff began. If it was ready then,
 * staff know that, and may cancel it.
 */
export function isOvertaken(known: OrderProgress, now: OrderProgress): boolean {
  if (isCancelled(now.orderStatus)) return false;
  const isNewlyAccepted = known.orderStatus === ORDER_STATUS.CREATED && now.orderStatus !== ORDER_STATUS.CREATED;
  const isNewlyReady = isReadyOrRiderWaits(now) && !isReadyOrRiderWaits(known);
  return isNewlyAccepted || isNewlyReady;
}

/**
 * Call this at each step of a cancellation. If `isOvertaken`, tells staff so and returns true: don't cancel the order
 * then.
 * `loaded`: the newest state of the order. Only used if the order isn't open: events keep the open order up to date.
 */
export const tellIfOvertaken =
  (known: OrderProgress, loaded?: OrderProgress): AppThunk<boolean> =>
  (dispatch, getState) => {
    const open = getState().orderDetail.value;
    const now = open?.id === known.id ? open : loaded;
    if (!now || !isOvertaken(known, now)) return false;
    dispatch(tellOrderChanged(now));
    return true;
  };
