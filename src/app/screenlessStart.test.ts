import {moveTo} from '@/device/appState/index.memory';
import {secrets} from '@/device/keychain/index.memory';
import {device} from '@/device/notifications/index.memory';
import {sounding} from '@/device/sound/index.memory';
import {stored} from '@/device/storage/index.memory';
import {stopPeriodicRefresh} from '@/services/api/operations/apiToken';
import {getClientSingleton} from '@/shared/orderChannel/client';
import {backend, runBackend} from '@/testing/backend';
import {settled, until} from '@/testing/waiting';
import {customerOrders} from '../../backend/world/orders';
import {registerBackgroundWork} from './background';
import {actionsInitApp} from './operations/initApp';
import {registerAppCallbacks} from './registerAppCallbacks';
import {store} from './store';

afterAll(() => {
  stopPeriodicRefresh();
  getClientSingleton().end();
});
runBackend({tlsPort: 0});

it("an order rings in Android's foreground service without any screen, even if user and shops load late", async () => {
  moveTo('background');
  stored.set('endpoint', backend.url).set('firstRun', 'true');
  secrets.set('refreshToken', backend.signIn().refreshToken);
  registerAppCallbacks();
  registerBackgroundWork();
  await store.dispatch(actionsInitApp.initState());
  for (const operation of ['getUserSettings', 'getBusinesses']) backend.fail({operation, drop: true, times: 2});
  device.startService();
  await until(() => getClientSingleton().isConnected() && backend.broker.hasListeners());
  customerOrders(backend.world, {businessId: 1001});
  await until(() => sounding.size > 0);
  await settled(backend, 10);
  expect([...sounding.keys()]).toEqual(['order']);
});
