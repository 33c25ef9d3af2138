/*
 * Tests the print queue for cloud kitchens by dispatching its thunks to the app's store, with
 * printers in memory and a simulated backend. Each test creates orders in the backend's world,
 * queues them, and then checks what came out on paper, the order's `printedTime` or what is left
 * in the queue. All tests share one store and one `papers` array, so the setup before each test
 * has to undo what the last one left there.
 */
import {store} from '@/app/store';
import {documents, papers, plugged, starPrinter, sunmiPrinter} from '@/device/printers/index.memory';
import {paperAsText} from '@/device/printers/paper/paper';
import {eventOrders} from '@/features/orders/order/state/orders';
import {backend, runBackend} from '@/testing/backend';
import {listedOrder} from '@/testing/listedOrder';
import {loadShopsAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {customerOrders, shortCode} from '../../../../backend/world/orders';
import {PrinterFactory} from '../printers/PrinterFactory';
import {actionsPrinter} from './printer';
import {actionsPrinterQueue} from './printerQueue';

jest.mock('@/base/navigate', () => ({getCurrentRoute: jest.fn(() => ''), reset: jest.fn(), navigate: jest.fn()}));

const {dispatch, getState} = store;

runBackend();

beforeEach(async () => {
  // Emptied in place, because an imported binding can't be assigned. The tests count papers from
  // zero.
  papers.length = 0;
  plugged.sunmi = sunmiPrinter();
  await loadShopsAt(backend, 'kitchen@example.com');
  // The test with the USB printer sets this to false, and the store keeps it.
  await dispatch(actionsPrinter.setSunmiHasPrinter(true));
});

test('queued orders are printed even if the lists switch to another branch meanwhile', async () => {
  const orders = [1, 2].map(() => customerOrders(backend.world, {businessId: 4001}));
  const printing = orders.map(({id}) => {
    dispatch(eventOrders.updateOrder(listedOrder({id, business: {id: 4001}})));
    return dispatch(actionsPrinterQueue.print(id));
  });
  // `print` got no `businessId`, but has already found it in the lists: a thunk runs synchronously
  // up to its first `await`. With the lists reset before, it would return without printing.
  dispatch(eventOrders.resetOrders());
  await Promise.all(printing);
  expect(papers).toHaveLength(2);
});

test('a queued order waits for a printer on USB that is unplugged for a moment', async () => {
  const printer = starPrinter();
  plugged.star = printer;
  await dispatch(actionsPrinter.setSunmiHasPrinter(false));
  await dispatch(actionsPrinter.connectStarPrinter());
  jest.spyOn(PrinterFactory, 'getPrinter').mockResolvedValue(undefined);
  plugged.star = {...printer, searchPrinter: async () => []};
  const order = customerOrders(backend.world, {businessId: 4001});
  void dispatch(actionsPrinterQueue.print(order.id, 4001));
  await settled(backend, 10);
  plugged.star = printer;
  await until(() => order.printedTime !== null);
  expect([documents.length, getState().customAlert.title]).toEqual([1, undefined]);
  // `mockResolvedValue` replaces every call until it is restored, and later tests need the real
  // `getPrinter`.
  jest.restoreAllMocks();
});

test('a queued order waits for a printer that starts late', async () => {
  // Only the first call fails, so a further attempt reaches the real method.
  jest.spyOn(PrinterFactory, 'getPrinter').mockRejectedValueOnce(new Error('Its service is not there yet'));
  const order = customerOrders(backend.world, {businessId: 4001});
  await dispatch(actionsPrinterQueue.print(order.id, 4001));
  expect(order.printedTime).not.toBeNull();
  expect(papers).toHaveLength(1);
});

test('cloud kitchens get one whole ticket after the other, and an unknown order blocks no other', async () => {
  const [first, unknown, last] = [1, 2, 3].map(() => customerOrders(backend.world, {businessId: 4001}));
  if (!first || !unknown || !last) throw new Error('No orders');
  // Loading this order now finds nothing, while its neighbours still exist.
  backend.world.orders.splice(backend.world.orders.indexOf(unknown), 1);
  const start = Date.now();
  // Not awaited, since the promise of the unknown order stays pending as long as it is queued.
  for (const {id} of [first, unknown, last]) void dispatch(actionsPrinterQueue.print(String(id), 4001));
  // The unknown order stays in the queue.
  await until(() => getState().printerQueue.join() === String(unknown.id));

  const paperOf = (order: typeof first) => expect.stringContaining(shortCode(order));
  expect(papers.map(paper => paperAsText(paper))).toEqual([paperOf(first), paperOf(last)]);
  expect(Date.now() - start).toBeGreaterThanOrEqual(500);
});
