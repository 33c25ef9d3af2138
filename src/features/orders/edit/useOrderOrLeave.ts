import {useEffect, useEffectEvent} from 'react';

import {ORDER_STATUS} from '@/base/constants/orders';
import {isChanging} from '@/features/orders/order/changeOrderUnlessBusy';
import {beginEdit} from '@/features/orders/order/editedTickets';
import {tellOvertaken} from '@/features/orders/order/overtaken';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {pauseForStaff} from '@/shared/alerts/orderSounds';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useOrderDetail} from '@/shared/orders/readyToPickup';
import {useAppDispatch} from '@/store/hooks';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

/** Whether nothing is left to edit. A cancellation from here leads on by itself. */
export const isPastEditing = ({id, orderStatus}: OrderDetail) =>
  hasLeftOrEnded(orderStatus) && !(orderStatus === ORDER_STATUS.CANCELED_OWNER && isChanging(id));

type Options = {withAllOver?: boolean; open?: (orderId: number) => void | (() => void)};

/** The editor itself has opened. Returns what it does as it closes. */
export function startOrderEditing(orderId: number) {
  pauseForStaff();
  return beginEdit(orderId);
}

/**
 * The open order and its business. Without them, or what else the screen needs, a link has opened it: it closes again.
 * So it does when the order has gone meanwhile. `open`: what opens with it.
 */
export function useOrderOrLeave(isComplete = true, {withAllOver = false, open = pauseForStaff}: Options = {}) {
  const order = useOrderDetail();
  const restaurant = useOrderRestaurant();
  const edited = isComplete && order && restaurant && !isPastEditing(order) ? {order, restaurant} : undefined;
  useLeaveUnless(edited !== undefined, {withAllOver});
  const orderId = edited?.order.id;
  useEffect(() => (orderId ? open(orderId) : undefined), [open, orderId]);
  return edited;
}

/** Says why the editor has closed. */
export function useTellWhyClosed() {
  const dispatch = useAppDispatch();
  const order = useOrderDetail();
  const isPast = order !== undefined && isPastEditing(order);
  const tell = useEffectEvent(() => order && dispatch(tellOvertaken(order)));
  useEffect(() => {
    if (isPast) tell();
  }, [isPast]);
}
