import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/core';

import type {RouteName, RouteParams} from '@/navigation/routeTypes';

// Opens and closes screens, also from code outside components. Two things make this more than a call of the library:
// - Staff may leave any page for today's orders. That page stays open below them, and staff continue there later.
// - A form with unsaved input asks staff before it closes, see `unsavedCheck.ts`.

/** Reference to the navigation container. `isReady()` is false while none is mounted. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

const listeners = new Set<() => void>();

// Each sign-out mounts a new container. This listener is registered before the first container mounts, so it works for
// all of them.
navigationRef.addListener('state', () => {
  for (const listener of listeners) listener();
});

/** Calls the listener when the open screens or their params change. Returns a function that ends this. */
export function followScreens(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Tabs that are no screens of the main stack. They open through the home screen, which may not be mounted yet. */
const homeTabs = new Set(['manageBranch', 'manageMenu']);

/** The home of a shop and its first tab, and a chain's list of shops. "" is the name while no screen is open. */
const homes = new Set(['manageBranch', 'homepage', 'chainRestaurant', '']);

/**
 * The lists of orders. Before one of them opens, an order detail in front closes, so that "back" doesn't lead to the
 * order.
 */
const orderLists = new Set(['order', 'orderHistory']);

/** The consent screens after a sign-in. Users can't leave them without an answer. */
const loginConsents = ['termsCondition', 'sensitiveInformation', 'pdpaAgreement'] as const;

export type LoginConsent = (typeof loginConsents)[number];

type State = NavigationState | PartialState<NavigationState>;

type OpenScreen = {name: string; routeKey?: string; stackKey?: string};

const screensIn = (state?: State): OpenScreen[] =>
  state?.type === 'stack'
    ? state.routes.flatMap(({name, key: routeKey, state: inner}) => [
        {name, routeKey, stackKey: state.key},
        ...screensIn(inner),
      ])
    : [];

/** The open screens, the front one last. The tabs of the home screen aren't among them. */
const getOpenScreens = () => (navigationRef.isReady() ? screensIn(navigationRef.getRootState()) : []);
const getOpenNames = () => getOpenScreens().map(({name}) => name);

/**
 * True if `navigate` may return to an open screen of this name: always to a home, and to others unless they lie below
 * today's orders. Staff may have left such a screen for a new order, and continue there later. Then `navigate` opens a
 * second one.
 */
function mayReturnTo(name: string): boolean {
  if (homes.has(name)) return true;
  const names = getOpenNames();
  return names.lastIndexOf(name) >= names.lastIndexOf('order');
}

/**
 * Opens a screen by its route name. If it is open already, closes the screens above it instead. Does nothing while no
 * navigation container is mounted.
 */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) => openRoute(name, params);

/** Like `navigate`, but ignores a name that is no route. `path`: only for links, see `openLinkedRoute`. */
export function openRoute(name: string, params?: object, path?: string) {
  if (!navigationRef.isReady()) return;
  const isHomeTab = homeTabs.has(name);
  const route = isHomeTab ? getHomeScreenName() : name;
  // A tab stays mounted. A new params object tells it that somebody has opened it again.
  const routeParams = isHomeTab ? {screen: name, params: {...params}} : params;
  // A home above a consent screen would let users skip the consent. `popToHome` stops at that screen.
  if (homes.has(route) && isLoginConsentOpen()) {
    popToHome();
    return;
  }
  // With `pop`, the library returns to the screen if it is open, and closes those above it.
  const pop = mayReturnTo(route);
  const returnsToOpenScreen = pop && isRouteOpen(name);
  if (orderLists.has(name) && !returnsToOpenScreen) closeOrderInFront();
  navigationRef.dispatch({type: 'NAVIGATE', payload: {name: route, params: routeParams, path, pop}});
}

function closeOrderInFront() {
  if (getCurrentRoute() === 'orderDetail') goBack();
}

/** Opens a screen above all others, even if it is already open further below. */
export function openOver<Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch({type: 'NAVIGATE', payload: {name, params}});
}

/**
 * Opens today's orders above the screen in front. That screen stays open for staff to continue there, except for an
 * order detail.
 */
export function openOrdersAbove(...params: RouteParams<'order'>) {
  closeOrderInFront();
  if (getCurrentRoute() !== 'order') closeEarlierOrderList();
  openOver('order', ...params);
}

let isClosingEarlierList = false;

/** True while `openOrdersAbove` closes old screens. A form with unsaved input then stays open without asking staff. */
export const isClosingBelowOrders = () => isClosingEarlierList;

/**
 * Closes an earlier list of today's orders, and the screens that staff left below it: they would pile up over weeks.
 * Stops at a form with unsaved input. Moving the earlier list to the front isn't possible on phones.
 */
function closeEarlierOrderList() {
  const screens = getOpenScreens();
  const orderListIndex = screens.findLastIndex(({name}) => name === 'order');
  const homeIndex = screens.findLastIndex(({name}, index) => index < orderListIndex && homes.has(name));
  const firstToClose = homeIndex < 0 ? orderListIndex : homeIndex + 1;
  isClosingEarlierList = true;
  try {
    for (const {routeKey, stackKey} of screens.slice(firstToClose, orderListIndex + 1).toReversed()) {
      navigationRef.dispatch({...CommonActions.goBack(), source: routeKey, target: stackKey});
      const isStillOpen = getOpenScreens().some(screen => screen.routeKey === routeKey);
      if (isStillOpen) return;
    }
  } finally {
    isClosingEarlierList = false;
  }
}

/**
 * Opens the screen of a link from outside the app. Its `route.path` is set, whatever the link's parameters say. It
 * tells the screen to check the user's permission, and not to trust its parameters.
 */
export function openLinkedRoute(name: string, params: object = {}) {
  // `popTo`: the screen that opens when staff have finished on this one. Only the app itself may choose it.
  const {screen, popTo: _, ...others}: {screen?: unknown; popTo?: unknown} = params;
  // If the page has a navigator of its own, the link's parameter `screen` names a screen in it.
  if (typeof screen === 'string') openRoute(name, {screen, params: others, path: screen}, name);
  else openRoute(name, others, name);
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** True if the screen is open, in front or below others. */
export const isRouteOpen = (name: string) => getOpenNames().includes(name);

/** Like `isRouteOpen`, for a single screen, by its route key. */
export const isRouteKeyOpen = (key: string) => getOpenScreens().some(({routeKey}) => routeKey === key);

/** True while the user still has to answer a consent screen, even if others lie above it. */
export const isLoginConsentOpen = () => loginConsents.some(isRouteOpen);

/**
 * Closes a screen and those above it, up to a form with unsaved input, which asks staff. Does nothing if the screen
 * lies below today's orders.
 */
export function closeRoute(name: string) {
  if (!isRouteOpen(name) || !mayReturnTo(name)) return;
  openRoute(name);
  if (getCurrentRoute() === name) goBack();
}

/** Replaces all open screens. */
export function reset(state: PartialState<NavigationState>) {
  if (navigationRef.isReady()) navigationRef.reset(state);
}

/** Returns the name of the screen in front, on the home screen that of the tab. "" while no screen is open. */
export function getCurrentRoute(): string {
  return (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name) || '';
}

/** Returns the route key of the screen in front. The tabs of the home screen count as one. */
export function getFrontRouteKey(): string | undefined {
  const route = navigationRef.isReady() ? navigationRef.getRootState()?.routes.at(-1) : undefined;
  return (route?.state?.routes.at(-1) ?? route)?.key;
}

export const getHomeScreenName = () => 'homepage' as const;

/** Closes the screens above the home. Returns false if a consent screen or a form with unsaved input stays open. */
export function popToHome(): boolean {
  while (!homes.has(getCurrentRoute()) && navigationRef.canGoBack()) {
    const before = navigationRef.getCurrentRoute()?.key;
    navigationRef.goBack();
    if (navigationRef.getCurrentRoute()?.key === before) return false;
  }
  return true;
}
