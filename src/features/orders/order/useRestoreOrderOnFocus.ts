import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import {execPromise} from '@/base/execPromise';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {loadOrder} from './loadOrder';
import {eventOrderDetail} from './state/orderDetail';
import {eventOrderDetailPage} from './state/orderDetailPage';

/** Shows the order as it was, and loads it again. */
async function restoreOrder(order: OrderDetail, restaurant?: Business) {
  const {dispatch} = getStore();
  // From now on, ignore responses for other orders.
  dispatch(eventOrderDetail.awaitOrder(order.id));
  dispatch(eventOrderDetail.setOnlineOrderDetail(order));
  dispatch(eventOrderDetail.isFetching(false));
  dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant}));
  await execPromise(loadOrder({orderId: order.id, businessId: order.business?.id ?? restaurant?.id ?? 0}));
}

/**
 * For pages about one order. Staff may open another order over the page, and the store holds only one. When they come
 * back, this restores the page's order. `onOpen`: called at each focus, once the order is open.
 */
export function useRestoreOrderOnFocus(order?: OrderDetail, restaurant?: Business, onOpen = () => {}) {
  const isFocused = useIsFocused();
  const onFocus = useEffectEvent(async (isStillFocused: () => boolean) => {
    if (order && getStore().getState().orderDetail.value?.id !== order.id) await restoreOrder(order, restaurant);
    if (isStillFocused()) onOpen();
  });
  useEffect(() => {
    if (!isFocused) return undefined;
    let hasLostFocus = false;
    void onFocus(() => !hasLostFocus);
    return () => {
      hasLostFocus = true;
    };
  }, [isFocused]);
}
