import {useEffect} from 'react';

import {useRefactorMqttSubscriptionConnectionEnabled} from '@/config/flags';
import {useMqttClient} from '@/shared/orderChannel/useMqtt';
import {followOrders} from './followOrders';

/** Follows the orders of the user's businesses while the app has a screen. Renders nothing. */
export function MqttForeground() {
  const client = useMqttClient();
  // If this flag is off, the order channel still connects, but only when the device reports a network.
  const opensConnection = useRefactorMqttSubscriptionConnectionEnabled();
  useEffect(() => (client ? followOrders(client, opensConnection) : undefined), [client, opensConnection]);
  return null;
}
