/*
 * Delivers the event of a new order, holds back four kinds of responses and starts the main menu,
 * to show that the order's sound comes first and that a shop is chosen once the responses are in.
 */
import {actionsInitApp} from '@/app/operations/initApp';
import {store} from '@/app/store';
import {sounding} from '@/device/sound/index.memory';
import {backend, runBackend} from '@/testing/backend';
import {signInAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {customerOrders} from '../../../../backend/world/orders';
import {parseMqttMessage} from './parseMqttMessage';

runBackend();

// In a test file of its own, like `failedStart.test.ts`.
it('orders ring while consents, settings and permissions are still loading, but no home opens before that', async () => {
  await signInAt(backend);
  const {id} = customerOrders(backend.world, {businessId: 1001});
  const event = {new: true, messageId: 'of-the-morning'};
  parseMqttMessage({topic: `omx-local/business/1001/order/${id}`, data: JSON.stringify(event)});
  const held = ['getUserSettings', 'getUserConsents', 'getConsentPDPAAgreement', 'getPermissionsInNamespaces'];
  // Two requests of each operation are held, so that a second one can't get through and finish the
  // start before the order rings.
  const answers = held.map(operation => backend.hold({operation, times: 2}));
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  await until(() => sounding.size > 0);
  expect(store.getState().restaurant.value).toBeUndefined();
  for (const answer of answers) answer();
  await loading;
  expect(store.getState().restaurant.value?.id).toBe(1001);
});
