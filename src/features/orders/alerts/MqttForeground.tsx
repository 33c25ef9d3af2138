import {useEffect} from 'react';

import {useMqttClient, useMqttSubscription} from '@/shared/orderChannel/useMqtt';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';
import {followMissedOrders} from './missedOrders';
import {parseMqttMessage} from './parseMqttMessage';
import {getMaxSubscription, MqttTopic, orderStatusFilters} from './topics';

/** Follows the orders of the user's businesses for as long as there is a screen. Shows nothing. */
export function MqttForeground() {
  const baseTopic = useAppSelector(state => state.config.value?.omxConfig.mqttBaseTopic);
  const businesses = getMaxSubscription(useAppSelector(businessSelectors.allBusinessList));
  // Also those that are closed: nothing would tell a sleeping terminal that its shop is open again.
  const topics = baseTopic ? orderStatusFilters(baseTopic, businesses) : undefined;

  const client = useMqttClient();
  useMqttSubscription(client, topics);
  useEffect(() => client?.onMessage(message => parseMqttMessage(message, [MqttTopic.OrderStatus])), [client]);
  // It loads the businesses while there are none. When the channel has new topics, it says so itself.
  const isReady = topics !== undefined;
  useEffect(() => (client && isReady ? followMissedOrders(client) : undefined), [client, isReady]);
  return null;
}
