import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';

import {execPromise} from '@/base/execPromise';

import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {useAppDispatch} from './hooks';
import {manageBusiness} from './operations/manageBusiness';
import type {AppThunk} from './types';
import {useRestaurant} from './useRestaurant';

/** For a page's own shop, where a notice has led on to another. Its changes since then are in the list of businesses. */
export const manageAgain =
  (shop: Business | undefined): AppThunk =>
  (dispatch, getState) => {
    if (!shop || getState().restaurant.value?.id === shop.id) return;
    const latest = businessSelectors.allBusinessList(getState()).find(({id}) => id === shop.id);
    void execPromise(dispatch(manageBusiness(latest ?? shop)));
  };

/**
 * The business for which a screen was opened: the given one, or the first that was managed since. Its reloads are taken
 * over, another business isn't. A notice may lead on to that: whoever comes back manages the screen's own one again.
 */
export function useHeldShop(given?: Business): Business | undefined {
  const dispatch = useAppDispatch();
  const managed = useRestaurant();
  const isFocused = useIsFocused();
  const [shop, setShop] = useState(given ?? managed);
  if (managed && managed !== shop && (!shop || managed.id === shop.id)) setShop(managed);

  const comeBack = useEffectEvent(() => dispatch(manageAgain(shop)));
  useEffect(() => {
    if (isFocused) comeBack();
  }, [isFocused]);
  return shop;
}

/**
 * The same for a page of what the store keeps of the managed business alone, as most lists are: nothing while another
 * one is managed. What the page loads by it is loaded anew when staff come back.
 */
export function useListedShop(): Business | undefined {
  const shop = useHeldShop();
  const managed = useRestaurant();
  return managed?.id === shop?.id ? shop : undefined;
}
