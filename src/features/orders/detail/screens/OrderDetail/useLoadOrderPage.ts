import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';
import {useLoad} from '@/base/useLoad';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {useNoPopups} from '@/store/useNoPopups';
import {loadOrderDetailPage, openPage} from '../../orderPage';

/**
 * Loads the order, which is the open order in the store while the screen is mounted. Keeps popups away from the screen.
 */
export function useLoadOrderPage(ids: OrderIds) {
  useNoPopups();
  useEffect(openPage, []);
  const [load, hasFailed, isLoading] = useLoad(() => loadOrderDetailPage(ids));
  // A load makes this order the open one. Don't retry while another page is in front, which may show another order.
  const isFocused = useIsFocused();
  useRetryOnReconnect(load, hasFailed && isFocused);
  return {load, isLoading};
}
