/*
 * Runs the tab bar with the app's store and a simulated backend, in a navigation of four tabs and
 * a few blank pages. A test changes the shop, the notices or the known orders, presses a tab, and
 * then checks the screen in front, the texts, the store or the requests sent. `press` also waits
 * for the backend to settle, and `until` polls for what may take longer.
 */
import {type BottomTabBarProps, createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import type {UnknownAction} from '@reduxjs/toolkit';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import OrderHistory from '@/features/orders/history/screens/OrderHistory/OrderHistory';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {eventNotification} from '@/shared/alerts/state/notification';
import {eventEPayment} from '@/shared/finance/state/ePayment';
import {eventMenuStatistics} from '@/shared/menu/state/menuStatistics';
import {type KnownOrder, note} from '@/shared/orders/knownOrders';
import type {Business} from '@/store/business';
import {updateOrder} from '@/store/listedOrder';
import {actionsStorage} from '@/store/operations/storage';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {PopupName} from '@/store/state/popup';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {listedOrder} from '@/testing/listedOrder';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import {TabBar} from './TabBar';

const {dispatch, getState} = store;
/**
 * The shop that the tests work with. The id 2001 stands for a different one, whose orders must not
 * count.
 */
const SHOP = 1001;

const Tabs = createBottomTabNavigator();
/**
 * The history tab gets its actual screen, since a test counts the requests for the history. The
 * other tabs are blank.
 */
const history: AnyScreen = OrderHistory;
const tabBar = (props: BottomTabBarProps) => <TabBar {...props} />;
const Home = () => (
  <Tabs.Navigator tabBar={tabBar} screenOptions={{headerShown: false}}>
    {['manageBranch', 'manageMenu', 'orderHistory', 'settings'].map(name => (
      <Tabs.Screen key={name} name={name} component={name === 'orderHistory' ? history : blank} />
    ))}
  </Tabs.Navigator>
);

runBackend();

beforeEach(async () => {
  await startOverAt(backend);
  // Awaited before the render, so that the tab bar finds the stored values from its first render
  // on.
  await dispatch(actionsStorage.getStorageValues());
  renderNavigation({home: Home, order: blank, checklistDisplayStoreOnRoamly: blank, editMenu: blank});
  await settle();
});

/**
 * `info` holds changes to the nested `businessInformation`, which can't be given directly, so that
 * nobody replaces it as a whole by accident.
 */
type Change = Partial<Omit<Business, 'businessInformation'>> & {info?: Partial<Business['businessInformation']>};

/**
 * Merges at both levels: `{info: {inServiceRegion: false}}` changes that one field and keeps the
 * id and the rest of the shop.
 */
function change({info, ...rest}: Change) {
  const shop = getState().restaurant.value;
  if (!shop) throw new Error('No shop');
  const businessInformation = {...shop.businessInformation, ...info};
  act(() => void dispatch(eventRestaurant.setRestaurant({...shop, ...rest, businessInformation})));
}

const settle = () => act(() => settled(backend, 100));

async function press(tab: string) {
  fireEvent.press(screen.getByTestId(`${tab}_tab`));
  await settle();
}
/**
 * The names are separated by spaces with the front one last: 'a b' gives 'b'.
 */
const front = () => openScreens().split(' ').at(-1);

/**
 * `waitFor` tries again only while its callback throws, so the boolean has to go through `expect`.
 */
const until = (isDone: () => boolean) => waitFor(() => expect(isDone()).toBe(true));

// Without `opens`, the press must leave the first tab in front; without `says`, no heading may
// appear. The last row expects neither: a shop whose menu isn't approved gets no page and no
// message.
test.each<{shop: Change; opens?: string; says?: string}>([
  {shop: {showTodayOrder: true}, opens: 'order'},
  {shop: {showTodayOrder: false}, opens: 'checklistDisplayStoreOnRoamly'},
  {shop: {showTodayOrder: false, info: {deliveryDisallowed: true}}, says: 'มีบางอย่างผิดพลาด'},
  {shop: {showTodayOrder: false, info: {inServiceRegion: false}}, says: 'พื้นที่ของคุณยังไม่เปิดให้บริการเดลิเวอรี'},
  {
    shop: {showTodayOrder: false, info: {inServiceRegion: false, inOpenSoonServiceRegion: true}},
    says: 'พื้นที่ของคุณจะเปิดให้บริการเร็วๆนี้',
  },
  {shop: {showTodayOrder: false, menuApproved: false}},
])(
  'the page or message that the order button opens for a shop with %j',
  async ({shop, opens = 'manageBranch', says}) => {
    change(shop);
    await press('order');
    expect(front()).toBe(opens);
    // Compares the whole list of headings, so a second dialog showing at the same time would fail
    // the test as well.
    expect(screen.queryAllByRole('heading').map(({props}) => props.children)).toEqual(says ? [says] : []);
  },
);

test('the popup about card payment shows once for each shop, before the orders open', async () => {
  act(() => void dispatch(eventEPayment.setEpayment({ePaymentAddendums: {state: 'APPROVED'}})));
  await press('order');
  // The popup holds the orders back: they open only after its button is pressed.
  expect(front()).toBe('manageBranch');
  fireEvent.press(screen.getByTestId('manageBranch_epaymentPopup'));
  await settle();
  expect(front()).toBe('order');
  act(goBack);
  // The second press goes straight to the orders, which shows that the popup isn't due again.
  await press('order');
  expect(front()).toBe('order');
});

test.each([
  [7, '7'],
  [120, '99+'],
])('%i new orders of the shop count as %s on the button', (count, badge) => {
  const notice = (restaurantId: number) => dispatch(eventNotification.addLocalNotification({data: {restaurantId}}));
  act(() => {
    // A notice of another shop. With a count of 7 the store holds 8 notices, and the badge must
    // still say 7. With 120 it is above 99 and says '99+'.
    notice(2001);
    for (let order = 0; order < count; order++) notice(SHOP);
  });
  expect(screen.getByText(badge)).toBeTruthy();
});

test('the order button opens the tab with the new orders, or the last tab if there are none', async () => {
  // Sets the list to FINISH before the press, so any other status afterwards comes from the press.
  // Going back afterwards lets the next call start from the tabs again.
  const tabAfter = async () => {
    act(() => void dispatch(eventStatusOrderList.setStatusOrderList('FINISH')));
    await press('order');
    act(goBack);
    return getState().statusOrderList.status;
  };
  expect(await tabAfter()).toBe('FINISH');
  const ids = {orderId: 7, businessId: SHOP};
  act(() => void dispatch(eventNotification.addLocalNotification({data: {restaurantId: SHOP, orderId: 7}})));
  expect(await tabAfter()).toBe('CREATED');
  // The notice stays the same. Only the knowledge that order 7 is accepted moves the list from
  // CREATED to IN_PROGRESS.
  note(ids, {isAccepted: true});
  expect(await tabAfter()).toBe('IN_PROGRESS');
});

/**
 * The notice concerns order 7, which the test below notes as accepted. In the row that uses it,
 * the new order that rings takes precedence, so the list opens at CREATED.
 */
const tableNotice = eventNotification.addLocalNotification({data: {restaurantId: SHOP, orderId: 7}});

// A terminal with a built-in printer shows few notices.
test.each<{waiting: string; known?: Partial<KnownOrder>; change?: UnknownAction; left: string; opens: string}>([
  {waiting: 'a new order that rings', known: {ringing: 'on'}, left: 'IN_PROGRESS', opens: 'CREATED'},
  {
    waiting: 'a new order that rings no more',
    change: updateOrder(listedOrder({id: 8, business: {id: SHOP}})),
    left: 'IN_PROGRESS',
    opens: 'CREATED',
  },
  {
    waiting: 'an accepted order that rings',
    known: {ringing: 'on', isAccepted: true},
    left: 'CREATED',
    opens: 'IN_PROGRESS',
  },
  {
    waiting: 'what a table has added',
    known: {addedItems: 'event', isAccepted: true},
    left: 'CREATED',
    opens: 'IN_PROGRESS',
  },
  {
    waiting: 'a new order that rings, and the notice of a table',
    known: {ringing: 'on'},
    change: tableNotice,
    left: 'IN_PROGRESS',
    opens: 'CREATED',
  },
  {
    waiting: 'a new order that this device is accepting',
    known: {ringing: 'on', acceptance: 'under way'},
    change: updateOrder(listedOrder({id: 8, business: {id: SHOP}})),
    left: 'IN_PROGRESS',
    opens: 'IN_PROGRESS',
  },
  {waiting: "another branch's order", known: {businessId: 2001, ringing: 'on'}, left: 'FINISH', opens: 'FINISH'},
])(
  'the order list was left at $left. With $waiting, the order button opens it at $opens',
  async ({known, change, left, opens}) => {
    // Order 7 is known and accepted in each row but doesn't ring, so alone it must not move the
    // list. `known` describes order 8 instead, the one that may be waiting.
    note({orderId: 7, businessId: SHOP}, {isAccepted: true});
    if (known) note({orderId: 8, businessId: SHOP}, known);
    act(() => {
      if (change) dispatch(change);
      // Set after `change`, so that the list starts at `left` whatever the change did. Each row
      // that expects a move starts from a different status than it expects.
      dispatch(eventStatusOrderList.setStatusOrderList(left));
    });
    await press('order');
    expect([front(), getState().statusOrderList.status]).toEqual(['order', opens]);
  },
);

test('staff of a shop that sells nothing are asked to add an item, then to turn one on', async () => {
  // Suspends the items on the backend, not in the store: the tab reloads the shop after the press
  // and judges by the fresh record.
  for (const item of backend.world.menus.get(SHOP)?.items ?? []) item.menuStatus = 'SUSPENDED';
  const none = {numberOfMenuGroups: 0, numberOfMenuGroupsWithoutItem: 0, numberOfMenuItemsWithNoGroup: 0};
  // With 4 items counted, the shop has items that are merely off, so postponing leads to the
  // second dialog. With 0 the first would just close.
  act(() => void dispatch(eventMenuStatistics.setMenuStatistics({...none, numberOfMenuItems: 4})));
  await press('manageMenu');
  expect(front()).toBe('manageMenu');
  // The question appears only once the reloaded shop has arrived, so the test has to wait for it.
  await until(() => screen.queryByText('ไว้ก่อน') !== null);
  fireEvent.press(screen.getByText('ไว้ก่อน'));
  expect(screen.getByText('ตกลง')).toBeTruthy();
});

test.each([true, false])(
  'if the shop does not load, its last known record decides whether staff are asked for an item. It sells something: %s',
  async menuAvailable => {
    change({menuAvailable});
    // The failed request leaves no fresh record, so the tab falls back on the one changed above.
    // If that sells something, the question must stay away.
    backend.fail({operation: 'getBusiness', status: 500});
    await press('manageMenu');
    expect(screen.queryByText('ไว้ก่อน') === null).toBe(menuAvailable);
  },
);

test('staff who have opened the orders meanwhile are not asked for an item', async () => {
  for (const item of backend.world.menus.get(SHOP)?.items ?? []) item.menuStatus = 'SUSPENDED';
  // Pressed directly, since the `press` helper would wait for the backend and the question would
  // come before the orders open.
  fireEvent.press(screen.getByTestId('manageMenu_tab'));
  act(() => openRoute('order'));
  // Waits until the reply has reached the store. Otherwise the question could be missing only
  // because the reply was still under way.
  await until(() => getState().restaurant.value?.menuAvailable === false);
  await settle();
  // Hidden elements are included, because a dialog of the tab bar could be hidden beneath the
  // orders and escape a normal query.
  expect(screen.queryByText('ไว้ก่อน', {includeHiddenElements: true})).toBeNull();
});

test('for a shop with its own menu app, a popup refers staff to that app', async () => {
  change({mxEnabled: true});
  await press('manageMenu');
  // The tab doesn't change: the press asks for the popup in the store instead of opening the menu.
  expect([front(), getState().popup.popupFromAction]).toEqual(['manageBranch', PopupName.manageMenuOnPosManagerModal]);
});

test('a press on the history tab loads the history, also if it is open already', async () => {
  const reads = () => backend.requests.filter(({operation}) => operation === 'getOrderHistory').length;
  // The tab reloads the history only for users with this permission, so a press before it has
  // loaded would prove nothing.
  await until(() => hasPermissionInNamespace(getState(), 'ONLINEORDER_HISTORY'));
  await press('orderHistory');
  await until(() => reads() > 0);
  // Counted just before the second press. The tab is already open then, so a further request shows
  // that pressing the active tab reloads.
  const before = reads();
  await press('orderHistory');
  await until(() => reads() > before);
  expect(front()).toBe('orderHistory');
});

test('the complaints are loaded again for another shop with the same permissions', async () => {
  await until(() => hasPermissionInNamespace(getState(), 'ONLINEORDER_HISTORY'));
  // The permission stays as it is, so only the new `publicId` can make the tab load the complaints
  // again.
  change({id: 1002, info: {id: 1002, publicId: 'P1002'}});
  await settle();
  // Takes the last such request, since an earlier one may have asked for the first shop.
  const asked = backend.requests.findLast(({operation}) => operation === 'getComplains');
  expect(asked?.body).toMatchObject({variables: {in: {publicId: 'P1002'}}});
});
