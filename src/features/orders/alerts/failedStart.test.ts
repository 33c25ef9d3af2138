/*
 * Signs in, delivers the event of a new order, makes the request for the shops fail and holds back
 * the consents, then starts the main menu and expects the order's sound before that start has
 * ended.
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

// In a test file of its own, since the app only waits for the shops once.
it('orders ring even if the shops have failed to load, and a consent is still loading', async () => {
  await signInAt(backend);
  const {id} = customerOrders(backend.world, {businessId: 1001});
  const event = {new: true, messageId: 'of-the-morning'};
  parseMqttMessage({topic: `omx-local/business/1001/order/${id}`, data: JSON.stringify(event)});
  backend.fail({operation: 'getBusinesses', status: 500});
  // The response stays open until `answer` is called, so the sound in between can't depend on the
  // consents.
  const answer = backend.hold({operation: 'getUserConsents'});
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  await until(() => sounding.size > 0);
  expect([...sounding.keys()]).toEqual(['order']);
  answer();
  await loading;
});
