import {useEffect, useState} from 'react';

import {ORDER_STATUS} from '@/base/constants/orders';
import {goBack} from '@/base/navigate';
import {useRestoreOrderOnFocus} from '@/features/orders/order/useRestoreOrderOnFocus';
import {pauseForStaff} from '@/shared/alerts/orderSounds';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useOrderDetail} from '@/shared/orders/readyToPickup';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

/** The list of orders that the help centre offers to cancel. */
export const SELF_CANCEL_LIST = 'selfCancelContactCSOrders';

/** Links can open these screens too, and bring texts. */
export type CancelParams =
  | {
      restaurant?: Business | string;
      popTo?: string;
      /** As it was when staff began. The open order unless given. */
      order?: OrderDetail | string;
    }
  | undefined;

export type CancelFlow = {order: OrderDetail; restaurant: Business; popTo: string};

/** Nothing is left to cancel for whoever comes back from what followed. */
function goBackIfOver(orderId: number) {
  const openOrder = getStore().getState().orderDetail.value;
  if (openOrder?.id !== orderId || hasLeftOrEnded(openOrder.orderStatus)) goBack();
}

const followedStatuses = new Set<string>([ORDER_STATUS.CREATED, ORDER_STATUS.IN_PROGRESS]);

/**
 * The open order, as long as it is new or being prepared: what staff are asked and tell the customer fits what it is now.
 * After that it stays as it was, though a rider is found meanwhile. Nothing can be cancelled without an order and its
 * business: the screen leaves again.
 */
export function useCancelFlow(params: CancelParams): CancelFlow | undefined {
  const openOrder = useOrderDetail();
  const {restaurant, popTo = 'order', order: orderAtStart} = params ?? {};
  const hasOrderAtStart = typeof orderAtStart === 'object' && orderAtStart.id === openOrder?.id;
  const [order, setOrder] = useState(hasOrderAtStart ? orderAtStart : openOrder);
  const hasChanged = openOrder !== undefined && openOrder !== order && openOrder.id === order?.id;
  if (hasChanged && followedStatuses.has(openOrder.orderStatus)) setOrder(openOrder);

  const flow = order && typeof restaurant === 'object' ? {order, restaurant, popTo} : undefined;
  useLeaveUnless(flow !== undefined);
  const orderId = flow?.order.id;
  useEffect(() => (orderId ? pauseForStaff() : undefined), [orderId]);
  useRestoreOrderOnFocus(flow?.order, flow?.restaurant, () => orderId && goBackIfOver(orderId));
  return flow;
}
