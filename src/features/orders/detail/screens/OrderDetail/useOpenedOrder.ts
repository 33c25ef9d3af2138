import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';

import {useLineBack} from '@/base/useLineBack';
import {useLoad} from '@/base/useLoad';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {useNoPopups} from '@/store/useNoPopups';
import {openPage, showOrder} from '../../orderPage';

/** Makes the order the store's open one for as long as the screen is there, and keeps popups away from it. */
export function useOpenedOrder(ids: OrderIds) {
  useNoPopups();
  useEffect(openPage, []);
  const [load, hasFailed, isLoading] = useLoad(() => showOrder(ids));
  // What is asked for becomes the store's open order: not while staff have another one's page in front.
  const isFocused = useIsFocused();
  useLineBack(load, hasFailed && isFocused);
  return {load, isLoading};
}
