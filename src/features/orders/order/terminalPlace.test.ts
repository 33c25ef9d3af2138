import {store} from '@/app/store';
import {stored} from '@/device/storage/index.memory';
import {lookAtList} from '@/features/orders/inbox/currentLists';
import {actionsBranch} from '@/store/operations/branch';
import {actionsStorage} from '@/store/operations/storage';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventBusinessType} from '@/store/state/businessType';
import {eventStorage} from '@/store/state/storage';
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

/** Staff look at a home, or at order lists, for so many minutes. */
function lookAt(id: number, minutes: number, areLists = true) {
  show(id);
  // Between two tabs no list is open.
  for (let tab = 0; tab < 4; tab++) {
    const close = areLists ? lookAtList() : undefined;
    now += (minutes / 4) * 60_000;
    close?.();
    // Something changes now and then.
    show(id);
  }
}

it('is where staff are at home, once they have found it', () => {
  expect(stands()).toEqual([true, true]);
  lookAt(other, 0.5, false);
  lookAt(own, 16, false);
  expect(stands()).toEqual([true, false]);
  lookAt(other, 30, false);
  expect(stands()).toEqual([true, false]);
});

it('is in all branches where staff only visit their homes, from the list of shops', () => {
  for (const id of [other, own, own]) {
    lookAt(id, 10, false);
    lookAt(ALL_BRANCHES, 1, false);
    expect(stands()).toEqual([true, true]);
  }
});

it('is found anew by who has no such shop as was there before', async () => {
  const stays = {FOOD: {id: 1001, shownFor: 900_000}};
  dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode: 'FOOD', stays}}));
  lookAt(own, 16, false);
  await startAnew();
  expect(stands()).toEqual([true, false]);
});

it('is where the lists are, whatever else staff look at for less than a quarter of an hour', () => {
  lookAt(own, 0.5);
  lookAt(other, 1);
  expect(stands()).toEqual([true, false]);
  lookAt(own, 60);
  for (let hour = 0; hour < 4; hour++) {
    lookAt(other, 12);
    lookAt(own, 20, false);
    lookAt(own, 15);
    expect(stands()).toEqual([true, false]);
  }
  lookAt(other, 17);
  expect(stands()).toEqual([false, true]);
  // They had forgotten to close the list.
  lookAt(own, 3);
  expect(stands()).toEqual([true, false]);
});

it('is known at the next start, before the shops are, and again once kitchens have been looked at', async () => {
  lookAt(own, 16);
  // Somebody signs out while the lists of another branch are open.
  show(other);
  lookAtList();
  now += 60_000;
  await startAnew(signInAt);
  expect(stands()).toEqual([true, false]);

  await startAnew();
  dispatch(eventBusinessType.setBusinessType('CLOUD_KITCHEN'));
  expect(standsIn(own)).toBe(false);
  dispatch(eventBusinessType.setBusinessType('FOOD'));
  expect(stands()).toEqual([true, false]);
});
