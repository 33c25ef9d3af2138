import {store} from '@/app/store';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {paperAsText} from '@/device/printers/paper/paper';
import {stored} from '@/device/storage/index.memory';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {i18n} from '@/i18n/i18n';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {
  accept,
  acceptAddedItems,
  customerAddsItems,
  customerOrders,
  customerPays,
  driverIsFound,
  type Entry,
  type NewOrder,
  type Order,
  readyToPickUp,
} from '../../../../backend/world/orders';
import {onMessage} from './orderRoad';

// This terminal has printed an order, and somebody changes it elsewhere.

const {dispatch} = store;
runBackend();
beforeAll(() => void (i18n.locale = 'en'));
afterEach(() => void (plugged.sunmi = undefined));

type Change = (order: Order) => unknown;
const change = (how: (entry: Entry) => Partial<Entry>) => (order: Order) => {
  order.entries = order.entries.map(entry => ({...entry, ...how(entry)}));
};
const more = change(({quantity}) => ({quantity: quantity + 1}));
const moreUnpaid: Change = order => void (more(order), (order.unpaidEdit = 'WAITING'));
const pay: Change = ({id}) => customerPays(backend.world, id);
const translate = change(({name}) => ({name: `${name} (2)`, translatedMemo: 'No peanuts', basePrice: 1}));

let count = 0;
async function hear({id, status}: Order) {
  const messageId = `change-${id}-${count++}`;
  await onMessage({data: {orderId: String(id), businessId: '1001', orderStatus: status, messageId}});
  await settled(backend, 60);
}

test.each<[string, number, Change[], Partial<NewOrder>?]>([
  ['a colleague edits it', 1, [more]],
  ['a colleague edits it once it is ready', 1, [({id}) => readyToPickUp(backend.world, id), more]],
  ['a colleague edits it to and fro', 2, [more, change(({quantity}) => ({quantity: quantity - 1}))]],
  ['the customer has paid for an edit', 1, [moreUnpaid, pay]],
  ['the card for an edit is declined', 0, [moreUnpaid, order => (order.unpaidEdit = 'FAILED')]],
  ['names, a note and prices are told otherwise', 0, [translate, ({id}) => driverIsFound(backend.world, id)]],
  [
    'a colleague accepts what a table adds',
    0,
    [({id}) => customerAddsItems(backend.world, id), ({id}) => acceptAddedItems(backend.world, id)],
    {customerType: 'DINE_IN'},
  ],
])('%s: so many more tickets say so: %i', async (_, expected, changes, its = {}) => {
  stored.clear();
  await startOverAt(backend, {situation: 'quiet-morning'});
  plugged.sunmi = sunmiPrinter();
  dispatch(eventPrinter.setSunmiPrinterState(true));
  const order = customerOrders(backend.world, {businessId: 1001, payment: 'CREDIT_CARD', memo: 'ไม่ใส่ถั่ว', ...its});
  accept(backend.world, order.id, null);
  await dispatch(actionsPrinter.autoPrintOrder({orderId: order.id, businessId: 1001}));
  await settled(backend, 20);
  expect(papers.length).toBeGreaterThan(0);
  papers.length = 0;
  for (const next of changes) {
    next(order);
    await hear(order);
  }
  const changed = expect.stringMatching(/^ *This order has changed$/m);
  expect(papers.map(paper => paperAsText(paper))).toEqual(Array(expected).fill(changed));
});

test('what a customer pays for comes out, too, where an earlier run of the app has printed the order', async () => {
  stored.clear();
  await startOverAt(backend, {situation: 'quiet-morning'});
  plugged.sunmi = sunmiPrinter();
  dispatch(eventPrinter.setSunmiPrinterState(true));
  // Its number is that of no order above: this run of the app knows no paper of it.
  backend.world.ago(1, () => customerOrders(backend.world, {businessId: 1001}));
  const order = customerOrders(backend.world, {businessId: 1001, payment: 'CREDIT_CARD'});
  accept(backend.world, order.id, null);
  await recordPrintedOrder(order.id);
  papers.length = 0;
  moreUnpaid(order);
  // Staff look at it meanwhile.
  await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001}));
  pay(order);
  await hear(order);
  expect(papers).toHaveLength(1);
});
