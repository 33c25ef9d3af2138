/*
 * Plays a restart of a terminal that has already printed a table's ticket, while the server's
 * order lists are slow to arrive. Records of the earlier run are put into the storage first, then
 * the search for missed orders starts, and the customer adds items twice. The number of papers
 * shows whether the terminal still compares each change with the ticket it had.
 */
import {store} from '@/app/store';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import type {Client} from '@/shared/orderChannel/client';
import {getDishesKey} from '@/shared/printing/dishesKey';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {eventAppReady} from '@/store/state/appReady';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {accept, acceptAddedItems, customerAddsItems, customerOrders} from '../../../../backend/world/orders';
import {onMessage} from './incomingOrders';
import {followMissedOrders} from './missedOrders';

const {dispatch} = store;
runBackend();

// In a test file of its own, since the app only reads the records of printed tickets once.
it('a terminal that restarts on a slow network still knows that it has the ticket of a table', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  plugged.sunmi = sunmiPrinter();
  await dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const {id} = customerOrders(backend.world, {businessId: 1001, customerType: 'DINE_IN'});
  accept(backend.world, id, null);
  const ids = {orderId: id, businessId: 1001};
  const order = await dispatch(actionsOrderDetail.getOnlineOrderDetailById(ids));
  // The details may be undefined. Stopping here gives a clearer failure than a ticket without
  // dishes, and narrows the type for the lines below.
  if (!order) throw new Error('No order');
  // The key is taken before the customer adds anything, so the stored ticket describes the order
  // without the added items.
  const ticket = {dishes: getDishesKey(order), status: 'IN_PROGRESS', price: order.totalPrice};
  stored.set(`lastPapers/${id}`, JSON.stringify(ticket));
  stored.set(`printedOrders_${id}`, JSON.stringify(Date.now()));
  stored.set('seenOrders', JSON.stringify({userId: 101, businessIds: [1001], orderIds: [id]}));
  dispatch(eventAppReady.setMainMenuReady(true));

  // The hold must be in place before the search starts, or its first requests for the lists would
  // be answered at once. `respond` lets the answers through.
  const respond = backend.hold({operation: 'getOrderList', times: 2});
  const client = {isConnected: () => true, hasAllTopics: () => true, onConnectivityChange: () => () => {}};
  const stop = followMissedOrders(client as unknown as Client);
  customerAddsItems(backend.world, id);
  await dispatch(actionsOrder.updateStatus(id, {status: 'PENDING_ADD'}));
  // This paper has to come out while the lists are still held back: the added items must not wait
  // for the search.
  await until(() => papers.length === 1);
  respond();
  await settled(backend, 50);

  // Goes through a second addition and its acceptance as two separate events. Each has a
  // `messageId` of its own, so that the second can't pass for a repetition of the first.
  for (const [messageId, change] of [
    ['added', customerAddsItems],
    ['accepted', acceptAddedItems],
  ] as const) {
    const {status} = change(backend.world, id);
    await onMessage({data: {orderId: String(id), businessId: '1001', orderStatus: status, messageId}});
    await settled(backend, 50);
  }
  // One paper came out before the lists arrived, so everything after that may add exactly one
  // more. A third would mean that something was printed twice.
  expect(papers).toHaveLength(2);
  dispatch({type: 'RESET'});
  stop();
  await settled(backend, 10);
});
