/*
 * Follows orders from the backend's world to the store's local notifications, where an entry with
 * the order's id counts as ringing. The tests share one store and one client, so each signs in
 * anew and looks only for the ids of orders it has placed itself.
 */
import {act, render, renderHook, waitFor} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {eventConfig} from '@/config/state/config';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {device, notifications, shown} from '@/device/notifications/index.memory';
import {getClientSingleton} from '@/shared/orderChannel/client';
import {useMqttConnected} from '@/shared/orderChannel/useMqtt';
import {actionsChain} from '@/store/operations/chain';
import {renewBusinesses} from '@/store/operations/renewBusinesses';
import {eventAppReady} from '@/store/state/appReady';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, signInAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {customerOrders} from '../../../../backend/world/orders';
import {MqttForeground} from './MqttForeground';
import {mqttBackground} from './mqttBackground';

const {dispatch, getState} = store;
const wrapper = ({children}: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

// The connection ends before the backend does.
afterAll(() => getClientSingleton().end());
// Stays below the hook above: Jest's default runner calls `afterAll` hooks in the order in which
// they were registered.
runBackend();

/**
 * Puts the config and the readiness into the store by hand, as no app start does it here, then
 * loads the user's businesses.
 */
async function signIn(email?: string) {
  await signInAt(backend, email);
  dispatch(eventConfig.setConfig(backend.config));
  dispatch(eventAppReady.setMainMenuReady(true));
  await dispatch(actionsChain.update());
}

/**
 * `waitFor` tries again only after a throw. A bare `false` would end the wait at once, hence the
 * `expect`.
 */
const until = (isDone: () => boolean) => waitFor(() => expect(isDone()).toBe(true));

async function openShops(isOpen: boolean) {
  for (const {deliveryStatus} of backend.world.businesses) deliveryStatus.allowedToPlaceOrder = isOpen;
  await act(() => dispatch(actionsChain.update()));
}

const isHeard = (id: number) => getState().notification.localNotification.some(({data}) => data?.orderId === id);
/**
 * Places a new order at each call, so an alert from an earlier step can't satisfy the wait.
 */
const orderIsHeard = async () => {
  const {id} = customerOrders(backend.world, {businessId: 1001});
  await until(() => isHeard(id));
};

it('orders ring from the start of the app, and also after the shop has closed', async () => {
  await signIn();
  dispatch(eventRemoteConfig.setRemoteConfig({enableMQTTBackgroundV2: 'true'}));
  flagsOn.add('refactor-mqtt-subscription-connection');
  // The background service subscribes, too, each time that its notification shows.
  notifications.registerForegroundService(mqttBackground);
  render(<MqttForeground />, {wrapper});
  const {result: isConnected} = renderHook(useMqttConnected, {wrapper});
  // An order placed before the connection is up and the service's notification shows would test a
  // different path.
  await until(() => isConnected.current && shown.length > 0);
  expect(shown[0]).toMatchObject({channelId: 'bgService', service: {buttonId: 'order'}});
  await orderIsHeard();

  await openShops(false);
  await orderIsHeard();
  // Closed shops must neither cut the connection nor stop the service.
  expect([isConnected.current, device.stops]).toEqual([true, 0]);
  // Up to three showings pass, though each makes the background service subscribe again.
  expect(shown.length).toBeLessThan(4);
});

it('orders of a shop that the user was given since ring, also those from before the channel brings its events', async () => {
  const {world} = backend;
  const all = world.businesses;
  // Hides the shop before the sign-in, so the store starts without it. `all` keeps the full list
  // for later.
  world.businesses = all.filter(({id}) => id !== 2001);
  await signIn('chain@example.com');
  render(<MqttForeground />, {wrapper});
  await settled(backend, 100);
  world.businesses = all;
  // The backend has given the user the shop by now, but the store hasn't loaded it. This order
  // must stay silent here and ring after the renewal.
  const {id} = customerOrders(world, {businessId: 2001});
  await settled(backend, 100);
  expect(isHeard(id)).toBe(false);
  await act(() => dispatch(renewBusinesses()));
  await until(() => isHeard(id));
  // The first order was older than the renewal; this one is placed after it, so it shows that new
  // events of the shop arrive too.
  const next = customerOrders(world, {businessId: 2001});
  await until(() => isHeard(next.id));
});
