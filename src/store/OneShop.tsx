import {useIsFocused, useRoute} from '@react-navigation/native';
import {type ReactNode, use, useEffect, useEffectEvent, useState} from 'react';

import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {usePermissionsIn} from './currentReaders';
import {useAppDispatch, useAppSelector} from './hooks';
import {manageAtOnce} from './operations/switchToBusiness';
import {ALL_BRANCHES} from './state/branch';
import type {AppThunk, RootState} from './types';
import {latestOf, type PageShop, ScreenShop, useRestaurant} from './useRestaurant';

/** Makes the shop of a screen the managed shop again, if staff have gone to another shop's page and come back. */
export const manageAgain =
  (shop: Business | undefined): AppThunk =>
  (dispatch, getState) => {
    if (shop && getState().restaurant.value?.id !== shop.id) dispatch(manageAtOnce(latestOf(getState(), shop)));
  };

/** `id`: the id or the public id of a shop, or `ALL_BRANCHES`. Returns "none" for all branches, and for an unknown id. */
function findShop(state: RootState, id: unknown): Business | 'none' {
  const hasId = (shop: Business) => shop.id === id || shop.businessInformation.publicId === id;
  const managed = state.restaurant.value;
  if (managed && hasId(managed)) return managed;
  return businessSelectors.allBusinessList(state).find(hasId) ?? 'none';
}

/**
 * Gives the part of the page inside another shop: `useRestaurant`, `useHasPermission` and similar hooks return the shop with
 * the id `name` there. It needn't be the managed shop. With `ALL_BRANCHES` they return no shop; without `name`, the shop of
 * the page around.
 */
export function ShopInView({name, children}: {name: unknown; children: ReactNode}) {
  const shopAround = use(ScreenShop);
  const shop = useAppSelector((state): PageShop | undefined => {
    // If the user has a single shop, "all branches" is this shop.
    const isOnlyShop = name === ALL_BRANCHES && !businessSelectors.isChain(state);
    return !name || isOnlyShop ? undefined : findShop(state, name);
  });
  // Loads the permissions in this shop, since `useHasPermission` only reads loaded permissions.
  usePermissionsIn(typeof shop === 'object' ? shop.namespace?.id : undefined);
  return <ScreenShop value={shop ?? shopAround}>{children}</ScreenShop>;
}

/**
 * Ties a screen to one shop: the managed shop when the screen opens, or the branch in the route params. If a notice leads
 * staff to another shop, the screen keeps its own. When staff come back, the first shop is managed again, since operations
 * and the lists in the store only work for the managed shop.
 */
export function OneShop({children}: {children: ReactNode}) {
  const dispatch = useAppDispatch();
  const managed = useRestaurant();
  const isFocused = useIsFocused();
  // Most pages get `shopId`. The ads manager, and links to it, name the shop by its public id.
  const {shopId, restaurantPublicId}: {shopId?: unknown; restaurantPublicId?: unknown} = useRoute().params ?? {};
  const [shop, setShop] = useState(managed);
  if (!shop && managed) setShop(managed);

  const manageOwnShop = useEffectEvent(() => dispatch(manageAgain(shop)));
  useEffect(() => {
    if (isFocused) manageOwnShop();
  }, [isFocused]);
  return (
    <ScreenShop value={shop ?? 'managed'}>
      <ShopInView name={shopId ?? restaurantPublicId}>{children}</ShopInView>
    </ScreenShop>
  );
}

/**
 * Returns the shop of the page if it is the managed shop, and else `undefined`. Use this to load lists that the store only
 * keeps for the managed shop: after a visit to another shop's page, the shop is back, and the list loads again.
 */
export function useShopIfManaged(): Business | undefined {
  const shop = useRestaurant();
  const managedId = useAppSelector(state => state.restaurant.value?.id);
  return shop?.id === managedId ? shop : undefined;
}
