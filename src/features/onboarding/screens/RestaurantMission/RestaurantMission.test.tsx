/*
 * Opens the mission page in a navigation with blank neighbours, for a new shop, for another shop
 * and without params. The checks cover the steps shown, the button, the saved record and the route
 * in front.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {actionsStorage} from '@/store/operations/storage';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import RestaurantMission from './RestaurantMission';

runBackend();

async function open(params?: object) {
  await startOverAt(backend);
  renderNavigation({homepage: blank, restaurantMission: RestaurantMission, businessChecklistNew: blank});
  await act(async () => openRoute('restaurantMission', params));
}
/**
 * The prefix `restaurantMission_` has 18 characters, so the rest is the step's name. The capital
 * letter in the pattern leaves out the button, `restaurantMission_ready`.
 */
const steps = () => screen.queryAllByTestId(/^restaurantMission_[A-Z]/).map(({props}) => props.testID.slice(18));

test('a new shop gets a button to its checklist', async () => {
  await open({groupCheckList: 'FUNDAMENTAL'});
  expect(steps()).toEqual(['COMPLETE_MISSION', 'GET_REWARD', 'GET_READY']);
  // An entry of another shop, to show that a press on the button adds to the record and doesn't
  // replace it.
  await store.dispatch(actionsStorage.set('haveSeenRestaurantMissionScreen', {7: {seen: true, group: 'GROWTH'}}));
  await act(async () => fireEvent.press(screen.getByTestId('restaurantMission_ready')));
  expect(frontParams()).toEqual({isWhitelist: false});
  expect(store.getState().storage.haveSeenRestaurantMissionScreen).toEqual({
    7: {seen: true, group: 'GROWTH'},
    1001: {seen: true, group: 'FUNDAMENTAL'},
  });
});

test('other shops only get an explanation, and a deep link without a known group opens the home', async () => {
  await open({groupCheckList: 'GROWTH'});
  expect(steps()).toEqual(['LEVEL_UP_STORE', 'COMPLETE_MISSION', 'GET_REWARD']);
  expect(screen.queryByTestId('restaurantMission_ready')).toBeNull();
  // `open` renders the navigation again, so the first one has to go.
  screen.unmount();
  await open();
  await waitFor(() => expect(openScreens()).toBe('main homepage manageBranch'));
});
