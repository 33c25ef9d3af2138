import type {NavigationState, PartialState} from '@react-navigation/core';
import {useSyncExternalStore} from 'react';

import {followScreens, getHomeScreenName, navigationRef} from '@/base/navigate';
import {useCurrentScreen, useRestaurantId} from '@/store/useRestaurant';

import {BOTTOM_TAB_ROUTES} from './tabRoutes';

/** Returns true while the user can see the tab bar. */
export function useBottomTabVisible(): boolean {
  const isTab = isTabScreen(useRestaurantId(), useCurrentScreen());
  const isUncovered = useSyncExternalStore(followScreens, isHomeUncovered, isHomeUncovered);
  return isTab && isUncovered;
}

/** True if a shop is open, and the screen is one of its tabs. */
export const isTabScreen = (openShopId: number | undefined, screen: string | undefined) =>
  Boolean(openShopId) && screen !== undefined && BOTTOM_TAB_ROUTES.includes(screen);

type State = NavigationState | PartialState<NavigationState>;

/**
 * True if no screen covers the home. The name of the screen in front doesn't tell: "orderHistory" and "settings" are
 * tabs, but also screens that cover the tab bar.
 */
function isHomeUncovered() {
  if (!navigationRef.isReady()) return true;
  let state: State | undefined = navigationRef.getRootState();
  while (state) {
    const top: State['routes'][number] | undefined = state.routes[state.index ?? state.routes.length - 1];
    if (top?.name === getHomeScreenName()) return true;
    state = top?.state;
  }
  return false;
}
