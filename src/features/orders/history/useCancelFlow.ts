import {useEffect, useState} from 'react';

import {ORDER_STATUS} from '@/base/constants/orders';
import {goBack} from '@/base/navigate';
import {useRestoreOrderOnFocus} from '@/features/orders/order/useRestoreOrderOnFocus';
import {pauseForStaff} from '@/shared/alerts/orderSounds';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useOrderDetail} from '@/shared/orders/useOrderDetail';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

/** Route of the help centre's list, from which staff choose an order to cancel. */
export const SELF_CANCEL_LIST = 'selfCancelContactCSOrders';

/** The params of the cancel flow's screens. If a deep link opens a screen, all are texts. */
export type CancelParams =
  | {
      restaurant?: Business | string;
      /** The screen that opens after the cancellation. */
      popTo?: string;
      /** The order as it was when staff began to cancel. By default, the open order. */
      order?: OrderDetail | string;
    }
  | undefined;

export type CancelFlow = {order: OrderDetail; restaurant: Business; popTo: string};

/** Leaves the screen if the order can't be cancelled any more. */
function goBackIfOver(orderId: number) {
  const openOrder = getStore().getState().orderDetail.value;
  if (openOrder?.id !== orderId || hasLeftOrEnded(openOrder.orderStatus)) goBack();
}

/** The cancel flow only has reasons and texts for these statuses. */
const statusesWithReasons = new Set<string>([ORDER_STATUS.CREATED, ORDER_STATUS.IN_PROGRESS]);

/**
 * Returns the order to cancel, in its last state with reasons to choose from. If a rider is found meanwhile, for
 * example, this is still the state before, so that staff can go on.
 */
function useOrderToCancel(orderAtStart: OrderDetail | string | undefined): OrderDetail | undefined {
  const openOrder = useOrderDetail();
  const isOpenOrder = typeof orderAtStart === 'object' && orderAtStart.id === openOrder?.id;
  const [order, setOrder] = useState(isOpenOrder ? orderAtStart : openOrder);
  const hasNewState = openOrder !== undefined && openOrder !== order && openOrder.id === order?.id;
  const hasReasons = hasNewState && statusesWithReasons.has(openOrder.orderStatus);
  if (hasReasons) setOrder(openOrder);
  return order;
}

/** Returns the order that staff cancel, and its shop. Without an order or a shop, the screen closes. */
export function useCancelFlow(params: CancelParams): CancelFlow | undefined {
  const {restaurant, popTo = 'order', order: orderAtStart} = params ?? {};
  const order = useOrderToCancel(orderAtStart);
  const flow = order && typeof restaurant === 'object' ? {order, restaurant, popTo} : undefined;
  useLeaveUnless(flow !== undefined);
  const orderId = flow?.order.id;
  useEffect(() => {
    // Pauses the ringing of new orders.
    if (orderId) pauseForStaff();
  }, [orderId]);
  useRestoreOrderOnFocus(flow?.order, flow?.restaurant, () => orderId && goBackIfOver(orderId));
  return flow;
}
