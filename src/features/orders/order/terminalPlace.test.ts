import {store} from '@/app/store';
import {stored} from '@/device/storage/index.memory';
import {lookAtList} from '@/features/orders/inbox/currentLists';
import {actionsBranch} from '@/store/operations/branch';
import {actionsStorage} from '@/store/operations/storage';
import {eventBusinessType} from '@/store/state/businessType';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt, signInAt} from '@/testing/session';
import {followPlace, standsIn} from './terminalPlace';

runBackend();

const {dispatch} = store;
const [own, other] = [2001, 2002];
const stands = () => [own, other].map(standsIn);
const show = (id: number) => dispatch(actionsBranch.update({id, name: '', publicId: ''}));

let now = 0;
let stopFollowing = () => {};
beforeEach(async () => {
  stored.clear();
  jest.spyOn(performance, 'now').mockImplementation(() => now);
  stopFollowing = store.subscribe(followPlace);
  await startAnew();
});
afterEach(() => stopFollowing());

/** As a start does, or whoever signs in next. */
async function startAnew(signIn: typeof signInAt | typeof loadShopsAt = loadShopsAt) {
  await signIn(backend, 'chain@example.com');
  await dispatch(actionsStorage.getStorageValues());
}

/** Staff look at the order lists for so many minutes, and go back to the home of their branch. */
function lookAt(id: number, minutes: number) {
  show(id);
  // Between two tabs no list is open.
  for (let tab = 0; tab < 4; tab++) {
    const close = lookAtList();
    now += (minutes / 4) * 60_000;
    close?.();
  }
  show(own);
}

it('is where staff are first, be it at a home, until lists have shown another branch for a quarter of an hour', () => {
  expect(stands()).toEqual([true, true]);
  show(own);
  show(other);
  expect(stands()).toEqual([true, false]);
  lookAt(other, 10);
  lookAt(own, 1);
  lookAt(other, 10);
  now += 60 * 60_000;
  expect(stands()).toEqual([true, false]);
  // Their home only pauses it.
  lookAt(other, 8);
  expect(stands()).toEqual([false, true]);
});

it('is known at the next start, before the shops are, and again once a kitchen has been shown', async () => {
  show(own);
  await startAnew(signInAt);
  expect(stands()).toEqual([true, false]);

  await startAnew();
  dispatch(eventBusinessType.setBusinessType('CLOUD_KITCHEN'));
  show(other);
  expect(standsIn(own)).toBe(false);
  dispatch(eventBusinessType.setBusinessType('FOOD'));
  expect(stands()).toEqual([true, false]);
});
