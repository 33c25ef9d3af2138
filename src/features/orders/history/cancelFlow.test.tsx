/*
 * Tests how staff cancel an order, from the reason to the confirming alert, and what follows: the
 * shop closes, dishes are marked as sold out, or staff go on to the editor or the support chat. A
 * typical test calls `open`, which loads an order into the store and shows a screen, then presses
 * a button and answers the alert through `pressAlert`. The store is what the app believes, while
 * `backend.world` is what the server holds, and many cases make the two differ. Failures, held
 * responses and status changes therefore have to be set at the right moment between these steps.
 */
import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {store} from '@/app/store';
import {DAYS} from '@/base/constants/dates';
import {goBack, openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
import {endEdit} from '@/features/orders/order/editedTickets';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {eventPrinter} from '@/shared/printing/state/printer';
import type {Business} from '@/store/business';
import {actionsBranch} from '@/store/operations/branch';
import {actionsChain} from '@/store/operations/chain';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {ALL_BRANCHES} from '@/store/state/branch';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import {customerCancels, customerOrders, shortCode} from '../../../../backend/world/orders';
import {markSoldOut} from './operations/soldOut';
import OrderCancel from './screens/OrderCancel/OrderCancel';
import OrderCancelConfirm from './screens/OrderCancelConfirm/OrderCancelConfirm';
import SelfCancelContactCSOrders from './screens/SelfCancelContactCSOrders/SelfCancelContactCSOrders';
import {CSOrdersFilterContextProvider, useCSOrderDateRangeFilterContext} from './supportFilters';

const orderCancel: AnyScreen = OrderCancel;
const orderCancelConfirm: AnyScreen = OrderCancelConfirm;
const selfCancelContactCSOrders: AnyScreen = SelfCancelContactCSOrders;

const {dispatch, getState} = store;
const shop = () => backend.world.businesses.find(({id}) => id === 1001);
const alert = () => getState().customAlert;
/**
 * In these tests, button 1 confirms or goes on, and button 0 goes back or closes. A button that
 * doesn't exist is skipped without an error, so a test has to check the result afterwards. The
 * callback is async, so if the handler returns a promise, act waits for it.
 */
const pressAlert = (index: number) => act(async () => alert().buttons?.[index]?.onPress?.());

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'cancel-and-complain'}));

type Opening = {age?: number; reason?: string; customerName?: string};

/** Opens a cancel screen. `age`: milliseconds since the order was accepted. */
async function open(name: string, {age = 10_000, reason, customerName = 'Accepted by the app'}: Opening = {}) {
  const found = backend.world.orders.find(({customer}) => customer.name === customerName);
  const wanted = {orderId: found?.id ?? 0, businessId: 1001, replaceCurrentState: true};
  const order = await dispatch(actionsOrderDetail.getOnlineOrderDetailById(wanted));
  if (!found || !order) throw new Error('There is no order to cancel');
  // Moves the acceptance only in a copy for the store. With the default age of 10 000 ms, the
  // order was accepted ten seconds ago, well inside the time limit for cancelling. The backend's
  // order keeps its own time.
  dispatch(eventOrderDetail.setOnlineOrderDetail({...order, acceptedTime: Date.now() - age}));
  renderNavigation({
    homepage: blank,
    order: blank,
    orderDetail: blank,
    editOrder: blank,
    orderCancel,
    orderCancelConfirm,
    outOfStock: blank,
    disableOrderItemConfirmation: blank,
    salesforceChat: blank,
  });
  act(() => openRoute(name, {restaurant: getState().restaurant.value, reason}));
  // The world's order itself, not the copy in the store. Tests read its `status` to see what the
  // server has done, and write to it to play a customer, rider or colleague.
  return found;
}

// 598 000 ms is 9 minutes 58 seconds and 604 000 ms is 10 minutes 4 seconds, so the limit lies
// between the two. Before it, an alert asks staff to confirm. After it, the button opens the
// support chat without an alert.
it.each([
  [598_000, 'main homepage manageBranch orderCancelConfirm', true],
  [604_000, 'main homepage manageBranch orderCancelConfirm salesforceChat', false],
])('%d ms after the acceptance, the cancel button leads to "%s"', async (age, screens, isAsked) => {
  await open('orderCancelConfirm', {age, reason: 'SHOP_CLOSED'});
  const cancel = await screen.findByTestId('orderCancelConfirm_cancel');
  // Rendering takes time, so the order is a little older than `age` by now, and 598 000 could slip
  // past the limit. The clock stands still at the acceptance plus `age` just for the press, and
  // runs again at once because later waits need it.
  const clock = jest.spyOn(Date, 'now').mockReturnValue((getState().orderDetail.value?.acceptedTime ?? 0) + age);
  fireEvent.press(cancel);
  clock.mockRestore();
  expect(openScreens()).toBe(screens);
  expect('title' in alert()).toBe(isAsked);
});

it("the shop closes even if the cancelled order can't be loaded again", async () => {
  const order = await open('orderCancelConfirm', {reason: 'SHOP_CLOSED'});
  fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
  // Set only now, because `open` loads the order with the same operation and needs it to succeed.
  // The loads after the confirmation fail, up to five times, and the closing must not depend on
  // one that works.
  backend.fail({operation: 'getOnlineOrderDetailById', message: '500 No', times: 5});
  await pressAlert(1);
  await waitFor(() => expect(alert().title).toBe(t('order.inProgressCancel.cancelSuccess')));
  expect([order.status, shop()?.deliveryStatus.allowedToPlaceOrder]).toEqual(['CANCELED_OWNER', false]);
  await pressAlert(1);
  expect(openScreens()).toBe('main homepage manageBranch order');
  expect(getState().toast.text).toContain('1/5');
});

it.each([
  ['the response to the cancellation is lost', 'orderStatusMarkCanceledOwner', '500 No', 1],
  ['the server refuses to close it at first', 'businessUpdate', '400 No', 2],
])('the shop closes even if %s', async (_case, operation, message, presses) => {
  const order = await open('orderCancelConfirm', {reason: 'SHOP_CLOSED'});
  const press = async () => {
    fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
    await pressAlert(1);
    await act(() => settled(backend, 100));
  };
  // The request fails in this case, so the test writes the status that the server would have if it
  // had applied the cancellation. The app can't learn from the response that it worked.
  if (presses === 1) order.status = 'CANCELED_OWNER';
  backend.fail({operation, message});
  // `fail` without `times` hits one request. A refused closing therefore needs a second round: the
  // first one meets the refusal, and the second, still on the same page, closes the shop.
  for (let count = 0; count < presses; count++) await press();
  expect(alert().title).toBe(t('order.inProgressCancel.cancelSuccess'));
  expect([order.status, shop()?.deliveryStatus.allowedToPlaceOrder]).toEqual(['CANCELED_OWNER', false]);
});

it.each([
  ['NOT_AVAILABLE', [t('common.ok')]],
  ['SHOP_CLOSED', [t('order.inProgressCancel.longCloseButton'), t('order.inProgressCancel.closeButton')]],
])('%s keeps an earlier closing that lasts longer, and the alert says so', async (reason, buttons) => {
  const order = await open('orderCancel', {customerName: 'New delivery'});
  const tomorrow = Date.now() + 86_400_000;
  const closed = {forceClose: true, forceOpen: false, allowedToPlaceOrder: false, forceStatusEndAt: tomorrow};
  Object.assign(shop() ?? {}, {deliveryStatus: closed});
  fireEvent.press(await screen.findByTestId(`orderCancel_${reason}`));
  await pressAlert(1);
  const getAlertText = () => `${alert().title} ${alert().message}`;
  await waitFor(() => expect(getAlertText()).toContain(t('open_close.closetemporary')));
  await act(() => settled(backend, 100));
  expect([order.status, shop()?.deliveryStatus]).toEqual(['CANCELED_OWNER', closed]);
  expect(alert().buttons?.map(({text}) => text)).toEqual(buttons);
});

describe('a shop that takes orders closes, even if the app shows an old status:', () => {
  const openByHours = {allowedToPlaceOrder: true, forceClose: false, forceOpen: false, forceStatusEndAt: null};
  const openByHand = {...openByHours, forceOpen: true, forceStatusEndAt: Date.now() + 7_200_000};
  const closedByHours = {...openByHours, allowedToPlaceOrder: false};
  // This closing ends 600 000 ms, ten minutes, from now. The cases show it in the app while the
  // server already has the shop open, so an app that went by its own status would see no need to
  // close it.
  const closedForAnHour = {...closedByHours, forceClose: true, forceStatusEndAt: Date.now() + 600_000};
  // Local time as HH:MM. At 13:45, clock(-1) is 12:45 and clock(3) is 16:45, so hours built from
  // them contain the present. Past midnight it starts again at 00:00: at 22:30, clock(3) is 01:30.
  const clock = (hours: number) => new Date(Date.now() + hours * 3_600_000).toTimeString().slice(0, 5);

  /**
   * Staff press the reason, and an alert asks them to confirm it. `shown`: the shop's status in the app. `now`: its
   * status on the server.
   */
  async function choose(page: string, reason: string, [shown, now]: [object, object], deliveryHours: object[]) {
    const business = shop();
    if (!business) throw new Error('There is no shop');
    Object.assign(business.businessInformation, {deliveryHours, workingHours: deliveryHours});
    Object.assign(business, {deliveryStatus: shown});
    // Loads `shown` from the backend into the store. The page must open only after the wait below,
    // as `open` hands it the restaurant that the store holds at that moment.
    await dispatch(actionsChain.update());
    await waitFor(() => expect(getState().restaurant.value?.deliveryStatus).toMatchObject(shown));
    await open(page, page === 'orderCancel' ? {customerName: 'New delivery'} : {reason});
    // Changes the server after the app has loaded the shop, so from here the two can disagree.
    // Done before the press, so that whatever the app loads on cancelling already has the real
    // status.
    Object.assign(business, {deliveryStatus: now});
    fireEvent.press(await screen.findByTestId(page === 'orderCancel' ? `orderCancel_${reason}` : `${page}_cancel`));
    return business;
  }
  async function cancel(...choice: Parameters<typeof choose>) {
    const business = await choose(...choice);
    await pressAlert(1);
    return business;
  }
  const allDay = DAYS.map(day => ({day, from: '00:00', to: '23:59'}));
  // Opening hours on the next day alone, so that the shop is outside its hours today. The
  // remainder makes the week go round: on a Saturday getDay gives 6, and (6 + 1) % 7 is 0, which
  // getDay uses for Sunday.
  const tomorrow = [{day: DAYS[(new Date().getDay() + 1) % 7], from: '10:00', to: '11:00'}];

  it.each([
    ['orderCancel', 'NOT_AVAILABLE', 'closed for an hour', closedForAnHour, openByHours, allDay],
    ['orderCancel', 'SHOP_CLOSED', 'closed by its hours', closedByHours, openByHours, allDay],
    ['orderCancelConfirm', 'ALMOST_CLOSE', 'closed for an hour', closedForAnHour, openByHand, allDay],
    ['orderCancelConfirm', 'NOT_AVAILABLE', 'opened by hand after its hours', openByHand, openByHand, tomorrow],
  ])('%s, %s, shown as %s', async (page, reason, _, shown, now, hours) => {
    const business = await cancel(page, reason, [shown, now], hours);
    await act(() => settled(backend, 100));
    expect(business.deliveryStatus).toMatchObject({forceClose: true, allowedToPlaceOrder: false});
  });

  it.each([
    ['closed by its hours', closedByHours, openByHours],
    ['opened by hand', openByHand, openByHand],
  ])('shown as %s: staff choose when it opens again', async (_, shown, now) => {
    const hours = DAYS.map(day => ({day, from: clock(-1), to: clock(3)}));
    const business = await cancel('orderCancelConfirm', 'NOT_AVAILABLE', [shown, now], hours);
    // `findByTestId` fails if the dialog doesn't come, so this line also checks that staff are
    // asked. The cases above use other hours and close the shop without this press.
    fireEvent.press(await screen.findByTestId('notAvailableModal_ok'));
    await act(() => settled(backend, 100));
    expect(business.deliveryStatus).toMatchObject({forceClose: true, allowedToPlaceOrder: false});
  });

  it.each(['NOT_AVAILABLE', 'SHOP_CLOSED'])(
    '%s: it closes without an alert if staff have opened another page meanwhile',
    async reason => {
      const hours = DAYS.map(day => ({day, from: clock(-1), to: clock(3)}));
      const business = await choose('orderCancelConfirm', reason, [openByHours, openByHours], hours);
      // Earlier requests may include getBusiness. Without emptying the list, the wait below could
      // end before the app asks for the shop again, and the other page would open too early.
      backend.requests.length = 0;
      const respond = backend.hold({operation: 'getBusiness'});
      await pressAlert(1);
      await waitFor(() => expect(backend.requests.some(({operation}) => operation === 'getBusiness')).toBe(true));
      // Staff leave while the shop's data is still on its way. The closing has to go on once it
      // arrives, but the success alert must not appear over the page they are on now.
      act(() => openRoute('order'));
      respond();
      await act(() => settled(backend, 100));
      expect(business.deliveryStatus).toMatchObject({forceClose: true, allowedToPlaceOrder: false});
      expect(alert().title).not.toBe(t('order.inProgressCancel.cancelSuccess'));
    },
  );

  it("staff had opened it by hand: it stays closed, even if it can't be loaded again", async () => {
    const business = await cancel('orderCancelConfirm', 'SHOP_CLOSED', [openByHand, openByHand], allDay);
    backend.fail({operation: 'getBusiness', message: '500 No', times: 9});
    await waitFor(() => expect(alert().title).toBe(t('order.inProgressCancel.cancelSuccess')));
    await pressAlert(1);
    await waitFor(() => expect(openScreens()).toBe('main homepage manageBranch order'));
    expect(business.deliveryStatus).toMatchObject({forceClose: true, allowedToPlaceOrder: false});
  });
});

describe('a shop with a break', () => {
  // Runs even if a test fails, so the fixed clock can't reach the tests that follow.
  afterEach(() => void jest.useRealTimers());

  it.each([
    ['SHOP_CLOSED', '30 23:59', () => t('order.inProgressCancel.shopClosed')],
    ['ALMOST_CLOSE', '30 17:00', () => '17:00'],
  ])('%s closes it until "%s", and the alert says so', async (reason, end, getText) => {
    const timers = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'setImmediate'] as const;
    // Date stays at 13:45, a quarter of an hour before the break, because nothing moves the fake
    // clock on. The functions named here stay real, since waits that use them would otherwise
    // never end.
    jest.useFakeTimers({now: new Date('2026-12-30T13:45'), doNotFake: [...timers, 'nextTick', 'queueMicrotask']});
    // `beforeEach` has already set up the world by the real clock. It is set up again here, so
    // that times such as the acceptance of an order fit the fake one.
    await startOverAt(backend, {situation: 'cancel-and-complain'});
    // Two openings a day leave a break from 14:00 to 17:00. At 13:45, ALMOST_CLOSE closes the shop
    // until the next opening at 17:00, not until tomorrow, while SHOP_CLOSED lasts until 23:59 and
    // so covers the evening opening too.
    const deliveryHours = DAYS.flatMap(day => [
      {day, from: '10:00', to: '14:00'},
      {day, from: '17:00', to: '21:00'},
    ]);
    Object.assign(shop()?.businessInformation ?? {}, {deliveryHours});
    await dispatch(actionsChain.update());
    await open('orderCancelConfirm', {reason});
    fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
    await pressAlert(1);
    await waitFor(() => expect(alert().title).toBe(t('order.inProgressCancel.cancelSuccess')));
    expect(alert().message).toContain(getText());
    expect(formatDate(shop()?.deliveryStatus.forceStatusEndAt, 'D HH:mm')).toBe(end);
  });
});

it('the shop closes even if the server applies the cancellation later', async () => {
  flagsOn.add('async-order-update');
  backend.world.isSlow = true;
  await open('orderCancelConfirm', {reason: 'SHOP_CLOSED'});
  fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
  await pressAlert(1);
  await waitFor(() => expect(alert().title).toBe(t('order.inProgressCancel.cancelSuccess')));
  expect(shop()?.deliveryStatus.allowedToPlaceOrder).toBe(false);
});

it('staff who look at all branches can choose when the closed branch opens again', async () => {
  const clock = (hours: number) => new Date(Date.now() + hours * 3_600_000).toTimeString().slice(0, 5);
  const deliveryHours = DAYS.map(day => ({day, from: clock(-1), to: clock(3)}));
  Object.assign(shop()?.businessInformation ?? {}, {deliveryHours});
  await dispatch(actionsChain.update());
  await open('orderCancelConfirm', {reason: 'NOT_AVAILABLE'});
  // `open` has already passed the shop to the page as a param. From here the store names no
  // managed shop, so the page has to know the branch to close by other means, such as that param.
  act(() => dispatch(actionsRestaurant.reset()));
  fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
  await pressAlert(1);
  fireEvent.press(await screen.findByTestId('notAvailableModal_ok'));
  await waitFor(() => expect(shop()?.deliveryStatus.allowedToPlaceOrder).toBe(false));
});

it('the order lists still show all branches after a branch has closed', async () => {
  const order = await open('orderCancel', {customerName: 'New delivery'});
  act(() => dispatch(actionsBranch.reset()));
  fireEvent.press(await screen.findByTestId('orderCancel_NOT_AVAILABLE'));
  await pressAlert(1);
  await waitFor(() => expect(shop()?.deliveryStatus.allowedToPlaceOrder).toBe(false));
  await act(() => settled(backend, 100));
  // Closing a branch must not select it. The store still has the id for all branches, or the order
  // lists would shrink to the closed one.
  expect([order.status, getState().branch.id]).toEqual(['CANCELED_OWNER', ALL_BRANCHES]);
});

it("the order lists open after a branch has closed that isn't the managed shop", async () => {
  await open('orderCancelConfirm', {reason: 'SHOP_CLOSED'});
  act(() => dispatch(actionsRestaurant.reset()));
  fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
  // One load of the shop fails after staff have confirmed. With no managed shop in the store
  // either, the way from the success alert to the order lists must not depend on having that data.
  backend.fail({operation: 'getBusiness', message: '500 No'});
  await pressAlert(1);
  await waitFor(() => expect(alert().title).toBe(t('order.inProgressCancel.cancelSuccess')));
  await pressAlert(1);
  expect(openScreens()).toBe('main homepage manageBranch order');
});

it('staff can go on to the call with the customer if a rider is found meanwhile', async () => {
  const order = await open('orderCancel');
  // Puts the new status into the store alone, as an event would, while the world's order stays
  // IN_PROGRESS. The cast is needed because `orderDetail.value` can be undefined, which makes the
  // fields of the spread optional.
  const findRider = () => {
    const found = {...getState().orderDetail.value, orderStatus: 'DRIVER_CONFIRMED'} as OrderDetail;
    return act(() => void dispatch(eventOrderDetail.setOnlineOrderDetail(found)));
  };
  await screen.findByTestId('orderCancel_ALMOST_CLOSE');
  await findRider();
  fireEvent.press(screen.getByTestId('orderCancel_ALMOST_CLOSE'));
  await screen.findByText(t('order.inProgressCancel.confirmCancel'));
  expect(order.status).toBe('IN_PROGRESS');
});

it.each([
  ['Accepted pick-up', 'OUT_OF_STOCK'],
  ['Accepted pick-up', 'ALMOST_CLOSE'],
  ['New delivery', 'No gas'],
])(
  'the question before the cancellation names the number of the order "%s", for the reason "%s"',
  async (customerName, reason) => {
    const found = backend.world.orders.find(({customer}) => customer.name === customerName);
    Object.assign(found ?? {}, {autoAcceptType: 'SERVER'});
    const order = await open('orderCancel', {customerName});
    // Kept before the alert is answered, because the cases begin differently: 'New delivery' is
    // CREATED, and an accepted order isn't. The string doesn't change when the order's status
    // does.
    const {status} = order;
    if (reason === 'No gas') {
      fireEvent.press(await screen.findByTestId('orderCancel_other'));
      fireEvent.changeText(screen.getByTestId('otherReason'), reason);
      fireEvent.press(screen.getByTestId('otherReason_next'));
    } else {
      fireEvent.press(await screen.findByTestId(`orderCancel_${reason}`));
    }
    await act(() => settled(backend, 100));
    // The number is `ID` and the last four characters of the code, so a code ending in 1234 reads
    // ID1234. The unchanged status shows that the question comes before the cancellation.
    expect([order.status, alert().title]).toEqual([status, expect.stringContaining(`ID${order.code.slice(-4)}`)]);
    await pressAlert(1);
    await waitFor(() => expect(order.status).toBe('CANCELED_OWNER'));
  },
);

it.each([
  ['orderCancel', 'OUT_OF_STOCK'],
  ['orderCancel', 'NOT_AVAILABLE'],
  ['orderCancel', 'ALMOST_CLOSE'],
  ['orderCancel', 'SHOP_CLOSED'],
  ['orderCancelConfirm', 'OUT_OF_STOCK'],
  ['orderCancelConfirm', 'NOT_AVAILABLE'],
  ['orderCancelConfirm', 'ALMOST_CLOSE'],
  ['orderCancelConfirm', 'SHOP_CLOSED'],
])('%s, %s: the question before the cancellation says so if the shop closes, too', async (page, reason) => {
  const customerName = page === 'orderCancel' ? 'Accepted pick-up' : 'Accepted by the app';
  Object.assign(backend.world.orders.find(({customer}) => customer.name === customerName) ?? {}, {
    autoAcceptType: 'SERVER',
  });
  const order = await open(page, {customerName, reason});
  fireEvent.press(await screen.findByTestId(page === 'orderCancel' ? `orderCancel_${reason}` : `${page}_cancel`));
  // Keeps the question and its buttons, since the next alert replaces them in the store.
  const {message: question, buttons = []} = alert();
  await pressAlert(1);
  await waitFor(() => expect(order.status).toBe('CANCELED_OWNER'));
  await act(() => settled(backend, 100));
  const choice = screen.queryByTestId('notAvailableModal_ok');
  if (choice) fireEvent.press(choice);
  await act(() => settled(backend, 100));
  const saysMore = question !== t('order.alertCancelOrder.description');
  // The alert after the cancellation has the same text.
  const isRepeated = reason !== 'SHOP_CLOSED' || String(question).includes(String(alert().message));
  // The question must say more than the usual text exactly if the shop is closed in the end. If it
  // is closed, `saysMore` has to be true and the first button reads `common.back`. If it is open,
  // the usual text and `common.close` are expected.
  expect([saysMore, isRepeated]).toEqual([!shop()?.deliveryStatus.allowedToPlaceOrder, true]);
  expect(buttons[0]?.text).toBe(t(saysMore ? 'common.back' : 'common.close'));
});

it.each([
  ['orderCancel', 'New delivery', 'SHOP_CLOSED'],
  ['orderCancel', 'New delivery', 'NOT_AVAILABLE'],
  ['orderCancel', 'New delivery', 'OUT_OF_STOCK'],
  ['orderCancel', 'Accepted pick-up', 'OUT_OF_STOCK'],
  ['orderCancelConfirm', 'Accepted by the app', 'SHOP_CLOSED'],
  ['orderCancelConfirm', 'Accepted by the app', 'NOT_AVAILABLE'],
  ['orderCancelConfirm', 'Accepted by the app', 'ALMOST_CLOSE'],
  ['orderCancelConfirm', 'Accepted by the app', 'OUT_OF_STOCK'],
])(
  '%s, %s: cancelling a test order for the reason %s changes neither the shop nor its menu',
  async (page, customerName, reason) => {
    const order = await open(page, {customerName, reason});
    // Added after the page has opened, so the page has to look the id up at the press or later.
    // The order is still cancelled, but the shop stays open and staff land on the order lists.
    ownTestOrderIds.add(order.id);
    fireEvent.press(await screen.findByTestId(page === 'orderCancel' ? `orderCancel_${reason}` : `${page}_cancel`));
    // After the notice about a sold-out dish, no alert asks again. The notice doesn't mention the shop.
    const notice = screen.queryByTestId('outOfStockNotice_cancel');
    const {message, buttons} = alert();
    const isTold = notice !== null || String(message).includes(t('order.testOrderOnly'));
    const closeText = notice ? t('common.close') : buttons?.[0]?.text;
    if (notice) fireEvent.press(notice);
    else await pressAlert(1);
    await waitFor(() => expect(getState().toast.text).toContain(`ID${order.code.slice(-4)}`));
    await act(() => settled(backend, 100));
    expect([isTold, order.status, shop()?.deliveryStatus.allowedToPlaceOrder]).toEqual([true, 'CANCELED_OWNER', true]);
    expect(closeText).toBe(t('common.close'));
    expect(openScreens()).toBe('main homepage manageBranch order');
  },
);

it('the error popup names all dishes that are still on sale after staff have marked them as sold out', async () => {
  // `slice` copies the list but not the dishes, so `menuStatus` further down is what the server
  // has by then.
  const dishes = backend.world.menus.get(1001)?.items.slice(0, 3) ?? [];
  const items = dishes.map(({id, name}) => ({menuItemGid: id, name: name.primary}));
  const order = {items, structuredOrderItems: []} as unknown as OrderDetail;
  const none = {choiceSelected: [], promotionIdSelected: [], promotionOptionSelected: []};
  // Two of the three status requests fail, so one dish is sold out and two stay AVAILABLE. The
  // popup must name those two and not the third, whichever requests failed.
  backend.fail({operation: 'menuItemUpdateStatus', status: 500, times: 2});
  markSoldOut(order, getState().restaurant.value as Business, {...none, selected: dishes.map(({id}) => id)});
  await settled(backend, 100);
  const failure = getState().errorPopup.apiError?.customMessageTitle;
  expect(dishes.map(({name}) => failure?.includes(name.primary))).toEqual(
    dishes.map(({menuStatus}) => menuStatus === 'AVAILABLE'),
  );
  // Without this check, the comparison above would also pass if no dish had changed and the popup
  // named all three.
  expect(dishes.filter(({menuStatus}) => menuStatus === 'AVAILABLE')).toHaveLength(2);
});

it('if the customer has already cancelled the order, a toast says so, and the page closes', async () => {
  const order = await open('orderCancel', {customerName: 'New delivery'});
  fireEvent.press(await screen.findByTestId('orderCancel_SHOP_CLOSED'));
  // Changed after the question has opened, so staff confirm something that is already out of date.
  // That must not end in an error popup: the toast tells them, and the page closes.
  order.status = 'CANCELED_CUSTOMER';
  // An event brings the cancellation while the alert is open.
  await act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001})));
  await pressAlert(1);
  await waitFor(() => expect(openScreens()).toBe('main homepage manageBranch'));
  expect([getState().toast.text, getState().errorPopup.apiError]).toEqual([
    t('order.overtaken.canceled', {value: `ID${order.code.slice(-4)}`}),
    undefined,
  ]);
});

it('if the server refuses to close the shop, staff read that the shop may be open', async () => {
  const order = await open('orderCancelConfirm', {reason: 'SHOP_CLOSED'});
  fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
  backend.fail({operation: 'businessUpdate', message: '403 Forbidden'});
  await pressAlert(1);
  await waitFor(() =>
    expect(getState().errorPopup.apiError).toMatchObject({
      customMessageTitle: t('open_close.notClosed.title'),
      explanation: 'Forbidden',
    }),
  );
  // The cancellation isn't taken back when the closing fails. The order stays cancelled while the
  // shop still takes orders, which is why staff have to read about it.
  expect([order.status, shop()?.deliveryStatus.allowedToPlaceOrder]).toEqual(['CANCELED_OWNER', true]);
});

it('if the server refuses the cancellation, the shop and the page stay open', async () => {
  const order = await open('orderCancelConfirm', {reason: 'SHOP_CLOSED'});
  fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
  backend.fail({operation: 'orderStatusMarkCanceledOwner', message: '400 Too late'});
  await pressAlert(1);
  await waitFor(() => expect(getState().orderDetail.isFetching).toBe(false));
  // Wait for requests that must not follow.
  await act(() => settled(backend, 100));
  expect([order.status, shop()?.deliveryStatus.allowedToPlaceOrder]).toEqual(['IN_PROGRESS', true]);
  expect(openScreens()).toBe('main homepage manageBranch orderCancelConfirm');
});

// `texts` holds the expected toast and then the title of the error popup, where undefined means
// that nothing shows. A failed cancellation gives just the popup, and one that worked just the
// toast.
it.each([
  ['has failed', 'CREATED', [undefined, 'notDone.cancel']],
  ['has worked, even if its response is lost', 'CANCELED_OWNER', ['cancelSuccess', undefined]],
] as const)(
  'staff who have left the page read the number of the order whose cancellation %s',
  async (_outcome, status, texts) => {
    const order = await open('orderCancel', {customerName: 'New delivery'});
    fireEvent.press(await screen.findByTestId('orderCancel_SHOP_CLOSED'));
    const respond = backend.hold({operation: 'orderStatusMarkCanceledOwner', drop: true});
    await pressAlert(1);
    await waitFor(() => expect(backend.requests.at(-1)?.operation).toBe('orderStatusMarkCanceledOwner'));
    act(goBack);
    // The store no longer has the order when the response comes. The number in the text must
    // therefore come from what the flow has kept, not from the store.
    act(() => void dispatch(eventOrderDetail.resetOnlineOrderDetail()));
    // The response is dropped, so it tells the app nothing. The status set here is what a later
    // look at the order finds, and what decides between the two texts.
    order.status = status;
    respond();
    await act(() => settled(backend, 100));
    const value = `ID${order.code.slice(-4)}`;
    expect([getState().toast.text, getState().errorPopup.apiError?.customMessageTitle]).toEqual(
      texts.map(text => text && t(`order.${text}`, {value})),
    );
  },
);

it("staff who have opened another page aren't asked what is sold out, and can't cancel the order again", async () => {
  const order = await open('orderCancelConfirm', {reason: 'OUT_OF_STOCK'});
  fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
  const respond = backend.hold({operation: 'orderStatusMarkCanceledOwner'});
  await pressAlert(1);
  act(() => openRoute('salesforceChat'));
  respond();
  await waitFor(() => expect(getState().orderDetail.value?.orderStatus).toBe('CANCELED_OWNER'));
  await act(() => settled(backend, 100));
  // The page of the cancelled order stays in the stack below the chat, as closing it now could
  // take the chat away from staff. It closes when they come back to it, so they can't press its
  // button twice.
  expect([order.status, openScreens()]).toEqual([
    'CANCELED_OWNER',
    'main homepage manageBranch orderCancelConfirm salesforceChat',
  ]);
  expect(getState().toast.text).toContain(order.code.slice(-4));
  act(goBack);
  await waitFor(() => expect(openScreens()).toBe('main homepage manageBranch'));
});

it('the support chat stays open when the order below it is cancelled', async () => {
  const order = await open('orderCancelConfirm', {
    customerName: 'Accepted, shared with the state',
    reason: 'CANNOT_UPLOAD',
  });
  // This reason cancels without a question, so the response has to be held before the press. The
  // chat then opens while the request is under way.
  const respond = backend.hold({operation: 'orderStatusMarkCanceledOwner'});
  fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
  act(() => openRoute('salesforceChat'));
  respond();
  await act(() => settled(backend, 100));
  expect([order.status, openScreens()]).toEqual([
    'CANCELED_OWNER',
    'main homepage manageBranch orderCancelConfirm salesforceChat',
  ]);
});

it.each([
  ['IN_PROGRESS', 1],
  ['READY_TO_PICK_UP', 1],
  ['DELIVERING', 0],
] as const)(
  'an order that staff accept to edit it, and that is %s when they leave the editor, prints %d tickets',
  async (status, count) => {
    plugged.sunmi = sunmiPrinter();
    dispatch(eventPrinter.setSunmiPrinterState(true));
    // The papers, the stored data and the printer belong to modules that the tests in this file
    // share. What earlier tests may have left there is cleared first, and the printer is unplugged
    // at the end.
    papers.length = 0;
    stored.clear();
    const order = await open('orderCancel', {customerName: 'New delivery'});
    act(() => dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant: getState().restaurant.value})));
    fireEvent.press(await screen.findByTestId('orderCancel_OUT_OF_STOCK'));
    fireEvent.press(await screen.findByTestId('outOfStockNotice_keep'));
    await waitFor(() => expect(openScreens()).toContain('editOrder'));
    await act(() => settled(backend, 100));
    expect([order.status, getState().ui.orderDetailPage.visiblePreparingOrderModal, papers]).toEqual([
      'IN_PROGRESS',
      false,
      [],
    ]);
    order.status = status;
    // Leaving the editor is what prints, as there was no paper before. If the rider has taken the
    // food by then, as with DELIVERING, a ticket would be of no use, so none comes.
    act(() => endEdit(order.id));
    await act(() => settled(backend, 100));
    expect(papers).toHaveLength(count);
    plugged.sunmi = undefined;
  },
);

it.each([
  [
    'the government',
    {rarities: () => ({governmentCampaign: {campaignType: 'KLK' as const, restaurantConfirmTime: 0}})},
  ],
  ['a foreign wallet', {payment: 'WECHAT_PAY'}],
])(
  'an order that %s has paid is cancelled without the offer to edit it, and then staff say what is sold out',
  async (_, changes) => {
    Object.assign(backend.world.orders.find(({customer}) => customer.name === 'New delivery') ?? {}, changes);
    flagsOn.add('revise-cancel-order-out-of-stock');
    const order = await open('orderCancel', {customerName: 'New delivery'});
    const config = JSON.stringify({enableForFood: true, enableForMart: true});
    act(() => {
      dispatch(eventRemoteConfig.setRemoteConfig({reviseCancelOrderOutOfStockConfig: config}));
      dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant: getState().restaurant.value}));
    });
    fireEvent.press(await screen.findByTestId('orderCancel_OUT_OF_STOCK'));
    // The offer to edit is missing although the flag, the config and the page's restaurant are
    // set. A later test sets the same and does get the offer, so the payment is what rules it out
    // here. The order is still CREATED because the question comes first.
    expect([order.status, screen.queryByTestId('outOfStockNotice_keep')]).toEqual(['CREATED', null]);
    await pressAlert(1);
    await waitFor(() => expect(openScreens()).toContain('disableOrderItemConfirmation'));
    expect(order.status).toBe('CANCELED_OWNER');
  },
);

it.each([
  ['orderCancel', ['orderCancel_OUT_OF_STOCK', 'outOfStockNotice_keep']],
  ['orderCancelConfirm', ['orderCancelConfirm_back']],
])("%s says why the order can't be edited now", async (name, presses) => {
  const order = await open(name, {reason: 'OUT_OF_STOCK'});
  // Closed on the server after the page has loaded the order, so the app learns it only when staff
  // ask to edit.
  order.isEditClosed = true;
  for (const testID of presses) fireEvent.press(await screen.findByTestId(testID));
  fireEvent.press(await screen.findByTestId('cannotEdit_close'));
  expect(openScreens()).toBe(`main homepage manageBranch ${name}`);
});

it("the editor doesn't open if staff have left the page before the response", async () => {
  const order = await open('orderCancel', {customerName: 'New delivery'});
  act(() => dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant: getState().restaurant.value})));
  const respond = backend.hold({operation: 'orderStatusMarkInProgress'});
  fireEvent.press(await screen.findByTestId('orderCancel_OUT_OF_STOCK'));
  fireEvent.press(await screen.findByTestId('outOfStockNotice_keep'));
  await waitFor(() => expect(backend.requests.map(({operation}) => operation)).toContain('orderStatusMarkInProgress'));
  act(() => openRoute('orderDetail'));
  respond();
  await act(() => settled(backend, 100));
  // The order was accepted on the server and stays so. Only the step to the editor is dropped,
  // because it would cover the page that staff have opened since.
  expect([order.status, openScreens()]).toEqual(['IN_PROGRESS', expect.not.stringContaining('editOrder')]);
});

describe('if a colleague accepts the order that staff are about to cancel,', () => {
  // Loads the order as after an event, without `replaceCurrentState`. A test changes the world's
  // status first and then calls this, so that the app learns of it while a page or alert is open.
  const load = ({id}: {id: number}) =>
    act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: id, businessId: 1001})));

  it.each([
    ['IN_PROGRESS', 'accepted'],
    ['READY_TO_PICK_UP', 'ready'],
  ] as const)("the open alert can't cancel the order any more, which is %s by now", async (status, text) => {
    const order = await open('orderCancel', {customerName: 'New delivery'});
    fireEvent.press(await screen.findByTestId('orderCancel_SHOP_CLOSED'));
    order.status = status;
    await load(order);
    // The alert was opened while the order was still CREATED. Its button has to go by the status
    // at the press, or it would cancel an order that a colleague has already taken on.
    await pressAlert(1);
    await act(() => settled(backend, 100));
    const value = `ID${order.code.slice(-4)}`;
    expect([order.status, alert().title]).toEqual([status, t(`order.overtaken.${text}`, {value})]);
  });

  it("a reason that staff are still typing can't cancel the order any more", async () => {
    const order = await open('orderCancel', {customerName: 'New delivery'});
    order.customerType = 'PICKUP';
    await load(order);
    fireEvent.press(await screen.findByTestId('orderCancel_other'));
    fireEvent.changeText(screen.getByTestId('otherReason'), 'No gas');
    order.status = 'IN_PROGRESS';
    await load(order);
    fireEvent.press(screen.getByTestId('otherReason_next'));
    await pressAlert(1);
    await act(() => settled(backend, 100));
    const value = `ID${order.code.slice(-4)}`;
    expect([order.status, alert().title]).toEqual(['IN_PROGRESS', t('order.overtaken.accepted', {value})]);
  });

  it.each([
    ['keep', 'main homepage manageBranch orderCancel editOrder'],
    ['cancel', 'main homepage manageBranch orderCancel orderCancelConfirm'],
  ])('the notice about a sold-out dish goes on as for an accepted order: %s', async (button, screens) => {
    const order = await open('orderCancel', {customerName: 'New delivery'});
    fireEvent.press(await screen.findByTestId('orderCancel_OUT_OF_STOCK'));
    order.status = 'IN_PROGRESS';
    await load(order);
    // The notice was opened for a new order, which no longer needs accepting. So 'keep' goes
    // straight to the editor and 'cancel' leads to the confirm page, both without an alert that a
    // colleague was faster.
    fireEvent.press(screen.getByTestId(`outOfStockNotice_${button}`));
    await waitFor(() => expect(openScreens()).toBe(screens));
    expect([order.status, alert().title]).toEqual(['IN_PROGRESS', undefined]);
  });

  it.each([
    ['IN_PROGRESS', 'main homepage manageBranch orderCancel editOrder'],
    ['CANCELED_CUSTOMER', 'main homepage manageBranch'],
  ] as const)('"Accept and Edit" for an order that is %s by now leads to "%s"', async (status, screens) => {
    const order = await open('orderCancel', {customerName: 'New delivery'});
    act(() => dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant: getState().restaurant.value})));
    fireEvent.press(await screen.findByTestId('orderCancel_OUT_OF_STOCK'));
    // Changed on the server without a load, so the app still sees a new order when staff press the
    // button. The outcome depends on the server: an accepted order can still be edited, but a
    // cancelled one closes the page.
    order.status = status;
    fireEvent.press(screen.getByTestId('outOfStockNotice_keep'));
    await waitFor(() => expect(openScreens()).toBe(screens));
    const value = `ID${order.code.slice(-4)}`;
    const isOver = status === 'CANCELED_CUSTOMER';
    const shownText = isOver ? getState().toast.text : alert().title;
    expect(shownText).toBe(t(`order.overtaken.${isOver ? 'canceled' : 'accepted'}`, {value}));
  });
});

describe('if the food is ready or the rider has come,', () => {
  const getText = (order: {code: string}, change: 'ready' | 'riderWaits' | 'pickedUp') =>
    t(`order.overtaken.${change}`, {value: `ID${order.code.slice(-4)}`});
  const getShownText = () => getState().customAlert.title ?? getState().toast.text;

  it.each([
    ['READY_TO_PICK_UP', 'ready'],
    ['DRIVER_ARRIVED', 'riderWaits'],
    ['DELIVERING', 'pickedUp'],
  ] as const)(
    '%s: an alert or toast says so before staff call the customer, and the page closes',
    async (status, change) => {
      const order = await open('orderCancel');
      order.status = status;
      await act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001})));
      // The news alone shows nothing. Staff are told when they press a reason, and at once,
      // because the check after the press doesn't wait for a response.
      expect(getShownText()).toBeUndefined();
      fireEvent.press(screen.getByTestId('orderCancel_ALMOST_CLOSE'));
      expect([getShownText(), openScreens(), order.status]).toEqual([
        getText(order, change),
        'main homepage manageBranch',
        status,
      ]);
    },
  );

  it('staff also read so after the last question, even without an event', async () => {
    const order = await open('orderCancelConfirm', {reason: 'SHOP_CLOSED'});
    fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
    // The app isn't told, so the store still has the old status when staff confirm. It has to
    // learn from the server that the food is ready, and must neither cancel the order nor close
    // the shop.
    order.status = 'READY_TO_PICK_UP';
    await pressAlert(1);
    await waitFor(() => expect(getShownText()).toBe(getText(order, 'ready')));
    await waitFor(() => expect(openScreens()).toBe('main homepage manageBranch'));
    expect([order.status, shop()?.deliveryStatus.allowedToPlaceOrder]).toEqual(['READY_TO_PICK_UP', true]);
  });

  it('staff can cancel the order if that was so when they began', async () => {
    const customerName = 'Accepted, shared with the state';
    // Set before `open`, so the page starts with this status. Only a change since then counts as
    // overtaken, or staff could never cancel an order that is ready.
    Object.assign(backend.world.orders.find(({customer}) => customer.name === customerName) ?? {}, {
      status: 'READY_TO_PICK_UP',
    });
    const order = await open('orderCancelConfirm', {customerName, reason: 'CANNOT_UPLOAD'});
    fireEvent.press(await screen.findByTestId('orderCancelConfirm_cancel'));
    await waitFor(() => expect(order.status).toBe('CANCELED_OWNER'));
  });
});

it("the editor doesn't open if staff have opened another order before the response", async () => {
  flagsOn.add('revise-cancel-order-out-of-stock');
  const order = await open('orderCancel', {customerName: 'New delivery'});
  fireEvent.press(await screen.findByTestId('orderCancel_OUT_OF_STOCK'));
  const config = JSON.stringify({enableForFood: true, enableForMart: true});
  act(() => {
    dispatch(eventRemoteConfig.setRemoteConfig({reviseCancelOrderOutOfStockConfig: config}));
    dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant: getState().restaurant.value}));
  });
  const respond = backend.hold({operation: 'orderStatusMarkInProgress'});
  fireEvent.press(await screen.findByTestId('outOfStockNotice_keep'));
  act(() => openRoute('order'));
  const other = backend.world.orders.find(({customer}) => customer.name === 'Accepted delivery');
  // Replaces the store's order while the acceptance of the first one is held. The late response
  // belongs to an order that is no longer open, so it must not lead to the editor.
  await act(async () => {
    const wanted = {orderId: other?.id ?? 0, businessId: 1001, replaceCurrentState: true};
    await dispatch(actionsOrderDetail.getOnlineOrderDetailById(wanted));
  });
  respond();
  await act(() => settled(backend, 100));
  expect([order.status, openScreens()]).toEqual(['IN_PROGRESS', 'main homepage manageBranch orderCancel order']);
});

it('after a look at another order, the page shows its own order again, or closes if that has left', async () => {
  const order = await open('orderCancel');
  const other = backend.world.orders.find(({id, businessId}) => id !== order.id && businessId === 1001);
  const lookAtOther = async () => {
    act(() => openRoute('salesforceChat'));
    await act(async () => {
      const wanted = {orderId: other?.id ?? 0, businessId: 1001, replaceCurrentState: true};
      await dispatch(actionsOrderDetail.getOnlineOrderDetailById(wanted));
      // Leaving the other order empties the store, so on return the page finds no order at all and
      // has to get its own again.
      dispatch(eventOrderDetail.resetOnlineOrderDetail());
    });
    act(goBack);
    await act(() => settled(backend, 60));
  };
  await lookAtOther();
  expect([openScreens(), getState().orderDetail.value?.id]).toEqual([
    'main homepage manageBranch orderCancel',
    order.id,
  ]);
  order.status = 'DELIVERING';
  await lookAtOther();
  expect(openScreens()).toBe('main homepage manageBranch');
});

it('after the time limit, staff can only contact support, also for a reason that they type', async () => {
  // 601 000 ms is ten minutes and one second. The limit must apply before the text field opens,
  // otherwise staff would type a reason that can't be used.
  await open('orderCancel', {age: 601_000});
  fireEvent.press(await screen.findByTestId('orderCancel_other'));
  expect(screen.queryByTestId('otherReason')).toBeNull();
  await pressAlert(1);
  expect(openScreens()).toBe('main homepage manageBranch orderCancel salesforceChat');
});

it.each([['orderCancel'], ['orderCancelConfirm']])(
  'a deep link to %s without an order closes the screen again',
  async name => {
    renderNavigation({homepage: blank, orderCancel, orderCancelConfirm});
    // A deep link brings plain strings, so the restaurant is an id and not an object, and no order
    // has been loaded for the page to show.
    act(() => openRoute(name, {restaurant: '1001', reason: 'SHOP_CLOSED'}));
    await waitFor(() => expect(openScreens()).toBe('main homepage manageBranch'));
  },
);

it("the cancel page doesn't open if staff have opened another page meanwhile", async () => {
  const order = customerOrders(backend.world, {businessId: 1001});
  renderNavigation({homepage: blank, selfCancelContactCSOrders, orderCancel, salesforceChat: blank});
  act(() => openRoute('selfCancelContactCSOrders'));
  const row = await screen.findByTestId(`orderItem_${order.id}`);
  const respond = backend.hold({operation: 'getOnlineOrderDetailById'});
  fireEvent.press(row);
  act(() => openRoute('salesforceChat'));
  respond();
  await act(() => settled(backend, 100));
  expect(openScreens()).toBe('main homepage manageBranch selfCancelContactCSOrders salesforceChat');
  // An order that is open without a page would count as seen, and not ring.
  expect(getState().orderDetail).toEqual({isFetching: false});
});

it('after midnight, the list of orders to cancel still has those of the evening before', async () => {
  const order = customerOrders(backend.world, {businessId: 1001});
  // Minus 900 seconds from midnight is 23:45 on the day before. Just after midnight such an order
  // can be a few minutes old, so a list that starts at today's midnight would lose it.
  order.placedTime = new Date().setHours(0, 0, -900);
  renderNavigation({homepage: blank, selfCancelContactCSOrders, orderCancel});
  act(() => openRoute('selfCancelContactCSOrders'));
  expect(await screen.findByTestId(`orderItem_${order.id}`)).toBeTruthy();
});

it('an order that the customer has just cancelled opens no support chat', async () => {
  const order = customerOrders(backend.world, {businessId: 1001});
  renderNavigation({homepage: blank, selfCancelContactCSOrders, orderCancel, salesforceChat: blank});
  act(() => openRoute('selfCancelContactCSOrders'));
  const row = await screen.findByTestId(`orderItem_${order.id}`);
  // Cancelled after the list has loaded, so the row is still there to press. The app finds out
  // only then, and must show the toast instead of sending staff to support.
  customerCancels(backend.world, order.id);
  fireEvent.press(row);
  await waitFor(() =>
    expect(getState().toast.text).toBe(t('order.overtaken.canceled', {value: `ID${shortCode(order)}`})),
  );
  expect(openScreens()).toBe('main homepage manageBranch selfCancelContactCSOrders');
});

it('the list of orders for support starts with today, however long the app has run', () => {
  const wrapper = ({children}: {children: ReactNode}) => (
    <CSOrdersFilterContextProvider>{children}</CSOrdersFilterContextProvider>
  );
  // The clock changes after the module has loaded and before the provider mounts. A range worked
  // out at import would hold the real day, so this checks that it is made later. Seven in the
  // morning becomes the whole day, from 0:00 to 23:59:59.999.
  jest.useFakeTimers({now: new Date(2030, 4, 6, 7)});
  const {result} = renderHook(useCSOrderDateRangeFilterContext, {wrapper});
  expect(result.current[0]).toEqual({startDate: new Date(2030, 4, 6), endDate: new Date(2030, 4, 6, 23, 59, 59, 999)});
  jest.useRealTimers();
});
