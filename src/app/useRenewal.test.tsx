/*
 * Checks that a running terminal takes over changes made on other devices, without extra requests
 * and without losing newer data. The tests sign in to a simulated backend, change its data
 * directly as another device would, set off a renewal, and compare the store once the requests
 * have settled. The first tests render `useRenewal` and use its triggers: timers, a return to the
 * app, a reconnect. The later ones dispatch the renewals themselves, so that they can slip other
 * changes in before a response arrives.
 */
import {act, renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {Provider} from 'react-redux';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {moveTo} from '@/device/appState/index.memory';
import {isOtherUsersShop, ringsUntilStaffCome} from '@/features/orders/order/businessOfOrder';
import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsChain} from '@/store/operations/chain';
import {renewBusinesses} from '@/store/operations/renewBusinesses';
import {actionsUserSettings, renewUserSettings} from '@/store/operations/userSettings';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {ALL_BRANCHES, eventBranch} from '@/store/state/branch';
import {eventChain} from '@/store/state/chain';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt, signInAt} from '@/testing/session';
import {sendDelayed, settled} from '@/testing/waiting';
import {findBusiness} from '../../backend/world/orders';
import {systemRoleList} from '../../backend/world/people';
import {store} from './store';
import {useRenewal} from './useRenewal';

const {dispatch, getState} = store;
const wrapper = ({children}: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

runBackend();
beforeEach(() => backend.reset());

/**
 * Lets the tests call the callback of an interval by hand instead of waiting for minutes. Calls of
 * earlier tests may still be in the list, so the tests search it from the end by the length of the
 * interval.
 */
const timers = jest.spyOn(globalThis, 'setInterval');
const shops = () => getState().chain.value?.data.map(({id}) => id);
const isTestMode = () => getState().userSettings.value?.testingMode;

/** Changes the data of a manager on the server, as the owner does on another device. */
function changeByOwner(changes: {ringsOn: boolean; isTestMode: boolean; businessIds: number[]; role?: string}) {
  findBusiness(backend.world, 2001).continuousVoiceNotification = changes.ringsOn;
  for (const user of backend.world.users) user.testingMode = changes.isTestMode;
  const manager = backend.world.namespaces.flatMap(({employees}) => employees).find(({userId}) => userId === 106);
  // The owner's role includes the right to see fees.
  const role = systemRoleList.find(({name}) => name === (changes.role ?? 'Owner'));
  Object.assign(manager ?? {}, {roleId: role?.id, businessIds: changes.businessIds});
}

const onEachReturn = ['getPermissionsInNamespaces', 'getUserSettings'];
const allOperations = ['getBusinesses', ...onEachReturn];

/** The second return follows at once, as after a glance at another app. */
async function comeBackTwice() {
  moveTo('active');
  // The first renewal has to end here. Otherwise the second could skip the shops because
  // `runUnlessRunning` is still busy, and the test wouldn't show that the limit of one request a
  // minute works.
  await settled(backend, 50);
  moveTo('active');
}

// The last column lists the expected requests. Two returns within a minute give five: the shops
// once, the rights and settings twice.
test.each<[string, () => unknown, string[]]>([
  [
    'five minutes have passed',
    () => timers.mock.calls.findLast(([, delay]) => delay === 300_000)?.[0](),
    allOperations,
  ],
  ['staff come back to the app', comeBackTwice, ['getBusinesses', ...onEachReturn, ...onEachReturn]],
  ['the line is back', reportReconnect, allOperations],
])('changes by other devices apply once %s, and staff stay in their shop', async (_when, happen, operations) => {
  changeByOwner({ringsOn: false, isTestMode: false, businessIds: [2001]});
  await signInAt(backend, 'manager@example.com');
  await dispatch(actionsNamespace.getPermissionsInNamespaces());
  await dispatch(actionsChain.update());
  const mayEdit = () => hasPermissionInNamespace(getState(), 'MENU_EDIT');
  const known = () => [ringsUntilStaffCome(2001), isTestMode(), isOtherUsersShop(2002), mayEdit()];
  // In order: 2001 doesn't ring until staff come, the test mode is off, 2002 belongs to others,
  // and the user may edit the menu. The change below flips all four, so a renewal that misses one
  // of them fails the test.
  expect(known()).toEqual([false, false, true, true]);
  const {branch} = getState();
  const {unmount} = renderHook(useRenewal, {wrapper});

  changeByOwner({ringsOn: true, isTestMode: true, businessIds: [2001, 2002], role: 'Cashier'});
  // Drops the requests of the sign-in, so that only those of the renewal are compared.
  backend.requests.length = 0;
  await act(async () => void (await happen()));
  await act(() => settled(backend, 50));
  unmount();
  expect(known()).toEqual([true, true, false, false]);
  // `toBe` compares the object itself: the renewal may not even replace the chosen branch with an
  // equal copy.
  expect(getState().branch).toBe(branch);
  expect(getState().restaurant.value).toMatchObject({id: 2001, gpSummary: {outstandingBalance: 0}});
  // No other requests: terminals send these day and night.
  expect(backend.requests.map(({operation}) => operation).toSorted()).toEqual(operations.toSorted());
});

test('a new shop of the user comes together with their rights in it', async () => {
  await loadShopsAt(backend, 'manager@example.com');
  await dispatch(actionsNamespace.getPermissionsInNamespaces());
  const {unmount} = renderHook(useRenewal, {wrapper});
  // A namespace in which the manager, user 106, isn't employed yet. The copy of its owner's entry
  // below gives them the owner's role there.
  const other = backend.world.namespaces.find(({employees}) => employees.every(({userId}) => userId !== 106));
  const [owner] = other?.employees ?? [];
  if (!other || !owner) throw new Error('No other owner');
  other.employees.push({...owner, userId: 106});
  reportReconnect();
  await act(() => settled(backend, 50));
  unmount();
  const rights = getState().namespace.permissionsInNamespaces.value?.data.find(({id}) => id === other.id);
  expect(rights?.permissions).toContain('MENU_EDIT');
});

test('if the network reconnects all the time, the shops are requested once a minute, until they have loaded', async () => {
  await loadShopsAt(backend, 'manager@example.com');
  const {unmount} = renderHook(useRenewal, {wrapper});
  backend.requests.length = 0;
  const asked = () => backend.requests.filter(({operation}) => operation === 'getBusinesses').length;
  // Runs the one-minute timer by hand. The clock doesn't move, so a further request comes from the
  // repeat after a failure and not from `renew`.
  const minuteLater = async () => {
    timers.mock.calls.findLast(([, delay]) => delay === 60_000)?.[0]();
    await act(() => settled(backend, 50));
    return asked();
  };
  backend.fail({operation: 'getBusinesses', status: 503});
  for (let times = 0; times < 3; times++) {
    reportReconnect();
    await act(() => settled(backend, 50));
  }
  // Three reconnects ask once, and that request fails. The first minute asks again and succeeds,
  // which makes two. The shops are then up to date, so the second minute adds none.
  expect([asked(), await minuteLater(), await minuteLater()]).toEqual([1, 2, 2]);
  unmount();
});

// Each row names the request whose response comes late, what happens in the meantime, and the
// value that has to survive.
test.each<[string, string, () => unknown, () => unknown, unknown]>([
  [
    'asked for by itself since',
    'getBusinesses',
    () => dispatch(actionsChain.getBusinessById(2001)),
    () => getState().chain.value?.data.find(({id}) => id === 2001)?.dpqInformation?.notificationSettings,
    {continuousVoiceNotificationEnabled: true},
  ],
  ['left', 'getBusinesses', () => dispatch(eventChain.removeBusinessByIds([2002])), shops, [2001]],
  ['of an earlier user', 'getBusinesses', () => loadShopsAt(backend, 'owner@example.com'), shops, [1001]],
  [
    'in test mode',
    'getUserSettings',
    () => dispatch(actionsUserSettings.updateUserTestingMode({testingMode: true})),
    isTestMode,
    true,
  ],
])('a stale response does not replace newer data (%s)', async (_what, operation, change, look, expected) => {
  changeByOwner({ringsOn: true, isTestMode: false, businessIds: [2001, 2002]});
  await loadShopsAt(backend, 'manager@example.com');
  // `allSettled` also accepts a renewal that rejects, as only the data in the store count here.
  const renew = () => Promise.allSettled([dispatch(renewBusinesses()), dispatch(renewUserSettings())]);
  const result = await sendDelayed(backend, operation, renew);
  await change();
  // Makes the server differ from what the store has just received. In the first row, for instance,
  // ringing is now off, while the store has to keep `true`.
  changeByOwner({ringsOn: false, isTestMode: false, businessIds: [2001, 2002]});
  await result();
  expect(look()).toEqual(expected);
});

// The ids are the user's shops by the time the single shop is asked for again. Only the first row
// gives an alert: 2001 is still gone, still managed, and its orders are the ones listed.
test.each([
  ['was taken off it', [2002], {}, 'notification.removed.title'],
  ['is missing in one wrong answer', [2001, 2002], {}, undefined],
  ['has gone on to another one meanwhile', [2002], {managed: 2002}, undefined],
  ['looks at the orders of all branches', [2002], {listed: ALL_BRANCHES}, undefined],
] as const)(
  'a terminal keeps its shop, and shows an alert if the user lost the shop. The user %s',
  async (_why, businessIds, place, title) => {
    const {managed, listed} = {managed: 2001, listed: 2001, ...place};
    changeByOwner({ringsOn: true, isTestMode: false, businessIds: [2001, 2002]});
    await loadShopsAt(backend, 'manager@example.com');
    await dispatch(actionsChain.getBusinessById(2001));
    await settled(backend, 50);
    dispatch(eventBranch.update({id: listed, name: '', publicId: '', permissions: []}));
    changeByOwner({ringsOn: true, isTestMode: false, businessIds: [2002]});
    // Keeps the answer about the single shop back. Meanwhile the renewal gets a list without 2001,
    // and the user can move to another shop before `answer()` lets the check finish.
    const answer = backend.hold({operation: 'getBusiness'});
    await dispatch(renewBusinesses());
    changeByOwner({ringsOn: true, isTestMode: false, businessIds: [...businessIds]});
    dispatch(
      eventRestaurant.setRestaurant(businessSelectors.allBusinessList(getState()).find(({id}) => id === managed)),
    );
    answer();
    await settled(backend, 50);
    // The list keeps both shops in all rows, even after the alert: the terminal doesn't drop the
    // shop by itself.
    expect([getState().customAlert.title, shops()]).toEqual([title && t(title), [2001, 2002]]);
  },
);
