/*
 * Checks on the app's real store that nothing of one user reaches the next, neither through state
 * that a reset leaves behind nor through a response that comes late.
 */
import {actionsUserSettings} from '@/store/operations/userSettings';
import {eventBranch} from '@/store/state/branch';
import {eventDateRange} from '@/store/state/dateRange';
import {eventPopup} from '@/store/state/popup';
import {backend, runBackend} from '@/testing/backend';
import {signInAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';
import {store} from './store';

runBackend();

/** The state without the query cache, which also stores its own configuration there. */
const state = () => ({...store.getState(), api: undefined});

test('"RESET" restores the state that the store had when the app loaded, also its dates', () => {
  const atLoad = state();
  const later = new Date(Date.now() + 60_000);
  store.dispatch(eventDateRange.setDateRange({startDate: later, endDate: later}));
  store.dispatch(eventBranch.reset());
  store.dispatch(eventPopup.showPopup('announcement'));
  expect(state()).not.toEqual(atLoad);

  store.dispatch({type: 'RESET'});
  expect(state()).toEqual(atLoad);
  // `toBe` asks for the same object and not just an equal time, so a reset has to reuse the dates
  // from the load and not compute new ones.
  expect(state().dateRange.startDate).toBe(atLoad.dateRange.startDate);
  store.dispatch({type: 'RESET'});
  expect(state()).toEqual(atLoad);
});

test("a response to the last user's request isn't stored for the next user", async () => {
  await signInAt(backend, 'owner@example.com');
  const late = await sendDelayed(backend, 'getUserSettings', () =>
    store.dispatch(actionsUserSettings.getUserSettings()),
  );
  await signInAt(backend, 'chain@example.com');
  // The first user's response arrives only now. Its request has to fail, and the second user's
  // settings have to stay.
  await expect(late()).rejects.toThrow('signed out');
  expect(store.getState().userSettings.value?.email).toBe('chain@example.com');
});
