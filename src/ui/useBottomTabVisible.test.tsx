/*
 * Tests the two conditions for the tab bar apart: `isTabScreen` as a plain function, then the
 * hook, with a tab as the store's current screen while the navigation state changes.
 */
import {act, renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {eventNavigationStore} from '@/navigation/state/navigationStore';
import {eventRestaurant} from '@/store/state/restaurant';
import {blank, renderNavigation} from '@/testing/navigation';

import {isTabScreen, useBottomTabVisible} from './useBottomTabVisible';

// The last three rows each fail one condition: the screen is no tab, there is no screen, or no
// shop is open.
it.each([
  [57, 'manageMenu', true],
  [57, 'order', false],
  [57, undefined, false],
  [undefined, 'manageMenu', false],
])('with business %s and screen %s, the tab bar is visible: %s', (businessId, screen, isVisible) => {
  expect(isTabScreen(businessId, screen)).toBe(isVisible);
});

it('the tab bar hides when another screen covers the home', () => {
  const businessInformation = {
    id: 57,
    publicId: 'p57',
    uiMode: 'FOOD',
    name: {primary: 'Som'},
    workingHours: [],
    deliveryHours: [],
  };
  store.dispatch(eventRestaurant.setRestaurant({id: 57, mxEnabled: false, posEnabled: false, businessInformation}));
  store.dispatch(eventNavigationStore.setCurrentScreen('orderHistory'));
  const wrapper = ({children}: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  // No navigation is drawn yet. `isHomeUncovered` returns true until it is ready, so the tab in
  // the store decides alone.
  const {result} = renderHook(useBottomTabVisible, {wrapper});
  expect(result.current).toBe(true);

  renderNavigation({homepage: blank, orderHistory: blank, orderDetail: blank});
  expect(result.current).toBe(true);
  // `orderDetail` becomes the top route, so the walk through the navigation state ends without
  // meeting the home.
  act(() => openRoute('orderDetail'));
  expect(result.current).toBe(false);
});
