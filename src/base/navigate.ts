import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/core';

import type {RouteName, RouteParams} from '@/navigation/routeTypes';

/** The one reference to the navigation container. It is empty while the app isn't ready. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

const followers = new Set<() => void>();

// A sign-out puts up another container. Who listens to the reference before there is any hears all of them.
navigationRef.addListener('state', () => {
  for (const tell of followers) tell();
});

/** Tells of each change of the screens, until the returned function is called. */
export function followScreens(tell: () => void) {
  followers.add(tell);
  return () => void followers.delete(tell);
}

/** Tabs that only the home screen has: they can be opened before it was ever drawn. */
const homeTabs = new Set(['manageBranch', 'manageMenu']);

const homes = new Set(['manageBranch', 'homepage', 'chainRestaurant', '']);

/** The order in front closes before one of them opens: whoever goes back comes to the list. */
const orderLists = new Set(['order', 'orderHistory']);

/** Asked after a sign-in. Each leads on to the next one that is due. */
const questions = ['termsCondition', 'sensitiveInformation', 'pdpaAgreement'] as const;

export type Question = (typeof questions)[number];

type State = NavigationState | PartialState<NavigationState>;

type OpenScreen = {name: string; source?: string; target?: string};

const screensIn = (state?: State): OpenScreen[] =>
  state?.type === 'stack'
    ? state.routes.flatMap(({name, key, state: inner}) => [{name, source: key, target: state.key}, ...screensIn(inner)])
    : [];

/** The open screens, the front one last. The tabs of the home don't count: they are always there. */
const openPages = () => (navigationRef.isReady() ? screensIn(navigationRef.getRootState()) : []);
const openNames = () => openPages().map(({name}) => name);

/**
 * Whether staff have left a screen of that name below today's orders, to look at a new one. What they had in hand there is
 * for later, and stays as it is.
 */
function isLeftForOrders(name: string): boolean {
  const names = openNames();
  return !homes.has(name) && names.lastIndexOf(name) < names.lastIndexOf('order');
}

/**
 * Opens a screen by its route name, from everywhere; returns to it when it is already in the stack.
 * Does nothing while there is no container, like `goBack` and `reset`.
 */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) => openRoute(name, params);

/** The same for a name from elsewhere, which may be no route: then nothing happens. */
export function openRoute(name: string, params?: object, path?: string) {
  if (!navigationRef.isReady()) return;
  // Of its own each time: a tab stays as it was left, and learns by them that somebody is led to it.
  const [route, routeParams] = homeTabs.has(name)
    ? [getHomeScreenName(), {screen: name, params: {...params}}]
    : [name, params];
  // Over an open question a home would be a way around it.
  if (homes.has(route) && isLoginConsentOpen()) {
    popToHome();
    return;
  }
  const pop = !isLeftForOrders(route);
  const isReturn = pop && isRouteOpen(name);
  if (orderLists.has(name) && !isReturn) closeOrderInFront();
  navigationRef.dispatch({type: 'NAVIGATE', payload: {name: route, params: routeParams, path, pop}});
}

function closeOrderInFront() {
  if (getCurrentRoute() === 'orderDetail') goBack();
}

/** Opens a screen over all others, also where one of its name lies below. */
export function openOver<Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch({type: 'NAVIGATE', payload: {name, params}});
}

/**
 * Opens today's orders over whatever is in front. For nothing that rings closes what staff have in hand: it stays below, and
 * they come back to it.
 */
export function bringOrders(...params: RouteParams<'order'>) {
  closeOrderInFront();
  if (getCurrentRoute() !== 'order') closeLeftBelow();
  openOver('order', ...params);
}

let isTidying = false;

/** For a form with unsaved input that would close: staff have left it below the list. It stays, and asks nothing. */
export const isClosingBelowOrders = () => isTidying;

/**
 * Closes the list where it lies, as another one opens: on phones a page that is moved within its stack comes back dead. With
 * it goes what staff had left below it before, and never came back to: over weeks it would pile up. A form stays, and so does
 * what it may have come from.
 */
function closeLeftBelow() {
  const pages = openPages();
  const list = pages.findLastIndex(({name}) => name === 'order');
  const home = pages.findLastIndex(({name}, index) => index < list && homes.has(name));
  isTidying = true;
  try {
    for (const {source, target} of pages.slice(home < 0 ? list : home + 1, list + 1).toReversed()) {
      navigationRef.dispatch({...CommonActions.goBack(), source, target});
      if (openPages().some(page => page.source === source)) return;
    }
  } finally {
    isTidying = false;
  }
}

/**
 * The same for a link. Its screen has a `route.path`, which no parameter can take away: it asks for the right of the page
 * and trusts nothing that the parameters say.
 */
export function openLinkedRoute(name: string, params: object = {}) {
  // Where a page leads when it is done is the app's own to say, too.
  const {screen, popTo: _, ...others}: {screen?: unknown; popTo?: unknown} = params;
  // A link can name a screen inside the page's own navigator.
  if (typeof screen === 'string') openRoute(name, {screen, params: others, path: screen}, name);
  else openRoute(name, others, name);
}

/** The `runWithUnsavedCheck` or `runWithoutUnsavedCheck` whose steps run at this moment. `left`: the forms that may close without a question. */
let way: {begin: () => void; isHeld: boolean; left: Set<string> | 'all'} | undefined;

function take(own: NonNullable<typeof way>, steps: (() => unknown)[]) {
  const outer = way;
  const before = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  way = own;
  try {
    for (const step of steps) if (!own.isHeld) step();
  } finally {
    way = outer;
  }
  // A form has asked to stay. What earlier steps have opened over it goes again.
  if (own.isHeld && before && before !== navigationRef.getRootState()) navigationRef.reset(before);
}

/**
 * Leads somewhere, with all that belongs to it. Where a form with unsaved input would close, it asks first: no further step
 * is taken then, and all of them once staff leave the form.
 */
export function runWithUnsavedCheck(...steps: (() => unknown)[]) {
  const left = new Set<string>();
  const begin = () => take({begin, isHeld: false, left}, steps);
  // Called in a step of another `runWithUnsavedCheck`, it belongs to that one: a form holds both, and both go on together.
  if (way) take(way, steps);
  else begin();
}

/** For the end of a form, as a save: whatever the step closes, nobody is asked. */
export function runWithoutUnsavedCheck(step: () => unknown) {
  take({begin: () => {}, isHeld: false, left: 'all'}, [step]);
}

/** For a form that would close, by its route's key: whether it may ask. */
export const canHoldNavigation = (form: string) => !way || (way.left !== 'all' && !way.left.has(form));

/** For a form that asks: stops what leads away, and gives what takes it up again without this form. */
export function holdNavigation(form: string): (() => void) | undefined {
  if (!way || way.left === 'all') return undefined;
  const {begin, left} = way;
  way.isHeld = true;
  return () => {
    left.add(form);
    begin();
  };
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** Whether a screen is open, in front or below others. */
export const isRouteOpen = (name: string) => openNames().includes(name);

/** Other pages may lie over it: it is still to be answered. */
export const isLoginConsentOpen = () => questions.some(isRouteOpen);

/** Closes a screen with all that lies over it, where it is open. A form with unsaved input asks, and stays. */
export function closeRoute(name: string) {
  if (!isRouteOpen(name) || isLeftForOrders(name)) return;
  openRoute(name);
  if (getCurrentRoute() === name) goBack();
}

export function reset(state: PartialState<NavigationState>) {
  if (navigationRef.isReady()) navigationRef.reset(state);
}

/** The name of the screen in front, the tab's inside the home screen; "" while there is none. */
export function getCurrentRoute(): string {
  return (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name) || '';
}

/** The page in front, by its key. The tabs of the home are one. */
export function getFrontRouteKey(): string | undefined {
  const route = navigationRef.isReady() ? navigationRef.getRootState()?.routes.at(-1) : undefined;
  return (route?.state?.routes.at(-1) ?? route)?.key;
}

export const getHomeScreenName = () => 'homepage' as const;

/** Goes back to the home screen. Answers false where a form holds its unsaved input: it stays in front. */
export function popToHome(): boolean {
  while (!homes.has(getCurrentRoute()) && navigationRef.canGoBack()) {
    const before = navigationRef.getCurrentRoute()?.key;
    navigationRef.goBack();
    if (navigationRef.getCurrentRoute()?.key === before) return false;
  }
  return true;
}
