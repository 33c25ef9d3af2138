/*
 * Tests the order page inside a real navigator, with the app's store and an in-memory backend. A
 * typical test picks an order by the memo of a dish, changes it on the server, opens its page,
 * presses buttons or sends an event, and then checks three places: the screen, the store and the
 * server's order. Two kinds of change must be kept apart: `changeOpenOrder` alters the copy in the
 * store, while assignments to an order from `findByMemo` alter the server, which the page learns
 * about from a request. Alerts and toasts are read from the store. Most steps end with `settle`,
 * so that late requests don't run into the next check.
 */
import {act, fireEvent, screen, waitFor, within} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate, navigationRef, openOver, openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {unleashClient} from '@/config/flagClient';
import {saved} from '@/device/gallery/index.memory';
import {plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {storage} from '@/device/storage';
import {stored} from '@/device/storage/index.memory';
import {messageEmitter} from '@/features/orders/order/messageEmitter';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {orderGates} from '@/features/orders/order/operations/orderGates';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {i18n} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {note} from '@/shared/orders/knownOrders';
import type {OrderDetail as Order} from '@/shared/orders/orderRecord';
import {eventPrinter} from '@/shared/printing/state/printer';
import {actionsUserSettings, renewUserSettings} from '@/store/operations/userSettings';
import {eventCustomAlert} from '@/store/state/customAlert';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, loadShopsAt, startOverAt} from '@/testing/session';
import {tap} from '@/testing/tap';
import {settled} from '@/testing/waiting';
import {customerAddsItems, kitchensAreReady, type Order as ServerOrder} from '../../../../../../backend/world/orders';
import OrderDetail from './OrderDetail';

const orderDetail: AnyScreen = OrderDetail;
const {dispatch, getState} = store;

// Registered for the whole file. The tests look for English labels such as "Accept order", so the
// locale has to be set before the first page renders; Thai texts in the expectations are matched
// as they stand.
runBackend();
beforeAll(() => void (i18n.locale = 'en'));
// The device storage is emptied first, since some tests leave entries there, such as the time at
// which staff silenced a question. Returning the promise makes Jest wait for the new session
// before the test starts.
beforeEach(() => {
  stored.clear();
  return startOverAt(backend, {situation: 'rare-orders'});
});

/** Returns the order that has a dish with this memo. */
function findByMemo(memo: string): ServerOrder {
  // The result is the backend's own object, not a copy. Tests rely on this: an assignment such as
  // `order.status = 'CREATED'` changes what the server answers next, and reading `order.status`
  // later shows what a request has done. The error names the missing memo, where a later access to
  // `undefined` would not.
  const order = backend.world.orders.find(({entries}) => entries.some(entry => entry.memo === memo));
  if (!order) throw new Error(`The backend has no order "${memo}"`);
  return order;
}

/**
 * The order page is the real one; its neighbours are blank, so a test can check with
 * `openScreens()` that a press leads there without meeting the requests of that screen. A route to
 * which the page navigates in a test needs an entry here.
 */
const pages = {
  homepage: blank,
  orderDetail,
  editOrder: blank,
  shopCloseReason: blank,
  salesforceChat: blank,
  tutorialCondiment: blank,
};

/**
 * Waits for the further requests of sections and for reloads, and until the next press doesn't count as a double press.
 */
const settle = () => act(() => settled(backend, 60));

/**
 * Waits for one of three outcomes: the loaded order, the note about a cancelled order, or the
 * error. A test can therefore open a failing order with the same helper. `params` adds route
 * parameters, such as `readonly`. Each call renders a new navigator, so tests that call it again
 * unmount the former one first.
 */
async function open({id, businessId}: ServerOrder, params: object = {}) {
  renderNavigation(pages);
  act(() => navigate('orderDetail', {orderId: id, businessId, ...params}));
  await screen.findByTestId(/^(orderDetail_scrollDetail|orderDetail_canceled|orderError)$/);
  await settle();
}

/**
 * Replaces fields of the order in the store while the server keeps its own version, so a reload
 * would bring the old values back. The merge is shallow: a nested object such as
 * `governmentCampaign` is replaced as a whole.
 */
const changeOpenOrder = (changes: Partial<Order>) =>
  act(
    () => void dispatch(eventOrderDetail.setOnlineOrderDetail({...getState().orderDetail.value, ...changes} as Order)),
  );

/** Opens another order, like a press on its notice. */
async function openAnother() {
  // Waits for the id in the store, since the page for the former order is still there at first and
  // a look at the screen could find its texts. Tests that use this still find `orderDetail` once
  // among the open screens, so the same page takes over the new order.
  const {id, businessId} = findByMemo('Food coupon');
  act(() => navigate('orderDetail', {orderId: id, businessId}));
  await waitFor(() => expect(getState().orderDetail.value?.id).toBe(id));
}

/**
 * `getByTestId` throws if the element is missing or exists twice, so each press also checks that
 * exactly one such button is there.
 */
const press = (testID: string) => fireEvent.press(screen.getByTestId(testID));
/** Reads the alert from the store, since the root component draws it. */
const alertTitle = () => getState().customAlert.title;
/**
 * Calls the handler of the button at this index; index 1 is the one that confirms in the tests
 * below. If there is no such alert or button, nothing happens and nothing fails here, so the test
 * has to check the effect afterwards.
 */
const pressAlert = (index: number) => act(async () => getState().customAlert.buttons?.[index]?.onPress?.());

// The columns are the memo, the flags, the texts that must appear and those that must not. A
// string has to match a whole text, so "Ready" does not match "Ready (1/3)"; a regular expression
// may match a part. Two rows use the order "Food and delivery coupon": with the flag it shows
// "Delivery discount", without the flag it must not.
it.each<[string, string[], (string | RegExp)[], (string | RegExp)[]]>([
  ['Food coupon', [], ['Store Discount', '-20.00', '160.00'], ['Paid', '#5001', /^Accept within/]],
  ['Food and delivery coupon', ['omx-delivery-fee-coupon'], ['Delivery discount', '-15.00'], []],
  ['Food and delivery coupon', [], ['-20.00'], ['Delivery discount']],
  ['Promotion with its own dish', [], ['ชุดคู่หู', '99.00', '120.00'], []],
  ['Campaign, customer not yet', [], ['Using gov. campaign', 'Ying Chai Ying Dai campaign', 'Accept order'], []],
  ['Campaign, accepted before the customer confirmed', [], ['Waiting for payment', 'Call the customer'], []],
  ['Campaign, restaurant not yet', ['government-campaign'], ['Confirm in Tung Ngern'], []],
  ['Campaign and coupon', [], ['Order is good to go', 'Total from e-Payment', '390.00', '370.00'], []],
  ['VAT and service charge on top', [], ['Service charge', '23.50', 'VAT', '18.10'], []],
  ['VAT within the price', [], ['Subtotal'], ['VAT', 'Service charge']],
  ['Through an advertisement, no hurry, first order here', ['new-customer-badge'], ['Ad', 'New Customer'], []],
  ['Ready, and its rider takes his time', ['no-rush-badge'], ['Low-cost', 'อนันต์ ขับดี'], []],
  ['Partner voucher', [], ['PARTNER-2468'], []],
  ['Slip that nobody has checked yet', [], ['Bank statement', 'Pay slip will get deleted after 3 days'], []],
  ['Paid by bank transfer, with slip', [], ['Bank statement', /2.3 km/], [/Pay slip/]],
  [
    'No cutlery, sauces with a remark, and a free text',
    [],
    ["Don't need plastic cutleries", 'Need sauces / condiments', 'น้ำปลาเยอะ ๆ', 'ค่ากล่อง'],
    ['รับเครื่องปรุง', 'ไม่รับช้อนส้อมพลาสติก'],
  ],
  ['No peanuts, please', [], [/ไม่ใส่ถั่วลิสง/, 'No peanuts, please'], []],
  ['Edit that the customer still pays for', [], ['Payment pending'], ['Edit items', 'Ready']],
  ['Edit whose payment failed', [], ['Payment pending', 'Edit items', 'Ready'], []],
  ['Too late to mark it ready', ['revise-order-detail-page'], ['#5024'], ['Ready']],
  ['Delivered, then claimed', [], ['Order delivered', '฿100.00', 'Contact support team'], ['Edit items']],
  ['Half-half, cancelled', [], ['Order canceled', /Customer fail to make payment/], []],
  ['Cancelled without a reason while the rider was on the way', [], ['This order is claimable!'], [/^Reason/]],
  [
    'Cancelled by support, who says that the shop was closed',
    ['disputable-tooltip'],
    [/^Reason: ร้านปิด/],
    ['This order is claimable!', 'Accept order'],
  ],
])('The page of the order "%s" with the flags %j shows %j, but not %j', async (memo, flags, shown, hidden) => {
  // The flags have to be on before the page renders. A flag that is added later reaches an open
  // page through an update event, which this test doesn't send.
  for (const flag of flags) flagsOn.add(flag);
  await open(findByMemo(memo));
  // A text may occur more than once on the page, for example a price that is also the total. So
  // the check asks for at least one match, where `getByText` would throw for two.
  for (const text of shown) expect(screen.queryAllByText(text)).not.toHaveLength(0);
  for (const text of hidden) expect(screen.queryAllByText(text)).toHaveLength(0);
});

// The last column lists what remains of the three texts "Payment pending", "Edit items" and
// "Paid". Whatever the state of the payment, it must not hold both the first and the last. In the
// third row the order is already `DELIVERING`, and "Paid" alone is left although the edit has
// failed.
it.each<[string, string, Partial<Order>, string[]]>([
  ['whose customer still pays for an edit', 'Edit that the customer still pays for', {}, ['Payment pending']],
  ['whose card was declined', 'Edit whose payment failed', {}, ['Payment pending', 'Edit items']],
  ['that has left although an edit is not paid', 'Edit whose payment failed', {orderStatus: 'DELIVERING'}, ['Paid']],
])('The page never says both "paid" and "payment pending" of an order %s', async (_, memo, changes, shown) => {
  flagsOn.add('pick-up-order-editable');
  await open(findByMemo(memo));
  for (const customerType of ['DELIVERY', 'PICKUP']) {
    // The same order is shown once as a delivery and once as a pick-up, and both have to give the
    // same texts. The status from `changes` is applied in both rounds.
    changeOpenOrder({...changes, customerType});
    const texts = ['Payment pending', 'Edit items', 'Paid'];
    // `filter` keeps the order of `texts`, so the expected lists must name the texts in that order
    // too.
    expect(texts.filter(text => screen.queryAllByText(text).length > 0)).toEqual(shown);
  }
});

/**
 * A promotion item with a nested choice. The cast allows leaving out the fields that this test
 * doesn't need. Its dish name and "Iced tea" are what the test looks for.
 */
const set = {
  name: 'ชุดคู่หู',
  quantity: 1,
  totalPrice: 99,
  options: [{name: 'Drink', values: [{name: 'Iced tea'}]}],
} as Order['promotionItems'][number];
const cake = {name: 'Birthday cake', price: 500} as Order['additionalItems'][number];

// Each row gives the kind of customer, the changes that produce it and the texts that it adds to
// the common ones. For the shop's own rider, the fee of 25 must appear as "25.00" and the
// customer's total of 145 as "145.00".
it.each<[string, Partial<Order>, string[]]>([
  [
    'a table that has ordered more',
    {customerType: 'DINE_IN', tableLabel: 'A7'},
    ['Dine-in · Table A7', 'Birthday cake'],
  ],
  ['a cloud kitchen', {customerType: 'CLOUD_KITCHEN'}, []],
  [
    "the shop's own rider",
    {customerType: 'SELF_DELIVERY', selfDeliveryDriverFee: 25, customerTotalPrice: 145},
    ['Delivery fee', '25.00', '145.00'],
  ],
])(
  'The page lists for %s all items of the total, with the choices of a promotion item',
  async (who, changes, shown) => {
    // The cloud kitchen uses another account, whose shops must be loaded before the page opens.
    // The other rows stay with the shops of the session from `beforeEach`.
    if (who === 'a cloud kitchen') await loadShopsAt(backend, 'kitchen@example.com');
    await open(findByMemo(who === 'a cloud kitchen' ? 'From two kitchens, accepted' : 'In a hurry'));
    // The loaded dishes are passed as `latestAddedItems` too, so the page has dishes that a table
    // has added later. The empty default satisfies the type if no order is loaded.
    const {items = []} = getState().orderDetail.value ?? {};
    changeOpenOrder({...changes, latestAddedItems: items, promotionItems: [set], additionalItems: [cake]});
    for (const text of [...shown, 'ชุดคู่หู', /Iced tea/, 'Birthday cake']) {
      // Exactly one match is required: an item must neither be missing from the list nor appear in
      // two of its sections.
      expect(screen.queryAllByText(text)).toHaveLength(1);
    }
  },
);

/**
 * The disabled state belongs to the pressable element, while the tests find the text inside it. So
 * this climbs from the text through its parents until one is disabled, and returns false once it
 * has passed the root, whose parent is null.
 */
const isDisabled = (element: ReturnType<typeof screen.getByText> | null): boolean =>
  element !== null && (element.props.accessibilityState?.disabled === true || isDisabled(element.parent));

/** Returns the labels of the footer's buttons, with "-" before those that are disabled. */
const footer = () =>
  screen
    .queryAllByTestId('orderDetail_footer')
    .flatMap(bar => within(bar).getAllByText(/./))
    .map(text => (isDisabled(text) ? '-' : '') + text.props.children);

/**
 * A campaign that the customer has confirmed, without a time for the restaurant's confirmation. In
 * the table below it turns the "Ready" of an accepted delivery into "-Ready", but leaves "Accept
 * order" enabled.
 */
const locked = {governmentCampaign: {campaignType: 'KLK', customerConfirmTime: 1}} as Partial<Order>;
/**
 * These counts appear in the label of a waiting button: "-Ready (1/3)" while other parts are
 * pending. With the status `READY_TO_CALL_ROAMLY` the same counts give "-Ready (3/3)".
 */
const parts = {pendingOrders: 1, totalOrders: 3};
/**
 * The 1 merely stands for a time that is set. It separates a delivery that has the status
 * `READY_TO_PICK_UP` but still offers "Ready" from one that shows "-Waiting for Roamly".
 */
const ready = {orderReadyToPickUpTime: 1};

it('The page shows the rider, the voucher and the missing payment also while the rider is on the way or waits', async () => {
  await open(findByMemo('Campaign, accepted before the customer confirmed'));
  for (const orderStatus of ['DRIVER_CONFIRMED', 'DRIVER_ARRIVED']) {
    // The missing payment comes with the loaded order; the driver and the voucher are added on
    // top, so the three sections have to appear together in both statuses.
    changeOpenOrder({orderStatus, driver: {name: 'Anan'}, voucherPartnerCode: {code: 'P-1'}} as Partial<Order>);
    for (const text of [/Anan/, 'P-1', 'Call the customer']) expect(screen.queryAllByText(text)).not.toHaveLength(0);
  }
});

it('The footer offers the next step of an order by its customer type and status', async () => {
  await open(findByMemo('In a hurry'));
  // Each row holds the customer type, the status, further changes and the labels from left to
  // right, with "-" before a disabled button. An empty list means that the footer has no button.
  // Compare the two rows with `DINE_IN` and `IN_PROGRESS`: the order source alone turns "Finish
  // order" into "Ready" and removes "Cancel order".
  const cases: [string, string, Partial<Order>, string[]][] = [
    ['DELIVERY', 'CREATED', {}, ['Cancel order', 'Accept order']],
    ['DELIVERY', 'CREATED', locked, ['Cancel order', 'Accept order']],
    ['DELIVERY', 'CREATED', {updatePending: true}, []],
    ['SELF_DELIVERY', 'CREATED', {}, ['Cancel order', 'Accept order']],
    ['SELF_DELIVERY', 'IN_PROGRESS', {}, ['Cancel order', 'Ready']],
    ['SELF_DELIVERY', 'READY_TO_PICK_UP', ready, ['Delivered']],
    ['LOCKER', 'CREATED', {}, []],
    ['DELIVERY', 'IN_PROGRESS', {}, ['Ready']],
    ['DELIVERY', 'IN_PROGRESS', locked, ['-Ready']],
    ['DELIVERY', 'IN_PROGRESS', {orderReadyToPickUpUntilTime: 1}, []],
    ['PICKUP', 'IN_PROGRESS', locked, ['Cancel order', 'Ready']],
    ['PICKUP', 'IN_PROGRESS', {...locked, orderSource: 'CLOUD_KITCHEN'}, ['-Ready']],
    ['DINE_IN', 'IN_PROGRESS', {}, ['Cancel order', 'Finish order']],
    ['DINE_IN', 'IN_PROGRESS', {orderSource: 'CLOUD_KITCHEN'}, ['Ready']],
    ['DINE_IN', 'READY_TO_PICK_UP', ready, ['Finish order']],
    ['DINE_IN', 'PENDING_ADD', {}, ['Set as Inprogress']],
    ['DINE_IN', 'PENDING_ACCEPT', parts, ['-Set as Inprogress (1/3)']],
    ['DELIVERY', 'PENDING_DELIVERY', parts, ['-Ready (1/3)']],
    ['PICKUP', 'PENDING_PICK_UP', parts, ['-Order Picked Up (1/3)']],
    ['DELIVERY', 'READY_TO_CALL_ROAMLY', parts, ['-Ready (3/3)']],
    ['DELIVERY', 'READY_TO_PICK_UP', {}, ['Ready']],
    ['DELIVERY', 'READY_TO_PICK_UP', ready, ['-Waiting for Roamly']],
    ['PICKUP', 'READY_TO_PICK_UP', ready, ['Order Picked Up']],
    ['DELIVERY', 'DELIVERING', ready, ['-Delivering']],
    ['PICKUP', 'DELIVERING', ready, ['Order Picked Up']],
    ['DELIVERY', 'FINISH', {}, []],
  ];
  // Kept from before the first case, so that each case starts with the fields of the loaded order
  // and not with those that the case before has changed.
  const order = getState().orderDetail.value;
  const found = cases.map(([customerType, orderStatus, changes]) => {
    // The order of the spreads matters: first the loaded order, then no campaign, then the case.
    // `changes` comes last, since `locked` has to win over the null.
    changeOpenOrder({...order, governmentCampaign: null, customerType, orderStatus, ...changes});
    // Has the same shape as a row of `cases`, so one comparison covers the table, and a failure
    // shows the rows that differ together with their type and status.
    return [customerType, orderStatus, changes, footer()];
  });
  expect(found).toEqual(cases);
});

// Goes through the ticks of a kitchen's list up to the call for a rider. First one of two kitchens
// is ready, which gives "-Ready (1/2)"; then the status in the store is changed to show the button
// that depends on the ticks.
it('A cloud kitchen can call the rider once every dish is ticked', async () => {
  flagsOn.add('rtp-confirmation-popup');
  await loadShopsAt(backend, 'kitchen@example.com');
  const order = findByMemo('From two kitchens, accepted');
  await open(order);
  expect(footer()).toEqual(['-Ready (1/2)']);
  changeOpenOrder({orderStatus: 'READY_TO_CALL_ROAMLY'});
  // The index picks one of several boxes with the same test id. If the box is missing, the press
  // goes to the root element, which satisfies the type; the number of ticks then shows that
  // nothing was ticked.
  const tick = (testID: string, index: number) => fireEvent.press(screen.getAllByTestId(testID)[index] ?? screen.root);
  const ticks = () => getState().ui.orderDetailPage.checkOrder.length;

  // The order needs two ticks here. One gives a disabled button, the second enables it, and
  // another press on the first box takes that tick back, so the count falls from 2 to 1 and the
  // button is disabled again.
  tick('orderDetail_sectionBox', 0);
  expect(footer()).toEqual(['-Assign a Roamly']);
  tick('orderDetail_itemBox', 1);
  expect([ticks(), footer()]).toEqual([2, ['Assign a Roamly']]);
  tick('orderDetail_sectionBox', 0);
  expect([ticks(), footer()]).toEqual([1, ['-Assign a Roamly']]);

  // So far the new status exists in the store alone. The server must also know that the kitchens
  // are ready before the button sends its request, which should bring the order to
  // `FINDING_DRIVER`.
  kitchensAreReady(backend.world, order.id);
  tick('orderDetail_sectionBox', 0);
  press('assignRoamlyButton');
  await waitFor(() => expect(order.status).toBe('FINDING_DRIVER'));
  await settle();
  expect(openScreens()).toContain('orderDetail');
});

it('The page of a cancelled order only says that it is cancelled, unless it opens read-only or from a notice', async () => {
  const order = findByMemo('In a hurry');
  // Sends the event of a cancellation, with the ids as strings. The event doesn't change the
  // server, so the test sets `order.status` itself before it sends the event for the open order.
  const cancel = (orderId: number) =>
    act(async () =>
      messageEmitter.emit({data: {orderId: String(orderId), businessId: '1001', orderStatus: 'CANCELED_CUSTOMER'}}),
    );
  await open(order);
  // An event about another order must not open the message on this page.
  await cancel(order.id + 1);
  expect(getState().asyncOrder.bottomSheetType).toBeUndefined();
  order.status = 'CANCELED_CUSTOMER';
  await cancel(order.id);
  expect(getState().asyncOrder.bottomSheetType).toBe('cancelOrderOutsynced');
  await screen.findByText('This order has been cancelled');
  screen.unmount();

  const addNotice = (orderId: number) => dispatch(actionsNotification.addCancelNotification({data: {orderId}}));
  const getNotices = () => getState().notification.cancelNotification.map(({data}) => data?.orderId);
  // Notices open the page with `showsCancelled`.
  for (const param of ['readonly', 'showsCancelled']) {
    // One notice belongs to this order and one to another, which shows that opening the page
    // removes the first and leaves the second.
    for (const id of [order.id, order.id + 1]) addNotice(id);
    await open(order, {[param]: true});
    expect(screen.getByText('Order canceled')).toBeTruthy();
    expect(footer()).toEqual([]);
    // The notice disappears only for the order that staff have seen.
    expect(getNotices()).toEqual([order.id + 1]);
    screen.unmount();
    // The notice of the other order is still in the store. It has to go, or the second round would
    // start with three notices.
    dispatch(actionsNotification.resetCancelNotification());
  }
});

// Covers both moments at which a notice can meet the page: before the page opens, and while it is
// open. In the second part two notices arrive and the one for the other order remains.
it('The page removes the notice of its own new order, but not of an addition to the order', async () => {
  const order = findByMemo('Food coupon');
  const ids = {orderId: order.id, businessId: order.businessId};
  const addNotice = (orderId: number) =>
    act(async () => void dispatch(actionsNotification.addLocalNotification({data: {orderId}})));
  const getNotices = () => getState().notification.localNotification.map(({data}) => data?.orderId);
  await addNotice(order.id);
  await open(order);
  expect(getNotices()).toEqual([]);
  for (const id of [order.id, order.id + 1]) await addNotice(id);
  expect(getNotices()).toEqual([order.id + 1]);
  // Marks the order as one that has got more items. From then on a notice for the same id is about
  // the addition, so it stays, and the list holds both ids in the order of their arrival.
  note(ids, {addedItems: 'event'});
  await addNotice(order.id);
  expect(getNotices()).toEqual([order.id + 1, order.id]);
});

it('An edit that began as a cancellation keeps its origin while staff read the notice about discounts', async () => {
  await open(findByMemo('Food coupon'));
  // Starts the edit as the cancel flow does. The order has a coupon, so the notice about discounts
  // comes first, and the origin has to survive until staff press its button. It is then found
  // among the parameters of the editor.
  act(() => dispatch(orderGates.onEditOrder({skipConfirm: true, origin: 'CANCEL_ORDER'})));
  press('editOrder_ok');
  expect([openScreens(), frontParams()]).toEqual([
    'main homepage manageBranch orderDetail editOrder',
    {origin: 'CANCEL_ORDER'},
  ]);
});

// The columns are the end of the test name, whether a toast is expected, the changes that come
// with the new dish, and optionally what is opened above the page before the event arrives.
it.each<[string, boolean, Partial<ServerOrder>, (() => void)?]>([
  ['a toast says so', true, {}],
  ['no toast says so if the customer has to pay first', false, {unpaidEdit: 'WAITING'}],
  ['no toast says so if a table has ordered more', false, {status: 'PENDING_ADD'}],
  ['no toast says so in the editor, where the change may be from here', false, {}, () => navigate('editOrder')],
])(
  'The page shows what a colleague has changed in the open order, and %s',
  async (_, isTold, changes, openOther = () => {}) => {
    const order = findByMemo('In a hurry');
    await open(order);
    const [dish] = order.entries;
    // Builds the data at each call, since the status changes between the first and the second
    // event.
    const sendEvent = async () => {
      const data = {orderId: String(order.id), businessId: '1001', orderStatus: order.status};
      await act(async () => messageEmitter.emit({data}));
      await settle();
    };
    // A change of the status alone, such as a rider who has been found, is no reason for the
    // toast. This first event also shows that the toast checked later comes from the changed dish.
    order.status = 'DRIVER_CONFIRMED';
    await sendEvent();
    expect(getState().toast.text).toBeUndefined();
    act(openOther);
    Object.assign(order, changes);
    // Changes the dish inside the server's order. It is the first entry, and its new name is what
    // the page has to show after the reload.
    if (dish) Object.assign(dish, {name: 'Something else', quantity: 7});
    await sendEvent();
    // In the last row the editor covers the order page, whose elements then count as hidden.
    // Without the option the text would not be found there.
    expect(screen.getByText(/Something else/, {includeHiddenElements: true})).toBeTruthy();
    expect(getState().toast.text).toBe(isTold ? 'This order has changed' : undefined);
    if (!isTold) return;
    // The toast stays for hours, since staff may be at the stove. It closes when the editor opens.
    expect(getState().toast.timeout).toBeGreaterThan(3_600_000);
    act(() => navigate('editOrder'));
    expect(getState().toast.text).toBeUndefined();
  },
);

// The first reconnect reloads an order that is unchanged, so no message may appear. Then the order
// is cancelled and two requests are dropped: the page has to ask a third time by itself before it
// can learn of the cancellation.
it('When the network is back, the page retries until it has loaded the order, and tells staff if it is cancelled', async () => {
  const order = findByMemo('In a hurry');
  await open(order);
  act(reportReconnect);
  await settle();
  expect(getState().asyncOrder.bottomSheetType).toBeUndefined();

  order.status = 'CANCELED_CUSTOMER';
  backend.fail({operation: 'getOnlineOrderDetailById', drop: true, times: 2});
  act(reportReconnect);
  await screen.findByText('This order has been cancelled');
  expect(getState().asyncOrder.bottomSheetType).toBe('cancelOrderOutsynced');

  const asked = () => backend.requests.filter(({operation}) => operation === 'getOnlineOrderDetailById').length;
  screen.unmount();
  // Counts the requests after the page has been unmounted. Another reconnect must not raise the
  // number, or a closed page would still be listening.
  const before = asked();
  reportReconnect();
  await settled(backend, 60);
  expect(asked()).toBe(before);
});

it('In test mode, the test bar shows over test orders only', async () => {
  const [real, test] = [findByMemo('Food coupon'), findByMemo('In a hurry')];
  test.isTest = true;
  // Order matters: the mode has to be on before the list loads, and the list has to hold the test
  // order before the page opens, since the bar depends on finding the order in a list. The real
  // order is missing from the lists of the test mode, so its page shows no bar.
  await dispatch(actionsUserSettings.updateUserTestingMode({testingMode: true}));
  await dispatch(actionsOrder.getOrderList('IN_PROGRESS_WITH_READY_TO_PICKUP', test.businessId));
  await open(test);
  expect(screen.getByTestId('testbar')).toBeOnTheScreen();
  screen.unmount();
  await open(real);
  expect(screen.queryByTestId('testbar')).toBeNull();
});

// `isOn` is the mode after the change. In the first row it starts off and the order is real; in
// the second it starts on, the order is a test order, and the bar is there until the mode ends.
it.each([
  ['begins', 'a real order', true],
  ['ends', 'a test order', false],
])(
  'When the test mode %s on another device, the lists drop %s, and its page shows no test bar',
  async (_, kind, isOn) => {
    const order = findByMemo('Food coupon');
    order.isTest = kind === 'a test order';
    await dispatch(actionsUserSettings.updateUserTestingMode({testingMode: !isOn}));
    await dispatch(actionsOrder.getOrderList('IN_PROGRESS_WITH_READY_TO_PICKUP', order.businessId));
    await open(order);
    expect(screen.queryByTestId('testbar') !== null).toBe(!isOn);

    const user = backend.world.users.find(({id}) => id === getState().userSettings.value?.id);
    // Changes the user on the server and not through the action, as another device would. The
    // store still holds the old mode until `renewUserSettings` fetches the user.
    Object.assign(user ?? {}, {testingMode: isOn});
    await act(() => dispatch(renewUserSettings()));
    expect(getState().userSettings.value?.testingMode).toBe(isOn);
    expect(screen.queryByTestId('testbar')).toBeNull();
    // The lists of all statuses must be empty, since what they held belongs to the former mode.
    expect(Object.values(getState().orders).flatMap(({items}) => items)).toEqual([]);
  },
);

// Tests how a button that has just changed treats a press. The clock is replaced, so the time
// between a change and a press is exactly what a test adds to `now`. The rule in numbers: after an
// acceptance by others a press is held back for 3000 ms, after "ready" for 700 ms. A press within
// that time changes nothing on the server but tells staff what has happened; the next one does the
// step.
describe('A footer button that has replaced another one, since others have changed the order,', () => {
  let now = 0;
  beforeEach(() => {
    // `now` is not reset between tests but moves on by 1000 seconds, so a time that a module
    // remembers from the test before lies far in the past.
    now += 1_000_000;
    jest.spyOn(performance, 'now').mockImplementation(() => now);
  });
  afterEach(() => void jest.mocked(performance.now).mockRestore());

  /** Changes the open order on the server, and sends its event. */
  const changeElsewhere = async (order: ServerOrder, changes: Partial<ServerOrder>) => {
    // The server changes before the event goes out, since the page fetches the order when the
    // event arrives. The event contains the status but not the other changes.
    Object.assign(order, changes);
    const data = {orderId: String(order.id), businessId: '1001', orderStatus: order.status};
    await act(async () => messageEmitter.emit({data}));
    await settle();
  };
  const pressAfter = async (milliseconds: number, testID: string) => {
    // The clock moves before the press, so `milliseconds` is the time since the last step that
    // moved it. With 0, the press happens at the very moment of the change.
    now += milliseconds;
    press(testID);
    await settle();
  };
  // The message may come as an alert or as a toast. The alert goes first, so a toast is seen here
  // only if no alert has a title.
  const getMessage = () => getState().customAlert.title ?? getState().toast.text;
  const closeAlert = () => act(() => void dispatch(eventCustomAlert.closeCustomAlert(getState().customAlert.buttons)));

  // The columns are the test name, the order before, the change by others, the time of the first
  // press, the button, the message and the status after the second press. 2900 and 690 lie just
  // below the limits of 3000 and 700 ms that a later test checks.
  it.each<[string, Partial<ServerOrder>, Partial<ServerOrder>, number, string, string, string]>([
    [
      'accepted the order',
      {},
      {status: 'IN_PROGRESS'},
      2900,
      'readyToServeButton',
      'has been accepted already',
      'READY_TO_PICK_UP',
    ],
    [
      'marked the order as ready',
      {customerType: 'PICKUP', status: 'IN_PROGRESS'},
      {status: 'READY_TO_PICK_UP', readyTime: 1},
      690,
      'pickedUpOrderButton',
      'is marked as ready already',
      'FINISH',
    ],
    [
      'accepted the addition of a table',
      {customerType: 'DINE_IN', status: 'PENDING_ADD'},
      {status: 'IN_PROGRESS'},
      2900,
      'finishOrderButton',
      'has been accepted already',
      'FINISH',
    ],
  ])(
    'tells staff that somebody else has %s, and does its step at the second press',
    async (_, before, after, latest, testID, text, next) => {
      const order = findByMemo('Food coupon');
      // `CREATED` is the starting point unless `before` names another status; the spread has to
      // come last for that.
      Object.assign(order, {status: 'CREATED', ...before});
      await open(order);
      await changeElsewhere(order, after);
      expect(getMessage()).toBeUndefined();
      await pressAfter(latest, testID);
      // After the first press the server still has the status that the others have set. This
      // proves that the button has sent nothing.
      expect([order.status, getMessage()]).toEqual([after.status, `ID5001 ${text}`]);
      closeAlert();
      await pressAfter(400, testID);
      expect(order.status).toBe(next);
    },
  );

  // Here staff have accepted the addition themselves, and still the second press must not finish
  // the order: at the same place the accept button has become the one that finishes the table. The
  // second row gives the order a time for "ready" that has long passed, which must not change the
  // result.
  it.each<[string, Partial<ServerOrder>]>([
    ['has just ordered', {}],
    ['has ordered long ago', {rarities: () => ({orderReadyToPickUpUntilTime: 1})}],
  ])('does not finish the order of a table that %s if staff press twice to accept an addition', async (_, table) => {
    const order = findByMemo('Food coupon');
    Object.assign(order, {customerType: 'DINE_IN', status: 'IN_PROGRESS', ...table});
    // Has to follow the assignment, which sets `IN_PROGRESS`. The other way round, the assignment
    // would undo the waiting addition, and "Set as Inprogress" would not appear.
    customerAddsItems(backend.world, order.id);
    await open(order);
    fireEvent.press(screen.getByText('Set as Inprogress'));
    await settle();
    await pressAfter(1000, 'finishOrderButton');
    expect([order.status, getMessage()]).toEqual(['IN_PROGRESS', 'ID5001 has been accepted already']);
    closeAlert();
    await pressAfter(400, 'finishOrderButton');
    expect(order.status).toBe('FINISH');
  });

  // In the first row both changes arrive as one event, in the second as two. The message is the
  // same: it names the latest step.
  it.each<[string, Partial<ServerOrder>[]]>([
    ['at once', []],
    ['one after the other', [{status: 'IN_PROGRESS'}]],
  ])('does not finish an order that others have accepted and marked as ready %s', async (_, steps) => {
    const order = findByMemo('Food coupon');
    Object.assign(order, {status: 'CREATED', customerType: 'PICKUP'});
    await open(order);
    for (const step of [...steps, {status: 'READY_TO_PICK_UP', readyTime: 1} as const])
      await changeElsewhere(order, step);
    // For an order that has only become ready, 700 ms are enough. Here the acceptance is new to
    // staff as well, so the press is still too early after 2900 ms.
    await pressAfter(2900, 'pickedUpOrderButton');
    expect([order.status, getMessage()]).toEqual(['READY_TO_PICK_UP', 'ID5001 is marked as ready already']);
  });

  // The limits themselves count as enough: a press after exactly 3000 or 700 ms goes through at
  // once and shows no message.
  it.each([
    ['CREATED', 'IN_PROGRESS', 3000, 'readyToServeButton', 'READY_TO_PICK_UP'],
    // Staff at the counter wait for this button.
    ['IN_PROGRESS', 'READY_TO_PICK_UP', 700, 'pickedUpOrderButton', 'FINISH'],
  ] as const)(
    'does its step once staff have had time to see the change (%s, %s)',
    async (before, after, time, testID, next) => {
      const order = findByMemo('Food coupon');
      // A delivery shows the button for "ready" after the acceptance; a pick-up shows the button
      // for the handover once it is ready. So the customer type follows from the status that the
      // test leads to.
      Object.assign(order, {status: before, customerType: after === 'IN_PROGRESS' ? 'DELIVERY' : 'PICKUP'});
      await open(order);
      await changeElsewhere(order, {status: after, readyTime: after === 'IN_PROGRESS' ? null : 1});
      await pressAfter(time, testID);
      expect([order.status, getMessage()]).toEqual([next, undefined]);
    },
  );

  // Time counts only while the button can be seen. Each row has one function that covers the order
  // and one that uncovers it, with a whole page or with a dialog.
  it.each<[string, () => unknown, () => unknown]>([
    ['a page', () => navigate('salesforceChat'), goBack],
    [
      'a dialog',
      () => dispatch(eventOrderDetailPage.setOrderDetailPage({visiblePaidModal: true})),
      () => dispatch(eventOrderDetailPage.setOrderDetailPage({visiblePaidModal: false})),
    ],
  ])('counts as seen once %s above it has closed', async (_, cover, uncover) => {
    const order = findByMemo('Food coupon');
    order.status = 'CREATED';
    await open(order);
    await act(async () => void cover());
    await changeElsewhere(order, {status: 'IN_PROGRESS'});
    // A minute passes while the button is covered. It must not count: the press comes one second
    // after uncovering, which is below the 3000 ms, and so leads to the message.
    now += 60_000;
    await act(async () => void uncover());
    await pressAfter(1000, 'readyToServeButton');
    expect([order.status, getMessage()]).toEqual(['IN_PROGRESS', 'ID5001 has been accepted already']);
    closeAlert();
    // The button counts as seen, whatever opens and closes above it later.
    await act(async () => void cover());
    await act(async () => void uncover());
    await pressAfter(1000, 'readyToServeButton');
    expect(order.status).toBe('READY_TO_PICK_UP');
  });

  // The press comes 100 ms after the change, and the check follows without waiting. The message
  // therefore has to be in the store as soon as the tap returns.
  it('also tells staff of the change if a press comes too early for the new button', async () => {
    const order = findByMemo('Food coupon');
    order.status = 'CREATED';
    await open(order);
    await changeElsewhere(order, {status: 'IN_PROGRESS'});
    now += 100;
    tap(screen.getByTestId('readyToServeButton'));
    expect([order.status, getMessage()]).toEqual(['IN_PROGRESS', 'ID5001 has been accepted already']);
  });

  it.each([
    ['staff', null, true],
    ['the shop itself', 'SERVER', false],
  ])(
    'asks about the ticket unless the order was accepted automatically: %s accepted the order',
    async (_, autoAcceptType, isAsked) => {
      // Both are needed: the printer in the memory of the fake device, and the state in the store
      // that says it is connected. The variable `plugged` outlives the test, so the printer is
      // removed again at the end.
      plugged.sunmi = sunmiPrinter();
      dispatch(eventPrinter.setSunmiPrinterState(true));
      const order = findByMemo('Food coupon');
      order.status = 'CREATED';
      await open(order);
      await changeElsewhere(order, {status: 'IN_PROGRESS', autoAcceptType} as Partial<ServerOrder>);
      await pressAfter(1000, 'readyToServeButton');
      // The text is searched in the whole alert, so it doesn't matter whether the question is in
      // the title or in the message.
      expect(JSON.stringify(getState().customAlert).includes('Is there a ticket for 5001?')).toBe(isAsked);
      plugged.sunmi = undefined;
    },
  );

  it('tells staff of the change at once, even if the terminal takes long to look for a ticket', async () => {
    plugged.sunmi = sunmiPrinter();
    dispatch(eventPrinter.setSunmiPrinterState(true));
    const order = findByMemo('Food coupon');
    order.status = 'CREATED';
    await open(order);
    await changeElsewhere(order, {status: 'IN_PROGRESS'});
    // Holds back the answer of the device storage. `finishRead` is replaced once the promise is
    // created, and resolves it later with null, as if nothing were stored.
    let finishRead = () => {};
    const read = jest
      .spyOn(storage, 'getItem')
      .mockReturnValue(new Promise(resolve => (finishRead = () => resolve(null))));
    await pressAfter(2900, 'readyToServeButton');
    expect([order.status, getMessage()]).toEqual(['IN_PROGRESS', 'ID5001 has been accepted already']);
    // The spy goes before the answer is given, so later reads reach the storage again, while the
    // read that is under way still waits for `finishRead`.
    read.mockRestore();
    await act(async () => finishRead());
    await settle();
    // The message about the change came first, so the request to check the tickets is seen once
    // that one is closed. After the second alert too has closed, the button does its step.
    closeAlert();
    expect(getMessage()).toBe('Please check the tickets');
    closeAlert();
    await pressAfter(400, 'readyToServeButton');
    expect(order.status).toBe('READY_TO_PICK_UP');
    plugged.sunmi = undefined;
  });

  it('does its step if staff have pressed "Ready" in the list, and open the order before the response', async () => {
    const order = findByMemo('Food coupon');
    Object.assign(order, {status: 'IN_PROGRESS', customerType: 'PICKUP'});
    await dispatch(actionsOrder.getOrderList('IN_PROGRESS', order.businessId));
    // Holds back the response to "Ready" so that the page opens in between. The order of the next
    // lines matters: send the change, start to open the page, and only then answer.
    const answer = backend.hold({operation: 'orderStatusMarkReadyToPickUp'});
    const change = dispatch(actionsOrderDetailPage.updateOrderStatusById(order.id, 'READY_TO_PICK_UP'));
    const opening = open(order);
    answer();
    await Promise.all([change, opening]);
    // No time has passed, and still the press works: staff have made this change themselves, so
    // there is nothing to tell them.
    await pressAfter(0, 'pickedUpOrderButton');
    expect([order.status, getMessage()]).toEqual(['FINISH', undefined]);
  });

  it.each([
    ['accepted the order here', false],
    ['accepted the order here at the second try', true],
  ])('does its step at once if staff have %s, also after a rider is found', async (_, isLost) => {
    // Lets the dialog about preparing the order appear after the acceptance, as it may for staff.
    // It covers the page and is closed below before the next press.
    dispatch(eventStorage.setStorage({disablePreparingOrderPopup: false}));
    const order = findByMemo('Food coupon');
    order.status = 'CREATED';
    await open(order);
    // Drops the first request. The test presses once, so the order can reach `IN_PROGRESS` only
    // because the request is sent again.
    if (isLost) backend.fail({operation: 'orderStatusMarkInProgress', drop: true});
    await pressAfter(1000, 'acceptOrderButton');
    expect(order.status).toBe('IN_PROGRESS');
    act(() => void dispatch(eventOrderDetailPage.setOrderDetailPage({visiblePreparingOrderModal: false})));
    // A rider who is found changes the status once more, but not the step that staff have to do.
    // So the button must not start to wait again, and a press after 0 ms works.
    await changeElsewhere(order, {status: 'DRIVER_CONFIRMED'});
    await pressAfter(0, 'readyToServeButton');
    expect([order.status, getMessage()]).toEqual(['READY_TO_PICK_UP', undefined]);
  });

  it('tells staff of the change if their press on "Accept" has failed, and others accept the order later', async () => {
    const order = findByMemo('Food coupon');
    order.status = 'CREATED';
    await open(order);
    // The acceptance and the reload that could tell its result both fail. So the page can't say
    // whether the order is accepted and shows "Not known yet", while the server still has
    // `CREATED`.
    backend.fail({operation: 'orderStatusMarkInProgress', drop: true});
    backend.fail({operation: 'getOnlineOrderDetailById', drop: true});
    await pressAfter(1000, 'acceptOrderButton');
    expect([order.status, getMessage()]).toEqual(['CREATED', 'Not known yet']);
    closeAlert();
    // After 20 seconds the failed press must no longer pass for the cause of the acceptance.
    // Otherwise the page would take the step of somebody else for that of its own staff.
    now += 20_000;
    await changeElsewhere(order, {status: 'IN_PROGRESS'});
    await pressAfter(1000, 'readyToServeButton');
    expect([order.status, getMessage()]).toEqual(['IN_PROGRESS', 'ID5001 has been accepted already']);
  });

  it('tells staff of the change if they open the order from a list that still shows its old status', async () => {
    const order = findByMemo('Food coupon');
    order.status = 'CREATED';
    // The list is loaded while the order is new, and the server changes afterwards. Staff have
    // thus seen the old status in the list, and the page has to treat the loaded one as a change,
    // although it has never shown the old one itself.
    await dispatch(actionsOrder.getOrderList('CREATED', order.businessId));
    order.status = 'IN_PROGRESS';
    await open(order);
    await pressAfter(1000, 'readyToServeButton');
    expect([order.status, getMessage()]).toEqual(['IN_PROGRESS', 'ID5001 has been accepted already']);
  });
});

// The message waits as long as another screen covers the order. The store already holds the
// cancelled status by then, so the check in between shows that the message is held back and not
// merely late.
it('Staff read of a cancellation once they come back from the screen that covered the order', async () => {
  const order = findByMemo('In a hurry');
  await open(order);
  act(() => navigate('salesforceChat'));
  order.status = 'CANCELED_CUSTOMER';
  const data = {orderId: String(order.id), businessId: '1001', orderStatus: 'CANCELED_CUSTOMER'};
  await act(async () => messageEmitter.emit({data}));
  await waitFor(() => expect(getState().orderDetail.value?.orderStatus).toBe('CANCELED_CUSTOMER'));
  expect(getState().asyncOrder.bottomSheetType).toBeUndefined();
  await act(async () => goBack());
  expect(getState().asyncOrder.bottomSheetType).toBe('cancelOrderOutsynced');
});

// The flag decides where the failure is shown: on the page itself or in a popup. Both offer "Try
// Again", and the second request succeeds, after which the customer's name appears.
it.each(['page', 'popup'])('Staff can retry if the order could not be loaded, which a %s tells them', async place => {
  if (place === 'page') flagsOn.add('refactor-show-error-popup-logic');
  backend.fail({operation: 'getOnlineOrderDetailById', message: 'Out of order'});
  await open(findByMemo('In a hurry'));
  fireEvent.press(screen.getByText('Try Again'));
  expect(await screen.findByText('James')).toBeTruthy();
});

// Two order pages are open with the editor between them, while the store has room for one open
// order. A reconnect must therefore reload for the page in front alone, or the lower one would
// replace the order that staff are looking at.
it('When the network is back, an order below another one loads only once staff go back to it', async () => {
  const {id, businessId} = findByMemo('In a hurry');
  // The failure is set for 99 requests, so retries can't succeed before `mend` ends it.
  const mend = backend.fail({operation: 'getOnlineOrderDetailById', status: 503, times: 99});
  renderNavigation(pages);
  act(() => navigate('orderDetail', {orderId: id, businessId}));
  await screen.findByTestId('orderError');
  mend();
  act(() => navigate('editOrder'));
  const other = findByMemo('Food coupon');
  act(() => openOver('orderDetail', {orderId: other.id, businessId: other.businessId}));
  await waitFor(() => expect(getState().orderDetail.value?.id).toBe(other.id));
  act(reportReconnect);
  await settle();
  expect(getState().orderDetail.value?.id).toBe(other.id);
  // The first step back closes the upper order, the second the editor. Then the lower page is in
  // front again and has to load its order, since it had shown an error before.
  act(goBack);
  act(goBack);
  await waitFor(() => expect(getState().orderDetail.value?.id).toBe(id));
  expect(screen.queryByTestId('orderError')).toBeNull();
});

it('The page opens without the notice that is open on the page of another order', async () => {
  await open(findByMemo('In a hurry'));
  const notice = {visibleCouponAndPromotionInfoEditOrderModal: true};
  act(() => void dispatch(eventOrderDetailPage.setOrderDetailPage(notice)));
  // Shows that the notice was really open on the first page; otherwise its absence on the second
  // would prove nothing.
  expect(screen.getByTestId('editOrder_ok')).toBeOnTheScreen();
  act(() => navigate('editOrder'));
  const other = findByMemo('Food coupon');
  act(() => openOver('orderDetail', {orderId: other.id, businessId: other.businessId}));
  await waitFor(() => expect(getState().orderDetail.value?.id).toBe(other.id));
  await settle();
  expect(screen.queryByTestId('editOrder_ok')).toBeNull();
});

it('Staff who have left the order read nothing about its failed requests', async () => {
  const order = findByMemo('In a hurry');
  // Sends a request, leaves the page, and only then lets the server answer with 500. In any other
  // order, the failure would come while the page is still open, where a message is right. `fault`
  // says which request is held.
  const leaveAfter = async (ask: () => void, fault: object) => {
    const answer = backend.hold({...fault, status: 500});
    ask();
    act(goBack);
    answer();
    await settle();
    expect([openScreens(), getState().errorPopup.apiError]).toEqual(['main homepage manageBranch', undefined]);
  };
  // The first load has to fail so that "Try Again" exists for the first case. The second case
  // opens the order anew and leaves during the request that asks whether it can be edited.
  backend.fail({operation: 'getOnlineOrderDetailById', status: 500});
  await open(order);
  await leaveAfter(() => fireEvent.press(screen.getByText('Try Again')), {operation: 'getOnlineOrderDetailById'});
  act(() => navigate('orderDetail', {orderId: order.id, businessId: order.businessId}));
  await settle();
  await leaveAfter(() => press('orderDetail_editOrder'), {path: 'orders/*/editable'});
});

it('The page shows an error if the server does not know the order', async () => {
  renderNavigation(pages);
  act(() => navigate('orderDetail', {orderId: 1, businessId: 1001}));
  expect(await screen.findByTestId('orderError')).toBeTruthy();
});

it('The page still knows the shop of the order if the feature flags load late', async () => {
  await open(findByMemo('In a hurry'));
  flagsOn.add('refactor-show-error-popup-logic');
  // Sends the event that tells components about changed flags. The page then renders with another
  // way to show errors, and the shop in its state must survive this.
  await act(async () => void unleashClient.Context.emit('update'));
  await settle();
  expect(getState().ui.orderDetailPage.restaurant?.id).toBe(1001);
});

it('The header loses the number of an order when another order opens', async () => {
  flagsOn.add('revise-order-detail-page');
  // A function, since the options have to be read anew after the second order has opened.
  const title = () => navigationRef.getCurrentOptions();
  await open(findByMemo('Too late to mark it ready'));
  expect(title()).toMatchObject({title: 'Order detail #5024'});
  // The second order fails to load, so no new number arrives that could replace the old one. The
  // title must lose "#5024" all the same.
  backend.fail({operation: 'getOnlineOrderDetailById', message: 'Out of order'});
  act(() => navigate('orderDetail', {orderId: findByMemo('In a hurry').id, businessId: 1001}));
  await settle();
  expect(title()).toMatchObject({title: 'Order detail'});
});

it('The page closes at once if a link names no order', async () => {
  renderNavigation(pages);
  act(() => openRoute('orderDetail', {}));
  await waitFor(() => expect(openScreens()).not.toContain('orderDetail'));
  // Without an id there is nothing to request, so the store must not stay in the loading state
  // after the page has closed.
  expect(getState().orderDetail.isFetching).toBe(false);
});

/**
 * Key in the device storage for the moment at which staff asked not to see the question again that
 * day. The value is a time in milliseconds as a string, and it counts for its calendar day.
 */
const SILENCED = 'lastDoNotShowReadyToPickupConfirmationTime';

describe('The ready button', () => {
  const openHurried = async () => {
    flagsOn.add('rtp-confirmation-popup');
    const order = findByMemo('In a hurry');
    await open(order);
    return order;
  };
  /** Presses "Ready". `age`: how many milliseconds before that the order was placed. */
  const pressReady = async (age: number, changes: Partial<Order> = {}) => {
    // Stops the clock for the press, so the age of the order is exact. Otherwise the time that the
    // test itself takes would be added to it.
    const now = Date.now();
    const clock = jest.spyOn(Date, 'now').mockReturnValue(now);
    changeOpenOrder({orderPlacedTime: now - age, ...changes});
    await act(async () => fireEvent.press(screen.getByText('Ready')));
    clock.mockRestore();
  };
  const isQuestionGone = () => waitFor(() => expect(screen.queryAllByTestId('readyToPickup_ready').length).toBe(0));

  // An order of 58 seconds still leads to the question, while one of 60 seconds in the table below
  // does not. The third row has a stored time from an earlier day, which must not silence the
  // question today.
  it.each<[string, number, string | undefined]>([
    ['was just placed', 30_000, undefined],
    ['was placed almost a minute ago', 58_000, undefined],
    ['was just placed, even if staff silenced the question on an earlier day', 30_000, '1700000000000'],
  ])('asks staff to confirm that a delivery is ready which %s', async (_, age, silenced) => {
    if (silenced) stored.set(SILENCED, silenced);
    const order = await openHurried();
    await pressReady(age);
    fireEvent.press(await screen.findByTestId('readyToPickup_notYet'));
    await isQuestionGone();
    // "Not yet" has no effect: the order is still being prepared, and the stored time is the one
    // from before, or none.
    expect([order.status, stored.get(SILENCED)]).toEqual(['IN_PROGRESS', silenced]);

    await settle();
    await pressReady(age);
    fireEvent.press(await screen.findByTestId('readyToPickup_notShowAgainToday'));
    await act(async () => press('readyToPickup_ready'));
    await isQuestionGone();
    expect(order.status).toBe('READY_TO_PICK_UP');
    // Compares the days and not the moments, since the exact time of the press isn't known here.
    expect(new Date(Number(stored.get(SILENCED))).toDateString()).toBe(new Date().toDateString());
    await settle();
  });

  // The counterpart of the table above. An age of -5000 means that the order was placed in the
  // future by this device's clock, which gives no question. A pick-up gives none either, even if
  // it is just as young as a delivery that does.
  it.each<[string, number, Partial<Order>, boolean]>([
    ['placed a minute ago', 60_000, {}, false],
    ['placed by a clock that runs ahead', -5000, {}, false],
    ['that the customer picks up', 30_000, {customerType: 'PICKUP'}, false],
    ['on a day for which staff have silenced the question', 30_000, {}, true],
  ])('asks nothing for an order %s', async (_, age, changes, isSilenced) => {
    if (isSilenced) stored.set(SILENCED, String(Date.now()));
    const order = await openHurried();
    await pressReady(age, changes);
    await waitFor(() => expect(order.status).toBe('READY_TO_PICK_UP'));
    await settle();
  });
});

// The sheet was opened while the order could still be changed. The status changes below it, and
// the choice made afterwards must lead to the message and neither to the editor nor to a
// cancellation.
it.each([
  ['visibleContactCustomerReasonModal', 'contactReason_shopClose'],
  ['visibleContactCustomerReasonModal', 'contactReason_outOfStock'],
  ['visibleEditOrCancelAfterAcceptOrderBottomSheet', 'orderDetail_cancelThisOrderButton'],
])(
  'Staff who choose from a sheet read first that the order has become ready meanwhile (%s, %s)',
  async (sheet, choice) => {
    const order = findByMemo('In a hurry');
    await open(order);
    act(() => void dispatch(eventOrderDetailPage.setOrderDetailPage({[sheet]: true})));
    Object.assign(order, {status: 'READY_TO_PICK_UP', readyTime: 1});
    const data = {orderId: String(order.id), businessId: '1001', orderStatus: order.status};
    await act(async () => messageEmitter.emit({data}));
    await settle();
    press(choice);
    expect(alertTitle()).toBe('ID5017 is marked as ready already');
    expect(openScreens()).toBe('main homepage manageBranch orderDetail');
  },
);

// The second column is the notice or alert that the choice leads to. `undefined` means that the
// reason isn't offered at all, as for an order whose customer still pays for an edit.
it.each([
  ['Food and delivery coupon', 'editOrder_ok'],
  ['Card that can be charged anew only later', 'cannotEdit_close'],
  ['Paid in a way that allows no edits', 'Unable to edit this order'],
  ['Campaign, restaurant not yet', 'Unable to edit this order'],
  ['Edit that the customer still pays for', undefined],
])(
  'Order "%s": the reason "out of stock" for a phone call allows no more edits than the edit button',
  async (memo, notice) => {
    await open(findByMemo(memo));
    press('orderDetail_callCustomer');
    const choice = screen.queryByTestId('contactReason_outOfStock');
    if (choice) fireEvent.press(choice);
    await settle();
    // The two notices are dialogs on the page, while "Unable to edit this order" is an alert in
    // the store. The check below takes the alert if there is one, and else the dialog.
    const shown = screen.queryByTestId(/^(editOrder_ok|cannotEdit_close)$/)?.props.testID;
    expect([choice !== null, alertTitle() ?? shown]).toEqual([notice !== undefined, notice]);
    expect(openScreens()).toBe('main homepage manageBranch orderDetail');
  },
);

it("Only support can cancel a campaign's order, even if the shop is closed", async () => {
  const order = findByMemo('Campaign, restaurant not yet');
  await open(order);
  press('orderDetail_callCustomer');
  press('contactReason_shopClose');
  // Confirms the question about closing the shop. The next alert refers staff to support, and the
  // order stays `IN_PROGRESS`.
  await pressAlert(1);
  expect([alertTitle(), order.status]).toEqual(['Contact support to cancel', 'IN_PROGRESS']);
});

describe('The reason "shop closed" for a phone call', () => {
  const detail = 'main homepage manageBranch orderDetail';
  // The toast after a cancellation. Its presence tells the tests that the order has been
  // cancelled; `undefined` in its place means that no success was reported.
  const cancelled = 'ID5017 Order canceled\nThe number of cancel times 2/5';
  const reject = {reason: 'SHOP_CLOSED', description: 'หลังรับ auto: ร้านปิด'};

  const closeFirst = 'Close the store before you call';
  // Goes from the phone button to the confirmed question. `meanwhile` runs while the question is
  // open, so a test can read it or change the order below it. Sixty seconds after the acceptance a
  // cancellation is still possible, 700 seconds after it no longer.
  const confirmClosed = async (secondsSinceAcceptance: number, meanwhile = async () => {}, title = closeFirst) => {
    const order = findByMemo('In a hurry');
    await open(order);
    changeOpenOrder({acceptedTime: Date.now() - secondsSinceAcceptance * 1000});
    press('orderDetail_callCustomer');
    press('contactReason_shopClose');
    // The title starts with the last four characters of the order code, here "ID5017".
    expect(alertTitle()).toBe(`ID${order.code.slice(-4)}: ${title}`);
    await meanwhile();
    await pressAlert(1);
    return order;
  };

  // The second column names the request that fails. If it is the cancellation, there is no toast,
  // no rejection on the server and no way to the next screen. If it is closing the shop, the order
  // is cancelled all the same, but the page stays open.
  it.each([
    ['cancels the order and closes the shop', '', `${detail} shopCloseReason`, cancelled, reject],
    ['reports no success if the order could not be cancelled', 'orderStatusMarkCanceledOwner', detail, undefined, null],
    [
      'only says that the order is cancelled if the shop could not be closed',
      'businessUpdate',
      detail,
      cancelled,
      reject,
    ],
  ])('%s', async (_, operation, screens, text, rejected) => {
    if (operation) backend.fail({operation, message: 'Out of order'});
    const order = await confirmClosed(60);
    await waitFor(() => expect(getState().toast.text).toBe(text));
    await settle();
    expect([openScreens(), order.reject]).toEqual([screens, rejected]);
  });

  it('only cancels the order if it is a test order, and says so before', async () => {
    ownTestOrderIds.add(findByMemo('In a hurry').id);
    // Runs while the question is open, since the text must tell staff before they confirm that the
    // shop stays as it is. At the end the server's shop still takes orders.
    const read = async () =>
      expect(getState().customAlert.message).toContain('your shop and its menu stay as they are');
    const order = await confirmClosed(60, read, 'Order cancellation confirmation');
    await waitFor(() => expect(getState().toast.text).toBe(cancelled));
    await settle();
    expect([openScreens(), order.reject]).toEqual([detail, reject]);
    expect(backend.world.businesses.find(({id}) => id === 1001)?.deliveryStatus.allowedToPlaceOrder).toBe(true);
  });

  it("leads to the customer's number even if the server applies the cancellation later", async () => {
    flagsOn.add('async-order-update');
    // The server accepts the cancellation but applies it later. The page must lead on without
    // waiting for the new status, and without the message for orders changed in the background.
    backend.world.isSlow = true;
    await confirmClosed(60);
    await waitFor(() => expect(openScreens()).toBe(`${detail} shopCloseReason`));
    expect(getState().asyncOrder.bottomSheetType).toBeUndefined();
  });

  it('shows staff no message about their own cancellation', async () => {
    // Holds back the answer to closing the shop, so the event of the cancellation arrives in the
    // middle of the flow. At that point it could be mistaken for a cancellation by somebody else.
    const answer = backend.hold({operation: 'businessUpdate'});
    const order = await confirmClosed(60);
    await waitFor(() => expect(order.status).toBe('CANCELED_OWNER'));
    const data = {orderId: String(order.id), businessId: '1001', orderStatus: 'CANCELED_OWNER'};
    await act(async () => messageEmitter.emit({data}));
    expect([openScreens(), getState().asyncOrder.bottomSheetType]).toEqual([detail, undefined]);
    answer();
    await waitFor(() => expect(openScreens()).toBe(`${detail} shopCloseReason`));
  });

  it.each([
    ['cancels', 'CANCELED_OWNER', cancelled],
    ['does not cancel, since it is ready by now,', 'READY_TO_PICK_UP', undefined],
  ])(
    '%s the order that staff were asked about, even if a notice has opened another one below the question',
    async (_, status, text) => {
      // Another order takes over the page while the question is open. The confirmation must still
      // apply to the order named in the question. In the second row that order has become ready,
      // so it must keep its status.
      const order = await confirmClosed(60, async () => {
        await openAnother();
        if (!text) Object.assign(findByMemo('In a hurry'), {status, readyTime: 1});
      });
      await settle();
      expect([order.status, getState().toast.text, openScreens()]).toEqual([status, text, detail]);
    },
  );

  it('does not lead to the customer of another order that is open by then', async () => {
    // The cancellation is done, but the shop isn't closed yet when another order opens. The toast
    // still comes, while the step to the customer's number is left out, since it would now belong
    // to the wrong order.
    const answer = backend.hold({operation: 'businessUpdate'});
    const order = await confirmClosed(60);
    await waitFor(() => expect(order.status).toBe('CANCELED_OWNER'));
    await openAnother();
    answer();
    await waitFor(() => expect(getState().toast.text).toBe(cancelled));
    expect(openScreens()).toBe(detail);
  });

  it('leads to support if it is too late to cancel', async () => {
    // 700 seconds are too long after the acceptance, so confirming leads to support and leaves the
    // order as it is.
    const order = await confirmClosed(700);
    expect(alertTitle()).toBe('Contact support to cancel');
    expect(order.status).toBe('IN_PROGRESS');
  });
});

// The limit lies between the two values: 2600 seconds are 43 minutes and 20 seconds, 2800 are 46
// minutes and 40 seconds.
it.each([
  [2600, true],
  [2800, false],
])('Staff can phone the customer %d seconds after the end of the order: %s', async (seconds, isCallable) => {
  const order = findByMemo('Delivered, then claimed');
  // Moves the whole history to one moment, so the end of the order is that long ago, whichever
  // step marks it.
  for (const step of order.history) step.time = Date.now() - seconds * 1000;
  flagsOn.add('refactor-show-error-popup-logic');
  await open(order);
  await waitFor(() => expect(screen.queryByTestId('orderDetail_callCustomer') !== null).toBe(isCallable));
});

it('The order stays visible while staff accept it, and while it reloads', async () => {
  flagsOn.add('refactor-show-error-popup-logic');
  const order = findByMemo('Food coupon');
  order.status = 'CREATED';
  await open(order);
  const isShown = () => screen.queryAllByText('Store Discount', {includeHiddenElements: true}).length > 0;
  // Both requests are held, first the acceptance and then the reload. The loop answers them in
  // this order and checks before each answer that the page is loading and still shows the order.
  const answers = ['orderStatusMarkInProgress', 'getOnlineOrderDetailById'].map(operation => backend.hold({operation}));
  await act(async () => press('acceptOrderButton'));
  for (const answer of answers) {
    await waitFor(() => expect([getState().orderDetail.isFetching, isShown()]).toEqual([true, true]));
    await act(async () => answer());
  }
  await waitFor(() => expect(getState().orderDetail.isFetching).toBe(false));
  expect(isShown()).toBe(true);
});

it('The notice about a failed payment shows only once, even if the order reloads', async () => {
  await open(findByMemo('Edit whose payment failed'));
  press('paymentFail_viewOrder');
  // Calls the handler for pulling down the list directly. The order reloads with the same failed
  // payment, which must not open the notice a second time.
  await act(async () => screen.getByTestId('orderDetail_scrollDetail').props.refreshControl.props.onRefresh());
  await settle();
  expect(screen.getByTestId('orderDetail_scrollDetail')).toBeTruthy();
  expect(screen.queryByTestId('paymentFail_viewOrder')).toBeNull();
});

it('The notice about a paid edit shows only once', async () => {
  const order = findByMemo('Edit that the customer still pays for');
  await open(order);
  const reload = () =>
    act(async () => {
      await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001}));
    });
  // The customer has now paid for the edit. The page learns this from the reload and shows the
  // notice; its button removes the order from the pending ones, so there is no reason to show it
  // again.
  order.unpaidEdit = null;
  await reload();
  fireEvent.press(await screen.findByTestId('editOrderSucessPopup_button_ok'));
  expect(getState().orderUpdatePending.orderPendings).toEqual([]);
  expect(screen.queryByTestId('editOrderSucessPopup_button_ok')).toBeNull();
});

it.each([
  [undefined, 'Image saved to gallery', undefined],
  [new Error('The slip has been deleted'), undefined, 'An error has occured'],
])('Staff read whether the payment slip is saved (%s)', async (failure, text, title) => {
  // Set in both rows, also to `undefined`, so the failure of one row can't reach the other.
  // Success gives a toast, failure an alert.
  saved.failure = failure;
  await open(findByMemo('Paid by bank transfer, with slip'));
  await act(async () => press('orderDetail_saveSlip'));
  expect([getState().toast.text, getState().customAlert.title]).toEqual([text, title]);
});

it('A report sends the history of the order, and hides the hint about reports', async () => {
  const order = findByMemo('Cancelled without a reason while the rider was on the way');
  await open(order);
  await act(async () => press('orderDetail_reportButton'));
  await waitFor(() => expect(openScreens()).toContain('salesforceChat'));
  const {preChatData} = (frontParams() ?? {}) as {preChatData: Record<string, string>};
  expect(preChatData.orderId).toBe(order.code);
  // The log is sent as a string of JSON and must have as many entries as the server's history of
  // the order.
  expect(JSON.parse(preChatData.orderStatusLog ?? '')).toHaveLength(order.history.length);
  expect(preChatData).not.toHaveProperty('isDisputable');
  // The device remembers by order id that a report was made. The hint "This order is claimable!"
  // depends on it and disappears at once.
  expect(JSON.parse(stored.get('reportClickedByOrderId') ?? '')).toEqual({[order.id]: true});
  expect(screen.queryByText('This order is claimable!')).toBeNull();
});

it('A report opens no chat if staff have left the order', async () => {
  await open(findByMemo('Cancelled without a reason while the rider was on the way'));
  // Holds back the data for the chat, so another order can open between the press and the answer.
  // The late answer must not open a chat above it.
  const answer = backend.hold({operation: 'getMyPreChatReportClaim'});
  press('orderDetail_reportButton');
  await openAnother();
  answer();
  await settle();
  expect(openScreens()).not.toContain('salesforceChat');
});

it('The page resets its state in the store when it closes', async () => {
  await open(findByMemo('In a hurry'));
  act(() => void dispatch(eventOrderDetailPage.setOrderDetailPage({visiblePaidModal: true})));
  // While a dialog is open on the page, popups are disabled. If this stayed so after the page has
  // closed, it would affect the other screens.
  expect(getState().popup.disable).toBe(true);
  screen.unmount();
  // The comparison is exact: no order and no awaited id may be left over for the page that opens
  // next.
  expect(getState().orderDetail).toEqual({isFetching: false});
  expect(getState().ui.orderDetailPage.visiblePaidModal).toBe(false);
  expect(getState().popup.disable).toBe(false);
});

it('An order stays unread if it loads after staff have left its page', async () => {
  const order = findByMemo('Food coupon');
  order.isRead = false;
  const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
  renderNavigation(pages);
  act(() => navigate('orderDetail', {orderId: order.id, businessId: order.businessId}));
  // The request has to be on its way before staff leave, which the awaited id shows. Without this
  // wait the test could go back before anything was asked.
  await waitFor(() => expect(getState().orderDetail.awaitedId).toBe(order.id));
  act(goBack);
  answer();
  await settle();
  expect(order.isRead).toBe(false);
});
