/*
 * Mounts the introduction above two blank screens, presses both of its closing buttons in one go,
 * and checks which screens stay open and what the store has recorded.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {eventRestaurant} from '@/store/state/restaurant';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import ReadyToPickupIntroduction from './ReadyToPickupIntroduction';

const readyToPickupIntroduction: AnyScreen = ReadyToPickupIntroduction;

it('The introduction is saved as seen for the business, and several presses close only this page', async () => {
  const businessInformation = {
    id: 57,
    publicId: 'p57',
    uiMode: 'FOOD',
    name: {primary: 'Som'},
    workingHours: [],
    deliveryHours: [],
  };
  store.dispatch(eventRestaurant.setRestaurant({id: 57, mxEnabled: false, posEnabled: false, businessInformation}));
  renderNavigation({settings: blank, order: blank, readyToPickupIntroduction});
  act(() => navigate('order'));
  act(() => navigate('readyToPickupIntroduction'));

  const buttons = ['understood', 'close'].map(name => screen.getByTestId(`readyToPickupIntroduction_${name}`));
  // Nothing is awaited between the presses, so the second can arrive while the first is still
  // being saved.
  for (const button of buttons) fireEvent.press(button);
  await waitFor(() => expect(openScreens()).not.toContain('readyToPickupIntroduction'));
  // The wait above ends as soon as the page is gone. A second `goBack` could come slightly later
  // and close `order` too, so give it time to show up in the next check.
  await act(() => new Promise(resolve => setTimeout(resolve, 50)));
  expect(openScreens()).toBe('main settings order');
  expect(store.getState().storage.seenReadyToPickupIntroduction).toEqual({57: true});
});
