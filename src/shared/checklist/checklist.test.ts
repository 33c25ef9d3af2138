import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {getChecklistStatus} from './checklist';
import {actionsOnboardingChecklist} from './operations/onboardingChecklist';

const {dispatch, getState} = store;
const load = () => dispatch(actionsOnboardingChecklist.getOnboardingChecklist());

runBackend();

test.each([
  ['new-shop', 'Intermediate', 2],
  ['quiet-morning', 'Excellent', 4],
])('the checklist of the situation %s: %s', async (situation, status, currentChecked) => {
  await startOverAt(backend, {situation});
  expect(getChecklistStatus(getState())).toBe('Beginning');
  await load();
  expect(getState().onboardingChecklist.value).toMatchObject({currentChecked, totalChecklist: 4});
  expect(getChecklistStatus(getState())).toBe(status);
});

test('nobody has a checklist without a shop', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  await expect(load()).rejects.toThrow('restaurant not found');
});
