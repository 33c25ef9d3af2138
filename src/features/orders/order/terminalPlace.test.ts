/*
 * Plays spells of work at a terminal and checks at which of two branches it is then taken to
 * stand. `lookAt` shows a branch, opens its order lists if wanted, and calls
 * `updateTerminalBranch` once for each order while it moves a fake clock. The clock, the stored
 * values and the store are shared: each test begins with emptied storage, and a restart within a
 * test keeps what was stored.
 */
import {store} from '@/app/store';
import {stored} from '@/device/storage/index.memory';
import {markListOpen} from '@/features/orders/inbox/currentLists';
import {actionsBranch} from '@/store/operations/branch';
import {actionsStorage} from '@/store/operations/storage';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventBusinessType} from '@/store/state/businessType';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt, signInAt} from '@/testing/session';
import {findBusiness} from '../../../../backend/world/orders';
import {isLookedAt, isTerminalAt, updateTerminalBranch} from './terminalPlace';

runBackend();

const {dispatch} = store;
const [own, other] = [2001, 2002];
/**
 * A pair such as `[true, false]` means that the terminal is at `own` and not at `other`. Both can
 * be true.
 */
const stands = () => [own, other].map(isTerminalAt);
const show = (id: number) => dispatch(actionsBranch.update({id, name: '', publicId: ''}));

let now = 0;
beforeEach(async () => {
  // Must come before `startAnew`, which reads the stored values into the app.
  stored.clear();
  jest.spyOn(performance, 'now').mockImplementation(() => now);
  await startAnew();
});

/** Starts the app again, or signs another user in. */
async function startAnew(signIn: typeof signInAt | typeof loadShopsAt = loadShopsAt) {
  await signIn(backend, 'chain@example.com');
  await dispatch(actionsStorage.getStorageValues());
}

/** Staff look at the order lists of a branch, or at its home, while so many orders come. */
function lookAt(id: number, {minutes, orders, areLists = true}: {minutes: number; orders: number; areLists?: boolean}) {
  show(id);
  const close = areLists ? markListOpen() : undefined;
  for (let order = 0; order < orders; order++) {
    // The clock moves after the call, so the last call comes one step before the end. A step is 10
    // seconds for 10 minutes with 60 orders, and 75 minutes for 600 minutes with 8.
    updateTerminalBranch();
    now += (minutes / orders) * 60_000;
  }
  close?.();
}

const long = {minutes: 30, orders: 15};

it('a new terminal belongs to the branch that staff open, and later to the one that was open in most minutes with orders', () => {
  const lookOnce = {minutes: 1, orders: 1};
  show(ALL_BRANCHES);
  updateTerminalBranch();
  expect(stands()).toEqual([true, true]);
  lookAt(own, {minutes: 3, orders: 3});
  // On a new device, staff may have opened the wrong home first. Later on they only visit other homes.
  for (let visit = 0; visit < 4; visit++) lookAt(other, {...lookOnce, areLists: false});
  expect(stands()).toEqual([false, true]);
  lookAt(own, {minutes: 12, orders: 12});
  // After this look, `own` has been open for 3 + 12 = 15 minutes and `other` for 4 + 8 = 12.
  lookAt(other, {minutes: 8, orders: 8, areLists: false});
  expect(stands()).toEqual([true, false]);
});

it.each([
  ['at the same address', {latitude: 13.7241, longitude: 100.5665}, [true, true]],
  ['some streets away', {latitude: 13.7236, longitude: 100.5691}, [true, false]],
  ['without a pin', {latitude: 0, longitude: 0}, [true, false]],
])(
  'whether a terminal also belongs to a shop %s while staff look at that one or at all shops',
  async (_where, coordinate, expected) => {
    lookAt(own, long);
    const {contact} = findBusiness(backend.world, other).businessInformation;
    contact.address = {...(contact.address as object), coordinate};
    // The shops are loaded again so that the app gets the changed address, while the stored branch
    // stays.
    await startAnew();
    const standsAfter = (id: number) => {
      show(id);
      return stands();
    };
    expect([other, ALL_BRANCHES].map(standsAfter)).toEqual([expected, expected]);
    // While the terminal's own branch is open, even a shop at the same address doesn't count.
    expect(standsAfter(own)).toEqual([true, false]);
  },
);

it('staff look at a shop if its home is open, and at all shops if the order lists of all are, but not the list of shops', () => {
  const shown = (id: number) => {
    show(id);
    return [own, other].map(isLookedAt);
  };
  expect([shown(own), shown(ALL_BRANCHES)]).toEqual([
    [true, false],
    [false, false],
  ]);
  const close = markListOpen();
  expect(shown(ALL_BRANCHES)).toEqual([true, true]);
  close?.();
});

it.each([
  ["a sign-in of a user who doesn't have the old branch", {stays: {FOOD: {id: 1001}}}],
  ['an update from a version that stored it in another form', {}],
])("a terminal's branch is determined again after %s", (_, kept) => {
  dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode: 'FOOD', ...kept}}));
  show(own);
  // One call is enough, without any time passing.
  updateTerminalBranch();
  expect(stands()).toEqual([true, false]);
});

it.each([
  ['a look at noon', {minutes: 10, orders: 60}, true],
  ['a list that was left open at night', {minutes: 600, orders: 8}, true],
  ['work with another branch', long, false],
  ['work with another branch, at its home', {...long, areLists: false}, true],
])('whether a terminal keeps its branch after %s', (_what, look, isStill) => {
  lookAt(own, long);
  lookAt(other, look);
  // One order at each branch follows, so that the result also shows that such brief looks don't
  // decide it.
  lookAt(own, {minutes: 1, orders: 1});
  lookAt(other, {minutes: 1, orders: 1});
  expect(stands()).toEqual([isStill, !isStill]);
  // A few minutes with its own lists bring it back.
  lookAt(own, {minutes: 4, orders: 4});
  expect(stands()).toEqual([true, false]);
});

it("a terminal's branch is known at the next start before the shops are loaded, and again after a look at the cloud kitchens", async () => {
  lookAt(own, long);
  // Somebody signs out while another branch is open.
  show(other);
  // Storage isn't cleared here, so the result must come from the stored branch and not from the
  // one shown last.
  await startAnew(signInAt);
  expect(stands()).toEqual([true, false]);

  await startAnew();
  dispatch(eventBusinessType.setBusinessType('CLOUD_KITCHEN'));
  expect(isTerminalAt(own)).toBe(false);
  // No new call of `updateTerminalBranch` follows, so the branch must have survived the switch to
  // the other business type.
  dispatch(eventBusinessType.setBusinessType('FOOD'));
  expect(stands()).toEqual([true, false]);
});
