import {useEffect, useEffectEvent} from 'react';

import {ORDER_STATUS} from '@/base/constants/orders';
import {isChanging} from '@/features/orders/order/changeOrderUnlessBusy';
import {beginEdit} from '@/features/orders/order/editedTickets';
import {tellOrderChanged} from '@/features/orders/order/overtaken';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {pauseForStaff} from '@/shared/alerts/orderSounds';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useOrderDetail} from '@/shared/orders/useOrderDetail';
import {useAppDispatch} from '@/store/hooks';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

/**
 * True if the order can't be edited any more. False while staff cancel it on this device: the cancellation opens the
 * next page itself.
 */
export const isPastEditing = ({id, orderStatus}: OrderDetail) =>
  hasLeftOrEnded(orderStatus) && !(orderStatus === ORDER_STATUS.CANCELED_OWNER && isChanging(id));

type Options = {
  /** False if route params are missing. Closes the screen, too. */
  hasParams?: boolean;
  /** Also closes all screens above. */
  closesAbove?: boolean;
  /** Called when the screen opens. Returns the function to call when it closes. */
  onOpen?: (orderId: number) => void | (() => void);
};

/**
 * Call this when the editor opens: pauses the ringing. Returns the function to call when the editor closes, which lets
 * a waiting ticket be printed.
 */
export function startOrderEditing(orderId: number) {
  pauseForStaff();
  return beginEdit(orderId);
}

/**
 * Returns the open order and its restaurant. Closes the screen if one is missing, such as after a link, or if the order
 * can't be edited any more.
 */
export function useOrderOrLeave({hasParams = true, closesAbove = false, onOpen = pauseForStaff}: Options) {
  const order = useOrderDetail();
  const restaurant = useOrderRestaurant();
  const canEdit = hasParams && order && restaurant && !isPastEditing(order);
  const orderAndRestaurant = canEdit ? {order, restaurant} : undefined;
  useLeaveUnless(orderAndRestaurant !== undefined, {closesAbove});
  const orderId = orderAndRestaurant?.order.id;
  useEffect(() => (orderId ? onOpen(orderId) : undefined), [onOpen, orderId]);
  return orderAndRestaurant;
}

/** If the editor closes by itself, tells staff what has happened to the order. */
export function useTellWhyClosed() {
  const dispatch = useAppDispatch();
  const order = useOrderDetail();
  const isPast = order !== undefined && isPastEditing(order);
  const tell = useEffectEvent(() => order && dispatch(tellOrderChanged(order)));
  useEffect(() => {
    if (isPast) tell();
  }, [isPast]);
}
