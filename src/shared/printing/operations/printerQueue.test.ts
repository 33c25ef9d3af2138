import {documents, papers, plugged, starPrinter, sunmiPrinter} from '@/device/printers/index.memory';
import {paperAsText} from '@/device/printers/paper/paper';
import {eventOrders} from '@/features/orders/order/state/orders';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {getOrderDetail} from '@/shared/orders/orderRecord';
import type {ListedOrder} from '@/store/orderEvents';
import {store} from '@/store/setup';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {customerOrders, shortCode} from '../../../../backend/world/orders';
import {PrinterFactory} from '../printers/PrinterFactory';
import {actionsPrinter} from './printer';
import {actionsPrinterQueue} from './printerQueue';

jest.mock('@/base/navigate', () => ({getCurrentRoute: jest.fn(() => ''), reset: jest.fn(), navigate: jest.fn()}));

const {dispatch, getState} = store;

runBackend();

beforeEach(async () => {
  papers.length = 0;
  plugged.sunmi = sunmiPrinter();
  await loadShopsAt(backend, 'kitchen@example.com');
  await dispatch(actionsPrinter.setSunmiHasPrinter(true));
});

test('queued orders print though the lists show another branch meanwhile', async () => {
  const orders = [1, 2].map(() => customerOrders(backend.world, {businessId: 4001}));
  for (const {id} of orders) {
    dispatch(eventOrders.updateOrder({id, orderStatus: 'CREATED', business: {id: 4001}} as ListedOrder));
    dispatch(actionsPrinterQueue.print(id));
  }
  const printing = dispatch(actionsPrinterQueue.run());
  dispatch(eventOrders.resetOrders());
  await printing;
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
  dispatch(actionsPrinterQueue.print(order.id, 4001));
  await dispatch(actionsPrinterQueue.run());
  plugged.star = printer;
  await until(() => order.printedTime !== null);
  expect([documents.length, getState().customAlert.title]).toEqual([1, undefined]);
  jest.restoreAllMocks();
});

test('a queued order waits for a printer that starts late', async () => {
  jest.spyOn(PrinterFactory, 'getPrinter').mockRejectedValueOnce(new Error('Its service is not there yet'));
  const order = customerOrders(backend.world, {businessId: 4001});
  dispatch(actionsPrinterQueue.print(order.id, 4001));
  await dispatch(actionsPrinterQueue.run());
  await until(() => order.printedTime !== null);
  expect(papers).toHaveLength(1);
});

test('queued orders print one after the other, whole, and none blocks the next', async () => {
  const userId = getState().userSettings.value?.id ?? 0;

  const [first, unknown, last] = [1, 2, 3].map(() => customerOrders(backend.world, {businessId: 4001}));
  if (!first || !unknown || !last) throw new Error('No orders');
  const wanted = {userId, businessId: 4001, orderId: first.id};
  dispatch(eventOrders.updateOrder(mapOrderDetailToBff(await getOrderDetail(wanted))));
  // As a list that was loaded anew holds it.
  const short = {id: last.id, orderStatus: 'CREATED', business: {id: 4001}, items: [{name: 'Tea'}]};
  dispatch(eventOrders.updateOrder(short as ListedOrder));

  for (const {id} of [first, unknown, last]) dispatch(actionsPrinterQueue.print(String(id)));
  const start = Date.now();
  await Promise.all([dispatch(actionsPrinterQueue.run()), dispatch(actionsPrinterQueue.run())]);

  expect(papers.map(paper => paperAsText(paper))).toEqual(
    [first, last].map(order => expect.stringContaining(shortCode(order))),
  );
  expect(paperAsText(papers[1] ?? {width: 0, lines: []})).toContain(last.entries[0]?.name.slice(0, 8));
  expect(Date.now() - start).toBeGreaterThanOrEqual(1000);
  expect([first, unknown, last].map(({printedTime}) => printedTime !== null)).toEqual([true, false, true]);
  expect(getState().printerQueue).toEqual([]);
});
