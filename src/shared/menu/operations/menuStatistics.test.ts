/*
 * Runs the thunk for the item counts against the test backend and the app's real store, in one
 * long test. It first shows that the onboarding opens only after a consent is in the store, then
 * that a failed reload rejects but leaves the earlier counts in place.
 */
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {eventPdpa, type UserConsentRecord} from '@/store/state/pdpa';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, startOverAt} from '@/testing/session';
import {actionsMenuStatistics} from './menuStatistics';

jest.mock('@/base/navigate', () => ({getCurrentRoute: () => '', reset: jest.fn(), navigate: jest.fn()}));

const {dispatch, getState} = store;
const load = () => dispatch(actionsMenuStatistics.getMenuStatistics(1001));

runBackend();

test('getMenuStatistics loads the counts, and opens the onboarding of a new shop once the consents are loaded', async () => {
  await startOverAt(backend, {situation: 'menu-troubles', email: 'owner@example.com'});
  const shop = getState().restaurant.value;
  if (!shop) throw new Error('No shop is managed');
  dispatch(eventRestaurant.setRestaurant({...shop, menuApproved: false, onboardingSuccess: false}));
  await load();
  expect(navigate).not.toHaveBeenCalled();
  // One record is enough, whatever it holds: the thunk only checks that the list of consents isn't
  // empty.
  const answer = {key: 'a', accepted: true} as UserConsentRecord;
  dispatch(eventPdpa.setPdpaStatus([answer]));
  await load();
  expect(navigate).toHaveBeenCalledWith('onboarding');

  const statistics = {
    numberOfMenuGroups: 4,
    numberOfMenuGroupsWithoutItem: 1,
    numberOfMenuItems: 13,
    numberOfMenuItemsWithNoGroup: 3,
  };
  expect(getState().menuStatistics.value).toEqual(statistics);
  flagsOn.add('refactor-show-error-popup-logic');
  backend.fail({operation: 'getMenuStatistic', status: 500});
  await expect(load()).rejects.toHaveProperty('statusCode', '500');
  expect(getState()).toMatchObject({menuStatistics: {value: statistics, isFetching: false}, errorPopup: {}});
  // The empty object in the match above accepts any popup state, so this line is what proves that
  // no error got there.
  expect(getState().errorPopup.apiError).toBeUndefined();
});
