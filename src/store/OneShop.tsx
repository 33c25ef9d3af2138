import {useIsFocused, useRoute} from '@react-navigation/native';
import {type ReactNode, use, useEffect, useEffectEvent, useState} from 'react';

import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {usePermissionsIn} from './currentReaders';
import {useAppDispatch, useAppSelector} from './hooks';
import {manageAtOnce} from './operations/switchToBusiness';
import {ALL_BRANCHES} from './state/branch';
import type {AppThunk, RootState} from './types';
import {latestOf, type PageShop, ShopContext, useRestaurant} from './useRestaurant';

// The managed shop is the one that staff have opened in the app (`state.restaurant`). Most screens are inside
// `OneShop`, and keep the shop for which they were opened, even if the managed shop changes. `ShopProvider` sets another
// shop for a part of a screen.

/** Makes a screen's shop the managed shop again, when staff come back to the screen. */
export const manageAgain =
  (shop: Business | undefined): AppThunk =>
  (dispatch, getState) => {
    if (shop && getState().restaurant.value?.id !== shop.id) dispatch(manageAtOnce(latestOf(getState(), shop)));
  };

/**
 * Finds a shop by its id or public id. Returns "none" for `ALL_BRANCHES`, and for a shop that the user doesn't have.
 */
function findShop(state: RootState, id: unknown): Business | 'none' {
  const hasId = (shop: Business) => shop.id === id || shop.businessInformation.publicId === id;
  const managed = state.restaurant.value;
  if (managed && hasId(managed)) return managed;
  return businessSelectors.allBusinessList(state).find(hasId) ?? 'none';
}

/**
 * Sets the shop for a part of a page: inside, `useRestaurant`, `useHasPermission` and similar hooks work with this
 * shop. `shopId`: the id or the public id of the shop. With `ALL_BRANCHES`, the hooks return no shop. Without `shopId`,
 * the shop of the page stays.
 */
export function ShopProvider({shopId, children}: {shopId: unknown; children: ReactNode}) {
  const shopAround = use(ShopContext);
  const shopInside = useAppSelector((state): PageShop | 'same as around' => {
    // If the user has a single shop, "all branches" is this shop.
    const isOnlyShop = shopId === ALL_BRANCHES && !businessSelectors.isChain(state);
    return !shopId || isOnlyShop ? 'same as around' : findShop(state, shopId);
  });
  // Loads the user's permissions in this shop, since `useHasPermission` only reads them.
  usePermissionsIn(typeof shopInside === 'object' ? shopInside.namespace?.id : undefined);
  return <ShopContext value={shopInside === 'same as around' ? shopAround : shopInside}>{children}</ShopContext>;
}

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
