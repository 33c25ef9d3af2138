/*
 * Feeds hand-built navigation states to the listener and reads back, from the app's own store, the
 * screen name that it saved.
 */
import type {NavigationState} from '@react-navigation/core';

import {store} from '@/app/store';

import {screenStateListener} from './screenState';

const state = (type: string, index: number, ...routes: (string | [string, NavigationState])[]): NavigationState => ({
  key: type,
  type,
  index,
  stale: false,
  routeNames: [],
  routes: routes.map(route => {
    // A plain string leaves the inner state undefined, which is how the row with only 'homepage'
    // reaches the 'manageBranch' fallback.
    const [name, inner] = typeof route === 'string' ? [route, undefined] : route;
    return {key: name, name, state: inner};
  }),
});

/**
 * Index 1 puts 'manageMenu' in front.
 */
const tabs = state('tab', 1, 'manageBranch', 'manageMenu');

test.each([
  [tabs, 'manageMenu'],
  [state('stack', 1, 'homepage', 'orderDetail'), 'orderDetail'],
  [state('stack', 0, ['homepage', tabs]), 'manageMenu'],
  [state('stack', 0, 'homepage'), 'manageBranch'],
  [state('stack', 0, 'login'), 'login'],
])('the listener stores the name of the screen in front', (data, screen) => {
  screenStateListener.state({data: {state: data}});
  expect(store.getState().navigationStore.currentScreen).toBe(screen);
});
