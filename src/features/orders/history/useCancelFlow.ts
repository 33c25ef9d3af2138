import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useState} from 'react';

import {goBack} from '@/base/navigate';
import {isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useOrderDetail} from '@/shared/orders/readyToPickup';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useLeaveUnasked} from '@/ui/useLeaveUnasked';

/** The list of orders that the help centre offers to cancel. */
export const SELF_CANCEL_LIST = 'selfCancelContactCSOrders';

/** Links can open these screens too, and bring texts. */
export type CancelParams = {restaurant?: Business | string; popTo?: string} | undefined;

export type CancelFlow = {order: OrderDetail; restaurant: Business; popTo: string};

/** Nothing is left to cancel for whoever comes back from what followed, or from another order opened meanwhile. */
function leaveIfOver(orderId: number) {
  const open = getStore().getState().orderDetail.value;
  if (open?.id !== orderId || isCancelled(open.orderStatus)) goBack();
}

/**
 * The open order as it was before its cancellation: what follows depends on that. Nothing can be cancelled without an
 * order and its business: the screen leaves again.
 */
export function useCancelFlow(params: CancelParams): CancelFlow | undefined {
  const openOrder = useOrderDetail();
  const [order, setOrder] = useState(openOrder);
  const isSame = openOrder !== undefined && openOrder.id === order?.id;
  if (isSame && openOrder !== order && !isCancelled(openOrder.orderStatus)) setOrder(openOrder);

  const {restaurant, popTo = 'order'} = params ?? {};
  const flow = order && typeof restaurant === 'object' ? {order, restaurant, popTo} : undefined;
  useLeaveUnasked(flow !== undefined);
  const orderId = flow?.order.id;
  useFocusEffect(useCallback(() => (orderId ? leaveIfOver(orderId) : undefined), [orderId]));
  return flow;
}
