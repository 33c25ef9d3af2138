import {useIsFocused, useRoute} from '@react-navigation/native';
import {type ReactNode, useEffect, useEffectEvent, useState} from 'react';

import type {Business} from './business';
import {useAppDispatch, useAppSelector} from './hooks';
import {manageAtOnce} from './operations/switchToBusiness';
import {ShopProvider} from './ShopProvider';
import type {AppThunk} from './types';
import {latestOf, ShopContext, useRestaurant} from './useRestaurant';

// The managed shop is the one that staff have opened in the app (`state.restaurant`). Most screens are inside
// `OneShop`, and keep the shop for which they were opened, even if the managed shop changes. `ShopProvider` sets
// another shop for a part of a screen.

/** Makes a screen's shop the managed shop again, when staff come back to the screen. */
export const manageAgain =
  (shop: Business | undefined): AppThunk =>
  (dispatch, getState) => {
    if (shop && getState().restaurant.value?.id !== shop.id) dispatch(manageAtOnce(latestOf(getState(), shop)));
  };

/**
 * Ties a screen to one shop: the shop in the route params, or the managed shop when the screen opens. If staff come
 * back from another shop's page, the managed shop changes back, since most operations and lists in the store only work
 * for the managed shop.
 */
export function OneShop({children}: {children: ReactNode}) {
  const dispatch = useAppDispatch();
  const managed = useRestaurant();
  const isFocused = useIsFocused();
  // Links to the ads manager use the public id.
  const {shopId, restaurantPublicId}: {shopId?: unknown; restaurantPublicId?: unknown} = useRoute().params ?? {};
  // If no shop is open yet, the screen keeps the first one that staff open.
  const [ownShop, setOwnShop] = useState(managed);
  if (!ownShop && managed) setOwnShop(managed);

  const manageOwnShop = useEffectEvent(() => dispatch(manageAgain(ownShop)));
  useEffect(() => {
    if (isFocused) manageOwnShop();
  }, [isFocused]);
  return (
    <ShopContext value={ownShop ?? 'managed'}>
      <ShopProvider shopId={shopId ?? restaurantPublicId}>{children}</ShopProvider>
    </ShopContext>
  );
}

/**
 * Returns the page's shop while it is the managed shop, otherwise undefined. Use the result as a dependency when you
 * load a list that the store only keeps for the managed shop: the list then reloads when staff come back from another
 * shop's page.
 */
export function useShopIfManaged(): Business | undefined {
  const shop = useRestaurant();
  const managedId = useAppSelector(state => state.restaurant.value?.id);
  return shop?.id === managedId ? shop : undefined;
}
