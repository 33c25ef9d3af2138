import {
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

/** The order in front closes before one of them opens: the next order would take its place, and the list would be gone. */
const orderLists = new Set(['order', 'orderHistory']);

/** Asked after a sign-in. Each leads on to the next one that is due. */
const questions = ['termsCondition', 'sensitiveInformation', 'pdpaAgreement'] as const;

export type Question = (typeof questions)[number];

/**
 * Opens a screen by its route name, from everywhere; returns to it when it is already in the stack.
 * Does nothing while there is no container, like `goBack` and `reset`.
 */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) => openRoute(name, params);

/** The same for a name from elsewhere, which may be no route: then nothing happens. */
export function openRoute(name: string, params?: object, path?: string) {
  if (!navigationRef.isReady()) return;
  const [route, routeParams] = homeTabs.has(name) ? [getHomeScreenName(), {screen: name, params}] : [name, params];
  // Over an open question a home would be a way around it.
  if (homes.has(route) && isQuestionOpen()) {
    popToHome();
    return;
  }
  if (orderLists.has(name) && !isRouteOpen(name) && getCurrentRoute() === 'orderDetail') goBack();
  navigationRef.dispatch({type: 'NAVIGATE', payload: {name: route, params: routeParams, path, pop: true}});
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

/** The `leadOn` or `leaveFreely` whose steps run at this moment. `left`: the forms that may close without a question. */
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
export function leadOn(...steps: (() => unknown)[]) {
  const left = new Set<string>();
  const begin = () => take({begin, isHeld: false, left}, steps);
  // Called in a step of another `leadOn`, it belongs to that one: a form holds both, and both go on together.
  if (way) take(way, steps);
  else begin();
}

/** For the end of a form, as a save: whatever the step closes, nobody is asked. */
export function leaveFreely(step: () => unknown) {
  take({begin: () => {}, isHeld: false, left: 'all'}, [step]);
}

/** For a form that would close, by its route's key: whether it may ask. */
export const mayHold = (form: string) => !way || (way.left !== 'all' && !way.left.has(form));

/** For a form that asks: stops what leads away, and gives what takes it up again without this form. */
export function holdWay(form: string): (() => void) | undefined {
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

type State = NavigationState | PartialState<NavigationState>;

const isIn = (name: string, state?: State): boolean =>
  state?.type === 'stack' && state.routes.some(route => route.name === name || isIn(name, route.state));

/** Whether a screen is open, in front or below others. The tabs of the home don't count: they are always there. */
export const isRouteOpen = (name: string) => navigationRef.isReady() && isIn(name, navigationRef.getRootState());

/** Other pages may lie over it: it is still to be answered. */
export const isQuestionOpen = () => questions.some(isRouteOpen);

/** Closes a screen with all that lies over it, where it is open. A form with unsaved input asks, and stays. */
export function closeRoute(name: string) {
  if (!isRouteOpen(name)) return;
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
export function getFrontPage(): string | undefined {
  const route = navigationRef.isReady() ? navigationRef.getRootState()?.routes.at(-1) : undefined;
  return (route?.state?.routes.at(-1) ?? route)?.key;
}

export const getHomeScreenName = () => 'homepage' as const;

const homes = new Set(['manageBranch', 'homepage', 'chainRestaurant', '']);

/** Goes back to the home screen. Answers false where a form holds its unsaved input: it stays in front. */
export function popToHome(): boolean {
  while (!homes.has(getCurrentRoute()) && navigationRef.canGoBack()) {
    const before = navigationRef.getCurrentRoute()?.key;
    navigationRef.goBack();
    if (navigationRef.getCurrentRoute()?.key === before) return false;
  }
  return true;
}
