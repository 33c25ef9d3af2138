/*
 * Tests the coupon screens with the app's real store and a simulated backend, whose `world` holds
 * the coupons on the server's side. A test usually calls `open`, acts through presses or scans,
 * waits until the backend has settled, and compares the screen, the store and the world. Faults
 * are announced with `backend.fail` right before the request they should hit. Tests that change
 * the clock must restore it at their end, or later tests would run on the wrong day.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {REPORT_DATE} from '@/base/constants/dates';
import {dealState} from '@/base/constants/promotions';
import {goBack, navigate, openRoute} from '@/base/navigate';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {wait} from '@/base/wait';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {moveTo} from '@/device/appState/index.memory';
import {i18n} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {eventReport} from '@/shared/reports/state/report';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {sendDelayed, settled} from '@/testing/waiting';
import {buyCoupon, codeFor, couponStates, couponsOf, move, redeemCoupon} from '../../../../backend/world/deals';

import {actionsDeal} from './operations/deal';
import AllRedemptionPage from './screens/AllRedemptionPage/AllRedemptionPage';
import DealDetailPage from './screens/DealDetailPage/DealDetailPage';
import DealPage from './screens/DealPage/DealPage';
import OrderDealDetailPage from './screens/OrderDealDetailPage/OrderDealDetailPage';

const {dispatch, getState} = store;
const {PAID, REDEMPTION, CANCEL} = dealState;

runBackend();
beforeAll(() => void (i18n.locale = 'en'));

/**
 * Waits within `act`, so that React has applied the state changes caused by the responses before a
 * test looks at the screen.
 */
const settle = () => act(() => settled(backend, 60));
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  await settle();
};
/**
 * A function, because the list changes during a test and must be read anew each time.
 */
const ids = () => getState().deal.dealHistory.value.items.map(({couponId}) => couponId);
/**
 * Reads the coupons from the server's side, as the expected value to compare the app's list with.
 */
const inState = (state: number, shops = [1001]) =>
  couponsOf(backend.world, shops).filter(coupon => coupon.state === state);

/**
 * The session starts over first, so no test sees the coupons of another. The setting for the QR
 * code is in the store before the first render. Remote config values are strings, hence 'true' in
 * quotes.
 */
async function open() {
  await startOverAt(backend, {situation: 'deals'});
  dispatch(eventRemoteConfig.setRemoteConfig({isVisibleDealQRCode: 'true'}));
  renderNavigation({
    dealPage: DealPage,
    allRedemptionPage: AllRedemptionPage,
    dealDetailPage: DealDetailPage,
    orderDealDetailPage: OrderDealDetailPage,
  });
  await settle();
}

/** Sets the device's clock, which then runs on. End it with `jest.useRealTimers()`. */
const setClock = (time: string) =>
  jest.useFakeTimers({
    now: new Date(time),
    advanceTimers: true,
    doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'],
  });

/** Scans a code. The scanner closes itself afterwards. */
const scan = async (text: string) => {
  // Opens the scanner, which must be the front screen for the next line to find its callback.
  await press('redeem_scan');
  const {onBarCodeRead} = frontParams() as {onBarCodeRead: (text: string) => void};
  // Reading and closing happen in one `act`, so React sees them as one step, as when the scanner
  // closes right after a read.
  act(() => {
    onBarCodeRead(text);
    goBack();
  });
  await settle();
};

describe('redeeming a coupon', () => {
  // Uses a query, which returns null when there is no dialog, because some tests expect exactly
  // that.
  const confirmButton = () => screen.queryByTestId('modal_confirm_button', {includeHiddenElements: true});
  const confirm = async () => {
    const button = confirmButton();
    if (!button) throw new Error('No dialog is open');
    fireEvent.press(button);
    await settle();
  };

  it('a coupon can be redeemed after a server error, and only once', async () => {
    await open();
    // Bought on the server after the list was loaded, and still unredeemed, so `before` does not
    // contain it.
    const coupon = buyCoupon(backend.world, 1001);
    const before = ids();
    await scan(codeFor(coupon));
    // Scanning alone must not redeem. That takes the confirmation in the dialog.
    expect(coupon.state).toBe(PAID);

    // The fault hits one request. The second attempt below goes through without any reset.
    backend.fail({operation: 'redeemDeal', message: '500 Busy'});
    await confirm();
    expect([coupon.state, ids()]).toEqual([PAID, before]);

    await scan(codeFor(coupon));
    await confirm();
    /** A reload of eleven rows loads two whole pages, so the list gets longer. */
    const newestIds = () => ids().slice(0, before.length + 1);
    // Compares one row more than before, with the new coupon in front. If `before` had ten ids,
    // the first eleven are checked and further rows of the second page are ignored.
    expect([coupon.state, newestIds()]).toEqual([REDEMPTION, [coupon.id, ...before]]);
    await screen.findByText(`Redeemed code: ${coupon.code}`, {includeHiddenElements: true});

    // The third scan meets a coupon that is already redeemed. Confirming the dialog now must not
    // add it to the list again.
    await scan(codeFor(coupon));
    await confirm();
    expect(newestIds()).toEqual([coupon.id, ...before]);
  });

  // The columns are the title, the fault, whether the redemption should count as done, and the
  // minutes since another device redeemed the coupon. With `lose` the server carries out the
  // request and the answer goes missing. With `drop` the request has no effect on the server.
  it.each([
    ['shows its code anyway', {lose: true}, true],
    ['is not confused with another coupon that was redeemed meanwhile', {drop: true}, false],
    ['shows a failure if another device had redeemed it long before', {drop: true}, false, 20],
  ])('a coupon whose response gets lost %s', async (_, fault, isRedeemed, minutesAgo = 0) => {
    await open();
    const coupon = buyCoupon(backend.world, 1001);
    await scan(codeFor(coupon));
    // Redeems a different coupon on the server, so the newest redemption in the history is not the
    // scanned one. The app has to compare coupons, not just notice that something was redeemed.
    redeemCoupon(backend.world, 1001, buyCoupon(backend.world, 1001).id);
    // Applies to the last row, where 20 minutes are 20 * 60,000 = 1,200,000 ms. The state time
    // moves back by that much, so this redemption can't be the one the app has just requested.
    if (minutesAgo) redeemCoupon(backend.world, 1001, coupon.id).stateTime -= minutesAgo * 60_000;
    backend.fail({operation: 'redeemDeal', ...fault});
    // The history request fails as well, so the app can't find out at once what became of the
    // redemption. The reported reconnection below gives it another chance.
    backend.fail({operation: 'getDealHistory', drop: true});
    // Empties the log in place, so that the count at the end starts with the confirmation.
    backend.requests.length = 0;
    await confirm();
    act(reportReconnect);
    const isCodeShown = () => screen.queryByText(/^Redeemed code: /, {includeHiddenElements: true}) !== null;
    const hasFailed = () => getState().errorPopup.apiError !== undefined;
    // Exactly one outcome may appear, either the code or the failure. Both values are compared
    // together and polled for up to 5 seconds, since the recovery takes several requests.
    await waitFor(() => expect([isCodeShown(), hasFailed()]).toEqual([isRedeemed, !isRedeemed]), {timeout: 5000});
    expect(ids().filter(id => id === coupon.id)).toHaveLength(isRedeemed ? 1 : 0);
    // The recovery may read as often as it likes, but must not send the redemption a second time.
    expect(backend.requests.filter(({operation}) => operation === 'redeemDeal')).toHaveLength(1);
  });

  // The last column is added to the device's time. 00:03 minus 5 minutes is 23:58 on the day
  // before, and 23:57 plus 5 is 00:02 on the next day. In both rows device and server disagree
  // about the date, so a history limited to the device's day could miss the coupon.
  it.each([
    ['ahead of', '2026-12-22T00:03', -5],
    ['behind', '2026-12-21T23:57', 5],
  ])(
    "a coupon whose response gets lost at midnight shows its code if the device's clock is %s the server's",
    async (_, deviceTime, minutesToServerTime) => {
      // Comes before `open`, so that the session and the pages start at this time already.
      setClock(deviceTime);
      await open();
      const serverClock = jest.spyOn(backend.world, 'now');
      // Computed on each call from the device's running clock, so the distance between the two
      // clocks stays constant.
      serverClock.mockImplementation(() => Date.now() + minutesToServerTime * 60_000);
      const coupon = buyCoupon(backend.world, 1001);
      await scan(codeFor(coupon));
      backend.fail({operation: 'redeemDeal', lose: true});
      await confirm();
      serverClock.mockRestore();
      expect(await screen.findByText(`Redeemed code: ${coupon.code}`, {includeHiddenElements: true})).toBeTruthy();
      jest.useRealTimers();
    },
  );

  it('the code of a redeemed coupon appears when staff come back from another page', async () => {
    await open();
    const coupon = buyCoupon(backend.world, 1001);
    await scan(codeFor(coupon));
    // Presses without waiting for the backend, unlike `confirm`, so that the other page is in
    // front before the redemption is finished.
    fireEvent.press(screen.getByTestId('modal_confirm_button'));
    await act(async () => navigate('allRedemptionPage'));
    // Long enough for the redemption to finish, and meant to use up time while the coupon's page
    // is hidden. The code must not appear over the other page.
    await act(() => wait(4200));
    const code = () => screen.queryByText(`Redeemed code: ${coupon.code}`, {includeHiddenElements: true});
    expect(code()).toBeNull();
    await act(async () => goBack());
    // The time spent elsewhere must not count as display time: the code is there on return, and
    // disappears by itself afterwards.
    expect(code()).toBeTruthy();
    await waitFor(() => expect(code()).toBeNull());
  });

  it('after a network error, a valid coupon is not called invalid', async () => {
    await open();
    const coupon = buyCoupon(backend.world, 1001);
    // Fails the lookup of the coupon, not its redemption.
    backend.fail({operation: 'getDealDetail', drop: true});
    await scan(codeFor(coupon));
    // The failure goes to the error popup, and no dialog opens that could call the coupon invalid.
    // The second scan then succeeds with the same code.
    expect([confirmButton(), getState().errorPopup.apiError]).toEqual([null, expect.anything()]);
    await scan(codeFor(coupon));
    expect(confirmButton()).toBeTruthy();
  });

  // The codes are functions because the coupons must be bought after `open` has started the
  // session over. The table itself is built earlier, when the tests are defined.
  it.each([
    ['a code that is no coupon', () => 'https://deals.example/c/none', 'Invalid QR Code format'],
    ['a coupon of another shop', () => codeFor(buyCoupon(backend.world, 2001)), 'Invalid QR Code format'],
    [
      'a canceled coupon',
      () => codeFor(move(backend.world, buyCoupon(backend.world, 1001), couponStates.CANCEL)),
      /^Canceled date: /,
    ],
  ])('the dialog offers no redemption for %s', async (_, code, text) => {
    await open();
    await scan(code());
    // A missing cancel button means that the dialog offers no choice, and merely informs.
    expect(screen.queryByTestId('modal_cancel_button', {includeHiddenElements: true})).toBeNull();
    screen.getByText(text, {includeHiddenElements: true});
  });
});

describe('the report', () => {
  // Looked up on every use, since a render may replace the element and its handlers.
  const reportPage = () => screen.getByTestId('dealReport_page');

  it('shows the coupons of the chosen period and tab, and loads more at the end of the list', async () => {
    await open();
    // Counted on the server's side, to be compared with the total on the page.
    const redeemed = inState(REDEMPTION);
    await press('deal_REPORT');
    expect(getState().deal.dealHistory.newestFilter).toMatchObject({states: [REDEMPTION]});

    // Starts in 1970 and ends now, so that no coupon is left out because of its date.
    const period = {startDate: new Date(0), endDate: new Date()};
    act(() => void dispatch(eventReport.setDate({...period, type: REPORT_DATE.last7})));
    // Calls the handler of pull-to-refresh directly, as the test has no gesture for it.
    act(() => void reportPage().props.refreshControl.props.onRefresh());
    await settle();
    // The list holds the first page of ten, while the total next to it covers all redeemed
    // coupons.
    expect(ids()).toHaveLength(10);
    screen.getByText(`${redeemed.length} coupon |`, {exact: false});

    // The content is 700 high and the window 600, so the list can scroll by 100. At offset 0 the
    // end is 100 away, and nothing more may load. At offset 95 it is 5 away, which must load the
    // next page.
    const scrollState = {layoutMeasurement: {height: 600}, contentSize: {height: 700}, contentOffset: {y: 0}};
    // Nothing is really laid out in a test, so the list has to be told its height and the size of
    // its content before scroll events make sense.
    fireEvent(reportPage(), 'layout', {nativeEvent: {layout: {height: 600}}});
    fireEvent(reportPage(), 'contentSizeChange', 390, 700);
    fireEvent.scroll(reportPage(), {nativeEvent: scrollState});
    await act(() => settled(backend, 200));
    expect(ids()).toHaveLength(10);
    fireEvent.scroll(reportPage(), {nativeEvent: {...scrollState, contentOffset: {y: 95}}});
    await act(() => settled(backend, 200));
    // Counts distinct ids, so the second page must have brought ten other coupons and not the
    // first ten again.
    expect(new Set(ids()).size).toBe(20);

    await press(`dealReport_${CANCEL}`);
    expect(ids()).toHaveLength(1);
    await press('dealReport_redeemed');
    // The figure for redeemed coupons is also a link. It opens the list above the deal page, which
    // stays beneath it.
    expect(openScreens()).toBe('main dealPage allRedemptionPage');
    screen.getAllByText('GP Service Fee (Roamly GP 10%)');
  });

  it('keeps the chosen branches after a notice has opened another shop', async () => {
    await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
    // Two different shops are needed: one is open at first, the other gets opened by the notice.
    // The check also tells TypeScript that both exist.
    const [own, other] = businessSelectors.allBusinessList(getState());
    if (!own || !other) throw new Error('The chain has no branches');
    await dispatch(actionsRestaurant.set(own));
    // The permissions for the branches are loaded before the page is rendered.
    await dispatch(actionsNamespace.getPermissionsInNamespaces());
    renderNavigation({dealPage: DealPage, share: blank});
    await settle();
    await press('deal_REPORT');
    const requestedIds = () => getState().deal.dealStatistic.newestFilter?.businessIds;
    expect(requestedIds()).toEqual([own.id]);

    await press('dealReport_branch');
    // The first match is the entry for all branches, as the label at the end of the test confirms.
    const [all] = screen.getAllByTestId('reportBranch_0');
    act(() => void (all && fireEvent.press(all)));
    await settle();
    const everywhere = businessSelectors.allBusinessList(getState()).map(({id}) => id);
    // Choosing branches in the report changes its filter and nothing else. The shop that is open
    // stays the same.
    expect([requestedIds(), getState().branch.id]).toEqual([everywhere, own.id]);

    // Imitates a notice: it switches to the other shop and opens a page on top. After going back,
    // the report must still ask for all branches, and not fall back to the new shop.
    await act(async () => {
      await dispatch(actionsRestaurant.set(other));
      openRoute('share');
    });
    act(goBack);
    await settle();
    expect(requestedIds()).toEqual(everywhere);
    expect(screen.getByTestId('dealReport_branch')).toHaveTextContent('All branches');
  });

  it('shows a dash for figures that were not loaded', async () => {
    await open();
    backend.fail({operation: 'getDealStatistic', status: 500});
    await press('deal_REPORT');
    // The dashes tell "not loaded" apart from a real result of zero.
    expect(screen.getByTestId('dealReport_redeemed')).toHaveTextContent('Redeemed- | -');
  });

  it('drops a stale response, and a page that the list already has', async () => {
    await open();
    const today = new Date();
    const load = (state: number) => dispatch(actionsDeal.getDealHistory(state, [1001], new Date(0), today));
    // Sends the request for canceled coupons and holds back its response, until `respond` lets it
    // arrive.
    const respond = await sendDelayed(backend, 'getDealHistory', () => load(CANCEL));
    expect(ids()).toEqual([]);
    // The newer request finishes first. The older response then comes too late, and must neither
    // replace the ten rows nor leave the list marked as loading.
    await load(REDEMPTION);
    await respond();
    expect([ids().length, getState().deal.dealHistory.isFetching]).toEqual([10, false]);

    const {loadMoreDealHistory} = actionsDeal;
    // Both calls start from the same ten rows, so they would add the same page twice. Twenty ids
    // of which twenty are distinct show that it was added once.
    await Promise.all([dispatch(loadMoreDealHistory()), dispatch(loadMoreDealHistory())]);
    expect([new Set(ids()).size, ids().length]).toEqual([20, 20]);
  });
});

it('the list of redeemed coupons keeps all its pages after staff have opened a coupon', async () => {
  await open();
  // Fifteen coupons exceed one page of ten, so there is a second page to lose.
  for (let index = 0; index < 15; index++) redeemCoupon(backend.world, 1001, buyCoupon(backend.world, 1001).id);
  // Leaving the app and coming back makes it load the list again, which brings in the coupons
  // redeemed on the server.
  act(() => moveTo('background'));
  act(() => moveTo('active'));
  await settle();
  await act(() => dispatch(actionsDeal.loadMoreDealHistory()));
  const before = ids();
  expect(before.length).toBeGreaterThan(10);
  // An empty coupon is enough here, as the test is about the return to the list. A reload that
  // kept just the first page would shorten `ids()`.
  act(() => navigate('orderDealDetailPage', {deal: {}}));
  act(goBack);
  await settle();
  expect(ids()).toEqual(before);
});

it('the list and the report change to the new day if the app stays open overnight', async () => {
  setClock('2026-12-21T20:00');
  // The clock jumps while the app is in the background, as it would overnight, so the app first
  // notices the new time when it becomes active.
  const sleepUntil = async (morning: string) => {
    act(() => moveTo('background'));
    jest.setSystemTime(new Date(morning));
    act(() => moveTo('active'));
    await settle();
  };
  await open();
  const coupons = () => screen.queryAllByTestId('dealItem').length;
  const redeemed = () => screen.getByTestId('dealReport_redeemed');
  // Makes sure that there are coupons on the first day. Otherwise the zero after the night would
  // prove nothing.
  expect(coupons()).toBeGreaterThan(0);
  await sleepUntil('2026-12-22T09:00');
  expect(coupons()).toBe(0);

  // Another device redeems a coupon.
  redeemCoupon(backend.world, 1001, buyCoupon(backend.world, 1001).id);
  // Five minutes later on the same day. The list must also pick up a new redemption without a
  // change of date.
  await sleepUntil('2026-12-22T09:05');
  expect(coupons()).toBe(1);
  act(() => void dispatch(eventReport.setDate({type: REPORT_DATE.today})));
  await press('deal_REPORT');
  expect(redeemed()).toHaveTextContent(/1 coupon/);
  // The period is still "today", which now means the 23rd, so the coupon redeemed on the 22nd no
  // longer counts.
  await sleepUntil('2026-12-23T09:00');
  expect(redeemed()).toHaveTextContent(/0 coupon/);
  jest.useRealTimers();
});

it('the page of a coupon shows amounts with two decimals, and "No results found" without a coupon', async () => {
  await open();
  // The amounts have zero to three decimals beyond the whole number on purpose, to test both
  // padding and rounding.
  const deal = {
    couponId: '1',
    orderState: REDEMPTION,
    displayTime: Date.now(),
    price: 1234.5,
    gpPercent: 10,
    gpPrice: 12.345,
    gpVat: 1.05,
    revenue: 1221.1,
  };
  act(() => navigate('orderDealDetailPage', {deal}));
  // 1234.5 is padded to 1,234.50, and 12.345 is rounded to 12.35. The two fees are deductions, so
  // they appear with a minus sign although the coupon holds positive numbers.
  for (const text of ['1,234.50', '-12.35', '-1.05', '1,221.10']) expect(screen.queryByText(text)).not.toBeNull();
  // Opens the pages with empty parameters. They must show the text instead of failing on the
  // missing coupon.
  for (const route of ['orderDealDetailPage', 'allRedemptionPage', 'dealDetailPage']) {
    act(() => openRoute(route, {}));
    screen.getByText('No results found');
  }
});
