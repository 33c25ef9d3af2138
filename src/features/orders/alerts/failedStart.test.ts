import {actionsInitApp} from '@/app/operations/initApp';
import {store} from '@/app/store';
import {sounding} from '@/device/sound/index.memory';
import {backend, runBackend} from '@/testing/backend';
import {signInAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {customerOrders} from '../../../../backend/world/orders';
import {parseMqttMessage} from './parseMqttMessage';

runBackend();

// In a process of its own: once a main menu has loaded, nothing waits for the next one.
it('lets orders ring though a part of the main menu failed to load', async () => {
  await signInAt(backend);
  const {id} = customerOrders(backend.world, {businessId: 1001});
  const event = {new: true, messageId: 'of-the-morning'};
  parseMqttMessage({topic: `omx-local/business/1001/order/${id}`, data: JSON.stringify(event)});
  backend.fail({operation: 'getPermissionsInNamespaces', status: 500});
  await store.dispatch(actionsInitApp.initMainMenu());
  await until(() => sounding.size > 0);
  expect([...sounding.keys()]).toEqual(['order']);
});
