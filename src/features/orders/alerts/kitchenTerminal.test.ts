import {store} from '@/app/store';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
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
  type Order,
  shortCode,
} from '../../../../backend/world/orders';
import {onMessage, onOrder} from './incomingOrders';
import {followMissedOrders} from './missedOrders';

// The kitchen's terminal is set to "Print order ticket only". Staff accept the orders at the counter, or on a phone.

const {dispatch, getState} = store;
runBackend();

let tests = 0;
let messages = 0;
const tell = async (order: Order, handle = onMessage) => {
  const {id, status, customerType} = order;
  const data = {orderId: `${id}`, businessId: '1001', orderStatus: status, customerType, messageId: `m${messages++}`};
  await handle({data});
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
  stop = () => {};
  await settled(backend, 10);
});

const placeTable = () => customerOrders(backend.world, {businessId: 1001, payment: 'CASH', customerType: 'DINE_IN'});
const acceptElsewhere = ({id}: Order) => accept(backend.world, id, 'Colleague');

test.each<[string, number, (order: Order) => Promise<unknown>]>([
  [
    'staff accept it on another device',
    1,
    async order => {
      await tell(order, onOrder);
      acceptElsewhere(order);
      for (const _ of 'twice') await tell(order);
    },
  ],
  [
    'the cook and a waiter press "Accept" in the same second',
    1,
    async order => {
      await tell(order, onOrder);
      const ids = {orderId: order.id, businessId: 1001};
      await dispatch(actionsOrderDetail.getOnlineOrderDetailById({...ids, replaceCurrentState: true}));
      acceptElsewhere(order);
      await expect(dispatch(actionsOrderDetailPage.updateOrderStatus('IN_PROGRESS'))).rejects.toThrow(
        'become IN_PROGRESS',
      );
      await tell(order);
    },
  ],
  [
    'the terminal only learns of it by an event of the accepted order, such as a payment',
    0,
    async order => {
      acceptElsewhere(order);
      await tell(order);
    },
  ],
])('a table’s order at the kitchen’s terminal, if %s: %i tickets', async (_, count, play) => {
  await play(placeTable());
  expect(papers).toHaveLength(count);
});

/** Starts the terminal after an order that staff have accepted so many minutes ago. */
async function startAfter(minutes: number) {
  stored.set('seenOrders', JSON.stringify({userId: 101, businessIds: [1001], orderIds: []}));
  const order = backend.world.ago(minutes, () => {
    const placed = placeTable();
    return acceptElsewhere(placed);
  });
  const client = {isConnected: () => true, hasAllTopics: () => true, onConnectivityChange: () => () => {}};
  stop = followMissedOrders(client as unknown as Client);
  await settled(backend, 100);
  return order;
}

test.each([
  [10, 1, false],
  [20, 0, true],
])('a terminal that was off for %i minutes prints %i tickets, and asks staff: %s', async (minutes, count, isAsked) => {
  const order = await startAfter(minutes);
  const {message} = getState().customAlert;
  expect([papers.length, `${message}`.includes(shortCode(order))]).toEqual([count, isAsked]);
});

test('once staff have closed the question about a ticket, the table’s next dishes come out', async () => {
  const order = await startAfter(20);
  // The table orders more while the question is still open.
  for (const isOpen of [true, false]) {
    customerAddsItems(backend.world, order.id);
    await tell(order);
    acceptAddedItems(backend.world, order.id);
    if (isOpen) getState().customAlert.buttons?.[0]?.onPress?.();
    await tell(order);
  }
  expect(papers).toHaveLength(2);
});
