/*
 * Plays through one working day of `followShown` and `isShown` with the store, a storage in memory
 * and a test backend. The steps build on each other: a branch is chosen, the app starts anew, and
 * the lists open again with all branches.
 */
import {store} from '@/app/store';
import {stored} from '@/device/storage/index.memory';
import {lookAtList} from '@/features/orders/inbox/currentLists';
import {actionsBranch} from '@/store/operations/branch';
import {actionsStorage} from '@/store/operations/storage';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt} from '@/testing/session';
import {followShown, isShown} from './shownBranch';

runBackend();

const {dispatch} = store;
const [own, other] = [2001, 2002];
const shown = () => [own, other].map(isShown);

/** As a start does, or whoever signs in next. */
async function startAnew() {
  // The settings have to be read before `followShown` runs, since it records nothing until then.
  await loadShopsAt(backend, 'chain@example.com');
  await dispatch(actionsStorage.getStorageValues());
  followShown();
}

it('is the branch of before until staff have left the lists at all for a minute', async () => {
  stored.clear();
  await startAnew();
  const close = lookAtList();
  followShown();
  expect(shown()).toEqual([true, true]);

  dispatch(actionsBranch.update({id: own, name: '', publicId: ''}));
  // The calls run from left to right: the first records the new branch, and the second finds
  // nothing left to change.
  expect([followShown(), followShown(), shown()]).toEqual([true, false, [true, false]]);
  close?.();
  await startAnew();
  expect(shown()).toEqual([true, false]);

  // They open so, and staff choose their branch again.
  lookAtList();
  // With the lists open on all branches, this call starts the minute. Until it is over, the
  // remembered branch still counts.
  expect([followShown(), shown()]).toEqual([false, [true, false]]);
  // 61 seconds are just past the 60 that staff have to choose, so now all branches count as their
  // choice.
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 61_000);
  expect([followShown(), shown()]).toEqual([true, [true, true]]);
});
