import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';
import {useLoad} from '@/base/useLoad';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {useNoPopups} from '@/store/useNoPopups';
import {loadOrderDetailPage, openPage} from '../../orderPage';

/** Makes the order the store's open one for as long as the screen is there, and keeps popups away from it. */
export function useLoadOrderPage(ids: OrderIds) {
  useNoPopups();
  useEffect(openPage, []);
  const [load, hasFailed, isLoading] = useLoad(() => loadOrderDetailPage(ids));
  // What is asked for becomes the store's open order: not while staff have another one's page in front.
  const isFocused = useIsFocused();
  useRetryOnReconnect(load, hasFailed && isFocused);
  return {load, isLoading};
}
