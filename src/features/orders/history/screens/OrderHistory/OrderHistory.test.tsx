/*
 * Drives the order history screen against a simulated backend, whose `world` the tests read and
 * change directly. The tests share one store and one backend, so each sets up its own situation
 * before it renders. After an action, `settle` waits for the requests it caused, and the result is
 * then read from the store, the screen or the world. Many actions go around the user interface, by
 * a dispatch, a route or a component's callback.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {moveTo} from '@/device/appState/index.memory';
import {i18n} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsDateRange} from '@/store/operations/dateRange';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventBranch} from '@/store/state/branch';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {loadShopsAt, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {customerOrders, timeRunsOut} from '../../../../../../backend/world/orders';
import {systemRoleList} from '../../../../../../backend/world/people';
import {toServerDay} from '../../days';
import {actionsOrderHistory} from '../../operations/orderHistory';
import {chooseDays} from '../../reloadHistory';
import OrderHistory from './OrderHistory';

const orderHistory: AnyScreen = OrderHistory;
const {dispatch, getState} = store;

runBackend();
// The tests look for English texts, so the locale can't be left to the device. `void` drops the
// assigned string, since Jest lets a hook return only a promise or undefined.
beforeAll(() => void (i18n.locale = 'en'));

async function open(situation: string) {
  await startOverAt(backend, {situation});
  // A new day may have begun since the tests started.
  const today = new Date();
  dispatch(actionsDateRange.update({startDate: new Date(Date.now() - 86_400_000), endDate: today}));
  // Drops the requests recorded during the setup, so that only those from the rendering on remain.
  backend.requests.length = 0;
  renderNavigation({orderHistory, orderDetail: blank, editEmail: blank});
  await settle();
}

/**
 * Waits inside `act`, so that React has applied the updates from the answers before a test goes
 * on.
 */
const settle = () => act(() => settled(backend, 60));
/**
 * Waits for the element to appear, so a test can press something that shows only after a load.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
/**
 * Calls the handler in the store directly. In the alerts with a choice, index 0 cancels and index
 * 1 goes on. A missing button is passed over silently, so the check after the call has to prove
 * its effect.
 */
const pressAlert = (index: number) => act(async () => getState().customAlert.buttons?.[index]?.onPress?.());
/**
 * Reads the list under the first day of the current range. A day that hasn't loaded gives an empty
 * list, not an error.
 */
const getListed = () => getState().orderHistory.value.items[toServerDay(getState().dateRange.startDate)] ?? [];

test('the orders load page by page, and can be filtered by their status', async () => {
  await open('several-hundred-orders');
  // This order is made after the first load, so the list that is already on the screen can't
  // contain it.
  const cancelled = customerOrders(backend.world, {businessId: 1001});
  timeRunsOut(backend.world, cancelled.id);
  expect(screen.getByTestId('orderHistory_revenue').props.children).toMatch(/^฿[\d,]+\.00$/);
  fireEvent(screen.getByTestId('orderHistory_list'), 'endReached');
  await settle();
  expect(getListed()).toHaveLength(40);

  await press('orderHistory_statusFilter');
  await press('orderHistory_filter_CANCELED');
  await press('orderHistory_filter_ok');
  await settle();
  // The comparison is exact, so it also proves that the orders with another status have left the
  // list.
  expect(getListed().map(({foodOrder}) => foodOrder?.id)).toEqual([cancelled.id]);
  expect(screen.getByTestId('orderHistory_statusFilter')).toHaveTextContent('Canceled');

  // A press marks the cancelled order as read.
  await screen.findByText('unread');
  await press(`orderItem_${cancelled.id}`);
  expect(frontParams()).toMatchObject({orderId: cancelled.id, businessId: 1001, readonly: true});
  await waitFor(() => expect(cancelled.cancellationReadTime).not.toBeNull());
});

test('a choice that staff have not confirmed is dropped when the sheet closes', async () => {
  await open('quiet-morning');
  await press('orderHistory_statusFilter');
  await press('orderHistory_filter_CANCELED');
  // Calls the sheet's own callback in place of a gesture. More than one sheet can be mounted, so
  // the visible one is picked.
  act(() =>
    screen
      .UNSAFE_getAllByType(ModalBottomSheet)
      .find(({props}) => props.visible)
      ?.props.onDismiss(),
  );
  await press('orderHistory_customerFilter');
  await press('orderHistory_filter_DELIVERY');
  await press('orderHistory_filter_ok');
  // Both filters share one selection. If the unconfirmed tick had survived, CANCELED would be in
  // this list too.
  expect(getState().ui.orderHistoryFilter.selectedFilter.map(({type}) => type)).toEqual(['DELIVERY']);
});

test('staff can change the range from the first week of a month to the third', async () => {
  await open('quiet-morning');
  // Months count from 0, so `day(15)` is 15 January 2026.
  const day = (date: number) => new Date(2026, 0, date);
  act(() => dispatch(actionsDateRange.update({startDate: day(1), endDate: day(7)})));
  await press('orderHistory_range');
  const [first, last] = screen.UNSAFE_getAllByType(CustomDatePicker);
  // The range still ends on the 7th here. If that were the latest day allowed, staff couldn't move
  // the first day to the 15th.
  expect(first?.props.maxDate.getTime()).toBeGreaterThan(day(21).getTime());
  // For now the first day, the 15th, lies after the old last day, the 7th. The sheet has to accept
  // this until the second pick makes the range 15 to 21 January.
  act(() => first?.props.onDone(day(15)));
  act(() => last?.props.onDone(day(21)));
  act(() =>
    screen
      .UNSAFE_getAllByType(ModalBottomSheet)
      .find(({props}) => props.visible)
      ?.props.onDone(),
  );
  expect(getState().dateRange).toMatchObject({startDate: day(15), endDate: day(21)});
});

test('when staff return to the app, the list reloads with new orders, and keeps its length', async () => {
  await open('several-hundred-orders');
  fireEvent(screen.getByTestId('orderHistory_list'), 'endReached');
  await settle();
  const newOrder = customerOrders(backend.world, {businessId: 1001});
  timeRunsOut(backend.world, newOrder.id);
  // The app must leave the foreground first, or the next move wouldn't be a return.
  act(() => moveTo('background'));
  act(() => moveTo('active'));
  await settle();
  // The new order has to come first while the length stays 40. A reload that fetched just the
  // first page would make the list shorter.
  expect([getListed()[0]?.foodOrder?.id, getListed().length]).toEqual([newOrder.id, 40]);
});

test('after a failure, staff can load the revenue again', async () => {
  await open('quiet-morning');
  // Set after the screen has opened, so it hits the statistics of the new range. Nothing clears it
  // before the retry, so the test relies on a failure that ends after one request.
  backend.fail({operation: 'getOrderStatistics', status: 502});
  const today = new Date();
  act(() => dispatch(actionsDateRange.update({startDate: today, endDate: today})));
  await press('tryAgainLine');
  await waitFor(() => expect(screen.getByTestId('orderHistory_revenue')).toHaveTextContent('฿0.00'));
});

test('the history shows today, also on the next day, until staff choose other days', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const yesterday = new Date(Date.now() - 86_400_000);
  const picked = {startDate: yesterday, endDate: new Date(yesterday)};
  // The store starts with yesterday. The history has to replace that with today when it opens.
  dispatch(actionsDateRange.update({startDate: yesterday, endDate: yesterday}));
  renderNavigation({orderHistory, orderDetail: blank});
  await settle();
  const shownDay = () => getState().dateRange.startDate.toDateString();
  expect(shownDay()).toBe(new Date().toDateString());
  // The same holds if staff choose today in the picker.
  act(() => dispatch(chooseDays({startDate: new Date(), endDate: new Date()})));

  // Only the date should move. These functions stay real, because `settle` and the simulated
  // requests need them to finish.
  const doNotFake = [
    'nextTick',
    'queueMicrotask',
    'setImmediate',
    'setInterval',
    'setTimeout',
    'clearTimeout',
  ] as const;
  const tomorrow = new Date(Date.now() + 86_400_000);
  jest.useFakeTimers({doNotFake: [...doNotFake], now: tomorrow});
  // The return to the app is what makes the screen notice that a new day has begun.
  act(() => moveTo('active'));
  await settle();
  expect(shownDay()).toBe(tomorrow.toDateString());
  jest.useRealTimers();

  act(() => dispatch(actionsDateRange.update(picked)));
  await settle();
  // `toBe` compares identity, so the screen may not replace the picked range, not even with an
  // equal one.
  expect(getState().dateRange).toBe(picked);

  // The picker returns the same date twice if staff choose a first day after the last one.
  const lastWeek = new Date(Date.now() - 7 * 86_400_000);
  act(() => dispatch(chooseDays({startDate: lastWeek, endDate: lastWeek})));
  await settle();
  expect(shownDay()).toBe(lastWeek.toDateString());
});

/** Undefined for all branches. */
const getRequestedBranch = () => Object.values(getState().orderHistory.value.itemsPagination)[0]?.businessId;

/**
 * The query throws if the branch isn't listed, so the check of `second` doesn't hide a failure. If
 * several elements share the test ID, the first is pressed.
 */
async function chooseSecondBranch() {
  await press('orderHistory_branch');
  const [second] = screen.getAllByTestId('reportBranch_2');
  act(() => void (second && fireEvent.press(second)));
  await settle();
}

test('a branch that staff choose in the history only counts there', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  await dispatch(actionsNamespace.getPermissionsInNamespaces());
  // `home` lies below the history, so `goBack` can close the history later and a second visit can
  // begin.
  renderNavigation({home: blank, orderHistory});
  act(() => openRoute('orderHistory'));
  await settle();
  expect(getRequestedBranch()).toBeUndefined();
  await chooseSecondBranch();
  // The history asks for branch 2002, while the branch that the rest of the app shares keeps its
  // ID of -1.
  expect([getRequestedBranch(), getState().branch.id]).toEqual([2002, -1]);
  expect(screen.getByTestId('orderHistory_branch')).toHaveTextContent('สาขาอารีย์');

  // The branch of the order lists has no effect on the history.
  act(() => void dispatch(eventBranch.update({id: 2001, name: '', publicId: '', permissions: []})));
  await settle();
  expect(getRequestedBranch()).toBe(2002);

  // A notice of cancelled orders shows all branches again, also in the open history.
  act(() => openRoute('orderHistory', {status: 'CANCELED'}));
  await settle();
  expect(getRequestedBranch()).toBeUndefined();
  await chooseSecondBranch();
  expect(getRequestedBranch()).toBe(2002);
  // Ends the visit. The choice of 2002 belongs to that visit, so the next one starts with all
  // branches again.
  act(goBack);
  act(() => openRoute('orderHistory'));
  await settle();
  expect(getRequestedBranch()).toBeUndefined();
});

test('the history shows the managed shop, unless staff have chosen another branch for it', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  await dispatch(actionsNamespace.getPermissionsInNamespaces());
  // Makes another shop of the chain the managed one, as if its home had been opened, and waits for
  // the loads that follow.
  const manage = async (id: number) => {
    const shop = getState().chain.value?.data.find(entry => entry.id === id);
    await act(async () => void (shop && (await dispatch(actionsRestaurant.set(shop)))));
    await settle();
  };
  await manage(2001);
  renderNavigation({orderHistory});
  await settle();
  await chooseSecondBranch();
  expect(getRequestedBranch()).toBe(2002);
  // Notices open the home of a third shop, and then that of the first one again.
  await manage(2003);
  expect(getRequestedBranch()).toBe(2003);
  await manage(2001);
  // The choice of 2002 was made while 2001 was managed. It doesn't count while 2003 is managed,
  // and counts again once 2001 is back.
  expect(getRequestedBranch()).toBe(2002);
});

test('the list reloads for each notice of a cancelled order', async () => {
  await open('quiet-morning');
  // Both rounds open the same route with the same parameters. The second one proves that the
  // notice itself causes the reload, not a change of parameters.
  for (let notice = 0; notice < 2; notice++) {
    const cancelled = customerOrders(backend.world, {businessId: 1001});
    timeRunsOut(backend.world, cancelled.id);
    act(() => openRoute('orderHistory', {status: 'CANCELED'}));
    await settle();
    expect(getListed().map(({foodOrder}) => foodOrder?.id)).toContain(cancelled.id);
  }
});

test('when the test mode ends, the list has its orders again', async () => {
  await open('several-hundred-orders');
  for (const testingMode of [true, false]) {
    // Empties the list before each switch, so the orders found after the second round must come
    // from a new load.
    act(() => dispatch(actionsOrderHistory.reset()));
    await act(() => dispatch(actionsUserSettings.updateUserTestingMode({testingMode})));
    await settle();
    expect(getListed().length > 0).toBe(!testingMode);
  }
});

test('the history shows the test mode, even if another device has started it, until that device ends it', async () => {
  await open('several-hundred-orders');
  const user = backend.world.users.find(({id}) => id === getState().userSettings.value?.id);
  // Changes the user in the backend directly, as another device would, so the app has to learn of
  // the new mode on its return.
  const returnInTestMode = async (testingMode: boolean) => {
    Object.assign(user ?? {}, {testingMode});
    act(() => moveTo('background'));
    act(() => moveTo('active'));
    await settle();
    return {hasOrders: getListed().length > 0, hasBar: screen.queryByTestId('testbar') !== null};
  };
  expect(await returnInTestMode(true)).toEqual({hasOrders: false, hasBar: true});
  // The button "Exit" removes the orders, but its request fails.
  backend.fail({operation: 'userTestingModeUpdate', status: 500});
  await press('testbar_exitMode');
  await settle();
  // The query throws if nothing is found, so it works as a check without `expect`: the history is
  // still on the screen after the failed request.
  screen.getByTestId('orderHistory_revenue');
  expect(await returnInTestMode(false)).toEqual({hasOrders: true, hasBar: false});
});

test('the report is sent by email after staff confirm it, with a retry after a failure', async () => {
  await open('quiet-morning');
  const getUser = () => backend.world.users.find(({id}) => id === getState().userSettings.value?.id);
  await press('orderHistory_email');
  // The first press may only ask. Nothing is mailed before the alert is confirmed.
  expect(getUser()?.mailedReport).toBeUndefined();
  backend.fail({operation: 'sendDateRangeSummaryReport', message: '500 No'});
  await pressAlert(1);
  await waitFor(() => expect(getState().customAlert.title).toBe('An error has occured'));
  // Index 1 was "send" in the first alert and is "try again" in this one.
  await pressAlert(1);
  await screen.findByText('Email sent sucessfully');
  expect(getUser()?.mailedReport?.businessIds).toEqual([1001]);

  // The screen reads the address from the store, so the settings have to load again after the
  // change in the backend.
  Object.assign(getUser() ?? {}, {email: null});
  await act(() => dispatch(actionsUserSettings.getUserSettings()));
  await press('orderHistory_email');
  await pressAlert(1);
  expect(openScreens()).toMatch(/editEmail$/);
  act(goBack);

  // From 1 January to 2 February is 33 days, which is too long for a report, so the button must be
  // disabled.
  act(() => dispatch(actionsDateRange.update({startDate: new Date(2026, 0, 1), endDate: new Date(2026, 1, 2)})));
  expect(screen.getByTestId('orderHistory_email').props.accessibilityState.disabled).toBe(true);
});

/**
 * Gives the role to the employees of all namespaces, so it applies to the signed-in user whichever
 * shop is loaded.
 */
const employAs = (role: string) => {
  const roleId = systemRoleList.find(({name}) => name === role)?.id ?? '';
  for (const employee of backend.world.namespaces.flatMap(({employees}) => employees)) employee.roleId = roleId;
};

/**
 * Looks at the native header element, because its `hidden` prop shows what the navigation options
 * led to. If there is no such element, the header counts as not hidden.
 */
const isHeaderHidden = () =>
  Boolean(screen.UNSAFE_root.findAll(({type}) => String(type) === 'RNSScreenStackHeaderConfig')[0]?.props.hidden);

test('the history opens, with its header, once the user has the permission', async () => {
  backend.reset();
  // The role must change before the shops load, so that the first permissions to arrive already
  // refuse the page.
  employAs('Staff');
  await loadShopsAt(backend);
  renderNavigation({orderHistory});
  await screen.findByText('Sorry, this page is not accessible');
  expect(isHeaderHidden()).toBe(true);
  employAs('Owner');
  const {getPermissionNamespace} = namespacePermissionsApi.endpoints;
  const variables = {
    userId: getState().userSettings.value?.id ?? 0,
    id: getState().restaurant.value?.namespace?.id ?? '',
  };
  // `forceRefetch` goes past the cached answer. The variables have to equal those of the screen,
  // since they decide which cache entry gets the new permissions.
  act(() => void dispatch(getPermissionNamespace.initiate(variables, {forceRefetch: true})));
  await screen.findByTestId('orderHistory_page');
  // `NoPermission` hides the header while it is mounted and turns it on again in its cleanup.
  // Without that cleanup, the history would open with no header.
  expect(isHeaderHidden()).toBe(false);
});
