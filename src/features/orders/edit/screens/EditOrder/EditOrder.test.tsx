/*
 * Plays the staff's side of editing an order against a simulated backend, with the store and the
 * four edit screens of the app itself. A test opens the editor of one order through openEditor,
 * presses elements by test ID, and compares three things: the open pages, the store, and the order
 * object in `backend.world`, which is the server's copy. Changing that object directly plays a
 * colleague, a rider or the platform, and the app learns of it only by a later response. Holds and
 * failures are set before the request that they should catch is sent, and where a test puts in a
 * printer, `papers` collects the tickets.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {runWithoutUnsavedCheck, runWithUnsavedCheck} from '@/base/unsavedCheck';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {backgroundTimer} from '@/device/backgroundTimer';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {paperAsText} from '@/device/printers/paper/paper';
import {stored} from '@/device/storage/index.memory';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {openOrder} from '@/features/orders/order/orderNotice';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {i18n, t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {rememberTicket} from '@/shared/printing/lastTickets';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {endTimers, settled, until} from '@/testing/waiting';
import {
  accept,
  customerPays,
  type Entry,
  type Order,
  platformCancels,
  readyToPickUp,
} from '../../../../../../backend/world/orders';
import EditOrderOption from '../EditOrderOption/EditOrderOption';
import EditOrderSummary from '../EditOrderSummary/EditOrderSummary';
import WalletError from '../WalletError/WalletError';
import EditOrder from './EditOrder';

/**
 * The four pages of the edit flow are real, as is their way from one to the next. The others are
 * blank because the tests only check that they open, and with which params. A page that the flow
 * can newly reach needs an entry here too.
 */
const screens: Record<string, AnyScreen> = {
  homepage: blank,
  order: blank,
  orderDetail: blank,
  selfCancelContactCSOrders: blank,
  orderCancel: blank,
  orderCancelConfirm: blank,
  editOrder: EditOrder,
  selectMenu: blank,
  editOrderOption: EditOrderOption,
  editOrderSummary: EditOrderSummary,
  walletError: WalletError,
  disableOrderItemConfirmation: blank,
  outOfStock: blank,
};
const {dispatch, getState} = store;

runBackend();
// `void` makes the hook return undefined instead of the assigned string, since Jest expects a hook
// to return nothing or a promise. The locale matters because many tests compare English texts.
beforeAll(() => void (i18n.locale = 'en'));

/** Opens the editor of an order. `wanted`: the customer's name, or the memo of the first dish. */
async function openEditor(
  situation: string,
  wanted: string,
  params: Parameters<typeof navigate<'editOrder'>>[1] = {},
  below = ['orderDetail'],
) {
  // This has to come first: the order is then looked up in the world that the situation sets up,
  // and what an earlier test did to its orders plays no part.
  await startOverAt(backend, {situation});
  // Empties the array in place, so that counts such as countSavedEdits start at zero for this
  // editor.
  backend.requests.length = 0;
  // The object found here is the server's own order, not a copy. Tests keep it to read what has
  // been saved, and assign to it to change the order behind the app's back.
  const order = backend.world.orders.find(({customer, entries}) => [customer.name, entries[0]?.memo].includes(wanted));
  if (!order) throw new Error(`There is no order "${wanted}"`);
  // The editor gets no order ID in its params, so the order has to be in the store before the page
  // opens.
  await dispatch(
    actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001, replaceCurrentState: true}),
  );
  dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant: getState().restaurant.value}));
  renderNavigation(screens);
  // Puts the pages of `below` under the editor, the first one lowest. They decide where staff end
  // up once the editor closes.
  for (const name of below) act(() => openRoute(name, {orderId: order.id, businessId: 1001}));
  act(() => navigate('editOrder', params));
  await screen.findByTestId('editOrder_page');
  return order;
}

const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
/**
 * Waits until the app and the backend have come to rest. Tests call it before they check that
 * something did not happen, because waitFor would be content with the first moment at which that
 * is true.
 */
const settle = () => act(() => settled(backend, 60));
/**
 * Presses a button of the alert that the store holds at that moment. In the questions of these
 * tests, 0 stays and 1 goes ahead. If there is no alert or no such button, nothing happens and
 * nothing fails, so the expectation after it has to show that the press had an effect.
 */
const pressAlert = (index: number) => act(async () => getState().customAlert.buttons?.[index]?.onPress?.());
const getFrontScreen = () => openScreens().split(' ').at(-1);
/**
 * The total as staff see it, a formatted string such as '1,500.00', so it is compared as text and
 * not as a number.
 */
const getTotal = () => screen.getByTestId('editOrder_total').props.children;
/**
 * Counts the edits that were sent, not those that succeeded: a refused or dropped one counts as
 * well. Requests of the same operation with a `query` in the body are left out. The operation is
 * checked first, so `in` is only applied to bodies of this operation.
 */
const countSavedEdits = () =>
  backend.requests.filter(({operation, body}) => operation === 'updateFoodOrderItem' && !('query' in body)).length;

/** Adds a dish, like a press on it in the menu. */
async function pickFromMenu(name: string) {
  await press('editOrder_addItem');
  // The menu page is blank here, so the test calls the callback that the editor has passed to it,
  // with the item as the backend's menu has it. A name that is not on the menu would pass an empty
  // object.
  const {onSelectMenu} = frontParams() as {onSelectMenu: (item: object) => Promise<void>};
  await act(() => onSelectMenu(backend.world.menus.get(1001)?.items.find(item => item.name.primary === name) ?? {}));
}

test('Staff replace a dish that has run out, and are asked whether to switch it off on the menu', async () => {
  const order = await openEditor('cancel-and-complain', 'Accepted delivery', {origin: 'CANCEL_ORDER'});
  flagsOn.add('revise-cancel-order-out-of-stock');
  const config = JSON.stringify({enableForFood: true, enableForMart: true});
  act(() => void dispatch(eventRemoteConfig.setRemoteConfig({reviseCancelOrderOutOfStockConfig: config})));
  // Kept before the edit, because the save replaces the entries and the ID of the removed dish is
  // needed at the end.
  const [gone] = order.entries;

  // The dish has a quantity of 1, so one less removes it. That is why an alert asks first, and its
  // second button confirms.
  await press('editOrder_structuredItem0_quantity_less');
  await pressAlert(1);
  await pickFromMenu('ข้าวผัดกุ้ง');
  await press('editOrderOption_save');
  expect([getFrontScreen(), getTotal()]).toEqual(['editOrder', '80.00']);
  const save = await screen.findByTestId('editOrder_save');
  // Two presses on the same element without a wait between them, like an impatient double tap. The
  // count of saved edits below shows that just one request comes of it.
  fireEvent.press(save);
  fireEvent.press(save);
  // The cover keeps staff from further changes, which would be lost.
  expect(screen.getByTestId('savingCover')).toBeTruthy();
  await waitFor(() => expect(getFrontScreen()).toBe('disableOrderItemConfirmation'));

  expect(countSavedEdits()).toBe(1);
  expect(order.entries).toMatchObject([{name: 'ข้าวผัดกุ้ง', quantity: 1}]);
  expect(getState().orderDetail.value?.structuredOrderItems).toMatchObject([{name: 'ข้าวผัดกุ้ง'}]);
  // The dish that was removed is handed on by its item ID in the structured list, while the plain
  // list stays empty. The next page takes its question from this state.
  expect(getState().disableOrderItemConfirmation).toMatchObject({
    order: {id: order.id},
    outOfStockItemIds: [],
    outOfStockStructuredItemIds: [gone?.itemId],
  });
  // The editor is closed.
  expect(openScreens()).toBe('main homepage manageBranch orderDetail disableOrderItemConfirmation');
});

test('A save closes the editor and the cancellation in which the edit has begun', async () => {
  // The page in `popTo` is not among the pages below, so it can't simply be uncovered. The last
  // expectation shows the result: both pages of the cancellation are gone, the first page stays,
  // and the order's page is opened on top of it.
  const params = {origin: 'CANCEL_ORDER', popTo: 'orderDetail'} as const;
  const below = ['selfCancelContactCSOrders', 'orderCancel', 'orderCancelConfirm'];
  await openEditor('cancel-and-complain', 'Accepted delivery', params, below);
  await press('editOrder_structuredItem0_quantity_more');
  await press('editOrder_save');
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  expect(openScreens()).toBe('main homepage manageBranch selfCancelContactCSOrders orderDetail');
});

test('Staff read which discount the customer loses before they save', async () => {
  const order = await openEditor('rare-orders', 'Food coupon');
  await press('editOrder_structuredItem0_quantity_less');
  await press('editOrder_save');
  // One dish less brings the total to 90, below the 100 that the coupon needs, so the save stops
  // at the summary. No edit has been sent at that point.
  await screen.findByText('At least ฿100 is needed to use discount coupon.');
  expect(countSavedEdits()).toBe(0);
  await press('editOrderSummary_editAgain');
  // Going back keeps the edit: the total is still that of the reduced order, and the next save
  // leads to the summary again.
  expect(getTotal()).toBe('90.00');
  await press('editOrder_save');
  await press('editOrderSummary_confirm');
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  expect([order.entries[0]?.quantity, getState().toast.text]).toEqual([1, 'ID5001 Edit order successfully']);
});

test('If the payment method allows no higher price, nothing is saved, and staff can go back to the edit', async () => {
  const order = await openEditor('rare-orders', 'Paid from a bank account, which can not be charged again');
  const before = order.entries[0]?.quantity ?? 0;
  await press('editOrder_structuredItem0_quantity_more');
  await press('editOrder_save');
  await screen.findByText(/^Total before discount with delivery fee must not exceed ฿/);
  await press('walletError_backToEdit');
  // The server's order still has the old quantity, while the editor, checked next, still shows one
  // more. Staff can therefore correct their edit instead of starting again.
  expect([getFrontScreen(), countSavedEdits(), order.entries[0]?.quantity]).toEqual(['editOrder', 0, before]);
  expect(screen.getByTestId('editOrder_structuredItem0_quantity').props.children).toBe(String(before + 1));
});

test('An extra item needs a name, and no change makes a delivery cost more than its limit', async () => {
  await openEditor('cancel-and-complain', 'Accepted delivery');
  // The rest of the order comes to 45, so 1455 gives a total of exactly 1,500, which is still
  // allowed. The save stays disabled until the item has a name as well.
  fireEvent.changeText(screen.getByTestId('extraItem0_price'), '1455');
  expect(screen.getByTestId('editOrder_save').props.accessibilityState.disabled).toBe(true);
  fireEvent.changeText(screen.getByTestId('extraItem0_name'), 'Party');
  expect(getTotal()).toBe('1,500.00');
  // Prices are whole baht, so the field drops the digits behind the point.
  fireEvent.changeText(screen.getByTestId('extraItem0_price'), '1455.50');
  expect([screen.getByTestId('extraItem0_price').props.value, getTotal()]).toEqual(['1455', '1,500.00']);
  // At the limit, one more dish is refused at once: the alert appears and the total does not move.
  await press('editOrder_structuredItem0_quantity_more');
  expect(getState().customAlert.message).toBe('Cash order cannot exceed 1500 THB');
  expect(getTotal()).toBe('1,500.00');
  // One baht more makes 1,501. The field takes the price, but the save sends nothing and the
  // editor stays open.
  fireEvent.changeText(screen.getByTestId('extraItem0_price'), '1456');
  await press('editOrder_save');
  await settle();
  expect([getFrontScreen(), countSavedEdits()]).toEqual(['editOrder', 0]);
});

/**
 * Adds one to the first dish of a new order, and saves that. Resolves once the order is accepted. The server only
 * responds to the edit when the returned function is called.
 */
async function acceptWithEdit(order: Awaited<ReturnType<typeof openEditor>>, outcome: {message?: string} = {}) {
  await press('editOrder_structuredItem0_quantity_more');
  // The hold has to be in place before the save is pressed, or the edit could be answered at once.
  // With a `message` in `outcome`, the late answer is a refusal instead of a success.
  const answer = backend.hold({operation: 'updateFoodOrderItem', ...outcome});
  await press('editOrder_save');
  await waitFor(() => expect(order.status).toBe('IN_PROGRESS'));
  // The order is accepted by now and the edit is not answered. This wait gives a page or a ticket
  // that comes too early the time to show up, so that the callers' checks for neither of them mean
  // something.
  await act(() => new Promise(resolve => setTimeout(resolve, 100)));
  return answer;
}

test('A new order is accepted with its edit. The editor and the ticket wait until the edit is saved', async () => {
  const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  plugged.sunmi = sunmiPrinter();
  dispatch(eventPrinter.setSunmiPrinterState(true));
  const answer = await acceptWithEdit(order);
  // The order is accepted on the server, but nothing on the screen may treat it as done: the
  // editor stays in front and the modal for preparing the order stays hidden.
  expect([getFrontScreen(), getState().ui.orderDetailPage.visiblePreparingOrderModal]).toEqual(['editOrder', false]);
  expect(papers).toEqual([]);
  answer();
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  // The first dish of this order starts at 2, so one more gives 3. The ticket is checked for a
  // line that begins with 3, and the list of one element also rules out a second ticket.
  expect(order.entries[0]?.quantity).toBe(3);
  await waitFor(() => expect(papers.map(paper => paperAsText(paper))).toEqual([expect.stringMatching(/^ *3x? /m)]));
  plugged.sunmi = undefined;
});

/** Gives the order a coupon that the customer loses with one dish less. */
function loseCoupon(order: Awaited<ReturnType<typeof openEditor>>) {
  const coupon = {code: 'TWO', name: 'Two for less', minimumPurchase: 100, category: 'GOODS'};
  // The coupons follow from the quantity at the time of the call. With 2 of the first dish the
  // coupon is there, with 1 it is gone, and an order without entries has none either, since
  // Number(undefined) is not above 1.
  order.rarities = ({entries}) => ({coupons: Number(entries[0]?.quantity) > 1 ? [coupon] : []});
}

test('A new order stays new while staff read the summary, which shows the time left to accept the order', async () => {
  const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  loseCoupon(order);
  await press('editOrder_structuredItem0_quantity_less');
  await press('editOrder_save');
  await screen.findByTestId('editOrderSummary_page');
  // queryByText gives null if the text is missing, and expect.anything() does not match null, so
  // this fails without the time left. The status shows that opening the summary has not accepted
  // the order yet.
  expect([order.status, screen.queryByText(/^Accept within/)]).toEqual(['CREATED', expect.anything()]);
  await press('editOrderSummary_confirm');
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  expect([order.status, order.entries[0]?.quantity]).toEqual(['IN_PROGRESS', 1]);
});

test('A new order is accepted before its edit is priced, if the server requires that', async () => {
  const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  // The price request is refused, yet the test expects a saved edit and no error popup. The
  // refusal therefore has to lead to accepting the order first, not to a message for staff.
  backend.fail({operation: 'editOrderSummary', message: '400 No'});
  await press('editOrder_structuredItem0_quantity_more');
  await press('editOrder_save');
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  expect([order.status, order.entries[0]?.quantity, getState().errorPopup.apiError]).toEqual([
    'IN_PROGRESS',
    3,
    undefined,
  ]);
});

test('A new order stays new if its customer can not pay for the edit', async () => {
  const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  // Set on the server's order after the editor has loaded it, so the app finds out only when it
  // saves. The order must not be accepted on the way to that answer.
  order.payment = 'MOBILE_BANKING';
  await press('editOrder_structuredItem0_quantity_more');
  await press('editOrder_save');
  await screen.findByTestId('walletError_backToEdit');
  expect(order.status).toBe('CREATED');
});

test('The ticket is printed once the edit is saved, even if another page covers the editor', async () => {
  const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  stored.clear();
  papers.length = 0;
  plugged.sunmi = sunmiPrinter();
  dispatch(eventPrinter.setSunmiPrinterState(true));
  const save = backend.hold({operation: 'updateFoodOrderItem'});
  const answer = await acceptWithEdit(order);
  answer();
  await waitFor(() => expect(countSavedEdits()).toBe(1));
  // Opens the other page before the held answer is released, so the editor is covered but still
  // open when the save ends. Printing must not depend on the editor being in front.
  act(() => openRoute('outOfStock'));
  save();
  await waitFor(() => expect(papers.map(paper => paperAsText(paper))).toEqual([expect.stringMatching(/^ *3x? /m)]));
  expect(openScreens()).toMatch(/editOrder outOfStock$/);
  plugged.sunmi = undefined;
});

// The failed edit leaves an order that these staff have accepted themselves. The alert after the
// press on cancel therefore has to be the question about cancelling, not the notice that the order
// has been accepted already.
test.each(['from the editor', 'from its summary'])(
  'Staff who have accepted the order by an edit that failed (%s) can cancel the order without a message about that',
  async where => {
    const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
    if (where === 'from its summary') loseCoupon(order);
    backend.fail({operation: 'updateFoodOrderItem', message: '400 No'});
    await press('editOrder_structuredItem0_quantity_less');
    await press('editOrder_save');
    if (where === 'from its summary') await press('editOrderSummary_confirm');
    await waitFor(() => expect(countSavedEdits()).toBe(1));
    await settle();
    // From the summary the failure leaves staff on the summary, so they have to return to the
    // editor to find the button that cancels.
    if (where === 'from its summary') await press('editOrderSummary_editAgain');
    await press('editOrder_cancelOrder');
    await pressAlert(1);
    await waitFor(() => expect(order.status).toBe('CANCELED_OWNER'));
  },
);

test('Staff whose edit has failed read that the order is ready by now before they cancel it', async () => {
  const order = await openEditor('cancel-and-complain', 'Accepted delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  backend.fail({operation: 'updateFoodOrderItem', message: '400 No'});
  await press('editOrder_structuredItem0_quantity_more');
  // Only the server's order becomes ready here. The app is not told, and can learn it only from
  // the requests around the failed save.
  readyToPickUp(backend.world, order.id);
  await press('editOrder_save');
  await waitFor(() => expect(countSavedEdits()).toBe(1));
  await settle();
  await press('editOrder_cancelOrder');
  expect(getState().customAlert.title).toBe(`ID${order.code.slice(-4)} is marked as ready already`);
});

test.each([true, false])(
  'If the edit takes too long, the ticket is printed, and another one if the edit is saved: %s',
  async isSaved => {
    const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
    // Without a replacement, the spy still calls the real timer. It is set before the save, so
    // that it sees the waits which the save starts.
    const waits = jest.spyOn(backgroundTimer, 'setTimeout');
    stored.clear();
    papers.length = 0;
    plugged.sunmi = sunmiPrinter();
    dispatch(eventPrinter.setSunmiPrinterState(true));
    const answer = await acceptWithEdit(order, isSaved ? {} : {message: '400 No'});
    // Lets the long wait for the edit run out while its answer is still held. The kitchen then
    // gets a ticket of the order as the server has it, with 2 of the first dish.
    act(() => endTimers(5 * 60_000));
    await waitFor(() => expect(order.printedTime).not.toBeNull());
    if (!isSaved) act(() => openRoute('order'));
    answer();
    await waitFor(() => expect(getFrontScreen()).toBe(isSaved ? 'orderDetail' : 'order'));
    await settle();
    // The second ticket has to carry the heading about the change and, somewhere below it, the new
    // quantity of 3. `[^]*` also matches line breaks, which a dot would not.
    const late = expect.stringMatching(/^ *This order has changed$[^]*^ *3x? /m);
    expect(papers.map(paper => paperAsText(paper))).toEqual([
      expect.stringMatching(/^ *2x? /m),
      ...(isSaved ? [late] : []),
    ]);
    waits.mockRestore();
    plugged.sunmi = undefined;
  },
);

describe('The ticket waits for the result of an edit that was sent,', () => {
  const printed = () => papers.map(paper => paperAsText(paper));
  // The first dish goes from 2 to 3 in these tests. A ticket that matches `now` was printed with
  // the edit, and one that matches `before` without it.
  const now = /^ *3x? /m;
  const before = /^ *2x? /m;
  let waits: jest.SpyInstance;

  beforeEach(() => {
    waits = jest.spyOn(backgroundTimer, 'setTimeout');
    stored.clear();
    papers.length = 0;
  });
  afterEach(() => {
    waits.mockRestore();
    plugged.sunmi = undefined;
  });

  const editNew = async (payment: 'CASH' | 'CREDIT_CARD') => {
    const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
    // Assigned to the server's order once the editor is open. With a credit card that is already
    // paid, an edit that raises the price has to be paid for separately; with cash the edit counts
    // as soon as it is saved.
    Object.assign(order, {payment, paid: true});
    plugged.sunmi = sunmiPrinter();
    dispatch(eventPrinter.setSunmiPrinterState(true));
    return order;
  };

  test.each([
    ['saved', now],
    ['refused', before],
  ])('even if staff have left the editor by then: the edit is %s', async (outcome, content) => {
    await editNew('CASH');
    const refusal = outcome === 'refused' ? {message: '400 No'} : {};
    const answer = backend.hold({operation: 'updateFoodOrderItem', ...refusal});
    await press('editOrder_structuredItem0_quantity_more');
    await press('editOrder_save');
    await waitFor(() => expect(countSavedEdits()).toBe(1));
    // Leaves without the question about unsaved changes, which would otherwise keep the editor
    // open. The edit is on its way by now, so its result still decides what the ticket says.
    act(() => runWithoutUnsavedCheck(goBack));
    await act(() => new Promise(resolve => setTimeout(resolve, 100)));
    expect(papers).toEqual([]);
    answer();
    await waitFor(() => expect(printed()).toEqual([expect.stringMatching(content)]));
  });

  test.each([
    ['accepted', 'saved', now],
    ['accepted', 'refused', before],
    ['loaded anew', 'saved', now],
  ])('even if staff have left before it was sent, while the order was being %s: the edit is %s', async (...how) => {
    const [step, outcome, content] = how;
    const order = await editNew('CASH');
    if (outcome === 'refused') backend.fail({operation: 'updateFoodOrderItem', message: '400 No'});
    await press('editOrder_structuredItem0_quantity_more');
    const accepted = backend.hold({operation: 'orderStatusMarkInProgress'});
    await press('editOrder_save');
    await waitFor(() => expect(backend.requests.at(-1)?.operation).toBe('orderStatusMarkInProgress'));
    // Placed only after the acceptance has been requested, because the loads before it must get
    // through. It holds the loads that follow, so that staff can leave while the order is being
    // loaded again.
    const loaded = backend.hold({operation: 'getOnlineOrderDetailById', times: 99});
    if (step === 'loaded anew') accepted();
    // In the 'accepted' case this is true at once, and staff leave while the acceptance is still
    // held. In the other case it waits until the server has accepted the order, so that they leave
    // during the load.
    await until(() => step === 'accepted' || order.status === 'IN_PROGRESS');
    act(() => runWithoutUnsavedCheck(goBack));
    accepted();
    loaded();
    await waitFor(() => expect(countSavedEdits()).toBe(1));
    await waitFor(() => expect(printed()).toEqual([expect.stringMatching(content)]));
  });

  test.each([
    ['staff leave', () => runWithoutUnsavedCheck(() => openRoute('orderDetail')), 1],
    ['another page opens over it', () => openRoute('outOfStock'), 0],
  ])(
    'and for a second try, if the editor is still open: before the order is accepted, %s',
    async (_, navigateAway, count) => {
      loseCoupon(await editNew('CASH'));
      backend.fail({operation: 'updateFoodOrderItem', message: '400 No'});
      await press('editOrder_structuredItem0_quantity_less');
      await press('editOrder_save');
      await screen.findByTestId('editOrderSummary_page');
      // Holds the load that follows the confirmation, so that the page changes before the order is
      // accepted. The edit is then sent and refused in both cases. Without an open editor nobody
      // can try again, so the ticket comes at once; under another page the editor still allows a
      // second try, so there is none yet.
      const known = backend.hold({operation: 'getOnlineOrderDetailById'});
      await press('editOrderSummary_confirm');
      act(navigateAway);
      known();
      await waitFor(() => expect(countSavedEdits()).toBe(1));
      await settle();
      expect(papers).toHaveLength(count);
    },
  );

  test.each(['pays', 'pays late', 'pays at the second try'])(
    'and for a customer who has to pay more, and %s',
    async how => {
      const order = await editNew('CREDIT_CARD');
      await press('editOrder_structuredItem0_quantity_more');
      await press('editOrder_save');
      await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
      await settle();
      // The edit is saved and the editor closed, but the customer has not paid the difference, so
      // the kitchen gets nothing yet.
      expect([order.unpaidEdit, papers]).toEqual(['WAITING', []]);
      if (how === 'pays late') {
        // Ends the wait for the payment. The ticket is printed without it, and before the customer
        // pays further down.
        act(() => endTimers(90_000));
        await act(() => until(() => papers.length === 1));
      }
      const load = () =>
        act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001})));
      if (how === 'pays at the second try') {
        // A failed payment also ends the wait, as soon as the app loads the order. The customer
        // then pays after all, which must not print again.
        order.unpaidEdit = 'FAILED';
        await load();
        await act(() => until(() => papers.length === 1));
      }
      customerPays(backend.world, order.id);
      await load();
      await settle();
      // The first ticket has the edit already, so there is no second one.
      expect(printed()).toEqual([expect.stringMatching(now)]);
    },
  );
});

// Each row gives the text for the title, whether a second ticket is expected, the changes to the
// server's order before the edit, and options. Without options, tickets are switched on, the first
// dish goes from 1 to 2, and the order is in progress when it is loaded again.
test.each<[string, boolean, Partial<Order>, {isOn?: boolean; more?: number; status?: Order['status']}]>([
  ['is saved', true, {}, {}],
  [
    'is saved, of an order that the server has accepted, with tickets switched off,',
    true,
    {autoAcceptType: 'SERVER'},
    {isOn: false},
  ],
  ['is saved with tickets switched off', false, {}, {isOn: false}],
  ['is saved in a cloud kitchen with tickets switched off', true, {customerType: 'CLOUD_KITCHEN'}, {isOn: false}],
  ['changes nothing', false, {}, {more: 0}],
  ['the customer pays for first', true, {payment: 'CREDIT_CARD', paid: true}, {}],
  [
    'the customer pays for after the order has left',
    false,
    {payment: 'CREDIT_CARD', paid: true},
    {status: 'DELIVERING'},
  ],
  [
    'the customer pays for while the table orders more',
    false,
    {payment: 'CREDIT_CARD', paid: true},
    {status: 'PENDING_ADD'},
  ],
])('If the kitchen has a ticket, an edit that %s prints another one: %s', async (_, isPrinted, changes, options) => {
  const {isOn = true, more = 1, status = 'IN_PROGRESS'} = options;
  const order = await openEditor('cancel-and-complain', 'Accepted delivery');
  Object.assign(order, changes);
  const ids = {orderId: order.id, businessId: 1001};
  const load = () => act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById(ids)));
  // Loads the changes of the row into the store, since the remembered ticket below is taken from
  // there. Without this, the changes themselves could look like a difference to the ticket.
  await load();
  stored.clear();
  papers.length = 0;
  plugged.sunmi = sunmiPrinter();
  dispatch(eventPrinter.setSunmiPrinterState(true));
  dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value: isOn}));
  // These two calls stand for a first ticket that the kitchen has, without printing it. `papers`
  // stays empty, so whatever is in it at the end was printed because of the edit.
  await recordPrintedOrder(order.id);
  rememberTicket(getState().orderDetail.value as OrderDetail);
  // With `more` at 0 the save is pressed all the same, and the request is still sent, as the wait
  // for one saved edit shows. It just must not lead to a ticket.
  if (more) await press('editOrder_structuredItem0_quantity_more');
  await press('editOrder_save');
  await waitFor(() => expect(countSavedEdits()).toBe(1));
  await settle();
  // The number of tickets printed while the customer still had to pay, which has to be 0. For
  // edits without a payment this is 0 from the start, as their ticket may come at once.
  const tooEarly = order.unpaidEdit ? papers.length : 0;
  if (order.unpaidEdit) customerPays(backend.world, order.id);
  order.status = status;
  // The order is loaded twice without a change in between, so a ticket that was printed again at
  // each load would show up as a second one.
  await load();
  await load();
  await settle();
  const changed = expect.stringMatching(/^ *This order has changed$[^]*^ *2x? /m);
  expect([tooEarly, papers.map(paper => paperAsText(paper))]).toEqual([0, isPrinted ? [changed] : []]);
  plugged.sunmi = undefined;
});

test.each([
  ['that the server applies later', {}, 1, 'changed'],
  ['that never reaches the server, while a rider is found', {driver: {name: 'Lek', phone: '0811111111'}}, 0, 'silent'],
  ['while an addition of the table waits to be accepted', {status: 'PENDING_ADD'}, 1, 'silent'],
] as const)(
  'After an edit without a response, the kitchen gets another ticket only if the order changes: an edit %s',
  async (_, changes, more, outcome) => {
    const order = await openEditor('cancel-and-complain', 'Accepted delivery');
    const ids = {orderId: order.id, businessId: 1001};
    stored.clear();
    papers.length = 0;
    plugged.sunmi = sunmiPrinter();
    dispatch(eventPrinter.setSunmiPrinterState(true));
    await act(() => dispatch(actionsPrinter.autoPrintOrder(ids)));
    // A dropped edit does not change the server's order, and the app can't tell this from a lost
    // response. The test then adds `more` itself, which plays an edit that the server applies
    // late.
    backend.fail({operation: 'updateFoodOrderItem', drop: true});
    await press('editOrder_structuredItem0_quantity_more');
    await press('editOrder_save');
    await waitFor(() => expect(countSavedEdits()).toBe(1));
    await settle();
    act(() => runWithoutUnsavedCheck(goBack));
    expect(papers).toHaveLength(1);

    Object.assign(order, changes);
    for (const entry of order.entries) entry.quantity += more;
    // The order is loaded once for each character of the string. However often it loads, a change
    // may give one ticket only, and a new rider or a waiting addition none.
    for (const _ of 'twice') await act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById(ids)));
    await settle();
    const changed = expect.stringMatching(/^ *This order has changed$/m);
    expect(papers.slice(1).map(paper => paperAsText(paper))).toEqual(outcome === 'changed' ? [changed] : []);
    order.status = 'IN_PROGRESS';
    // Takes the quantities back. Where the kitchen has a ticket with the edit, this makes three:
    // the first, the one with 2, and the one that is back at 1.
    for (const entry of order.entries) entry.quantity -= more;
    await act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById(ids)));
    await settle();
    // The order is as before the edit. The kitchen only needs another ticket if it has one with the edit.
    expect(papers).toHaveLength(outcome === 'changed' ? 3 : 1);
    plugged.sunmi = undefined;
  },
);

test('If an edit gets lost after it has accepted the order, staff save again, and get a single ticket', async () => {
  const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  stored.clear();
  papers.length = 0;
  plugged.sunmi = sunmiPrinter();
  dispatch(eventPrinter.setSunmiPrinterState(true));
  await press('editOrder_structuredItem0_quantity_more');
  const answer = backend.hold({operation: 'orderStatusMarkInProgress'});
  await press('editOrder_save');
  await waitFor(() =>
    expect(backend.requests.some(({operation}) => operation === 'orderStatusMarkInProgress')).toBe(true),
  );
  const lost = ['getOnlineOrderDetailById', 'updateFoodOrderItem'];
  // Set after the acceptance was sent, so that it gets through while the loads and the edit after
  // it are lost. Each call returns a function that ends its failure, and these are called before
  // staff save again.
  const isBack = lost.map(operation => backend.fail({operation, drop: true, times: 99}));
  answer();
  await settle();
  for (const end of isBack) end();
  expect([order.status, papers]).toEqual(['IN_PROGRESS', []]);
  await press('editOrder_save');
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  await waitFor(() => expect(papers.map(paper => paperAsText(paper))).toEqual([expect.stringMatching(/^ *3x? /m)]));
  plugged.sunmi = undefined;
});

test.each(['at the first save', 'after a save that failed'])(
  'Staff read that a colleague has accepted the order before they save its edit: %s',
  async when => {
    const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
    await press('editOrder_structuredItem0_quantity_more');
    // The colleague accepts on the server only, after the editor has loaded the order as new.
    // Staff should learn it from their own save, before an edit is sent.
    accept(backend.world, order.id, 'A colleague');
    if (when === 'after a save that failed') {
      backend.fail({operation: 'editOrderSummary', status: 502});
      await press('editOrder_save');
      await settle();
    }
    await press('editOrder_save');
    await waitFor(() =>
      expect(getState().customAlert.title).toBe(`ID${order.code.slice(-4)} has been accepted already`),
    );
    await settle();
    expect([getFrontScreen(), countSavedEdits()]).toEqual(['editOrder', 0]);
    // Staff have read the message by now, so the same press goes through. The first save sent no
    // edit, and the quantity ends at 3 as they wanted.
    await press('editOrder_save');
    await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
    expect(order.entries[0]?.quantity).toBe(3);
  },
);

test('Staff read only once that a colleague has accepted the order during a save', async () => {
  const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  await press('editOrder_structuredItem0_quantity_more');
  const operation = 'orderStatusMarkInProgress';
  // The app's own acceptance is on its way when the colleague accepts, and is answered with a
  // refusal. That has to end in the message about the colleague, with no edit sent.
  const answer = backend.hold({operation, message: '400 No'});
  await press('editOrder_save');
  await waitFor(() => expect(backend.requests.some(request => request.operation === operation)).toBe(true));
  accept(backend.world, order.id, 'A colleague');
  answer();
  await waitFor(() => expect(getState().customAlert.title).toBe(`ID${order.code.slice(-4)} has been accepted already`));
  await settle();
  expect(countSavedEdits()).toBe(0);
  // A second message would stop this save too, and the order's page would not come to the front.
  await press('editOrder_save');
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  expect(order.entries[0]?.quantity).toBe(3);
});

test('An edit is saved even if the server applies the acceptance of its order later', async () => {
  const order = await openEditor('cancel-and-complain', 'New delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  flagsOn.add('async-order-update');
  // The server now applies changes with a delay. The edit must not get lost because the order does
  // not look accepted yet, so both the status and the quantity are checked.
  backend.world.isSlow = true;
  await press('editOrder_structuredItem0_quantity_more');
  await press('editOrder_save');
  await waitFor(() => expect(getState().asyncOrder.bottomSheetType).toBe('edited'));
  expect([order.status, order.entries[0]?.quantity]).toEqual(['IN_PROGRESS', 3]);
});

test('The editor closes if the order is cancelled meanwhile', async () => {
  const {id} = await openEditor('cancel-and-complain', 'Accepted delivery');
  await press('editOrder_structuredItem0_quantity_more');
  platformCancels(backend.world, id);
  // The cancellation reaches the app by this load. The editor has to close although it holds a
  // change that is not saved.
  await act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: id, businessId: 1001})));
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
});

test('If the rider picks the order up while staff are in the menu, the menu closes with the editor', async () => {
  const order = await openEditor('cancel-and-complain', 'Accepted delivery');
  await press('editOrder_structuredItem0_quantity_more');
  await press('editOrder_addItem');
  order.status = 'DELIVERING';
  await act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001})));
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  expect(getState().toast.text).toBe(`The rider has picked up ID${order.code.slice(-4)}`);
  // There is an unsaved change and the menu lies on top of the editor, but no question may appear:
  // the edit can't be saved any more, and the toast tells why both pages have closed.
  expect(getState().customAlert).toEqual({});
});

test('An edit whose response got lost can be saved again, without a message about other changes', async () => {
  const order = await openEditor('cancel-and-complain', 'Accepted delivery');
  await press('editOrder_structuredItem0_quantity_more');
  // Other than `drop`, `lose` lets the server apply the edit and only takes away the response. The
  // quantity therefore reaches 2 on the server while the app knows nothing of it.
  backend.fail({operation: 'updateFoodOrderItem', lose: true});
  await press('editOrder_save');
  await waitFor(() => expect(order.entries[0]?.quantity).toBe(2));
  await settle();
  await press('editOrder_save');
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  // Still 2 and not 3: the repeated save does not add the dish once more. The difference between
  // the loaded order and the server's comes from staff's own edit, so it is not shown as a change
  // by others.
  expect([order.entries[0]?.quantity, getState().customAlert.title]).toEqual([2, undefined]);
});

test('Staff read what a colleague has changed before they save, and the save keeps it', async () => {
  const order = await openEditor('cancel-and-complain', 'Accepted delivery');
  await press('editOrder_structuredItem0_quantity_more');
  // Copied while the server still has a quantity of 1, so the colleague's dish has 1 too. The save
  // then has to keep this dish and raise only the other one to 2.
  const added = {...(order.entries[0] as Entry), name: 'ข้าวผัดกุ้ง', options: []};
  order.entries = [...order.entries, added];
  await press('editOrder_save');
  await waitFor(() => expect(getState().customAlert.title).toBe(t('order.editOrder.changed.title')));
  expect(countSavedEdits()).toBe(0);
  await press('editOrder_save');
  await waitFor(() => expect(getFrontScreen()).toBe('orderDetail'));
  expect(order.entries.map(({name, quantity}) => [name, quantity])).toEqual([
    ['ข้าวผัดกุ้ง', 1],
    ['ชาไทยเย็น', 2],
  ]);
});

test('A press on the notice of another order closes the editor only after a question about the changes', async () => {
  const order = await openEditor('cancel-and-complain', 'Accepted delivery', {}, ['orderCancel']);
  const other = backend.world.orders.find(({id}) => id !== order.id);
  await press('editOrder_structuredItem0_quantity_more');
  await press('editOrder_addItem');
  // Counts how often the notice is told to go. That may happen only when staff agree to leave, so
  // it is 0 after the first answer and 1 after the second.
  const noticeGone = jest.fn();
  const pressNotice = () =>
    act(() => runWithUnsavedCheck(() => openOrder({orderId: other?.id ?? 0, businessId: 1001}), noticeGone));
  pressNotice();
  await pressAlert(0);
  expect([getFrontScreen(), noticeGone.mock.calls.length]).toEqual(['selectMenu', 0]);
  pressNotice();
  expect(getState().customAlert.title).toBe(t('back_confirm.title'));
  await pressAlert(1);
  expect([getFrontScreen(), frontParams(), noticeGone.mock.calls.length]).toEqual([
    'orderDetail',
    expect.objectContaining({orderId: other?.id, businessId: 1001}),
    1,
  ]);
  // The editor and the menu above it are both gone, while the page below them stays. The other
  // order is opened with the list of orders under it.
  expect(openScreens()).toBe('main homepage manageBranch orderCancel order orderDetail');
});

test('Staff can cancel the order from the editor without a question about their changes', async () => {
  const order = await openEditor('cancel-and-complain', 'Accepted delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  await press('editOrder_structuredItem0_quantity_more');
  await press('editOrder_cancelOrder');
  await pressAlert(1);
  // One answer is enough: after the question about cancelling, no second one about the changed
  // quantity may hold staff back.
  await waitFor(() => expect(getFrontScreen()).toBe('outOfStock'));
  expect(order.reject).toEqual({reason: 'OUT_OF_STOCK', description: 'หลังรับ auto: ของหมด'});
  expect(openScreens()).toBe('main homepage manageBranch orderDetail outOfStock');
});

test.each([
  ['cancels', 'CONTACT_CUSTOMER_REASON', 'editOrder_cancelOrder', 'order'],
  ['changes', 'CANCEL_ORDER', 'editOrder_save', 'orderDetail'],
] as const)(
  'A user who %s a test order is not asked which dishes to switch off on the menu',
  async (_, origin, button, page) => {
    const order = await openEditor('cancel-and-complain', 'Accepted delivery', {origin});
    // The flag and the config are the same as in the test in which staff replace a dish, where the
    // question does open. Only this ID makes the difference.
    ownTestOrderIds.add(order.id);
    flagsOn.add('revise-cancel-order-out-of-stock');
    const config = JSON.stringify({enableForFood: true, enableForMart: true});
    act(() => void dispatch(eventRemoteConfig.setRemoteConfig({reviseCancelOrderOutOfStockConfig: config})));
    await pickFromMenu('ข้าวผัดกุ้ง');
    await press('editOrderOption_save');
    await press('editOrder_structuredItem0_quantity_less');
    await pressAlert(1);
    await press(button);
    if (button === 'editOrder_cancelOrder') await pressAlert(1);
    await waitFor(() => expect(getFrontScreen()).toBe(page));
    await settle();
    // Checked again after everything has come to rest, because the question could still open on
    // top of the page that came first.
    expect(getFrontScreen()).toBe(page);
  },
);

test('Staff in the editor read that the order is ready before they cancel it, and can still cancel it then', async () => {
  const order = await openEditor('cancel-and-complain', 'Accepted delivery', {origin: 'CONTACT_CUSTOMER_REASON'});
  order.status = 'READY_TO_PICK_UP';
  // Here the app knows that the order is ready before the press, unlike after a failed save. The
  // message still comes first, and only the next press asks about cancelling.
  await act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001})));
  await press('editOrder_cancelOrder');
  expect(getState().customAlert.title).toBe(`ID${order.code.slice(-4)} is marked as ready already`);
  await settle();
  await press('editOrder_cancelOrder');
  await pressAlert(1);
  await waitFor(() => expect(order.status).toBe('CANCELED_OWNER'));
});

test('The editor asks before changed options are lost', async () => {
  await openEditor('cancel-and-complain', 'Accepted delivery');
  await press('editOrder_structuredItem0_options');
  const choices = await screen.findAllByRole('radio');
  // Pressing every choice in turn spares the test from knowing which one was selected at first.
  // The last press in a group decides.
  for (const choice of choices) fireEvent.press(choice);
  await press('editOrderOption_save');
  act(goBack);
  expect([getFrontScreen(), getState().customAlert.title]).toEqual(['editOrder', t('back_confirm.title')]);
  await pressAlert(1);
  expect(getFrontScreen()).toBe('orderDetail');
});

test.each([
  ['updateFoodOrderItem', 'editOrder_save'],
  ['getMenuItemById', 'editOrder_structuredItem0_options'],
])('The response to %s opens no page if staff have left the editor meanwhile', async (operation, button) => {
  await openEditor('cancel-and-complain', 'Accepted delivery');
  await press('editOrder_structuredItem0_quantity_more');
  // Keeps the response back until staff are on another page. A handler that does not check this
  // would open its page over the one they went to.
  const answer = backend.hold({operation});
  await press(button);
  act(() => openRoute('order'));
  answer();
  await settle();
  expect(getFrontScreen()).toBe('order');
});

test('Staff read why the options of a promotion do not open', async () => {
  await openEditor('rare-orders', 'Promotion with its own dish');
  backend.fail({operation: 'getRoamlyPromotionOptions', status: 500});
  await press('editOrder_promotionItem0_options');
  await settle();
  expect([getFrontScreen(), getState().errorPopup.apiError]).toEqual(['editOrder', expect.anything()]);
});

test.each(['editOrderSummary', 'updateFoodOrderItem'])(
  'The response to %s opens no page if staff edit another order by then',
  async operation => {
    await openEditor('cancel-and-complain', 'Accepted delivery');
    await press('editOrder_structuredItem0_quantity_more');
    const answer = backend.hold({operation});
    await press('editOrder_save');
    // The request has to be on its way before the order is swapped, since its late response is
    // what is tested.
    await waitFor(() => expect(backend.requests.some(request => request.operation === operation)).toBe(true));
    const other = backend.world.orders.find(({customer}) => customer.name === 'Accepted by the app');
    const wanted = {orderId: other?.id ?? 0, businessId: 1001, replaceCurrentState: true};
    await act(() => dispatch(actionsOrderDetail.getOnlineOrderDetailById(wanted)));
    // The editor has stayed open and now shows the other order, with a change of its own. The
    // response for the first order must neither move staff away from it nor show an alert.
    await press('editOrder_structuredItem0_quantity_more');
    answer();
    await settle();
    expect([getFrontScreen(), getState().customAlert]).toEqual(['editOrder', {}]);
  },
);

test.each(['editOrder', 'editOrderOption', 'editOrderSummary', 'walletError'])(
  'The screen %s closes at once if a link opens it without its params',
  async name => {
    await startOverAt(backend);
    renderNavigation(screens);
    // No order has been loaded and the params are empty, as with a link from outside. The page has
    // to close by itself, back to the one that was open before.
    act(() => openRoute(name, {}));
    await waitFor(() => expect(getFrontScreen()).toBe('manageBranch'));
  },
);
