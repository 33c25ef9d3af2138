import type {NavigationState, PartialState} from '@react-navigation/core';
import {useSyncExternalStore} from 'react';

import {followScreens, getHomeScreenName, navigationRef} from '@/base/navigate';
import {useCurrentScreen, useRestaurantId} from '@/store/useRestaurant';

/** The items of the tab bar, in their order on screen. */
export const TabBarEnum = {
  ManageBranch: 'manageBranch',
  ManageMenu: 'manageMenu',
  Order: 'order',
  OrderHistory: 'orderHistory',
  Settings: 'settings',
} as const;

export type TabRoute = (typeof TabBarEnum)[keyof typeof TabBarEnum];

export const TAB_ROUTES = Object.values(TabBarEnum);

/** The screens that are tabs. The item "order" of the tab bar has no tab: it opens the order list above the tabs. */
export const BOTTOM_TAB_ROUTES: readonly string[] = TAB_ROUTES.filter(route => route !== TabBarEnum.Order);

/** What a press on the order button in the middle of the tab bar does, depending on the managed shop. */
export enum ETodayOrderButton {
  /** Explains that there is no delivery in the shop's region yet. */
  OutOfServiceRegion,
  ShowTodayOrder,
  /** Explains why customers don't see the shop in Roamly. */
  NotDisplayOnRoamly,
  /** Does nothing. */
  Empty,
}

export type TabItemProps = {
  item: TabRoute;
  isActive: boolean;
  onPress: (item: TabRoute, isActive: boolean) => void;
};

export type LabelledTabItemProps = TabItemProps & {label: string; color: string};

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

export function useBottomTabVisible(): boolean {
  const isTab = isTabScreen(useRestaurantId(), useCurrentScreen());
  const isUncovered = useSyncExternalStore(followScreens, isHomeUncovered, isHomeUncovered);
  return isTab && isUncovered;
}
