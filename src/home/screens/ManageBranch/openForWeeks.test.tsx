/*
 * Runs the home against a simulated backend and a fake clock, and checks which changes in the
 * backend reach the screen or the store, and when. A test opens the home once, changes the
 * backend's world directly as if it happened elsewhere, then moves time, the app state or the
 * navigation. The store is shared with the app code, so `openHome` starts the session over before
 * it renders.
 */
import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {moveTo} from '@/device/appState/index.memory';
import {t} from '@/i18n/i18n';
import {renewBusinesses} from '@/store/operations/renewBusinesses';
import {actionsStorage} from '@/store/operations/storage';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {inboxOf, showPopups} from '../../../../backend/world/announcements';
import {contract, moneyOf} from '../../../../backend/world/money';
import {
  accept,
  customerOrders,
  findBusiness,
  forceFinish,
  platformCancels,
  readyToPickUp,
} from '../../../../backend/world/orders';
import ManageBranch from './ManageBranch';

const {dispatch, getState} = store;
const SHOP = 1001;
const MINUTE = 60_000;

runBackend();

const settle = () => act(() => settled(backend, 50));

/** Opens the home of a user's only shop. In the app, it stays open as long as the app runs. */
async function openHome(arrange = () => {}) {
  // The clock keeps running along with real time, and tests jump it further. Microtasks and
  // immediates stay real, since faked ones would wait until a test advances the clock.
  jest.useFakeTimers({
    now: new Date('2026-12-21T10:00'),
    advanceTimers: true,
    doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'],
  });
  await startOverAt(backend, {situation: 'quiet-morning'});
  await settle();
  arrange();
  dispatch(eventRemoteConfig.setRemoteConfig({viewInboxPermission: 'true'}));
  await dispatch(actionsStorage.set('visibleTutorialSetting', true));
  renderNavigation({manageBranch: ManageBranch, order: blank, onboarding: blank, manualOpen: blank});
  await settle();
}

/** Places an order, and completes it on another device. */
function sell() {
  const {id} = customerOrders(backend.world, {businessId: SHOP});
  accept(backend.world, id, 'มาลี');
  readyToPickUp(backend.world, id);
  forceFinish(backend.world, id);
}

/**
 * Reads the first amount on the screen as a number: "฿1,250.50" becomes 1250.5. A text without
 * digits gives 0.
 */
const sales = () => Number(String(screen.getAllByText(/^฿/)[0]?.props.children).replace(/[^\d.]/g, ''));
const isThere = (testID: string) => screen.queryByTestId(testID) !== null;
/**
 * Takes the focus from the home and gives it back, while the home stays mounted and the app stays
 * in front.
 */
const lookAtOrders = async () => {
  await act(async () => navigate('order'));
  await act(async () => goBack());
  await settle();
};

it('The home shows changes when staff come back to the app, and new sales while it stays open', async () => {
  await openHome();
  const whatStaffSee = () => [
    sales() > 0,
    isThere('announcement_unread_badge'),
    isThere('manageBranch_performanceDetail_penaltyWarning'),
  ];
  expect(whatStaffSee()).toEqual([false, true, false]);
  act(() => moveTo('background'));
  sell();
  for (const message of inboxOf(backend.world, SHOP)) message.read = true;
  for (let count = 0; count < 3; count++) {
    platformCancels(backend.world, customerOrders(backend.world, {businessId: SHOP}).id);
  }
  // This moves the clock but fires no timers, so the new values must come from the return to the
  // app.
  jest.setSystemTime(Date.now() + 2 * MINUTE);
  act(() => moveTo('active'));
  await settle();
  expect(whatStaffSee()).toEqual([true, false, true]);

  const before = sales();
  sell();
  // Unlike `setSystemTime`, this fires the timers on the way: ten minutes cover two of the home's
  // five-minute reloads.
  await act(async () => jest.advanceTimersByTime(10 * MINUTE));
  await settle();
  expect(sales()).toBeGreaterThan(before);
});

it('The menu of a new shop is approved once its contract is enabled, also behind another page', async () => {
  const shop = () => findBusiness(backend.world, SHOP);
  await openHome(() => {
    Object.assign(shop(), {onboardingSuccess: true, menuApproved: false});
    shop().businessInformation.grossProfitInformation = {enabled: false, mode: 'REAL'};
  });
  // The home stays mounted behind this page, so its hooks still react when the shop in the store
  // changes.
  await act(async () => navigate('order'));
  shop().businessInformation.grossProfitInformation = {enabled: true, mode: 'REAL'};
  await act(() => dispatch(renewBusinesses()));
  await settle();
  // Looks at the backend's own shop, so the approval must have arrived there.
  expect(shop().menuApproved).toBe(true);
});

it('Decisions of the platform show after a quarter of an hour, and new popups once a day', async () => {
  const setContractState = (state: string) => {
    moneyOf(backend.world, SHOP).contracts = [contract(SHOP, 'gp-contract', state)];
  };
  await openHome(() => {
    findBusiness(backend.world, SHOP).businessInformation.grossProfitInformation = {enabled: false, mode: 'REAL'};
    setContractState('SALE_REJECTED');
  });
  screen.getByText(t('gp.gp_verify'));
  setContractState('APPROVED');
  showPopups(backend.world);

  // Just over the 15 minutes after which a return to the home reloads its data. Such a return
  // queues no popups, hence the missing announcement below.
  jest.setSystemTime(Date.now() + 16 * MINUTE);
  await lookAtOrders();
  screen.getByText(t('gp.gpApprovedTitle'));
  expect(getState().popup.list).not.toContain('announcement');

  act(() => moveTo('background'));
  // The next morning, though less than 24 hours later.
  jest.setSystemTime(new Date('2026-12-22T09:00'));
  act(() => moveTo('active'));
  await settle();
  expect(getState().popup.list).toContain('announcement');
});
