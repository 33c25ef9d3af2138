/*
 * Checks that the search for missed orders, when it starts in test mode, doesn't take an order's
 * absence from the server's list as a reason to forget its printed ticket. The order, its stored
 * record and the test mode must all be in place before the search begins.
 */
import {store} from '@/app/store';
import {stored} from '@/device/storage/index.memory';
import type {Client} from '@/shared/orderChannel/client';
import {hasRememberedTicket} from '@/shared/printing/lastTickets';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {eventAppReady} from '@/store/state/appReady';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {accept, customerOrders} from '../../../../backend/world/orders';
import {followMissedOrders} from './missedOrders';

runBackend();

// In a test file of its own, since the app only reads these records once.
it('a start in test mode keeps the records of printed tickets, although the server lists no real orders', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {id} = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, id, null);
  // Written straight into the storage, as if an earlier run of the app had printed the ticket.
  stored.set(`lastPapers/${id}`, JSON.stringify({dishes: '', status: 'IN_PROGRESS', unprinted: []}));
  await store.dispatch(actionsUserSettings.updateUserTestingMode({testingMode: true}));
  store.dispatch(eventAppReady.setMainMenuReady(true));
  // A channel that is connected throughout and never reports a change. The cast is needed because
  // it has just these three members of a client.
  const client = {isConnected: () => true, hasAllTopics: () => true, onConnectivityChange: () => () => {}};
  const stop = followMissedOrders(client as unknown as Client);
  await settled(backend, 50);
  expect(hasRememberedTicket(id)).toBe(true);
  // The store is reset and the search stopped before the last wait, so that work still under way
  // ends within this test.
  store.dispatch({type: 'RESET'});
  stop();
  await settled(backend, 10);
});
