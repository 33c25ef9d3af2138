import {moveTo} from '@/device/appState/index.memory';
import {secrets} from '@/device/keychain/index.memory';
import {shown} from '@/device/notifications/index.memory';
import {papers, plugged, sunmiPrinter, tellSunmiPresence} from '@/device/printers/index.memory';
import {paperAsText} from '@/device/printers/paper/paper';
import {push} from '@/device/pushMessages/index.memory';
import {stored} from '@/device/storage/index.memory';
import {stopPeriodicRefresh} from '@/services/api/operations/apiToken';
import {followPrinters} from '@/shared/printing/followPrinters';
import {backend, runBackend} from '@/testing/backend';
import {accept, customerOrders, shortCode} from '../../backend/world/orders';
import {registerBackgroundWork} from './background';
import {actionsInitApp} from './operations/initApp';
import {registerAppCallbacks} from './registerAppCallbacks';
import {store} from './store';

afterAll(stopPeriodicRefresh);
runBackend();

it('a push message that starts the app prints its order, and restarts the background service', async () => {
  moveTo('background');
  stored.set('endpoint', backend.url).set('firstRun', 'true').set('backgroundService', 'true');
  secrets.set('refreshToken', backend.signIn().refreshToken);
  const order = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, order.id, null);
  plugged.sunmi = sunmiPrinter();

  backend.fail({operation: 'getBusinesses', drop: true});

  registerAppCallbacks();
  followPrinters();
  registerBackgroundWork();
  void store.dispatch(actionsInitApp.initState());
  tellSunmiPresence(true);
  const event = {orderId: order.id, businessId: 1001, orderStatus: 'IN_PROGRESS', autoAcceptType: 'SERVER'};
  await push.arrive({data: Object.fromEntries(Object.entries(event).map(([key, value]) => [key, String(value)]))});

  expect(papers.map(paper => paperAsText(paper))).toEqual([expect.stringContaining(shortCode(order))]);
  expect(shown.map(({id}) => id)).toEqual(['ongoing']);
});
