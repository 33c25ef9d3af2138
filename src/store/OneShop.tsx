import {useIsFocused} from '@react-navigation/native';
import {type ReactNode, useEffect, useEffectEvent, useState} from 'react';

import type {Business} from './business';
import {useAppDispatch, useAppSelector} from './hooks';
import {manageAtOnce} from './operations/manageBusiness';
import type {AppThunk} from './types';
import {latestOf, ScreenShop, useRestaurant} from './useRestaurant';

/** For a screen's own shop, where a notice has led on to another. */
export const manageAgain =
  (shop: Business | undefined): AppThunk =>
  (dispatch, getState) => {
    if (shop && getState().restaurant.value?.id !== shop.id) dispatch(manageAtOnce(latestOf(getState(), shop)));
  };

/**
 * Around a screen that belongs to one shop: the one being managed when it opens, or the first one since. A notice may
 * lead on to another: the screen stays with its own, and whoever comes back manages that again, as operations and the
 * store's lists go by the managed one.
 */
export function OneShop({children}: {children: ReactNode}) {
  const dispatch = useAppDispatch();
  const managed = useRestaurant();
  const isFocused = useIsFocused();
  const [shop, setShop] = useState(managed);
  if (!shop && managed) setShop(managed);

  const comeBack = useEffectEvent(() => dispatch(manageAgain(shop)));
  useEffect(() => {
    if (isFocused) comeBack();
  }, [isFocused]);
  return <ScreenShop value={shop}>{children}</ScreenShop>;
}

/**
 * The shop of the screen while it is managed. What the store keeps of the managed one alone, as most lists, is loaded by
 * this: anew, then, when staff come back from another one's page.
 */
export function useListedShop(): Business | undefined {
  const shop = useRestaurant();
  const managedId = useAppSelector(state => state.restaurant.value?.id);
  return shop?.id === managedId ? shop : undefined;
}
