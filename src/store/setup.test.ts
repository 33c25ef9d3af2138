/*
 * Tests the store as a whole: its reset, the number of its parts, and an answer that arrives after
 * another user has signed in.
 */
import {backend, runBackend} from '@/testing/backend';
import {signInAt} from '@/testing/session';
import {overtaken} from '@/testing/waiting';

import {actionsUserSettings} from './operations/userSettings';
import {setupStore, store} from './setup';
import {eventBranch} from './state/branch';
import {eventDateRange} from './state/dateRange';
import {eventPopup} from './state/popup';

runBackend();

test('"RESET" brings back the state of the load, old dates and names included', () => {
  const atLoad = store.getState();
  // A minute ahead, so the dates differ from those of the load even if the test starts in the same
  // millisecond.
  const later = new Date(Date.now() + 60_000);
  store.dispatch(eventDateRange.setDateRange({startDate: later, endDate: later}));
  store.dispatch(eventBranch.reset());
  store.dispatch(eventPopup.showPopup('announcement'));
  expect(store.getState()).not.toEqual(atLoad);

  store.dispatch({type: 'RESET'});
  expect(store.getState()).toEqual(atLoad);
  // Compares the object itself: the reset must bring back the same `Date`, not a new one with an
  // equal time.
  expect(store.getState().dateRange.startDate).toBe(atLoad.dateRange.startDate);
  store.dispatch({type: 'RESET'});
  expect(store.getState()).toEqual(atLoad);
});

test('the root holds the 93 slices and the query cache', () => {
  // 93 slices and one cache make 94. Adding or removing a slice changes this number.
  expect(Object.keys(setupStore().getState())).toHaveLength(94);
});

test("a late answer doesn't reach the next user", async () => {
  await signInAt(backend, 'owner@example.com');
  const late = await overtaken(backend, 'getUserSettings', () => store.dispatch(actionsUserSettings.getUserSettings()));
  await signInAt(backend, 'chain@example.com');
  await expect(late()).rejects.toThrow('signed out');
  // The settings of the second user must survive the first user's request.
  expect(store.getState().userSettings.value?.email).toBe('chain@example.com');
});
