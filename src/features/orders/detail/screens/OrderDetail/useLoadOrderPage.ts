import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';
import {useLoad} from '@/base/useLoad';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {useNoPopups} from '@/store/useNoPopups';
import {enterOrderPage, loadOrderDetailPage} from '../../orderPage';

/**
 * Loads the order into `state.orderDetail`, and removes it when the screen unmounts. Keeps popups away from the screen.
 */
export function useLoadOrderPage(ids: OrderIds) {
  useNoPopups();
  // `enterOrderPage` returns the cleanup, which removes the order.
  useEffect(enterOrderPage, []);
  const [load, hasFailed, isLoading] = useLoad(() => loadOrderDetailPage(ids));
  // Don't retry while another page is in front: it may show another order, which a load would replace in the store.
  const isFocused = useIsFocused();
  useRetryOnReconnect(load, hasFailed && isFocused);
  return {load, isLoading};
}
