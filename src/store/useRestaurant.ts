import {createContext, use} from 'react';

import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {useAppSelector} from './hooks';
import type {RootState} from './types';

/**
 * The shop of a page. "managed": the managed shop, whichever it is at the moment. "none": the page belongs to no single shop,
 * such as the list of all branches' orders.
 */
export type PageShop = Business | 'managed' | 'none';

/** Set by `OneShop` and `ShopInView` for the page inside. */
export const ScreenShop = createContext<PageShop>('managed');

/** Returns the newest record of a shop from the store. */
export function latestOf(state: RootState, shop: Business): Business {
  const managed = state.restaurant.value;
  if (managed?.id === shop.id) return managed;
  return businessSelectors.allBusinessList(state).find(({id}) => id === shop.id) ?? shop;
}

/**
 * Returns a part of the shop of the page: `useRestaurantPart(shop => shop?.id)`. The component renders again only when this
 * part changes. See `useRestaurant` for which shop this is.
 */
export function useRestaurantPart<Part>(select: (shop: Business | undefined) => Part): Part {
  const shop = use(ScreenShop);
  return useAppSelector(state => {
    if (shop === 'none') return select(undefined);
    if (shop === 'managed') return select(state.restaurant.value);
    return select(latestOf(state, shop));
  });
}

/**
 * Returns the shop of the page. A page inside `OneShop` or `ShopInView` has its own shop; any other page, such as the home,
 * has the managed shop. `undefined` if the page shows all branches, or no shop is managed yet.
 */
export const useRestaurant = () => useRestaurantPart(shop => shop);

export const useRestaurantId = () => useRestaurantPart(shop => shop?.businessInformation?.id);

/** Returns the route name of the screen in front, or an empty value before the first screen opens. */
export const useCurrentScreen = () => useAppSelector(state => state.navigationStore.currentScreen);
