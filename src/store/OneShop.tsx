import {useIsFocused, useRoute} from '@react-navigation/native';
import {type ReactNode, use, useEffect, useEffectEvent, useState} from 'react';

import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {usePermissionsIn} from './currentReaders';
import {useAppDispatch, useAppSelector} from './hooks';
import {manageAtOnce} from './operations/switchToBusiness';
import {ALL_BRANCHES} from './state/branch';
import type {AppThunk, RootState} from './types';
import {latestOf, ScreenShop, useRestaurant} from './useRestaurant';

/** For a screen's own shop, where a notice has led on to another. */
export const manageAgain =
  (shop: Business | undefined): AppThunk =>
  (dispatch, getState) => {
    if (shop && getState().restaurant.value?.id !== shop.id) dispatch(manageAtOnce(latestOf(getState(), shop)));
  };

/** By its id or the public one. `null` for all branches, and for one that the user hasn't. */
function findShop(state: RootState, name: unknown): Business | null | undefined {
  // With a single shop all branches are that one.
  if (!name || (name === ALL_BRANCHES && !businessSelectors.isChain(state))) return undefined;
  const isNamed = ({id, businessInformation}: Business) => id === name || businessInformation.publicId === name;
  const managed = state.restaurant.value;
  if (managed && isNamed(managed)) return managed;
  return businessSelectors.allBusinessList(state).find(isNamed) ?? null;
}

/**
 * Around what speaks of a branch that staff look at, be it managed or not: `useRestaurant`, `useHasPermission` and the like give that
 * one there, and none with all branches. Without a name the page stays with the shop that it has.
 */
export function ShopInView({name, children}: {name: unknown; children: ReactNode}) {
  const around = use(ScreenShop);
  const shop = useAppSelector(state => findShop(state, name));
  // `useHasPermission` only reads what is there.
  usePermissionsIn(shop?.namespace?.id);
  return <ScreenShop value={shop === undefined ? around : shop}>{children}</ScreenShop>;
}

/**
 * Around a screen that belongs to one shop: the one being managed when it opens, or the first one since. A notice may
 * lead on to another: the screen stays with its own, and whoever comes back manages that again, as operations and the
 * store's lists go by the managed one. A page about another branch opens it with that one's `shopId`: it speaks of that
 * branch then, and the home below stays.
 */
export function OneShop({children}: {children: ReactNode}) {
  const dispatch = useAppDispatch();
  const managed = useRestaurant();
  const isFocused = useIsFocused();
  // Links and pages of the platform name a shop by its public id.
  const {shopId, restaurantPublicId}: {shopId?: unknown; restaurantPublicId?: unknown} = useRoute().params ?? {};
  const [shop, setShop] = useState(managed);
  if (!shop && managed) setShop(managed);

  const comeBack = useEffectEvent(() => dispatch(manageAgain(shop)));
  useEffect(() => {
    if (isFocused) comeBack();
  }, [isFocused]);
  return (
    <ScreenShop value={shop}>
      <ShopInView name={shopId ?? restaurantPublicId}>{children}</ShopInView>
    </ScreenShop>
  );
}

/**
 * The shop of the screen while it is managed. What the store keeps of the managed one alone, as most lists, is loaded by
 * this: anew, then, when staff come back from another one's page.
 */
export function useShopIfManaged(): Business | undefined {
  const shop = useRestaurant();
  const managedId = useAppSelector(state => state.restaurant.value?.id);
  return shop?.id === managedId ? shop : undefined;
}
