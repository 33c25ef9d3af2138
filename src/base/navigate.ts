import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/core';

import type {RouteName, RouteParams} from '@/navigation/routeTypes';

/** The app's only reference to the navigation container. `isReady()` is false while no container is mounted. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

const listeners = new Set<() => void>();

// A sign-out mounts another container. React Navigation only adds a listener to every container if it was registered
// before the first one.
navigationRef.addListener('state', () => {
  for (const listener of listeners) listener();
});

/** Calls the listener whenever screens open, close or change their params. Returns a function that ends this. */
export function followScreens(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Tabs that are no screens of the main stack. They open through the home screen, which may not be mounted yet. */
const homeTabs = new Set(['manageBranch', 'manageMenu']);

/** The home of a shop with its first tab, and a chain's list of shops. "" is the name while no screen is open. */
const homes = new Set(['manageBranch', 'homepage', 'chainRestaurant', '']);

/** An order detail in front closes before one of these lists opens, so that "back" doesn't lead to that order. */
const orderLists = new Set(['order', 'orderHistory']);

/** The consent screens after a sign-in. They can't be left without an answer. */
const loginConsents = ['termsCondition', 'sensitiveInformation', 'pdpaAgreement'] as const;

/** The route name of a consent screen. */
export type Question = (typeof loginConsents)[number];

type State = NavigationState | PartialState<NavigationState>;

/** `source`: key of the route; `target`: key of the stack that it is in. React Navigation's actions need both. */
type OpenScreen = {name: string; source?: string; target?: string};

const screensIn = (state?: State): OpenScreen[] =>
  state?.type === 'stack'
    ? state.routes.flatMap(({name, key, state: inner}) => [{name, source: key, target: state.key}, ...screensIn(inner)])
    : [];

/** The open screens of all stacks, the front one last. The tabs of the home screen aren't among them. */
const getOpenScreens = () => (navigationRef.isReady() ? screensIn(navigationRef.getRootState()) : []);
const getOpenNames = () => getOpenScreens().map(({name}) => name);

/**
 * True if today's orders are open, and no screen of this name lies above them. Staff left such a screen for a new order, and
 * continue there later: `navigate` opens a second one instead, and `closeRoute` leaves it open.
 */
function isLeftBelowOrders(name: string): boolean {
  if (homes.has(name)) return false;
  const names = getOpenNames();
  return names.lastIndexOf(name) < names.lastIndexOf('order');
}

/**
 * Opens a screen by its route name. If it is open already, closes the screens above it instead.
 * Does nothing while no navigation container is mounted.
 */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) => openRoute(name, params);

/** Like `navigate`, for a name that the compiler doesn't know. Does nothing if there is no such route. */
export function openRoute(name: string, params?: object, path?: string) {
  if (!navigationRef.isReady()) return;
  const isHomeTab = homeTabs.has(name);
  const route = isHomeTab ? getHomeScreenName() : name;
  // A tab stays mounted. A new params object each time tells it that the user was led to it again.
  const routeParams = isHomeTab ? {screen: name, params: {...params}} : params;
  // A home above a consent screen would let the user skip the consent. `popToHome` stops at the consent screen.
  if (homes.has(route) && isLoginConsentOpen()) {
    popToHome();
    return;
  }
  const canReturn = !isLeftBelowOrders(route);
  const isReturn = canReturn && isRouteOpen(name);
  if (orderLists.has(name) && !isReturn) closeOrderInFront();
  navigationRef.dispatch({type: 'NAVIGATE', payload: {name: route, params: routeParams, path, pop: canReturn}});
}

function closeOrderInFront() {
  if (getCurrentRoute() === 'orderDetail') goBack();
}

/** Opens a screen above all others, even if the same screen is already open further below. */
export function openOver<Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch({type: 'NAVIGATE', payload: {name, params}});
}

/**
 * Opens today's orders above the screen in front. Staff may be in the middle of something there, so that screen stays open,
 * and "back" leads to it. Only an order detail in front closes.
 */
export function bringOrders(...params: RouteParams<'order'>) {
  closeOrderInFront();
  if (getCurrentRoute() !== 'order') closeEarlierOrderList();
  openOver('order', ...params);
}

let isClosingEarlierList = false;

/** True while `bringOrders` closes old screens. A form with unsaved input then stays open, and doesn't ask staff. */
export const isClosingBelowOrders = () => isClosingEarlierList;

/**
 * Closes an earlier list of today's orders, then the screens between it and the home: staff left them there for that list,
 * and they would pile up over weeks. Stops at a form with unsaved input. The earlier list can't be moved to the front
 * instead: on phones a screen that is moved within its stack no longer works.
 */
function closeEarlierOrderList() {
  const screens = getOpenScreens();
  const list = screens.findLastIndex(({name}) => name === 'order');
  const home = screens.findLastIndex(({name}, index) => index < list && homes.has(name));
  const first = home < 0 ? list : home + 1;
  isClosingEarlierList = true;
  try {
    for (const {source, target} of screens.slice(first, list + 1).toReversed()) {
      navigationRef.dispatch({...CommonActions.goBack(), source, target});
      const isStillOpen = getOpenScreens().some(screen => screen.source === source);
      if (isStillOpen) return;
    }
  } finally {
    isClosingEarlierList = false;
  }
}

/**
 * Like `openRoute`, for a link from outside the app. The screen gets a `route.path`, which the link's parameters can't
 * remove. By it the screen knows that it must check the user's permission, and can't trust its parameters.
 */
export function openLinkedRoute(name: string, params: object = {}) {
  // `popTo` names the screen that follows when this one is done. Only the app itself may choose that.
  const {screen, popTo: _, ...others}: {screen?: unknown; popTo?: unknown} = params;
  // A link can name a screen inside the page's own navigator.
  if (typeof screen === 'string') openRoute(name, {screen, params: others, path: screen}, name);
  else openRoute(name, others, name);
}

/** A run of `runWithUnsavedCheck` or `runWithoutUnsavedCheck`. */
type Run = {
  /** Runs all steps again, from the first one. */
  restart: () => void;
  /** True once a form has stopped the steps, to ask staff about its unsaved input. */
  isStopped: boolean;
  /** Route keys of the forms that staff have agreed to leave. They close without asking again; with "all" no form asks. */
  formsToLeave: Set<string> | 'all';
};

/** The run whose steps are being called at this moment. */
let currentRun: Run | undefined;

function callSteps(run: Run, steps: (() => unknown)[]) {
  const outerRun = currentRun;
  const before = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  currentRun = run;
  try {
    for (const step of steps) if (!run.isStopped) step();
  } finally {
    currentRun = outerRun;
  }
  // A form asks staff whether to leave it. Close the screens that earlier steps have opened above it.
  if (run.isStopped && before && before !== navigationRef.getRootState()) navigationRef.reset(before);
}

/**
 * Calls the steps in turn, such as to close one screen and to open another. If a step would close a form with unsaved input,
 * the form asks staff first and the other steps don't run. Once staff agree to leave it, all steps run again.
 */
export function runWithUnsavedCheck(...steps: (() => unknown)[]) {
  const formsToLeave = new Set<string>();
  const restart = () => callSteps({restart, isStopped: false, formsToLeave}, steps);
  // Within a step of another run, these steps belong to that run: a form stops both, and both start again together.
  if (currentRun) callSteps(currentRun, steps);
  else restart();
}

/** Calls a step that may close forms with unsaved input, without asking staff. For example after a save. */
export function runWithoutUnsavedCheck(step: () => unknown) {
  callSteps({restart: () => {}, isStopped: false, formsToLeave: 'all'}, [step]);
}

/** True if a form with unsaved input may ask staff before it closes. `form`: the key of its route. */
export const canHoldNavigation = (form: string) =>
  !currentRun || (currentRun.formsToLeave !== 'all' && !currentRun.formsToLeave.has(form));

/**
 * Stops the current `runWithUnsavedCheck`, since a form asks staff about its unsaved input. `form`: the key of its route.
 * Returns a function that runs all steps again and lets this form close. Returns undefined if there is nothing to stop.
 */
export function holdNavigation(form: string): (() => void) | undefined {
  if (!currentRun || currentRun.formsToLeave === 'all') return undefined;
  const {restart, formsToLeave} = currentRun;
  currentRun.isStopped = true;
  return () => {
    formsToLeave.add(form);
    restart();
  };
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** True if the screen is open, in front or below others. */
export const isRouteOpen = (name: string) => getOpenNames().includes(name);

/** True while the user still has to answer a consent screen. Other screens may lie above it. */
export const isLoginConsentOpen = () => loginConsents.some(isRouteOpen);

/**
 * Closes a screen and those above it. If one of them is a form with unsaved input, it stays open and asks staff. Does
 * nothing if the screen lies below today's orders.
 */
export function closeRoute(name: string) {
  if (!isRouteOpen(name) || isLeftBelowOrders(name)) return;
  openRoute(name);
  if (getCurrentRoute() === name) goBack();
}

export function reset(state: PartialState<NavigationState>) {
  if (navigationRef.isReady()) navigationRef.reset(state);
}

/** Returns the name of the screen in front, or of the current tab on the home screen. "" while no screen is open. */
export function getCurrentRoute(): string {
  return (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name) || '';
}

/** Returns the key of the screen in front. All tabs of the home screen count as one screen. */
export function getFrontRouteKey(): string | undefined {
  const route = navigationRef.isReady() ? navigationRef.getRootState()?.routes.at(-1) : undefined;
  return (route?.state?.routes.at(-1) ?? route)?.key;
}

export const getHomeScreenName = () => 'homepage' as const;

/** Closes the screens above the home. Returns false if one of them stays: a consent, or a form with unsaved input. */
export function popToHome(): boolean {
  while (!homes.has(getCurrentRoute()) && navigationRef.canGoBack()) {
    const before = navigationRef.getCurrentRoute()?.key;
    navigationRef.goBack();
    if (navigationRef.getCurrentRoute()?.key === before) return false;
  }
  return true;
}
