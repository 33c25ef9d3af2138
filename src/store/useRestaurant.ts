import {useState} from 'react';

import type {Business} from './business';
import {useAppSelector} from './hooks';

/** The business being managed. */
export const useRestaurant = () => useAppSelector(state => state.restaurant.value);

/** The business for which a form was opened: the given one, or the first that was managed since. */
export function useHeldShop(given?: Business): Business | undefined {
  const managed = useRestaurant();
  const [shop, setShop] = useState(given ?? managed);
  if (!shop && managed) setShop(managed);
  return shop;
}

/** The same shop as it is now: its reloads are taken over, another shop isn't. */
export function useOpenedShop(): Business | undefined {
  const managed = useRestaurant();
  const [shop, setShop] = useState(managed);
  if (managed && managed !== shop && (!shop || managed.id === shop.id)) setShop(managed);
  return shop;
}

export const useRestaurantId = () => useRestaurant()?.businessInformation?.id;

/** The route name of the screen on top; nothing before the first one. */
export const useCurrentScreen = () => useAppSelector(state => state.navigationStore.currentScreen);
