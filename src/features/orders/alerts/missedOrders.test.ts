import {eventAppReady} from '@/app/state/appReady';
import {actionsChain} from '@/store/operations/chain';
import {store} from '@/store/setup';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {customerOrders} from '../../../../backend/world/orders';
import type {Client} from './connection/client';
import {followMissedOrders} from './missedOrders';

runBackend();

it('alerts what the server accepted while the app started, and nothing older', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  const [shop] = world.businesses;
  Object.assign(shop?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'SERVER'});
  await store.dispatch(actionsChain.update());
  store.dispatch(eventAppReady.setMainMenuReady(true));
  world.ago(10, () => customerOrders(world, {businessId: 1001}));
  const {id} = customerOrders(world, {businessId: 1001});

  const stop = followMissedOrders({isConnected: () => true, onConnectivityChange: () => () => {}} as unknown as Client);
  const toasts = () => store.getState().notification.localNotification.map(({data}) => data?.orderId);
  await until(() => toasts().length > 0 && backend.isIdle());
  expect(toasts()).toEqual([id]);
  stop();
});
