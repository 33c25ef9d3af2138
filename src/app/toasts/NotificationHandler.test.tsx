/*
 * Renders the toasts over the app's real store and a test navigator, then checks which toast shows
 * and what a press does. Tests put notifications into the store, press a toast by its text, and
 * compare the open screens, the entries left in the store and the ids collected in `pressed`. All
 * tests share one store and those arrays, so both are reset before each test. Rights must be
 * stored with `allow` before rendering where a toast depends on them.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {goBack, navigate} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {unleashClient} from '@/config/flagClient';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {facts} from '@/device/facts';
import {opened} from '@/device/links/index.memory';
import {sounding} from '@/device/sound/index.memory';
import {turn} from '@/device/volume/index.memory';
import {eventOrders} from '@/features/orders/order/state/orders';
import {changeLanguage} from '@/i18n/i18n';
import {eventNavigationStore} from '@/navigation/state/navigationStore';
import {eventApiToken} from '@/services/api/state/apiToken';
import {dismissCancelNotifications} from '@/shared/alerts/cancelledOrders';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {playCancelOrderSound} from '@/shared/alerts/orderSounds';
import {eventCampaign} from '@/shared/campaigns/state/campaign';
import {note} from '@/shared/orders/knownOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {baseApi} from '@/store/baseApi';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventAppReady} from '@/store/state/appReady';
import {eventBranch} from '@/store/state/branch';
import {eventPdpa} from '@/store/state/pdpa';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventUserSettings} from '@/store/state/userSettings';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {store} from '../store';
import {NotificationHandler} from './NotificationHandler';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const {dispatch, getState} = store;
/**
 * Collects the names of click events, so that tests can tell which toast was pressed.
 */
const clicks: (string | undefined)[] = [];
addTrackingSink({customTrackEvent: ({ec, ea}) => ea === 'click' && clicks.push(ec)});

/**
 * The managed shop. Other ids, such as 58 and 59, stand for other branches.
 */
const own = 57;
const businessInformation = {
  id: own,
  publicId: 'p57',
  uiMode: 'FOOD',
  name: {primary: 'Som & Co'},
  workingHours: [],
  deliveryHours: [],
  grossProfitInformation: {enabled: true, mode: 'REAL'},
};
/**
 * The namespace id must be the one that `allow` uses, or the rights wouldn't belong to this shop.
 */
const shop = {id: own, mxEnabled: false, posEnabled: false, namespace: {id: 'n'}, businessInformation};

/** Renders the toasts, with the page of an order in front. */
async function show(isManaging = true, currentScreen = 'orderDetail') {
  const pages = ['orderDetail', 'order', 'orderHistory', 'omxWebview', 'contract', 'pdpaAgreement'];
  renderNavigation(Object.fromEntries(pages.map(name => [name, blank])));
  // The handler reads the current screen from the store, so it is set separately from the
  // navigator, which has `orderDetail` in front whatever name is given here.
  dispatch(eventNavigationStore.setCurrentScreen(currentScreen));
  if (isManaging) dispatch(eventRestaurant.setRestaurant(shop));
  render(
    <Provider store={store}>
      <NotificationHandler onCloseUpdateNotice={() => dispatch(eventAppReady.setUpdateAppToast(false))} />
    </Provider>,
  );
  // An empty async `act` lets pending promises and the renders they cause finish before the test
  // goes on.
  await act(async () => {});
}

/**
 * Writes the rights straight into the query cache, as if the server had answered. The key must
 * match user 1 of the token and namespace 'n' of the shop. The write is asynchronous, so callers
 * await it.
 */
const allow = (right: Permission) =>
  dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 1, id: 'n'}, [right]));

const pressed: number[] = [];
const entry = (orderId: number, restaurantId = own) => ({
  data: {orderId, restaurantId},
  // Records the id, so a test can tell whether a toast ran the entry's own handler or opened a
  // list instead.
  onPress: () => void pressed.push(orderId),
});
/**
 * All entries are added within one `act`, so they are in the store before the test looks at the
 * screen.
 */
const add = (...entries: ReturnType<typeof entry>[]) =>
  act(() => entries.forEach(each => dispatch(actionsNotification.addLocalNotification(each))));
/**
 * `getByText` throws if the text is missing, so each press also proves that the toast is visible.
 */
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));
/**
 * The ids of new orders that are still in the store, in the order they were added.
 */
const waiting = () => getState().notification.localNotification.map(({data}) => data?.orderId);

beforeAll(() => changeLanguage('en'));
// Each test starts signed in as user 1 and with the home loaded, since new orders have no toast
// before that.
beforeEach(() => {
  dispatch({type: 'RESET'});
  dispatch(eventOrders.setCount({status: 'CREATED', value: 0}));
  dispatch(eventApiToken.setToken({accessToken: 'a', refreshToken: 'r', expiresAt: 1e12, userId: 1}));
  dispatch(eventAppReady.setMainMenuFetching(false));
  // The arrays are emptied in place, as the code that fills them holds the same references.
  for (const list of [clicks, pressed, opened]) list.length = 0;
});
// Drops the cached rights together with the timers that would remove unused entries later.
afterAll(() => dispatch(baseApi.util.resetApiState()));

describe('new orders', () => {
  it('of this business and of other branches have separate toasts', async () => {
    await show();
    add(entry(1), entry(2, 58), entry(3, 59));
    await press('You have 1 new order');
    // A single order is opened by its own handler, and only that entry leaves the store.
    expect([pressed, waiting()]).toEqual([[1], [2, 3]]);

    await press('2 new orders from another branches');
    // Two orders open the list instead, so no handler runs and `pressed` still has only order 1.
    expect(pressed).toEqual([1]);
    expect(openScreens()).toBe('main orderDetail order');
    expect(frontParams()).toEqual({resetBranch: true});
    expect(getState().statusOrderList.status).toBe('CREATED');
    expect(waiting()).toEqual([]);
    expect(clicks).toEqual(['newOrderToast', 'newOrderOtherBranchToast']);
  });

  it('of other branches open one by one on a terminal, whose list always shows its own branch', async () => {
    await show();
    act(() => {
      // The printer port is what makes the device count as a terminal here.
      dispatch(eventPrinter.setPortStarPrinter(true));
      dispatch(eventBranch.update({id: own, name: '', publicId: '', permissions: []}));
    });
    add(entry(2, 58), entry(3, 59));
    await press('2 new orders from another branches');
    // The toast counts two orders, but one press opens only order 2. Order 3 waits for the next
    // press.
    expect([pressed, waiting()]).toEqual([[2], [3]]);
    expect(openScreens()).toBe('main orderDetail');
  });

  it('of customers open one by one in test mode, whose list only has test orders', async () => {
    await show();
    act(() => void dispatch({type: eventUserSettings.setUserSettings.type, payload: {testingMode: true}}));
    add(entry(1), entry(2));
    await press('You have 2 new orders');
    // Test mode changes only the press: the text still counts both orders, but just the first is
    // opened.
    expect([pressed, waiting()]).toEqual([[1], [2]]);
  });

  it('stay in the toast if the list opens on another tab, as additions to accepted orders do', async () => {
    await show();
    note({businessId: own, orderId: 9}, {isAccepted: true});
    add(entry(1), entry(9));
    await press('You have 2 new orders');
    // The list opens on the tab of created orders, where order 1 is visible. Order 9 was noted as
    // accepted, so it isn't on that tab and its entry must stay.
    expect([getState().statusOrderList.status, waiting()]).toEqual(['CREATED', [9]]);
  });

  it('of this business open its own list, even if the list shows another branch', async () => {
    await show();
    act(() => {
      // The list is already open and shows branch 58 before the orders of shop 57 arrive.
      navigate('order');
      dispatch(eventBranch.update({id: 58, name: '', publicId: '', permissions: []}));
    });
    add(entry(1), entry(2));
    await press('You have 2 new orders');
    // `resetBranch` is false for orders of the managed shop, whereas the toast for other branches
    // passes true.
    expect([frontParams(), waiting()]).toEqual([{resetBranch: false}, []]);
  });

  it('have one toast together while no business is chosen', async () => {
    // Without a managed shop no order counts as another branch's, so shops 57 and 58 are added up.
    await show(false);
    add(entry(1), entry(2, 58));
    screen.getByText('You have 2 new orders');
    // Closing the toast discards both entries without running their handlers.
    act(() => fireEvent.press(screen.getByTestId('dismiss_icon')));
    expect([waiting(), pressed]).toEqual([[], []]);
    expect(screen.queryByText(/new order/)).toBeNull();
  });

  it('have no toast until the home is open or has failed to open', async () => {
    // `beforeEach` has already marked the home as loaded, so the state is reset once more and only
    // the token is put back.
    dispatch({type: 'RESET'});
    dispatch(eventApiToken.setToken({accessToken: 'a', refreshToken: 'r', expiresAt: 1e12, userId: 1}));
    dispatch(eventAppReady.setMainMenuFetching(true));
    await show(false, 'mainMenu');
    add(entry(1));
    expect(screen.queryByText('You have 1 new order')).toBeNull();
    // If the home can't open, the toast is the only way to the orders.
    act(() => void dispatch(eventAppReady.setMainMenuFetching(false)));
    screen.getByText('You have 1 new order');
    // Loading the home again must not hide a toast that is already allowed to show.
    act(() => void dispatch(eventAppReady.setMainMenuFetching(true)));
    screen.getByText('You have 1 new order');
  });

  it('have no toast while the consent page is open, nor on screens that a remote setting lists', async () => {
    await show();
    add(entry(1));
    const isShown = () => screen.queryByText('You have 1 new order') !== null;
    const consent = {id: 1, key: 'omx-behavior-consent', accepted: null};
    act(() => void dispatch(eventPdpa.setPdpaStatus([consent])));
    act(() => navigate('pdpaAgreement'));
    expect(isShown()).toBe(false);
    // The consent is still unanswered at this point, so it is the open page that hides the toast,
    // not the missing answer.
    act(goBack);
    expect(isShown()).toBe(true);
    // The setting is a JSON array in text form. It names the screen that `show` has set as the
    // current one.
    act(() => void dispatch(eventRemoteConfig.setRemoteConfig({hideToastScreen: '["orderDetail"]'})));
    expect(isShown()).toBe(false);
  });
});

// Each row has the shops of the cancelled orders, the text, the orders whose handler runs, and the
// shop the history opens for. A single order runs its handler as well as opening the history,
// while several run none. Orders of one shop pass its id, and orders of shops 57 and 58 together
// pass -1.
it.each([
  [[own], 'You have 1 canceled order', [1], own],
  [[own, own], 'You have 2 canceled orders', [], own],
  [[own, 58], 'You have 2 canceled orders', [], -1],
])('the toast of cancelled orders (shops %j) opens the history', async (shops, text, read, businessId) => {
  // Without this right a press would open the order's page instead, as in the next test.
  await allow('ONLINEORDER_HISTORY');
  await show();
  playCancelOrderSound();
  act(() => {
    // The orders get the times 0 and 1, and `since` is expected to be 0, the earliest of them.
    shops.forEach((shop, index) =>
      dispatch(actionsNotification.addCancelNotification({...entry(index + 1, shop), time: index})),
    );
  });
  await press(text);
  expect(pressed).toEqual(read);
  expect(openScreens()).toBe('main orderDetail orderHistory');
  expect(frontParams()).toMatchObject({status: 'CANCELED', businessId, since: 0});
  // The toast stays until the orders are visible.
  expect(getState().notification.cancelNotification).toHaveLength(shops.length);
  // The alarm started above must fall silent with the press, although the toast itself stays.
  expect(sounding.size).toBe(0);
});

it("the toast opens a cancelled order's page for kitchen staff, who may not see the history", async () => {
  await show(true, 'manageBranch');
  act(() => [1, 2].forEach(id => dispatch(actionsNotification.addCancelNotification(entry(id)))));
  // With two orders a press opens the first one. Once its notification is dismissed, the text
  // drops to one order and the next press opens the second.
  for (const orderId of [1, 2]) {
    await press(orderId === 1 ? 'You have 2 canceled orders' : 'You have 1 canceled order');
    expect(frontParams()).toEqual({orderId, businessId: own, showsCancelled: true});
    // The page does this once the order has loaded.
    act(() => void dispatch(dismissCancelNotifications([orderId])));
  }
  // Both orders used the same `orderDetail` screen, so the stack didn't grow, and neither handler
  // ran.
  expect([openScreens(), pressed]).toEqual(['main orderDetail', []]);
});

it('the toast asks about one forcibly closed shop after the other', async () => {
  await show();
  const closed = (text: string, restaurantId: number) => ({
    text,
    data: {restaurantId},
    onPress: () => void pressed.push(restaurantId),
  });
  const entries = [closed('Som', own), closed('Noodles', 58)];
  // Both shops arrive in one action, yet the toast asks about them one at a time, in the order of
  // the list.
  act(() => void dispatch(actionsNotification.addManualOpenNotification(entries)));
  screen.getByText(/Is "Som" open/);
  // Confirming runs the handler of the first shop, and the question about the second takes its
  // place.
  await press('Confirm');
  screen.getByText(/Is "Noodles" open/);
  // Closing drops the second shop without running its handler, so `pressed` has only shop 57.
  act(() => fireEvent.press(screen.getByTestId('dismiss_icon')));
  expect(pressed).toEqual([own]);
  expect(screen.queryByTestId('notification_toast_manualOpen')).toBeNull();
});

it('toasts with advice show only while no order has a toast', async () => {
  facts.isEmulator = async () => false;
  await show();
  act(() => {
    turn({media: 0.1});
    dispatch(eventAppReady.setUpdateAppToast(true));
    dispatch(actionsNotification.addSignedContractNotification());
  });
  // One order is enough to hide the advice, even if it belongs to another branch.
  add(entry(1, 58));
  expect(screen.queryByText('Your volume is too low')).toBeNull();
  expect(screen.queryByText('Update')).toBeNull();
  // The contract's toast isn't advice in this sense: it can be pressed while the order's toast is
  // there.
  await press('Contract submitted');
  expect(openScreens()).toBe('main orderDetail contract');

  // With the order gone, the advice about volume and the update comes back without being added
  // again.
  act(() => void dispatch(actionsNotification.resetLocalNotification()));
  await press('Increase volume');
  expect(screen.queryByText('Your volume is too low')).toBeNull();
  await press('Update');
  expect(opened).toHaveLength(1);
  // Closing relies on the callback from `show`, which clears the update flag in the store.
  act(() => fireEvent.press(screen.getByTestId('dismiss_icon')));
  expect(screen.queryByText('Update')).toBeNull();
});

describe('campaigns', () => {
  const day = 24 * 60 * 60 * 1000;
  // The remote invitation to a form. `showEvery` is in days, and joining a campaign whose key is
  // in `excludedList` rules the invitation out.
  const invitation = {
    key: 'summer',
    excludedList: ['winter'],
    showEvery: 3,
    link: 'https://form.example/?id=RESTAURANT_ID&name=RESTAURANT_NAME',
    title: {th: 'ฤดูร้อน', en: 'Summer'},
    description: {th: 'เข้าร่วม', en: 'Come in'},
  };
  // Start times are in seconds, so milliseconds are divided by 1000. A negative `inDays` gives a
  // campaign that has already begun.
  const campaign = (id: string, inDays: number) => ({
    id,
    name: id,
    key: id,
    campaignStartTime: (Date.now() + inDays * day) / 1000,
  });
  // Lists the campaign toasts on screen, so one comparison proves both that the expected one shows
  // and that no other does.
  const card = () =>
    ['pendingCampaign', 'hiddenCampaign', 'parentCampaign'].filter(name =>
      screen.queryByTestId(`notification_toast_${name}`),
    );

  beforeEach(async () => {
    // The invitation travels as JSON text inside the variant's payload, and the mock enables only
    // flags whose name contains 'hidden-campaign'.
    const payload = {type: 'json', value: JSON.stringify(invitation)};
    jest.spyOn(unleashClient.Context, 'getVariant').mockImplementation(name => ({
      name,
      enabled: name.includes('hidden-campaign'),
      payload,
    }));
    await allow('PROMOTION_EDIT');
    // The outer `beforeEach` runs first and resets the store, so the shop and campaigns must be
    // set again here.
    dispatch(eventRestaurant.setRestaurant(shop));
    dispatch(eventCampaign.setMyCampaignsLoaded(true));
    dispatch(eventCampaign.setParentCampaigns([campaign('begun', -1), campaign('coming', 1)]));
  });

  it('have one toast at a time: terms to accept, then the form, then coming campaigns', async () => {
    dispatch(eventCampaign.setPendingCampaigns([{id: 'terms'}]));
    await show(true, 'manageBranch');
    expect(card()).toEqual(['pendingCampaign']);
    await press('Okay');
    expect(frontParams()).toMatchObject({
      headerRightShown: false,
      url: expect.stringMatching(/57\/campaign\/pending-terms/),
    });
    // After the press the terms don't show again, and neither of the other two toasts takes their
    // place while terms are still pending.
    expect(card()).toEqual([]);

    act(() => void dispatch(eventCampaign.setPendingCampaigns([])));
    expect(card()).toEqual(['hiddenCampaign']);
    // Changes only the screen name in the store; the navigator stays as it is.
    const look = (screenName: string) => act(() => void dispatch(eventNavigationStore.setCurrentScreen(screenName)));
    look('orderCancel');
    expect(card()).toEqual([]);
    look('manageBranch');
    await press('Join now');
    // The link gets the public id p57, not 57, and the encoded name: the spaces become %20 and the
    // ampersand %26.
    expect(opened).toEqual(['https://form.example/?id=p57&name=Som%20%26%20Co']);
    // Answering the form doesn't bring up the toast for coming campaigns straight away.
    expect(card()).toEqual([]);
  });

  const storage = (value: object) => ({type: 'storage/setStorage', payload: value});

  // The form returns only after more than `showEvery` whole days: 3.9 days count as 3, which isn't
  // more than 3, so the coming campaign shows, while 4 days bring the form back. Joining 'winter'
  // excludes the form. The coming campaign needs three days since the last answered notice, so 2
  // gives no toast and 3 gives one.
  it.each([
    ['three whole days after the last answer', {answered: 3.9}, ['parentCampaign']],
    ['four', {answered: 4}, ['hiddenCampaign']],
    ['who takes part in a campaign that excludes it', {joined: 'winter'}, ['parentCampaign']],
    ['two days after any notice was answered', {seen: 2, joined: 'winter'}, []],
    ['three days after', {seen: 3, joined: 'winter'}, ['parentCampaign']],
  ])(
    'the toast that shows: %s',
    async (_, {answered, seen, joined}: {answered?: number; seen?: number; joined?: string}, expected) => {
      // No number of days means never answered, which is an empty object. Otherwise the shop's id
      // maps to a time that many days ago. Time that passes during the test only adds to it, so 4
      // days can't drop to 3.
      const ago = (days?: number) => (days === undefined ? {} : {[own]: Date.now() - days * day});
      dispatch(storage({hiddenCampaignKey: {summer: ago(answered)}, seenPendingCampaigns: ago(seen)}));
      const relation = {relationType: 'CAMPAIGN_BUSINESS_RELATION_TYPE_ACTIVE', parentCampaignKey: joined} as const;
      // Without `joined` the store keeps no relation, so nothing excludes the form.
      if (joined) dispatch({type: eventCampaign.setMyCampaigns.type, payload: [relation]});
      await show(true, 'manageBranch');
      expect(card()).toEqual(expected);
    },
  );
});
