import {store} from '@/app/store';
import {stored} from '@/device/storage/index.memory';
import {lookAtList} from '@/features/orders/inbox/currentLists';
import {note} from '@/shared/orders/knownOrders';
import {actionsBranch} from '@/store/operations/branch';
import {actionsStorage} from '@/store/operations/storage';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt} from '@/testing/session';
import {areBackIn, followShown, isShown} from './shownBranch';

runBackend();

const {dispatch} = store;
const [own, other] = [2001, 2002];
const shown = () => [own, other].map(isShown);

/** As a start does, or whoever signs in next. */
async function startAnew() {
  await loadShopsAt(backend, 'chain@example.com');
  await dispatch(actionsStorage.getStorageValues());
  followShown();
}

it('is the branch of before until staff look at the lists of all', async () => {
  stored.clear();
  await startAnew();
  const close = lookAtList();
  followShown();
  expect(shown()).toEqual([true, true]);

  dispatch(actionsBranch.update({id: own, name: '', publicId: ''}));
  expect([followShown(), followShown(), shown()]).toEqual([true, false, [true, false]]);
  close?.();
  await startAnew();
  expect(shown()).toEqual([true, false]);

  lookAtList();
  expect([followShown(), shown()]).toEqual([true, [true, true]]);
});

it('is not each of all branches, where there is paper for one of them only', async () => {
  stored.clear();
  await startAnew();
  lookAtList();
  const areBack = () => [own, other].map(areBackIn);
  expect(areBack()).toEqual([true, true]);
  note({orderId: 1, businessId: own}, {paper: 'reported'});
  expect(areBack()).toEqual([true, false]);
  dispatch(actionsBranch.update({id: other, name: '', publicId: ''}));
  expect(areBack()).toEqual([false, true]);
});
