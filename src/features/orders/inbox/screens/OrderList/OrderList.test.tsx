/*
 * Runs the order list inside a navigation tree, with the app's own store and a simulated backend,
 * and checks it from outside: by the lists it requests, the branch and notices in the store, the
 * open screens and the rendered rows. Tests change the backend's world or dispatch to the store
 * directly, then wait until the screen has caught up. The store, `backend.requests` and the spies
 * are shared state, so each test starts over with a fresh session and an emptied request log.
 * Periodic reloads are not waited for: a spy on `setInterval` finds the callback by its delay, and
 * the test calls it.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {moveTo} from '@/device/appState/index.memory';
import {backgroundTimer} from '@/device/backgroundTimer';
import {plugged, sunmiPrinter} from '@/device/printers/index.memory';
import * as acceptSeconds from '@/features/orders/order/acceptSeconds';
import {openOrder} from '@/features/orders/order/orderNotice';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {eventOrders} from '@/features/orders/order/state/orders';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {openTodaysOrders} from '@/features/orders/order/todaysOrders';
import {i18n, t} from '@/i18n/i18n';
import {eventNotification} from '@/shared/alerts/state/notification';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {noteIfNew} from '@/shared/orders/knownOrders';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {eventPrinter} from '@/shared/printing/state/printer';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsChain} from '@/store/operations/chain';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {eventBranch} from '@/store/state/branch';
import {eventChain} from '@/store/state/chain';
import {backend, runBackend} from '@/testing/backend';
import {listedOrder} from '@/testing/listedOrder';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, loadShopsAt, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {RefreshControl} from '@/ui/RefreshControl';
import {customerOrders, findBusiness} from '../../../../../../backend/world/orders';
import OrderList from './OrderList';

/**
 * The wider type lets the list stand beside `blank` in the records that `renderNavigation` takes.
 */
const order: AnyScreen = OrderList;
const {dispatch, getState} = store;

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  // Requests made while starting over must not count, as `waitForLoads` compares the full log with
  // the lists a test expects.
  backend.requests.length = 0;
});

/**
 * Only builds the action, so the caller decides in which `act` it is dispatched. The id -1 stands
 * for all branches.
 */
const chooseBranch = (id: number) => eventBranch.update({id, name: '', publicId: '', permissions: []});
const selectTab = (status: string) => act(() => void dispatch(eventStatusOrderList.setStatusOrderList(status)));
const openList = () => renderNavigation({order, readyToPickupIntroduction: blank, settings: blank});
/**
 * Also true before a first load has begun, so call it after the list is open.
 */
const isIdle = () => Object.values(getState().orders).every(({isFetching}) => !isFetching);

/** Waits until so many lists were requested since the last call. Returns them, each with its business. */
async function waitForLoads(count: number) {
  // Waits for at least `count`, and the caller compares the whole result. A surplus request that
  // is already logged therefore fails the test instead of being cut off.
  await waitFor(() => expect(getRequestedLists().length).toBeGreaterThanOrEqual(count));
  const lists = getRequestedLists();
  // Without this, the next call would count the same requests again and return before the new ones
  // are sent.
  backend.requests.length = 0;
  return lists;
}

/**
 * Turns the logged requests into short texts. A request for CREATED with businessId 2001 becomes
 * "CREATED of 2001", and one without a businessId becomes "CREATED of all". Bodies with a `query`
 * field are left out. The result is sorted because lists requested together may arrive in either
 * order; duplicates stay, so a double load remains visible.
 */
function getRequestedLists() {
  const lists = backend.requests
    .filter(({operation, body}) => operation === 'getOrderList' && !('query' in body))
    .map(({body}) => (body.variables as {in: {orderState: string; businessId?: number}}).in)
    .map(({orderState, businessId = 'all'}) => `${orderState} of ${businessId}`);
  return lists.toSorted();
}

it.each([[[]], [['driver-arrival-time-visible']], [['revised-order-item']]])(
  'Only one row renders when one of many orders changes (%j)',
  async flags => {
    for (const flag of flags) flagsOn.add(flag);
    // Must be in place before the list opens, since the timer callbacks used at the end are read
    // from this spy's calls.
    const clock = jest.spyOn(backgroundTimer, 'setInterval').mockClear();
    openList();
    selectTab('IN_PROGRESS');
    // A response that came later could replace the orders which this test puts into the store by
    // hand.
    await waitFor(() => expect(isIdle()).toBe(true));

    const status = 'IN_PROGRESS_WITH_READY_TO_PICKUP';
    const cooking = (id: number) => listedOrder({id, orderId: `RM-${id}`, orderStatus: 'IN_PROGRESS', acceptedTime: 1});
    // The ids run from 1000 to 1399, so 1001, 1002 and 1003 below are neighbours near the top,
    // where their rows are rendered.
    const orders = Array.from({length: 400}, (_, index) => cooking(1000 + index));
    // Serves as the render counter: a row that renders asks for its order's deadline, and the
    // first argument tells which order it was.
    const rows = jest.spyOn(acceptSeconds, 'getAcceptDeadline');
    // Returns the ids of the rows that rendered because of `change`, with an id repeated if its
    // row rendered more than once.
    const drawnBy = async (change: () => void) => {
      rows.mockClear();
      act(change);
      // A long list renders in several steps.
      for (let drawn = -1; drawn < rows.mock.calls.length; ) {
        drawn = rows.mock.calls.length;
        await act(() => new Promise(resolve => setTimeout(resolve, 100)));
      }
      return rows.mock.calls.map(([{id}]) => id);
    };
    // Proves that the counter sees rows at all. Otherwise the empty results expected below would
    // mean nothing.
    expect((await drawnBy(() => dispatch(eventOrders.setOrders({status, orders})))).length).toBeGreaterThan(10);

    const ready = {...cooking(1002), orderStatus: 'READY_TO_PICK_UP'};
    // The exact match also demands that the changed row renders just once.
    expect(await drawnBy(() => dispatch(eventOrders.updateOrder(ready)))).toEqual([1002]);
    // Looser than the check above: rows other than 1003 may render when an order leaves, but the
    // neighbour that stays must not.
    expect(await drawnBy(() => dispatch(eventOrders.cancelOrder({orderId: 1001})))).not.toContain(1003);
    // After a reload without changes, and at each second of the shared timer, no row renders.
    const again = getState().orders.inProgressWithReadyToPickup.items.map(each => ({...each}));
    expect(await drawnBy(() => dispatch(eventOrders.setOrders({status, orders: again})))).toEqual([]);
    const seconds = clock.mock.calls.filter(([, delay]) => delay === 1000);
    // If no timer of one second had been caught, the next check would call nothing and pass for
    // the wrong reason.
    expect(seconds.length).toBeGreaterThan(0);
    expect(await drawnBy(() => seconds.forEach(([tick]) => tick()))).toEqual([]);
  },
);

it('The lists of a tab load when the page opens, after a change of the tab, branch or test mode, and regularly', async () => {
  // An interval this unusual can be told from other timers by its delay alone. The config value is
  // a string, while `setInterval` receives the number.
  dispatch(eventRemoteConfig.setRemoteConfig({timeToRefreshOrders: '400000'}));
  // Spy before the list opens, or its first interval goes unrecorded.
  const timers = jest.spyOn(globalThis, 'setInterval');
  openList();
  const opened = ['CREATED of all', 'WAITING_PAYMENT of all'];
  // Opening requests both lists of the tab twice, which makes four: two for CREATED and two for
  // WAITING_PAYMENT.
  expect(await waitForLoads(4)).toEqual([...opened, ...opened].toSorted());
  act(() => void dispatch(chooseBranch(2001)));
  // The branch narrows just the CREATED list; WAITING_PAYMENT is still requested without a
  // businessId.
  const ofOne = ['CREATED of 2001', 'WAITING_PAYMENT of all'];
  expect(await waitForLoads(2)).toEqual(ofOne);
  // Takes the latest matching interval, because an earlier one may have been set up for the
  // previous branch.
  act(() => void timers.mock.calls.findLast(([, delay]) => delay === 400_000)?.[0]());
  expect(await waitForLoads(2)).toEqual(ofOne);

  selectTab('FINISH');
  // The log was emptied by the previous wait, so this also shows that the FINISH tab needs one
  // list where CREATED needs two.
  expect(await waitForLoads(1)).toEqual(['FINISH of 2001']);
  act(() => void dispatch(chooseBranch(-1)));
  expect(await waitForLoads(1)).toEqual(['FINISH of all']);
  await act(() => dispatch(actionsUserSettings.updateUserTestingMode({testingMode: true})));
  // The request looks the same as before the switch to test mode; what counts is that it is sent
  // again.
  expect(await waitForLoads(1)).toEqual(['FINISH of all']);
});

it('The page shows an error until orders come, and keeps these if the next reload fails, with an error below', async () => {
  await startOverAt(backend, {situation: 'busy-lunch'});
  flagsOn.add('refactor-show-error-popup-logic');
  dispatch(eventRemoteConfig.setRemoteConfig({timeToRefreshOrders: '400000'}));
  const timers = jest.spyOn(globalThis, 'setInterval').mockClear();
  // Plays one periodic reload: fires the latest interval of the list, then lets the backend answer
  // before anything is checked.
  const passTime = async () => {
    act(() => void timers.mock.calls.findLast(([, delay]) => delay === 400_000)?.[0]());
    await act(() => settled(backend, 50));
  };
  // A pair: whether the full error shows, and whether any order shows. [true, false] is a failed
  // first load, [false, true] a list with orders.
  const shown = () => [/^orderError$/, /^thumbnailOrderId_/].map(id => screen.queryAllByTestId(id).length > 0);
  // Returns the function that ends the outage. With 99 failures allowed, repeated requests don't
  // use the outage up before the test ends it.
  const breakDown = () => backend.fail({operation: 'getOrderList', status: 500, times: 99});

  // The outage has to begin before the list opens, so that its very first load fails and there are
  // no earlier orders to keep.
  const mend = breakDown();
  openList();
  await waitFor(() => expect(shown()).toEqual([true, false]));
  mend();
  await passTime();
  expect(shown()).toEqual([false, true]);
  const failure = () => screen.queryByText(t('manageBranch.errorState.cannotGetData'));
  expect(failure()).toBeNull();
  const mendAgain = breakDown();
  await passTime();
  // The orders of the last good load remain, so the failure is told by a text beside them and not
  // by the full error.
  expect(shown()).toEqual([false, true]);
  expect(failure()).toBeTruthy();
  // Also while both sections are closed.
  for (const section of [0, 1]) fireEvent.press(screen.getByTestId(`orderList_section${section}`));
  // Closed sections hide the orders, but this must not be taken for an empty list: the full error
  // stays away.
  expect(shown()).toEqual([false, false]);
  expect(failure()).toBeTruthy();
  mendAgain();
  // Clears the log so that the last check sees only what the reconnect requests: each list once,
  // without waiting for the interval.
  backend.requests.length = 0;
  act(reportReconnect);
  await act(() => settled(backend, 50));
  expect([getRequestedLists(), failure()]).toEqual([['CREATED of 1001', 'WAITING_PAYMENT of all'], null]);
});

// Each row gives the tab, the branch and the notices that must remain of six. For CREATED and
// 2001, only "2001 new" goes. For IN_PROGRESS and 2001, "2001 added" and "2001 accepted" go, since
// those orders are already under way. With -1 the same holds for both branches, and FINISH removes
// none.
it.each([
  ['CREATED', 2001, ['2001 added', '2001 accepted', '2002 new', '2002 added', '2002 accepted']],
  ['IN_PROGRESS', 2001, ['2001 new', '2002 new', '2002 added', '2002 accepted']],
  ['CREATED', -1, ['2001 added', '2001 accepted', '2002 added', '2002 accepted']],
  ['IN_PROGRESS', -1, ['2001 new', '2002 new']],
  ['FINISH', -1, ['2001 new', '2001 added', '2001 accepted', '2002 new', '2002 added', '2002 accepted']],
])('The page only removes the notices of orders that staff see: tab %s of branch %d', async (tab, branch, left) => {
  dispatch(eventStatusOrderList.setStatusOrderList(tab));
  openList();
  act(() => {
    dispatch(chooseBranch(branch));
    for (const restaurantId of [2001, 2002]) {
      for (const [index, kind] of ['new', 'added', 'accepted'].entries()) {
        // Gives each notice its own order: 20010, 20011 and 20012 for branch 2001, and 20020 to
        // 20022 for 2002.
        const orderId = restaurantId * 10 + index;
        // Has to come before the notice. The data of "new" and "added" differ only in the order
        // id, so this record is what tells them apart when notices are cleared.
        if (kind === 'added') noteIfNew({businessId: restaurantId, orderId}, 'addedItems', 'event');
        const data = {restaurantId, orderId, isAutoAccept: kind === 'accepted'};
        dispatch(eventNotification.addLocalNotification({text: `${restaurantId} ${kind}`, data}));
      }
    }
  });
  expect(getState().notification.localNotification.map(({text}) => text)).toEqual(left);
  // Lets the loads started by the list finish inside this test, so that none answers during the
  // next one.
  await waitFor(() => expect(isIdle()).toBe(true));
});

it.each([
  ['another page covers the list', () => navigate('settings'), goBack],
  ['another tab of the browser is in front', () => moveTo('background'), () => moveTo('active')],
])('The notice of a new order stays while %s', (_, leave, comeBack) => {
  dispatch(eventStatusOrderList.setStatusOrderList('CREATED'));
  openList();
  const notices = () => getState().notification.localNotification.length;
  // Leaving gets its own `act`, so the list already knows that it is out of sight when the notice
  // arrives.
  act(leave);
  act(() => void dispatch(eventNotification.addLocalNotification({data: {restaurantId: 2001, isAutoAccept: false}})));
  expect(notices()).toBe(1);
  act(comeBack);
  // No new notice is needed: becoming visible again is enough to run the effect in
  // `useClearVisibleNotices`.
  expect(notices()).toBe(0);
});

it("In test mode, the notice of a customer's order stays, and that of a test order goes once the list has it", async () => {
  const setTestMode = (testingMode: boolean) =>
    act(() => dispatch(actionsUserSettings.updateUserTestingMode({testingMode})));
  await setTestMode(true);
  openList();
  // The first load must be over before the two orders exist in the backend, or the list could
  // already contain the test order.
  await act(() => settled(backend, 50));
  // Creates one customer order (`real`) and one test order (`test`) for the same shop, in the
  // backend's world only.
  const [real, test] = [false, true].map(isTest => customerOrders(backend.world, {businessId: 2001, isTest}).id);
  act(() => {
    for (const orderId of [real, test])
      dispatch(eventNotification.addLocalNotification({data: {restaurantId: 2001, orderId}}));
  });
  const noticed = () => getState().notification.localNotification.map(({data}) => data?.orderId);
  // Neither goes yet: test mode hides the customer's order, and the list has not loaded the test
  // order.
  expect(noticed()).toEqual([real, test]);
  // Calls the handler of the last refresh control directly, in place of a pull by the user.
  await act(async () => screen.UNSAFE_getAllByType(RefreshControl).at(-1)?.props.onRefresh?.());
  await act(() => settled(backend, 50));
  expect(noticed()).toEqual([real]);
  // Leaving test mode makes the customer's order visible, which changes the count that
  // `useClearVisibleNotices` watches, so the last notice goes too.
  await setTestMode(false);
  expect(noticed()).toEqual([]);
});

it.each([[-1], [2001]])(
  'The list begins with the managed shop or all branches (%s), whatever staff had chosen before',
  async own => {
    // No shop has the id -1, so in that case no managed shop is set and the list is expected to
    // begin with all branches.
    const shop = businessSelectors.allBusinessList(getState()).find(({id}) => id === own);
    if (shop) await dispatch(actionsRestaurant.set(shop));
    await dispatch(actionsNamespace.getPermissionsInNamespaces());
    renderNavigation({settings: blank, order, readyToPickupIntroduction: blank});
    // Chosen while the settings are open. The list must replace this branch when it opens.
    dispatch(chooseBranch(2002));
    // The second visit shows that opening the list sets the branch anew, and not just the first
    // time.
    for (let visit = 0; visit < 2; visit++) {
      act(() => navigate('order'));
      expect(getState().branch.id).toBe(own);
      fireEvent.press(screen.getByTestId('orderList_selectBranch'));
      const [third] = screen.getAllByTestId('reportBranch_3');
      // Row 3 selects branch 2003, which differs both from `own` and from the 2002 chosen earlier.
      act(() => void (third && fireEvent.press(third)));
      // Like a press on a notice or a link.
      act(() => navigate('order', {}));
      expect(getState().branch.id).toBe(2003);
      act(goBack);
      // Leaving the list also gives up its choice, so other pages see the managed shop again.
      expect(getState().branch.id).toBe(own);
    }
  },
);

it('The list keeps its branch when staff come back from a page that belongs to another shop', async () => {
  const [own, other] = businessSelectors.allBusinessList(getState());
  if (!own || !other) throw new Error('The chain has no branches');
  await dispatch(actionsRestaurant.set(own));
  openList();
  // Covers both starting points: the list on the managed shop, and the list reset to all branches
  // (-1).
  for (const resetBranch of [false, true]) {
    act(() => navigate('order', {resetBranch}));
    const shown = getState().branch;
    expect(shown.id).toBe(resetBranch ? -1 : own.id);
    await act(async () => {
      // Plays a page that switches the managed shop while it covers the list. Without this, coming
      // back would have nothing to restore.
      await dispatch(actionsRestaurant.set(other));
      navigate('settings');
    });
    act(goBack);
    // Compares the whole branch, so its name and permissions have to return as well as its id.
    expect(getState().branch).toEqual(shown);
    // The next round expects `own` to be the managed shop again.
    await dispatch(actionsRestaurant.set(own));
  }
});

it("The list doesn't go back to a branch that the user has lost", async () => {
  const [own, other] = businessSelectors.allBusinessList(getState());
  if (!own || !other) throw new Error('The chain has no branches');
  await dispatch(actionsRestaurant.set(own));
  openList();
  await act(async () => {
    await dispatch(actionsRestaurant.set(other));
    navigate('settings');
    // The shop disappears while the list is covered, so the branch to restore no longer exists on
    // return and the managed shop, `other`, takes its place.
    dispatch(eventChain.removeBusinessByIds([own.id]));
  });
  act(goBack);
  expect(getState().branch.id).toBe(other.id);
});

it('The page shows changes from other devices after a choice of branch or tab, after a pull and regularly, and keeps its branch', async () => {
  dispatch(eventRemoteConfig.setRemoteConfig({timeToRefreshOrders: '400000'}));
  const timers = jest.spyOn(globalThis, 'setInterval').mockClear();
  const [own] = businessSelectors.allBusinessList(getState());
  if (own) await dispatch(actionsRestaurant.set(own));
  openList();
  await act(() => settled(backend, 50));
  // Changes the backend alone, like another device would. The app can learn of it only by asking
  // again.
  findBusiness(backend.world, 2002).deliveryStatus.allowedToPlaceOrder = false;
  act(() => void dispatch(chooseBranch(2002)));
  await act(() => settled(backend, 50));
  expect(screen.queryByText(t('workingHour.quickClose.shopOpened'))).toBeNull();
  expect(screen.queryByTestId('testbar')).toBeNull();
  const user = backend.world.users.find(({id}) => id === getState().userSettings.value?.id);
  // If the user were not found, the change would land on a throwaway object, and the check for the
  // test bar below would fail.
  Object.assign(user ?? {}, {testingMode: true});
  act(() => void dispatch(eventStatusOrderList.setStatusOrderList('FINISH')));
  await act(() => settled(backend, 50));
  expect(screen.getByTestId('testbar')).toBeOnTheScreen();
  Object.assign(user ?? {}, {testingMode: false});
  // Each step flips the test mode in the backend first, so the bar can change only if that way of
  // reloading (tab, pull or interval) also fetches the user.
  await act(async () => screen.UNSAFE_getAllByType(RefreshControl).at(-1)?.props.onRefresh?.());
  await act(() => settled(backend, 50));
  expect(screen.queryByTestId('testbar')).toBeNull();
  Object.assign(user ?? {}, {testingMode: true});
  act(() => void timers.mock.calls.findLast(([, delay]) => delay === 400_000)?.[0]());
  await act(() => settled(backend, 50));
  expect(screen.getByTestId('testbar')).toBeOnTheScreen();
  // Reloading must change neither the managed shop nor the branch shown, although the two differ
  // here.
  expect([getState().restaurant.value?.id, getState().branch.id]).toEqual([own?.id, 2002]);
  // Not all branches are loaded again: a chain may have hundreds.
  expect(backend.requests.map(({operation}) => operation)).not.toContain('getBusinesses');
});

it('The open list shows all branches each time a notice of another branch leads back to it', () => {
  openList();
  // The second round navigates with equal params. A reset that reacts only to changed values would
  // miss it.
  for (let notice = 0; notice < 2; notice++) {
    act(() => void dispatch(chooseBranch(2001)));
    act(() => navigate('order', {resetBranch: true}));
    expect(getState().branch.id).toBe(-1);
  }
});

it('When staff go back from the order of a notice, the list has that order, and still shows all branches if it did before', async () => {
  const [own, other] = businessSelectors.allBusinessList(getState());
  if (!own || !other) throw new Error('The chain has no branches');
  await dispatch(actionsRestaurant.set(own));
  await dispatch(actionsNamespace.getPermissionsInNamespaces());
  renderNavigation({order, orderDetail: blank});
  // Each row gives the branch to choose, the shop of the notice and the branch expected after
  // going back. From a single branch, a notice of the managed shop leads to that shop, and one of
  // another shop leads to all branches. A list that shows all branches stays so, even for the
  // managed shop.
  for (const [row, businessId, after] of [
    ['reportBranch_3', own.id, own.id],
    ['reportBranch_3', other.id, -1],
    ['reportBranch_0', own.id, -1],
  ] as const) {
    fireEvent.press(screen.getByTestId('orderList_selectBranch'));
    const [choice] = screen.getAllByTestId(row);
    act(() => void (choice && fireEvent.press(choice)));
    // Makes sure that the choice took effect; otherwise the first case could end at `own` without
    // any change by the notice.
    expect(getState().branch.id).not.toBe(own.id);
    act(() => openOrder({businessId, orderId: 1}));
    act(goBack);
    expect(getState().branch.id).toBe(after);
  }
});

it.each(['built in', 'on USB'])(
  'On a terminal (printer %s), a notice does not change the branch of the list, whose tickets the terminal prints',
  async kind => {
    const [own, other] = businessSelectors.allBusinessList(getState());
    if (!own || !other) throw new Error('The chain has no branches');
    await dispatch(actionsRestaurant.set(own));
    if (kind === 'on USB') {
      dispatch(eventPrinter.setPortStarPrinter(true));
    } else {
      plugged.sunmi = sunmiPrinter();
      await dispatch(actionsPrinter.setSunmiHasPrinter(true));
    }
    renderNavigation({order, orderDetail: blank});
    // Without a printer, the test above expects a notice of another shop to lead to all branches.
    // Here the list has to stay at `own`.
    act(() => openOrder({businessId: other.id, orderId: 1}));
    act(goBack);
    expect(getState().branch.id).toBe(own.id);
    // Undoes the printer setting, so that later tests don't run as if on a terminal.
    await dispatch(actionsPrinter.setSunmiHasPrinter(false));
  },
);

it('If a notice opens the list above another page, the list keeps the branch that staff have chosen', async () => {
  const [own, other] = businessSelectors.allBusinessList(getState());
  if (!own || !other) throw new Error('The chain has no branches');
  await dispatch(actionsRestaurant.set(own));
  renderNavigation({homepage: blank, order, orderCancel: blank});
  act(() => navigate('order'));
  fireEvent.press(screen.getByTestId('orderList_selectBranch'));
  const [third] = screen.getAllByTestId('reportBranch_3');
  act(() => void (third && fireEvent.press(third)));
  act(() => navigate('orderCancel'));
  act(() => openTodaysOrders());
  // The list appears once, now above the page that covered it, and still has branch 2003 instead
  // of the managed shop.
  expect([openScreens(), getState().branch.id]).toEqual(['main homepage manageBranch orderCancel order', 2003]);
  act(goBack);
  expect(getState().branch.id).toBe(own.id);
});

it('The introduction of the ready button opens only while the list is in front', async () => {
  dispatch(eventStatusOrderList.setStatusOrderList('IN_PROGRESS'));
  openList();
  // Covers the list before the shop's data arrive, as these could make the introduction due.
  act(() => navigate('settings'));
  await act(() => dispatch(actionsChain.getBusinessById(2001)));
  await waitFor(() => expect(getState().restaurant.value?.id).toBe(2001));
  expect(openScreens()).not.toContain('readyToPickupIntroduction');
  act(goBack);
  // Going back does not run the effect again, because focus is not among its dependencies. Leaving
  // the tab and returning to it makes the introduction due anew.
  selectTab('CREATED');
  selectTab('IN_PROGRESS');
  expect(openScreens()).toContain('readyToPickupIntroduction');
});

it('The user can create a test order, or reads that this needs a menu', async () => {
  const [person] = backend.world.users.filter(({email}) => email === 'chain@example.com');
  Object.assign(person ?? {}, {testingMode: true});
  // Loads the account again after the change, so that the app learns of the test mode, without
  // which there is no button for test orders.
  await loadShopsAt(backend, 'chain@example.com');
  openList();
  const press = async () => {
    // The button may not be there yet after opening or after the previous order, so wait for its
    // label before pressing.
    await screen.findByText('Create test order');
    fireEvent.press(screen.getByTestId('orderList_testOrder'));
  };
  await press();
  await screen.findByTestId(/^thumbnailOrderId_/);
  // The id kept on the device must be that of the newest order in the backend, and no other.
  expect([...ownTestOrderIds]).toEqual([backend.world.orders.at(-1)?.id]);

  backend.fail({operation: 'createTestOrder', message: '400 No menu'});
  await press();
  await waitFor(() =>
    expect(getState().customAlert).toMatchObject({message: expect.stringContaining('add some menu')}),
  );
  act(() => getState().customAlert.buttons?.[0]?.onPress?.());
  expect(openScreens()).toContain('settings');
});
