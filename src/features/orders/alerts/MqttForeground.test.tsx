import {act, render, renderHook, waitFor} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {eventConfig} from '@/config/state/config';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {device, shown} from '@/device/notifications/index.memory';
import {getClientSingleton} from '@/shared/orderChannel/client';
import {useMqttConnected} from '@/shared/orderChannel/useMqtt';
import {actionsChain} from '@/store/operations/chain';
import {eventAppReady} from '@/store/state/appReady';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, signInAt} from '@/testing/session';
import {customerOrders} from '../../../../backend/world/orders';
import {MqttForeground} from './MqttForeground';

const {dispatch, getState} = store;
const wrapper = ({children}: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

// The connection ends before the backend does.
afterAll(() => getClientSingleton().end());
runBackend();
beforeAll(async () => {
  await signInAt(backend);
  dispatch(eventConfig.setConfig(backend.config));
  dispatch(eventAppReady.setMainMenuReady(true));
  await dispatch(actionsChain.update());
});

const until = (isDone: () => boolean) => waitFor(() => expect(isDone()).toBe(true));

async function openShops(isOpen: boolean) {
  for (const {deliveryStatus} of backend.world.businesses) deliveryStatus.allowedToPlaceOrder = isOpen;
  await act(() => dispatch(actionsChain.update()));
}

const orderIsHeard = async () => {
  const {id} = customerOrders(backend.world, {businessId: 1001});
  await until(() => getState().notification.localNotification.some(({data}) => data?.orderId === id));
};

it('follows the orders of the user from the start, and on after closing time', async () => {
  dispatch(eventRemoteConfig.setRemoteConfig({enableMQTTBackgroundV2: 'true'}));
  flagsOn.add('refactor-mqtt-subscription-connection');
  render(<MqttForeground />, {wrapper});
  const {result: isConnected} = renderHook(useMqttConnected, {wrapper});
  await until(() => isConnected.current && shown.length === 1);
  expect(shown[0]).toMatchObject({channelId: 'bgService', service: {buttonId: 'order'}});
  await orderIsHeard();

  await openShops(false);
  await orderIsHeard();
  expect([isConnected.current, device.stops]).toEqual([true, 0]);
});
