import {store} from '@/store/setup';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {actionsOnboardingChecklist} from './operations/onboardingChecklist';

const {dispatch, getState} = store;
const load = () => dispatch(actionsOnboardingChecklist.getOnboardingChecklist());

runBackend();

test.each([
  ['new-shop', 2],
  ['quiet-morning', 4],
])('in the situation %s a shop has done %s of its tasks', async (situation, currentChecked) => {
  await startOverAt(backend, {situation});
  await load();
  expect(getState().onboardingChecklist.value).toMatchObject({currentChecked, totalChecklist: 4});
});

test('nobody has a checklist without a shop', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  await expect(load()).rejects.toThrow('restaurant not found');
});
