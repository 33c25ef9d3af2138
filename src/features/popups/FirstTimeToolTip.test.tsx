/*
 * Drives the tooltip through the app's real store, one dispatch per step, and checks after a step
 * whether the title is on screen. The steps build on each other: what one leaves in the store is
 * the start of the next, so their order matters.
 */
import {act, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {eventNavigationStore} from '@/navigation/state/navigationStore';
import {eventNotification} from '@/shared/alerts/state/notification';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventStorage} from '@/store/state/storage';

import {FirstTimeToolTip} from './FirstTimeToolTip';

const TITLE = 'New orders';

const businessInformation = {
  id: 57,
  publicId: 'p57',
  uiMode: 'FOOD',
  name: {primary: 'Som'},
  workingHours: [],
  deliveryHours: [],
};

it('points to the orders button for new orders of the managed shop, until staff have pressed it', () => {
  // Dispatching inside `act` lets the component render again before the title is looked up.
  const change = (action: Parameters<typeof store.dispatch>[0]) => {
    act(() => void store.dispatch(action));
    return screen.queryByText(TITLE) !== null;
  };
  render(
    <Provider store={store}>
      <FirstTimeToolTip title={TITLE} />
    </Provider>,
  );
  change(eventRestaurant.setRestaurant({id: 57, mxEnabled: false, posEnabled: false, businessInformation}));
  change(eventNavigationStore.setCurrentScreen('manageBranch'));
  // Shop 58 isn't the managed one, so its notice doesn't count.
  expect(change(eventNotification.addLocalNotification({data: {restaurantId: 58}}))).toBe(false);
  expect(change(eventNotification.addLocalNotification({data: {restaurantId: 57}}))).toBe(true);
  // The notice of shop 57 remains; only the screen changes.
  expect(change(eventNavigationStore.setCurrentScreen('orderDetail'))).toBe(false);
  expect(change(eventNavigationStore.setCurrentScreen('settings'))).toBe(true);
  expect(change(eventStorage.updateStorage({key: 'firstTimeOrderTab', value: true}))).toBe(false);
});
