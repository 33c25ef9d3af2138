import {eventAppReady} from '@/app/state/appReady';
import {played} from '@/device/sound/index.memory';
import {actionsChain} from '@/store/operations/chain';
import {store} from '@/store/setup';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {customerOrders} from '../../../../backend/world/orders';
import type {Client} from './connection/client';
import {followMissedOrders} from './missedOrders';

runBackend();

const toasts = () => store.getState().notification.localNotification.map(({data}) => data?.orderId);
const client = {isConnected: () => true, onConnectivityChange: () => () => {}} as unknown as Client;

let stop = () => {};
afterEach(() => {
  // A sign-out makes the app forget which orders have rung.
  store.dispatch({type: 'RESET'});
  stop();
});

it('alerts what the server accepted while the app started, and nothing older', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  const [shop] = world.businesses;
  Object.assign(shop?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'SERVER'});
  await store.dispatch(actionsChain.update());
  store.dispatch(eventAppReady.setMainMenuReady(true));
  world.ago(10, () => customerOrders(world, {businessId: 1001}));
  const {id} = customerOrders(world, {businessId: 1001});

  stop = followMissedOrders(client);
  await until(() => toasts().length > 0 && backend.isIdle());
  expect(toasts()).toEqual([id]);
});

it('rings once, and at once, for all that waited when somebody signs in', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const ids = Array.from({length: 20}, () => customerOrders(backend.world, {businessId: 1001}).id);
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
  played.length = 0;
  stop = followMissedOrders(client);
  await until(() => toasts().length === ids.length);
  expect([toasts().toSorted(), played]).toEqual([ids, ['order']]);
  answer();
});
