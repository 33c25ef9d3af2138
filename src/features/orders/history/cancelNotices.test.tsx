/*
 * Runs the app's store and tab navigation against a simulated backend to check what a notice of
 * cancelled orders does to the order history. Each test first calls `cancelOrders`, which signs
 * in, leaves a narrow filter behind in the history and then raises the notices. The tests press a
 * notice or a tab, wait with `settle`, and read the outcome from the store through `getShown`,
 * `getListedIds` and `countNotices`. The store is shared by the whole file, so `startOverAt` has
 * to come before anything else.
 */
import {type BottomTabBarProps, createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {FlatList} from 'react-native';
import {store} from '@/app/store';
import type {AnyScreen} from '@/base/screen';
import {alertCancellation} from '@/features/orders/alerts/alertCancellation';
import {CancelNotificationToast} from '@/features/orders/alerts/toasts/CancelNotificationToast';
import {i18n} from '@/i18n/i18n';
import {TabBar} from '@/navigation/tabBar/TabBar';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsDateRange} from '@/store/operations/dateRange';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {eventPopup} from '@/store/state/popup';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {customerOrders, timeRunsOut} from '../../../../backend/world/orders';
import {toServerDay} from './days';
import {historyBranch} from './reloadHistory';
import OrderHistory from './screens/OrderHistory/OrderHistory';

const {dispatch, getState} = store;
const DAY = 86_400_000;

const history: AnyScreen = OrderHistory;
const Tabs = createBottomTabNavigator();
const tabBar = (props: BottomTabBarProps) => <TabBar {...props} />;
/**
 * The toast stands beside the navigator, not in a tab, so it stays mounted whichever tab is open.
 */
const Home = () => (
  <>
    <Tabs.Navigator tabBar={tabBar} screenOptions={{headerShown: false}}>
      {['manageBranch', 'manageMenu', 'orderHistory', 'settings'].map(name => (
        <Tabs.Screen key={name} name={name} component={name === 'orderHistory' ? history : blank} />
      ))}
    </Tabs.Navigator>
    <CancelNotificationToast />
  </>
);

runBackend();
// The tests find notices by their English text. `void` keeps the hook from returning the assigned
// string.
beforeAll(() => void (i18n.locale = 'en'));

const settle = () => act(() => settled(backend, 60));
const press = async (testID: string) => {
  fireEvent.press(await screen.findByTestId(testID));
  await settle();
};

/**
 * Reduces both dates to days, so that a range set some moments earlier still equals one worked out
 * by `day`.
 */
const getShown = () => {
  const {dateRange, ui} = getState();
  const filter = ui.orderHistoryFilter.selectedFilter.map(({type}) => type);
  return {
    branch: historyBranch(getState()).id,
    filter,
    from: toServerDay(dateRange.startDate),
    to: toServerDay(dateRange.endDate),
  };
};
/**
 * The list is stored under the first day of the range: for yesterday to today, today's orders are
 * under yesterday too. Undefined if nothing is loaded for that day.
 */
const getListedIds = () => getState().orderHistory.value.items[getShown().from]?.map(({foodOrder}) => foodOrder?.id);
const countNotices = () => [getState().notification.cancelNotification.length, getState().popup.list.length];
const day = (daysAgo: number) => toServerDay(new Date(Date.now() - daysAgo * DAY));

/** Staff look at the finished orders of three days ago, and leave the history. Then `orders` come and are cancelled. */
async function cancelOrders(...orders: {businessId: number; daysAgo: number}[]) {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  await dispatch(actionsNamespace.getPermissionsInNamespaces());
  const siam = getState().chain.value?.data.find(({id}) => id === 2001);
  if (siam) await dispatch(actionsRestaurant.set(siam));
  renderNavigation({home: Home, order: blank, orderDetail: blank});
  await settle();
  await press('orderHistory_tab');
  const threeDaysAgo = new Date(Date.now() - 3 * DAY);
  // The end is a copy, so the two ends of the range don't share one mutable `Date`.
  act(() => dispatch(actionsDateRange.update({startDate: threeDaysAgo, endDate: new Date(threeDaysAgo)})));
  await press('orderHistory_statusFilter');
  await press('orderHistory_filter_FINISH');
  await press('orderHistory_filter_ok');
  await press('manageBranch_tab');

  const ids = orders.map(({businessId, daysAgo}) => {
    const order = customerOrders(backend.world, {businessId});
    timeRunsOut(backend.world, order.id);
    const time = Date.now() - daysAgo * DAY;
    // Comes after `timeRunsOut` so that these times win. With `daysAgo` 1, both lie 86,400,000 ms
    // back.
    Object.assign(order, {placedTime: time, cancelledTime: time});
    const event = {orderId: order.id, businessId, messageId: '', status: order.status, message: {sentTime: time}};
    act(() => alertCancellation({...event, acceptedBy: 'staff', isCampaignConfirmed: false, road: 'push'}));
    return order.id;
  });
  // One popup stands for all the orders, while `alertCancellation` ran once for each.
  act(() => void dispatch(eventPopup.tellCancelledOrders({count: ids.length, businessIds: [2001, 2002], since: 0})));
  return ids;
}

// Orders of one shop open that shop's history, here 2002. Orders of two shops need the whole
// chain, which has the branch -1.
test.each([
  {orders: [{businessId: 2002, daysAgo: 1}], text: 'You have 1 canceled order', branch: 2002},
  {
    orders: [
      {businessId: 2002, daysAgo: 1},
      {businessId: 2001, daysAgo: 0},
    ],
    text: 'You have 2 canceled orders',
    branch: -1,
  },
])(
  'the notice "$text" opens these orders, and after that the tab shows today and the managed shop again',
  async ({orders, text, branch}) => {
    const cancelledIds = await cancelOrders(...orders);
    // Every value here differs from the one expected after the press, so a press that changes
    // nothing can't pass.
    expect(getShown()).toEqual({branch: 2001, filter: ['FINISH'], from: day(3), to: day(3)});
    // `getByText` throws on more than one match, so two orders must share a single notice.
    fireEvent.press(screen.getByText(text));
    await settle();
    expect(getShown()).toEqual({branch, filter: ['CANCELED'], from: day(1), to: day(0)});
    expect(getListedIds()).toEqual(expect.arrayContaining(cancelledIds));
    expect(countNotices()).toEqual([0, 0]);

    await press('manageBranch_tab');
    await press('orderHistory_tab');
    // The filter is empty, not `FINISH`: neither the notice's filter nor the earlier choice of
    // staff comes back.
    expect(getShown()).toEqual({branch: 2001, filter: [], from: day(0), to: day(0)});
  },
);

test('the notice of a cancelled order stays until the order is on the screen', async () => {
  await cancelOrders({businessId: 2001, daysAgo: 0});
  // Staff press the tab instead of the notice.
  await press('orderHistory_tab');
  expect(countNotices()).toEqual([1, 1]);
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToOffset');
  // Fails up to nine requests, so that repeated attempts fail too, until `endFault` is called.
  const endFault = backend.fail({operation: 'getOrderHistory', status: 503, times: 9});
  fireEvent.press(screen.getByText('You have 1 canceled order'));
  await settle();
  // The press alone must not clear the notices, since the history couldn't be loaded.
  expect(countNotices()).toEqual([1, 1]);
  endFault();
  // Forgets scrolling from the failed attempt, so the last check counts only the second press.
  scroll.mockClear();
  fireEvent.press(screen.getByText('You have 1 canceled order'));
  await settle();
  expect(countNotices()).toEqual([0, 0]);
  // Staff may have scrolled down before.
  expect(scroll).toHaveBeenCalledWith(expect.objectContaining({offset: 0}));
});
