/*
 * Checks how many tickets a kitchen's terminal prints, and when it asks staff instead, while
 * orders are accepted, extended or edited in a simulated backend. A test places one order and
 * changes it, mostly in `backend.world`, where the app doesn't notice. `tell` then hands the
 * order's current state to `onOrder`, `onMessage` or the background handler, while `startAfter`
 * lets the terminal find an order that it has missed. The results are read from `papers`,
 * `documents` and the alert in the store, which tests share, so they have to be reset before a
 * test counts on them.
 */
import {store} from '@/app/store';
import {documents, papers, plugged, starPrinter, sunmiPrinter} from '@/device/printers/index.memory';
import {paperAsText} from '@/device/printers/paper/paper';
import {stored} from '@/device/storage/index.memory';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import type {Client} from '@/shared/orderChannel/client';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {eventAppReady} from '@/store/state/appReady';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {
  accept,
  acceptAddedItems,
  customerAddsItems,
  customerOrders,
  driverIsFound,
  type NewOrder,
  type Order,
  shortCode,
} from '../../../../backend/world/orders';
import {handleBackgroundMessage} from './backgroundMessage';
import {onMessage, onOrder} from './incomingOrders';
import {followMissedOrders} from './missedOrders';

// The kitchen's terminal is set to "Print order ticket only". Staff accept the orders at the counter, or on a phone.

const {dispatch, getState} = store;
runBackend();

/**
 * Counts the tests that have started. The third test finds 2 here and uses up two ids, one for the
 * single order of each earlier test.
 */
let tests = 0;
/**
 * Runs on across tests, so that `claimMessage` doesn't take a new event for a repeated one.
 */
let messages = 0;
/**
 * Reads the status when it is called, so change the order first and tell the app afterwards.
 */
const tell = async (order: Order, handle = onMessage) => {
  const {id, status, customerType} = order;
  const ids = {orderId: `${id}`, businessId: '1001', messageId: `m${messages++}`};
  const data = {...ids, orderStatus: status, customerType, autoAcceptType: `${order.autoAcceptType}`};
  await handle({data});
  // `onMessage` starts the ticket without waiting for it, so the end of `handle` doesn't mean that
  // a ticket is out.
  await settled(backend, 60);
};

let stop = () => {};
beforeEach(async () => {
  stored.clear();
  papers.length = 0;
  await startOverAt(backend, {situation: 'quiet-morning'});
  // The app remembers the tickets of earlier tests by their order ids.
  for (let before = 0; before < tests; before++) backend.world.nextId();
  tests++;
  plugged.sunmi = sunmiPrinter();
  await dispatch(actionsPrinter.setSunmiHasPrinter(true));
  dispatch(eventStorage.updateStorage({key: 'receiptType', value: 'ORDER'}));
  dispatch(eventAppReady.setMainMenuReady(true));
});
afterEach(async () => {
  dispatch(eventStorage.updateStorage({key: 'receiptType', value: 'RECEIPT'}));
  dispatch({type: 'RESET'});
  stop();
  // Back to doing nothing, since most tests start no follower, and `afterEach` calls `stop` after
  // all of them.
  stop = () => {};
  await settled(backend, 10);
});

const table = {payment: 'CASH', customerType: 'DINE_IN'} as const;
/**
 * A given `its` replaces the whole default and isn't merged with it, so pass both the payment and
 * the customer type.
 */
const placeTable = (its: Partial<NewOrder> = table) => customerOrders(backend.world, {businessId: 1001, ...its});
const acceptElsewhere = ({id}: Order) => accept(backend.world, id, 'Colleague');

/**
 * `updateOrderStatus` gets no order id, so a test has to load the order here before it presses
 * "Accept".
 */
const openPage = ({id: orderId}: Order) =>
  dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId: 1001, replaceCurrentState: true}));

test.each<[string, number, (order: Order) => Promise<unknown>]>([
  [
    'staff accept it on another device',
    1,
    async order => {
      await tell(order, onOrder);
      acceptElsewhere(order);
      // Runs once for each of the five letters. Each event has its own message id, so
      // `claimMessage` lets all five through, and still only one ticket may come out.
      for (const _ of 'twice') await tell(order);
    },
  ],
  [
    'the cook and a waiter press "Accept" in the same second',
    1,
    async order => {
      await tell(order, onOrder);
      await openPage(order);
      acceptElsewhere(order);
      await expect(dispatch(actionsOrderDetailPage.updateOrderStatus('IN_PROGRESS'))).rejects.toThrow(
        'become IN_PROGRESS',
      );
      // The press has failed, but the order is accepted. The failed press and this event together
      // must give exactly one ticket.
      await tell(order);
    },
  ],
  [
    'the server has refused the cook’s press on "Accept", and a waiter accepts it then',
    1,
    async order => {
      await tell(order, onOrder);
      await openPage(order);
      backend.fail({operation: 'orderStatusMarkInProgress', message: '400 Not now'});
      await expect(dispatch(actionsOrderDetailPage.updateOrderStatus('IN_PROGRESS'))).rejects.toThrow('Not now');
      acceptElsewhere(order);
      await tell(order);
    },
  ],
  [
    'the terminal only learns of it by an event of the accepted order, such as a payment',
    0,
    async order => {
      // No event has gone through `onOrder` before, so the terminal first hears of the order when
      // it is already accepted.
      acceptElsewhere(order);
      await tell(order);
    },
  ],
])('a table’s order at the kitchen’s terminal, if %s: %i tickets', async (_, count, play) => {
  await play(placeTable());
  expect(papers).toHaveLength(count);
});

test.each<[string, number, boolean, Order['autoAcceptType'], number]>([
  ['the counter’s device has accepted an order', 1, false, 'CLIENT', 1],
  ['the counter’s device has accepted an order 20 minutes ago', 0, true, 'CLIENT', 20],
  ['staff have accepted an order, and print by hand', 0, false, null, 1],
])('in the background, with a printer on USB, %s: %i tickets, staff are asked: %s', async (...row) => {
  const [, count, isAsked, autoAcceptType, minutes] = row;
  // `beforeEach` empties only `papers`, and this test counts `documents`.
  documents.length = 0;
  plugged.star = starPrinter();
  // `beforeEach` has switched the built-in printer on. Here the ticket has to go to the Star
  // printer.
  await dispatch(actionsPrinter.setSunmiHasPrinter(false));
  await dispatch(actionsPrinter.connectStarPrinter());
  // Writes into the placed order itself, because `tell` reads `autoAcceptType` from there.
  const order = Object.assign(placeTable({payment: 'CASH', customerType: 'DELIVERY'}), {autoAcceptType});
  const push: typeof onMessage = message => handleBackgroundMessage(Object.assign(message, {notification: {}}));
  await tell(order, push);
  backend.world.ago(minutes, () => acceptElsewhere(order));
  await tell(order, push);
  const {message} = getState().customAlert;
  // Without an alert the message becomes the text "undefined", which doesn't contain the order's
  // code, so `isAsked` is compared with `false`.
  expect([documents.length, `${message}`.includes(shortCode(order))]).toEqual([count, isAsked]);
});

/** Starts the terminal after an order that staff have accepted so many minutes ago. `meanwhile`: happens before, too. */
async function startAfter(minutes: number, meanwhile: Step = () => {}, its?: Partial<NewOrder>) {
  // The list of seen orders is empty, so the order placed below counts as missed. Store it before
  // the follower starts.
  stored.set('seenOrders', JSON.stringify({userId: 101, businessIds: [1001], orderIds: []}));
  const order = backend.world.ago(minutes, () => {
    const placed = placeTable(its);
    return acceptElsewhere(placed);
  });
  // Runs at the present time, not `minutes` ago. Nothing waits for it, so pass a step that is done
  // when it returns.
  meanwhile(order);
  // Always connected, and never reports a change.
  const client = {isConnected: () => true, hasAllTopics: () => true, onConnectivityChange: () => () => {}};
  stop = followMissedOrders(client as unknown as Client);
  await settled(backend, 100);
  return order;
}

// The limit lies between the two rows: after 10 minutes the ticket still prints by itself, after
// 20 staff are asked.
test.each([
  [10, 1, false],
  [20, 0, true],
])('a terminal that was off for %i minutes prints %i tickets, and asks staff: %s', async (minutes, count, isAsked) => {
  const order = await startAfter(minutes);
  const {message} = getState().customAlert;
  expect([papers.length, `${message}`.includes(shortCode(order))]).toEqual([count, isAsked]);
});

type Step = (order: Order) => unknown;
/**
 * Presses the alert's first button. Without an alert it does nothing.
 */
const closeQuestion: Step = () => getState().customAlert.buttons?.[0]?.onPress?.();
const add: Step = ({id}) => customerAddsItems(backend.world, id);
const acceptAddition: Step = ({id}) => acceptAddedItems(backend.world, id);
const acceptAdditionHere: Step = ({id}) => dispatch(actionsOrder.updateStatus(id, {status: 'PENDING_ADD'}));

/**
 * The colleague's acceptance reaches the backend first. The step returns the promise of the app's
 * own action, so the test waits for that one.
 */
const acceptAdditionTwice: Step = order => (acceptAddition(order), acceptAdditionHere(order));

test.each<[string, number, Step[]]>([
  ['before a table’s addition', 1, [closeQuestion, add, acceptAddition]],
  ['while the addition waits for somebody to accept it', 1, [add, closeQuestion, acceptAddition]],
  ['after a colleague has accepted the addition', 1, [add, acceptAddition, closeQuestion]],
  [
    'after the cook has accepted the addition here, and another one follows',
    2,
    [add, acceptAdditionHere, closeQuestion, add, acceptAddition],
  ],
  [
    'after the cook and a waiter have accepted the addition in the same second, and another one follows',
    1,
    [add, acceptAdditionTwice, closeQuestion, add, acceptAddition],
  ],
])('staff close the question about a ticket %s: %i tickets show an addition', async (_, count, steps) => {
  // After 20 minutes the terminal asks and prints nothing, so all papers counted below come from
  // the steps.
  const order = await startAfter(20);
  for (const step of steps) {
    await step(order);
    // Nothing tells of the closed question.
    if (step === closeQuestion) await settled(backend, 60);
    else await tell(order);
  }
  // Compares the number and the content at once: a ticket without this text fails the test, too.
  expect(papers.map(paper => paperAsText(paper))).toEqual(Array(count).fill(expect.stringContaining('รายการล่าสุด')));
});

test('a table has an addition already when staff are asked: the addition comes out once somebody accepts it', async () => {
  const order = await startAfter(20, add);
  closeQuestion(order);
  acceptAddition(order);
  await tell(order);
  expect(papers).toHaveLength(1);
});

/**
 * `edit(1)` turns a quantity of 2 into 3, and `edit(-1)` turns it back into 2, so an undone edit
 * leaves the quantities as they were.
 */
const edit = (change: number) => (order: Order) => {
  order.entries = order.entries.map(entry => ({...entry, quantity: entry.quantity + change}));
};
const editUnpaid: Step = order => void (edit(1)(order), (order.unpaidEdit = 'WAITING'));
const undoUnpaid: Step = order => void (edit(-1)(order), (order.unpaidEdit = null));
const findDriver: Step = ({id}) => driverIsFound(backend.world, id);

test.each<[string, number, Step, Step]>([
  ['a colleague has edited an order whose rider is found', 1, findDriver, edit(1)],
  ['the customer doesn’t pay for an edit from before the question', 0, editUnpaid, undoUnpaid],
])('%s: %i tickets after staff have closed the question', async (_, count, before, change) => {
  const order = await startAfter(20, before, {customerType: 'DELIVERY', payment: 'CREDIT_CARD'});
  // `tell` isn't called for this change, so no message announces it before the question is closed.
  await change(order);
  closeQuestion(order);
  await settled(backend, 60);
  expect(papers).toHaveLength(count);
});
