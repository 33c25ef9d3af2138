/*
 * Tests the home of a shop against the app's real store and a simulated backend. Most tests call
 * `openHome`, which signs in, sets the shop, clears the log of requests and mounts the home among
 * blank pages. They then hold or fail chosen responses, move between pages, and compare the route
 * names, the store and the log with what is expected. The store is shared by the tests, so they
 * unmount the home at the end, which also closes its shop. `openSuspended` does the same for a
 * shop whose delivery is blocked.
 */
import {CommonActions, StackActions} from '@react-navigation/native';
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {goBack, navigate, navigationRef} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {eventOrders} from '@/features/orders/order/state/orders';
import HolidayPopup from '@/features/popups/queued/HolidayPopup';
import DeliveryDisallowedDetail from '@/features/shop/status/screens/DeliveryDisallowedDetail/DeliveryDisallowedDetail';
import {t} from '@/i18n/i18n';
import {eventNotification} from '@/shared/alerts/state/notification';
import {businessSelectors} from '@/store/businessSelectors';
import {selectHasNewOrder} from '@/store/mightHaveNewOrder';
import {actionsBranch} from '@/store/operations/branch';
import {actionsChain} from '@/store/operations/chain';
import {actionsPopup} from '@/store/operations/popup';
import {renewBusinesses} from '@/store/operations/renewBusinesses';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {actionsStorage} from '@/store/operations/storage';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {ALL_BRANCHES} from '@/store/state/branch';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, loadShopsAt} from '@/testing/session';
import {sendDelayed, settled} from '@/testing/waiting';
import {RefreshControl} from '@/ui/RefreshControl';
import {findBusiness} from '../../../../backend/world/orders';
import ManageBranch from './ManageBranch';

/**
 * Redux store functions don't need `this`, so they can be taken out of the store and called alone.
 */
const {dispatch, getState} = store;

runBackend();
// Some tests turn flags on. Without this, a flag would still be on in the tests after them.
beforeEach(() => flagsOn.clear());

/**
 * `waitFor` repeats its callback until it stops throwing, so the `expect` inside turns a plain
 * condition into something to wait for. If it never becomes true, the test fails.
 */
const until = (isDone: () => boolean) => waitFor(() => expect(isDone()).toBe(true));

/**
 * Reads the store at the time of the call, so the shops must have been loaded before. It throws
 * for an unknown id, since an undefined shop would only fail later and less clearly.
 */
const shopOf = (id: number) => {
  const business = businessSelectors.allBusinessList(getState()).find(shop => shop.id === id);
  if (!business) throw new Error(`No shop ${id}`);
  return business;
};

/** Stores whether this device has shown the tutorial of the home. */
async function setTutorialSeen(isSeen: boolean) {
  // This tutorial always counts as seen, so that only the one for the settings depends on the
  // argument.
  await dispatch(actionsStorage.set('visibleTutorialChangeBranch', true));
  await dispatch(actionsStorage.set('visibleTutorialSetting', isSeen));
}

type Setup = {situation?: string; email?: string; isNew?: boolean; slowOperations?: string[]};

/**
 * Opens the home of one branch of a chain, as its list does. The responses to `slowOperations` wait for `respond()`.
 */
async function openHome(id: number, setup: Setup = {}) {
  const {situation, email = 'chain@example.com', isNew = false, slowOperations = []} = setup;
  // The order matters: the backend's world must be in place before the shops load, and the shops
  // before one of them can be set.
  backend.reset(situation);
  await loadShopsAt(backend, email);
  await dispatch(actionsRestaurant.set(shopOf(id)));
  await setTutorialSeen(!isNew);
  // The new orders aren't counted yet.
  if (isNew) dispatch(eventOrders.resetOrders());
  // Forgets the requests of the setup. Otherwise a `getBusiness` from before the mount could pass
  // for one sent by the home. Setting the length empties the same array that the backend goes on
  // filling.
  backend.requests.length = 0;
  // Holds start only after the setup, which awaits its own requests and could otherwise wait for a
  // response that nobody releases.
  const responses = slowOperations.map(operation => backend.hold({operation}));
  const home = renderNavigation({
    manageBranch: ManageBranch,
    manualOpen: blank,
    tutorialManageBranch: blank,
    onboarding: blank,
    gpContractVersion: blank,
    holiday: blank,
    omxCampaign: blank,
    omxWebview: blank,
  });
  // An empty async `act` lets effects and promises that are already resolved finish, so that tests
  // start from a rendered home.
  await act(async () => {});
  return {
    ...home,
    // Releases the held responses together, in the order in which `slowOperations` names them.
    respond: () => {
      for (const respond of responses) respond();
    },
  };
}

/**
 * Searches the body as text, for example for `"restaurantId":2001`, so it doesn't matter how deep
 * the id lies in the variables. It tells that a request was sent, not that its response has
 * arrived.
 */
const isReloaded = (id: number) =>
  backend.requests.some(
    ({operation, body}) => operation === 'getBusiness' && JSON.stringify(body).includes(`"restaurantId":${id}`),
  );

it('The home loads each shop that it shows, and leaves the shop when it closes', async () => {
  const {unmount} = await openHome(2001);
  await until(() => isReloaded(2001));
  await act(() => dispatch(actionsRestaurant.set(shopOf(2003))));
  await until(() => isReloaded(2003));
  expect(getState().restaurant.value?.id).toBe(2003);
  unmount();
  expect(getState().restaurant.value).toBeUndefined();
});

it('The home reloads its data if another shop was open behind other pages', async () => {
  const {unmount} = await openHome(2001);
  // The checklist has to be there first. Otherwise its absence further down would not prove that
  // the change of shop cleared it.
  await until(() => getState().onboardingChecklist.value !== undefined);
  await act(async () => navigate('omxCampaign'));
  // Ends with the same shop as at the start. A home that only compared the id on its return would
  // see no change and keep the empty data.
  for (const id of [2003, 2001]) await act(() => dispatch(actionsRestaurant.set(shopOf(id))));
  expect(getState().onboardingChecklist.value).toBeUndefined();
  await act(async () => goBack());
  await until(() => getState().onboardingChecklist.value !== undefined);
  unmount();
});

it("A late response for the last shop doesn't change the new shop's advertising credit", async () => {
  const {respond, unmount} = await openHome(2001, {situation: 'full-morning', slowOperations: ['getBusiness']});
  // The shop changes while the response for 2001 is still held, so `respond` below delivers it to
  // a home that now shows 2003.
  await act(() => dispatch(actionsRestaurant.set(shopOf(2003))));
  respond();
  await act(() => settled(backend, 50));
  expect(getState().adsCredit.value).toBe(0);
  unmount();
});

it('The home sends each request once for each shop, and again when staff come back', async () => {
  const {unmount} = await openHome(2001);
  await act(() => settled(backend, 50));
  // From here on, the requests for 2001 are forgotten, and the counts below start with shop 2003.
  backend.requests.length = 0;
  await act(() => dispatch(actionsRestaurant.set(shopOf(2003))));
  await act(() => settled(backend, 50));
  const countRequests = () =>
    ['getBusiness', 'getInsightAlert', 'shouldShowMarketplace', 'adStatus'].map(
      name => backend.requests.filter(({operation}) => operation === name).length,
    );
  expect(countRequests()).toEqual([1, 1, 1, 1]);
  act(() => navigate('omxCampaign'));
  await act(async () => goBack());
  await act(() => settled(backend, 50));
  // The log isn't cleared between the two checks, so the numbers add up: one for the change of
  // shop and one for the return make two.
  expect(countRequests()).toEqual([2, 2, 2, 2]);
  unmount();
});

it('The popups of the home wait while another page is in front', async () => {
  const {unmount} = await openHome(2001);
  const popups = () => getState().popup.list;
  await until(() => popups().includes('condimentBottomSheet'));
  // Keeps the popups that the home has raised by itself, since the expected lists below are built
  // from them.
  const raised = popups();
  act(() => dispatch(actionsPopup.show('cancelOrder')));
  await act(async () => navigate('omxCampaign'));
  // A section has loaded late.
  act(() => dispatch(actionsPopup.show('cSatSurvey')));
  // `cancelOrder` stays in the list although the home is behind another page. The popups of the
  // home, with the late survey, are held back.
  expect(popups()).toEqual(['cancelOrder']);
  await act(async () => goBack());
  expect(popups()).toEqual(['cancelOrder', ...raised, 'cSatSurvey']);

  // A notification opens another branch meanwhile.
  await act(async () => navigate('omxCampaign'));
  await act(() => dispatch(actionsRestaurant.set(shopOf(2003))));
  expect(popups()).toEqual(['cancelOrder']);
  await act(async () => goBack());
  await until(() => isReloaded(2003));
  // The survey was raised for shop 2001, so it is gone after the change to 2003. The others are
  // back because the home raises them for the new shop too.
  expect(popups()).toEqual(['cancelOrder', ...raised]);
  unmount();
});

it('The home asks whether the shop opens today, and pauses the popups meanwhile', async () => {
  const {unmount} = await openHome(2001, {situation: 'before-opening'});
  await until(() => openScreens().endsWith('manualOpen'));
  expect(getState().popup.disable).toBe(true);
  act(goBack);
  await until(() => !getState().popup.disable);
  unmount();
});

it('Staff without the permission are not asked whether the shop opens', async () => {
  const {unmount} = await openHome(1001, {situation: 'before-opening', email: 'cashier@example.com'});
  await until(() => isReloaded(1001));
  // Nothing signals that a question was not asked. So the test lets the requests settle before it
  // looks at the open pages.
  await act(() => settled(backend, 200));
  expect(openScreens()).toBe('main manageBranch');
  unmount();
});

it('The popups go on when the user comes back from the page about holidays', async () => {
  const {unmount} = await openHome(2001);
  // The popup is rendered outside the navigation tree. It still works with the home, because it
  // uses the same store and opens pages through the shared navigation functions.
  const popup = render(
    <Provider store={store}>
      <HolidayPopup />
    </Provider>,
  );
  await act(async () => fireEvent.press(popup.getByTestId('holidayPopup_close')));
  // Compares both values in one assertion, so that a failure shows the open pages and the state of
  // the popups together.
  expect([openScreens(), getState().popup.disable]).toEqual([expect.stringMatching(/holiday$/), true]);
  await act(async () => goBack());
  await until(() => !getState().popup.disable);
  popup.unmount();
  unmount();
});

it('Staff who have opened another page are asked when they come back', async () => {
  const {respond, unmount} = await openHome(2001, {situation: 'before-opening', slowOperations: ['getBusiness']});
  // The request must be on its way before the other page opens. Then its response, which leads to
  // the question, arrives while the home is behind.
  await until(() => isReloaded(2001));
  act(() => navigate('omxCampaign'));
  respond();
  await act(() => settled(backend, 200));
  expect(openScreens()).toBe('main manageBranch omxCampaign');
  act(goBack);
  await until(() => openScreens() === 'main manageBranch manualOpen');
  unmount();
});

/**
 * The ids of the shops for which a notice asks whether they open. An empty list means that no such
 * notice is left.
 */
const closedShops = () => getState().notification.manualOpenNotification.map(({data}) => data?.restaurantId);

it('If a new order replaces the question whether the shop opens, a notice asks until staff return to the home', async () => {
  const {unmount} = await openHome(2001, {situation: 'before-opening'});
  // The argument starts with a space, as it is added to the names of the two lowest routes: `'
  // manualOpen'` waits for `main manageBranch manualOpen`. An exact match also rules out further
  // pages on top.
  const isOpen = (names: string) => until(() => openScreens() === `main manageBranch${names}`);
  await isOpen(' manualOpen');
  // In the app, the question lies above the main stack, so it closes when an order opens.
  act(() => navigationRef.dispatch(StackActions.replace('omxCampaign')));
  await isOpen(' omxCampaign');
  expect(closedShops()).toEqual([2001]);
  act(goBack);
  await isOpen(' manualOpen');
  // The question itself is open again, so the notice that took its place has to be gone.
  expect(closedShops()).toEqual([]);

  // The home doesn't ask again if staff have left the question without an answer.
  act(goBack);
  await act(() => settled(backend, 200));
  expect([openScreens(), closedShops()]).toEqual(['main manageBranch', []]);
  unmount();
});

it('If the shop fails to reload when staff return to the home, the notice whether the shop opens stays', async () => {
  const {unmount} = await openHome(2001, {situation: 'before-opening'});
  await until(() => openScreens().endsWith('manualOpen'));
  act(() => navigationRef.dispatch(StackActions.replace('omxCampaign')));
  await until(() => closedShops().length > 0);
  // Set only now, because the loads before had to succeed for the question to open at all. The
  // reload on the return is the one that fails.
  backend.fail({operation: 'getBusiness', status: 503});
  act(goBack);
  await act(() => settled(backend, 200));
  expect(closedShops()).toEqual([2001]);
  unmount();
});

it('The notice whether the shop opens disappears once staff have answered on another device', async () => {
  const {unmount} = await openHome(2001, {situation: 'before-opening'});
  await until(() => openScreens().endsWith('manualOpen'));
  act(() => navigationRef.dispatch(StackActions.replace('omxCampaign')));
  await until(() => closedShops().length > 0);
  // Changes the data on the backend directly, as an answer from elsewhere would. The app can't
  // know of it until `renewBusinesses` loads the shops again.
  findBusiness(backend.world, 2001).businessSetting.showPopupManualOpen = false;
  await act(() => dispatch(renewBusinesses()));
  expect(closedShops()).toEqual([]);
  unmount();
});

it('If the home opens another page right after the question whether the shop opens, staff are not asked again', async () => {
  // The tutorial waits for the count of new orders. As that response is held, the question opens
  // first, and the tutorial is due once the question closes.
  const {respond, unmount} = await openHome(2001, {
    isNew: true,
    situation: 'before-opening',
    slowOperations: ['getOrderCount'],
  });
  await until(() => openScreens().endsWith('manualOpen'));
  respond();
  await act(() => settled(backend, 50));
  act(goBack);
  // The tutorial opens in place of the question, and no notice is left behind, since staff closed
  // the question themselves.
  expect([openScreens(), closedShops()]).toEqual(['main manageBranch tutorialManageBranch', []]);
  act(goBack);
  await act(() => settled(backend, 200));
  expect(openScreens()).toBe('main manageBranch');
  unmount();
});

it('The popups are paused during the onboarding of a new shop', async () => {
  const {unmount} = await openHome(2001);
  await act(async () => navigate('onboarding'));
  expect(getState().popup.disable).toBe(true);
  act(goBack);
  await until(() => !getState().popup.disable);
  unmount();
});

it('A notification makes an open home ask at once whether the shop opens', async () => {
  const {unmount} = await openHome(2001);
  await act(() => settled(backend, 50));
  // The home has already loaded the shop with the old value, so it has no reason of its own to
  // ask. The new `askedAt` below is what makes it look again.
  findBusiness(backend.world, 2001).businessSetting.showPopupManualOpen = true;
  act(() => navigationRef.dispatch(CommonActions.setParams({askedAt: 1})));
  await waitFor(() => expect(openScreens()).toBe('main manageBranch manualOpen'));
  unmount();
});

it('On a new device, the tutorial opens once no new order waits, and popups follow a second after it', async () => {
  const {respond, unmount} = await openHome(2001, {
    isNew: true,
    situation: 'quiet-morning',
    slowOperations: ['getOrderCount'],
  });
  // The order belongs to branch 2003 while 2001 is open: a waiting order of another branch also
  // keeps the tutorial back.
  const order = {data: {restaurantId: 2003}};
  await until(() => isReloaded(2001));
  expect(openScreens()).toBe('main manageBranch');
  // Added before the count arrives. In the other order, there would be a moment with no order
  // waiting, and the tutorial would open too early.
  act(() => void dispatch(eventNotification.addLocalNotification(order)));
  respond();
  await act(() => settled(backend, 50));
  expect(openScreens()).toBe('main manageBranch');
  act(() => void dispatch(eventNotification.resetLocalNotification()));
  await until(() => openScreens().endsWith('tutorialManageBranch'));
  expect(getState().popup.disable).toBe(true);
  const closedAt = performance.now();
  act(goBack);
  await waitFor(() => expect(getState().popup.disable).toBe(false));
  // `performance.now` counts in milliseconds. The limit is 900 and not 1000, to leave some room
  // for inexact timers and for the measurement.
  expect(performance.now() - closedAt).toBeGreaterThan(900);
  unmount();
});

it('A new shop sees its onboarding before the tutorial', async () => {
  // Does its own setup instead of calling `openHome`, because it needs the onboarding page and the
  // default user, and doesn't reset the orders.
  backend.reset('first-day');
  await loadShopsAt(backend);
  await dispatch(actionsRestaurant.set(shopOf(1001)));
  await setTutorialSeen(false);
  const {unmount} = renderNavigation({manageBranch: ManageBranch, onboarding: blank, tutorialManageBranch: blank});
  await act(() => settled(backend, 50));
  // The tutorial hasn't been seen, yet it doesn't open here: it waits for the onboarding, which
  // the next step starts.
  expect(openScreens()).toBe('main manageBranch');
  act(() => dispatch(actionsRestaurant.showOnboarding()));
  expect(openScreens()).toBe('main manageBranch onboarding');
  await act(async () => goBack());
  expect(openScreens()).toBe('main manageBranch tutorialManageBranch');
  unmount();
});

it('A new version of the contract opens by itself, but not again when the user has just left it', async () => {
  // Flags are set before the home opens, so that they already hold at its first render.
  flagsOn.add('novate-gp-contract');
  const {unmount} = await openHome(2001, {situation: 'money-matters'});
  await until(() => openScreens().endsWith('gpContractVersion'));
  act(goBack);
  await act(() => settled(backend, 50));
  // Going back is a return to the home too, which would normally check again. This proves that the
  // contract just left is not opened a second time.
  expect(openScreens()).toBe('main manageBranch');
  unmount();
});

it('While a new order waits, no contract opens. It does when staff next come to the home', async () => {
  flagsOn.add('novate-gp-contract');
  // The contract's response is held until the order waits, so the home learns of the contract at a
  // moment when it may not open it.
  const {respond, unmount} = await openHome(2001, {
    situation: 'money-matters',
    slowOperations: ['getGPContractVersion'],
  });
  const order = {data: {restaurantId: 2003}};
  act(() => void dispatch(eventNotification.addLocalNotification(order)));
  respond();
  await act(() => settled(backend, 50));
  act(() => void dispatch(eventNotification.resetLocalNotification()));
  await act(() => settled(backend, 50));
  // The order is gone, but the contract still stays closed. Opening it now would interrupt staff
  // in the middle of a visit, so it takes a new one.
  expect(openScreens()).toBe('main manageBranch');
  act(() => navigate('omxCampaign'));
  act(goBack);
  await until(() => openScreens().endsWith('gpContractVersion'));
  unmount();
});

it('The campaigns reload whenever staff come back to the home', async () => {
  const {unmount} = await openHome(2001, {situation: 'money-matters'});
  await act(() => settled(backend, 50));
  backend.requests.length = 0;
  const operations = ['recommendedCampaigns', 'parentCampaigns'];
  const countCampaignLoads = () =>
    operations.map(name => backend.requests.filter(({operation}) => operation === name).length);
  // `entries` gives the index with each route, and the log is not cleared between rounds. So index
  // 0 expects one load of each operation, and index 1 expects two.
  for (const [count, route] of (['gpContractVersion', 'omxCampaign'] as const).entries()) {
    act(() => navigate(route));
    await act(async () => goBack());
    await act(() => settled(backend, 50));
    expect(countCampaignLoads()).toEqual([count + 1, count + 1]);
  }
  unmount();
});

it('A card opens its page before all sections of the home have loaded', async () => {
  const slowOperations = ['adStatus', 'getBusinessChecklist', 'getMerchantPerformance', 'loanBorrowerCandidateV2'];
  const {respond, unmount} = await openHome(2001, {situation: 'full-morning', slowOperations});
  act(() => void fireEvent.press(screen.getByTestId('adsIcon_entryPoint')));
  expect(openScreens()).toBe('main manageBranch omxWebview');
  act(goBack);
  // Proves that the card was pressed while sections were still loading. Without this check, the
  // test could pass on a home that had already finished.
  expect(screen.queryAllByTestId('manageBranch_checklist')).toEqual([]);
  respond();
  await waitFor(() => expect(screen.queryAllByTestId('manageBranch_checklist')).not.toEqual([]));
  unmount();
});

it('After a reconnect, the home only repeats the loads that have failed', async () => {
  for (const flag of ['digital-wallet-banner', 'consolidated-loan-overdue-banner']) flagsOn.add(flag);
  const {unmount} = await openHome(2001, {situation: 'full-morning'});
  await act(() => settled(backend, 50));
  // Keep this list in alphabetical order: the last check compares it with the sorted requests, and
  // doesn't sort it.
  const operations = [
    'getActivePenalty',
    'getBusinessChecklist',
    'getDigitalWalletStatus',
    'getLoanHistoryOverdue',
    'getPenaltyWarnings',
  ];
  // With `times: 99`, the faults outlast repeated tries. Each call returns a function that ends
  // its fault, which the test uses once the network is to work again.
  const faults = operations.map(operation => backend.fail({operation, drop: true, times: 99}));
  act(() => navigate('omxCampaign'));
  // Visiting another shop clears the data, so the home has to load it anew on the return, now with
  // the faults in place.
  for (const id of [2003, 2001]) await act(() => dispatch(actionsRestaurant.set(shopOf(id))));
  await act(async () => goBack());
  await act(() => settled(backend, 50));
  // No data has arrived, and no error popup has opened for the dropped requests.
  expect([getState().onboardingChecklist.value, getState().errorPopup.apiError]).toEqual([undefined, undefined]);

  for (const endFault of faults) endFault();
  backend.requests.length = 0;
  act(reportReconnect);
  await until(() => getState().onboardingChecklist.value !== undefined);
  // Compares the whole list, so the test fails on a missing retry, on a double one, and on a
  // repeated load that had worked.
  expect(backend.requests.map(({operation}) => operation).toSorted()).toEqual(operations);
  unmount();
});

it('After a reconnect, the home shows no data of the last shop, and the chosen branch stays', async () => {
  const {respond, unmount} = await openHome(2001, {slowOperations: ['getDPQInFormation', 'getMenuStatistic']});
  // Makes the two shops differ. A value of `false` can then only come from 2003, and late data of
  // 2001 would show.
  findBusiness(backend.world, 2003).pickupAvailable = false;
  // Gives the home of 2003 a failed load, so that the reconnect has something to repeat.
  backend.fail({operation: 'getBusiness', status: 503});
  await act(() => dispatch(actionsRestaurant.set(shopOf(2003))));
  respond();
  await until(() => getState().omxService.value?.pickupAvailable === false);
  await act(() => settled(backend, 50));
  act(() => navigate('omxCampaign'));
  // Sets the choice back to all branches. The repeated load must not replace it with the open
  // shop.
  act(() => dispatch(actionsBranch.reset()));
  act(reportReconnect);
  await act(() => settled(backend, 50));
  expect(getState().omxService.value?.pickupAvailable).toBe(false);
  expect(getState().branch.id).toBe(ALL_BRANCHES);
  unmount();
});

it('The count of new orders is retried by itself, since popups wait for it', async () => {
  const {unmount} = await openHome(2001, {situation: 'quiet-morning'});
  await act(() => settled(backend, 50));
  backend.fail({operation: 'getOrderCount', status: 503});
  act(() => void dispatch(eventOrders.resetOrders()));
  await act(() => dispatch(actionsRestaurant.set(shopOf(2003))));
  await act(() => settled(backend, 50));
  // `undefined` means that the count isn't known yet, and `false` that no new order waits. The
  // strict comparison below keeps the two apart.
  expect(selectHasNewOrder(getState())).toBeUndefined();
  await until(() => selectHasNewOrder(getState()) === false);
  unmount();
});

it('Popups do not wait if the server refuses to count the new orders', async () => {
  const {unmount} = await openHome(2001, {situation: 'quiet-morning'});
  await act(() => settled(backend, 50));
  // Unlike the test above, the fault stays for the whole test. So `false` can't come from a later
  // count that succeeded.
  const endFault = backend.fail({operation: 'getOrderCount', status: 403, times: 99});
  act(() => void dispatch(eventOrders.resetOrders()));
  await act(() => dispatch(actionsRestaurant.set(shopOf(2003))));
  await waitFor(() => expect(selectHasNewOrder(getState())).toBe(false));
  endFault();
  unmount();
});

it('The test mode bar is above the figures, also if it was hidden at the last visit', async () => {
  const {unmount} = await openHome(2001);
  // Heights are stored per user and shop. `.$testMode` is the form in which React's child
  // utilities write the key `testMode`. The height 0 says that the bar took no room at the last
  // visit.
  const lastVisit = {[`${getState().apiToken.userId}@2001`]: {'.$testMode': 0, '.$metrics': 100}};
  await dispatch(actionsStorage.set('homeHeights', lastVisit));
  act(() => navigate('omxCampaign'));
  act(goBack);
  await act(() => dispatch(actionsUserSettings.updateUserTestingMode({testingMode: true})));
  // The query returns its matches in the order of the tree, so the list of ids shows which section
  // is above the other.
  const sections = screen.getAllByTestId(/^(testbar|manageBranch_performanceDetail)$/);
  expect(sections.map(({props}) => props.testID)).toEqual(['testbar', 'manageBranch_performanceDetail']);
  unmount();
});

it('Pull to refresh reloads the figures, and shows a toast if that fails', async () => {
  const {unmount} = await openHome(2001, {situation: 'full-morning'});
  await act(() => settled(backend, 50));
  backend.requests.length = 0;
  // Calls the handler of the control directly, since a test renderer has no real pull gesture.
  const pull = () => act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await pull();
  await act(() => settled(backend, 50));
  const figures = ['getSalesByPaymentMethod', 'getMerchantPerformance', 'getActivePenalty', 'getPenaltyWarnings'];
  const operations = backend.requests.map(({operation}) => operation).filter(name => figures.includes(name ?? ''));
  // Sorted on both sides, as the requests may go out in any order. A figure requested twice would
  // make the lists differ.
  expect(operations.toSorted()).toEqual(figures.toSorted());

  // Fails one request per round, so that each of the four has to raise the toast by itself, even
  // though the other three succeed.
  for (const operation of figures) {
    backend.fail({operation, drop: true});
    await pull();
    await until(() => getState().toast.text === t('manageBranch.errorState.cannotGetData'));
    await act(async () => getState().toast.onPress?.());
    await act(() => settled(backend, 50));
    // The toast must be gone before the next round. A leftover one would satisfy the wait at once,
    // without a new failure.
    expect(getState().toast.text).toBeFalsy();
  }
  unmount();
});

it('The home is covered until its own shop is closed, even if another shop is closed before', async () => {
  const {unmount} = await openHome(2001);
  const close = (id: number) =>
    sendDelayed(backend, 'businessUpdate', () =>
      dispatch(actionsRestaurant.updateBusinessById({id, deliveryStatus: {allowedToPlaceOrder: false}})),
    );
  const isCovered = () => screen.queryByTestId('savingCover') !== null;
  // `act` passes on what its callback resolves to, here the function that lets the delayed update
  // finish. Both updates are under way before the first one ends.
  const finishOther = await act(() => close(2003));
  const finish = await act(() => close(2001));
  await act(finishOther);
  // The update of 2003 is done, but the one of the open shop 2001 isn't. A cover that ended with
  // any finished update would already be gone.
  expect(isCovered()).toBe(true);
  await act(finish);
  expect(isCovered()).toBe(false);
  unmount();
});

const deliveryDisallowedDetail: AnyScreen = DeliveryDisallowedDetail;

/**
 * Opens the home of a shop whose delivery is blocked, above the choice of the kind of shop. `meanwhile`: runs before
 * the app knows that the shop is blocked.
 */
async function openSuspended({hasKitchen = false, meanwhile = () => {}}) {
  flagsOn.add('validate-delivery-disallowed-manualopen');
  backend.reset('suspended-shops');
  const person = backend.world.namespaces.flatMap(({employees}) => employees).find(({userId}) => userId === 101);
  // Adds a copy of this employee to the last group of the world, so that the user belongs to that
  // group as well. This has to happen before the shops load.
  if (hasKitchen && person) backend.world.namespaces.at(-1)?.employees.push({...person});
  await loadShopsAt(backend);
  dispatch(actionsChain.updateBusinessType('FOOD'));
  await dispatch(actionsRestaurant.set(shopOf(1001)));
  await setTutorialSeen(true);
  // The first route is the choice of the kind of shop. The home is pushed above it later, so that
  // closing the home has somewhere to go.
  const home = renderNavigation({
    selectedMode: blank,
    manageBranch: ManageBranch,
    deliveryDisallowedDetail,
    orderDetail: blank,
  });
  // Held before the home is pushed, so that `meanwhile` runs while the app still waits for the
  // reason of the block.
  const respond = backend.hold({operation: 'getRestaurantDeliveryDisallowedReason'});
  await act(async () => navigationRef.dispatch(StackActions.push('manageBranch')));
  act(meanwhile);
  respond();
  await act(() => settled(backend, 50));
  return home;
}

it('Staff of a blocked shop can only use its home once it delivers again', async () => {
  const {unmount} = await openSuspended({});
  act(goBack);
  // The user has no other shop to go to, so going back doesn't lead to a usable home: the page
  // about the block is in front again.
  expect(openScreens()).toBe('main selectedMode manageBranch deliveryDisallowedDetail');

  // The terms of use return to the home in this way, once they are accepted.
  const returnToHome = () => act(async () => navigationRef.dispatch(StackActions.popTo('manageBranch')));
  await returnToHome();
  await until(() => openScreens().endsWith('deliveryDisallowedDetail'));

  // Lifts the block on the backend alone. The app still has the old value until the return to the
  // home makes it reload the shop.
  for (const {businessInformation} of backend.world.businesses) businessInformation.deliveryDisallowed = false;
  await returnToHome();
  await until(() => getState().restaurant.value?.businessInformation.deliveryDisallowed === false);
  expect(openScreens()).toBe('main selectedMode manageBranch');
  unmount();
});

it('An open order stays in front when the app learns that the shop is blocked', async () => {
  const {unmount} = await openSuspended({meanwhile: () => navigate('orderDetail', {orderId: 1})});
  // The reason has arrived by now, as `openSuspended` waits for it, and the page about the block
  // has not covered the order.
  expect(openScreens()).toBe('main selectedMode manageBranch orderDetail');
  act(goBack);
  await until(() => openScreens().endsWith('manageBranch deliveryDisallowedDetail'));
  unmount();
});

it('When staff close the page about their blocked shop, they can choose another shop', async () => {
  const {unmount} = await openSuspended({hasKitchen: true});
  await act(async () => goBack());
  await act(() => settled(backend, 50));
  // Closing the page also closes the home behind it and leaves the shop. With a single group, as
  // in the first of these tests, the same step keeps the user on the page.
  expect([openScreens(), getState().restaurant.value]).toEqual(['main selectedMode', undefined]);
  unmount();
});
