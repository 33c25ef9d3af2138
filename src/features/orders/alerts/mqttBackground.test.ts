import {actionsInitApp} from '@/app/operations/initApp';
import {store} from '@/app/store';
import {eventConfig} from '@/config/state/config';
import {setNetwork} from '@/device/reachability/index.memory';
import {sounding} from '@/device/sound/index.memory';
import {api} from '@/services/api/client';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import {getClientSingleton} from '@/shared/orderChannel/client';
import {eventAppReady} from '@/store/state/appReady';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn} from '@/testing/session';
import {until} from '@/testing/waiting';
import {customerOrders} from '../../../../backend/world/orders';
import {mqttBackground} from './mqttBackground';

// The connection ends before the backend does.
afterAll(() => getClientSingleton().end());
runBackend({tlsPort: 0});

it('new orders ring even if the service starts before the businesses are loaded, as at a sign-in', async () => {
  api.endpoint = backend.url;
  updateGraphqlEndpoint({domain: backend.url});
  store.dispatch(eventConfig.setConfig(backend.config));
  store.dispatch(eventAppReady.setIsAppReady(true));
  store.dispatch(actionsApiToken.setApiToken(backend.signIn()));
  void mqttBackground();
  await store.dispatch(actionsInitApp.initMainMenu());
  await until(() => getClientSingleton().isConnected() && backend.broker.hasListeners());
  customerOrders(backend.world, {businessId: 1001});
  await until(() => sounding.size > 0);
  expect([...sounding.keys()]).toEqual(['order']);
});

it('the connection depends on the internet instead of the network as soon as the flag is on', async () => {
  const {isConnected} = getClientSingleton();
  await until(isConnected);
  setNetwork({isInternetReachable: false});
  expect(isConnected()).toBe(true);
  flagsOn.add('update-netinfo-state-to-internet-reachable');
  setNetwork({isInternetReachable: false});
  expect(isConnected()).toBe(false);
  setNetwork({isInternetReachable: true});
  await until(isConnected);
});
