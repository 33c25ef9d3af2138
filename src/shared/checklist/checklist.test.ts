/*
 * Loads the checklist from the test backend into the real store and checks the status derived from
 * it.
 */
import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {getChecklistStatus} from './checklist';
import {actionsOnboardingChecklist} from './operations/onboardingChecklist';

const {dispatch, getState} = store;
const load = () => dispatch(actionsOnboardingChecklist.getOnboardingChecklist());

runBackend();

// 2 of 4 steps is more than none but less than all, so Intermediate. With 4 of 4, nothing is left.
test.each([
  ['new-shop', 'Intermediate', 2],
  ['quiet-morning', 'Excellent', 4],
])('the checklist status in the situation "%s" is %s', async (situation, status, currentChecked) => {
  await startOverAt(backend, {situation});
  // Nothing is loaded yet, so the count falls back to 0.
  expect(getChecklistStatus(getState())).toBe('Beginning');
  await load();
  expect(getState().onboardingChecklist.value).toMatchObject({currentChecked, totalChecklist: 4});
  expect(getChecklistStatus(getState())).toBe(status);
});

// The thunk rejects before it sends a request, because the store holds no shop.
test('a user without a shop has no checklist', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  await expect(load()).rejects.toThrow('restaurant not found');
});
