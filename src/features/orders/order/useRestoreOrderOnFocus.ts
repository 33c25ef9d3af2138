import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import {execPromise} from '@/base/execPromise';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {loadOrder} from './loadOrder';
import {eventOrderDetail} from './state/orderDetail';
import {eventOrderDetailPage} from './state/orderDetailPage';

/** At once as it was, and then as it is by now. */
async function restoreOrder(order: OrderDetail, restaurant?: Business) {
  const {dispatch} = getStore();
  dispatch(eventOrderDetail.awaitOrder(order.id));
  dispatch(eventOrderDetail.setOnlineOrderDetail(order));
  dispatch(eventOrderDetail.isFetching(false));
  dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant}));
  await execPromise(loadOrder({orderId: order.id, businessId: order.business?.id ?? restaurant?.id ?? 0}));
}

/**
 * For a page about one order. The store has one open order, and staff may have looked at another from here: whoever comes
 * back has that of the page open again. `onOpen`: for each look at the page, once its order is open.
 */
export function useRestoreOrderOnFocus(order?: OrderDetail, restaurant?: Business, onOpen = () => {}) {
  const isFocused = useIsFocused();
  const comeBack = useEffectEvent(async (isHere: () => boolean) => {
    if (order && getStore().getState().orderDetail.value?.id !== order.id) await restoreOrder(order, restaurant);
    if (isHere()) onOpen();
  });
  useEffect(() => {
    if (!isFocused) return undefined;
    let isHere = true;
    void comeBack(() => isHere);
    return () => {
      isHere = false;
    };
  }, [isFocused]);
}
