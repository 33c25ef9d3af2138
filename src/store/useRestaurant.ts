import {createContext, use} from 'react';

import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {useAppSelector} from './hooks';
import type {RootState} from './types';

/**
 * The shop to which the page around belongs, as `OneShop` or `ShopInView` found it. `null`: it belongs to none, as the orders
 * of all branches. Without either it is the one being managed.
 */
export const ScreenShop = createContext<Business | null | undefined>(undefined);

/** A shop as it is now. The changes of one that isn't managed are in the list of businesses. */
export function latestOf(state: RootState, shop: Business): Business {
  const managed = state.restaurant.value;
  if (managed?.id === shop.id) return managed;
  return businessSelectors.allBusinessList(state).find(({id}) => id === shop.id) ?? shop;
}

/** Something of the shop that `useRestaurant` gives: only its change draws again. */
export function useRestaurantPart<Part>(select: (shop: Business | undefined) => Part): Part {
  const shop = use(ScreenShop);
  return useAppSelector(state => {
    if (shop === null) return select(undefined);
    return select(shop ? latestOf(state, shop) : state.restaurant.value);
  });
}

/** The shop of the page: its own, or the branch in view. Where the page has none of its own, as the home, the managed one. */
export const useRestaurant = () => useRestaurantPart(shop => shop);

export const useRestaurantId = () => useRestaurantPart(shop => shop?.businessInformation?.id);

/** The route name of the screen on top; nothing before the first one. */
export const useCurrentScreen = () => useAppSelector(state => state.navigationStore.currentScreen);
