/*
 * Checks when the toast that suggests better photos appears: for which shops, on which screen, and
 * how often after dismissals. The thunks run on the real store, and a fake toast host records what
 * would be shown. Dismissals go through storage, so tests let the writes finish before they read
 * them back.
 */
import {store} from '@/app/store';
import {getCurrentRoute} from '@/base/navigate';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {stored} from '@/device/storage/index.memory';
import {dateLib} from '@/i18n/dates';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt} from '@/testing/session';
import {registerToastHost} from '@/ui/customToast';
import {actionsRestaurantPhotoSuggestion as suggestion} from './restaurantPhotoSuggestion';
import {actionsStorage} from './storage';

// `getSuggestion` shows the toast on this route only.
jest.mock('@/base/navigate', () => ({
  ...jest.requireActual<object>('@/base/navigate'),
  getCurrentRoute: jest.fn(() => 'manageBranch'),
}));

const {dispatch, getState} = store;
const host = {show: jest.fn(), hide: jest.fn()};
/**
 * Takes public ids such as P1001, not the numeric id 1001, and replaces the whole list.
 */
const setParticipants = (...publicIds: string[]) =>
  dispatch(
    eventRemoteConfig.updateRemoteConfig({
      key: 'restaurantPhotoSuggestionRID',
      remoteConfigValue: JSON.stringify(publicIds),
    }),
  );

runBackend();
beforeAll(() => registerToastHost(host));
beforeEach(async () => {
  jest.clearAllMocks();
  stored.clear();
  await loadShopsAt(backend, 'owner@example.com');
  setParticipants('P1001');
});

/** True if the toast appears now. */
function appearsNow() {
  // Forgets earlier toasts, so that the result tells of this call alone.
  host.show.mockClear();
  dispatch(suggestion.calculateToastBanner(1001));
  return host.show.mock.calls.length > 0;
}

/**
 * Moves the last dismissal back in time instead of changing the clock.
 */
const lastDismissed = (daysAgo: number) =>
  dispatch(actionsStorage.set('photoSuggestionDismissDate', {1001: dateLib().subtract(daysAgo, 'day').toISOString()}));

test('Once the suggestions are loaded, the toast appears for a shop in the remote configuration', async () => {
  await expect(dispatch(suggestion.getSuggestion(1001))).resolves.toHaveLength(3);
  expect(getState().restaurantPhotoSuggestion).toMatchObject({isFetching: false, toastVisible: true});
  expect(host.show).toHaveBeenCalledWith({type: 'restaurantLogoToast', position: 'bottom'});
  setParticipants('P7');
  expect(appearsNow()).toBe(false);
});

test("The toast doesn't appear if staff have opened an order meanwhile", async () => {
  jest.mocked(getCurrentRoute).mockReturnValueOnce('orderDetail');
  await dispatch(suggestion.getSuggestion(1001));
  expect(host.show).not.toHaveBeenCalled();
});

test('The toast appears three times, with three days in between', async () => {
  // After each dismissal the toast stays away on the same day and after two days, and is due again
  // after three. After the third, the count of 3 reaches the limit, so the wait no longer helps.
  for (const count of [1, 2, 3]) {
    expect(appearsNow()).toBe(true);
    dispatch(suggestion.dimissPhotoSuggestion(1001));
    expect(getState().restaurantPhotoSuggestion.toastVisible).toBe(false);
    // The thunk doesn't wait for its writes to storage, so they get a turn to finish here.
    await new Promise(setImmediate);
    expect(getState().storage.photoSuggestionDismissCount).toEqual({1001: count});
    expect(appearsNow()).toBe(false);
    await lastDismissed(2);
    expect(appearsNow()).toBe(false);
    await lastDismissed(3);
  }
  expect(appearsNow()).toBe(false);
});

test('The toast never appears again once the photo was changed', async () => {
  dispatch(suggestion.changedPhotoSuggestion(1001));
  await new Promise(setImmediate);
  // No dismissal date was stored, so only the mark in place of the count holds the toast back.
  expect(appearsNow()).toBe(false);
});
