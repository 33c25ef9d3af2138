import {createContext, use} from 'react';

import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {useAppSelector} from './hooks';
import type {RootState} from './types';

/**
 * "managed": the shop that is open in the app at the moment. "none": the page shows no single shop, but for example the
 * orders of all branches.
 */
type PageShop = Business | 'managed' | 'none';

/** The shop of the surrounding page, for `useRestaurant`. */
export const ShopContext = createContext<PageShop>('managed');

/** Returns the newest record of a shop from the store. */
export function latestOf(state: RootState, shop: Business): Business {
  const managed = state.restaurant.value;
  if (managed?.id === shop.id) return managed;
  return businessSelectors.allBusinessList(state).find(({id}) => id === shop.id) ?? shop;
}

/** Returns a part of the shop that the page shows. The component only renders again if this part changes. */
export function useRestaurantPart<Part>(select: (shop: Business | undefined) => Part): Part {
  const shop = use(ShopContext);
  return useAppSelector(state => {
    if (shop === 'none') return select(undefined);
    if (shop === 'managed') return select(state.restaurant.value);
    return select(latestOf(state, shop));
  });
}

/**
 * Returns the shop that the page shows. Most pages keep the shop with which they were opened, and the home shows the
 * managed shop (the one opened in the app). `undefined` if the page shows all branches.
 */
export const useRestaurant = () => useRestaurantPart(shop => shop);

/** Returns the id in the `businessInformation` of the page's shop. Many requests take it as `restaurantId`. */
export const useRestaurantId = () => useRestaurantPart(shop => shop?.businessInformation?.id);

/** Returns the route name of the screen in front, if there is one yet. */
export const useCurrentScreen = () => useAppSelector(state => state.navigationStore.currentScreen);
