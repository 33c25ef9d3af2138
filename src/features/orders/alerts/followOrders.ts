import type {Client} from '@/shared/orderChannel/client';
import {keepSubscribed} from '@/shared/orderChannel/useMqtt';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import type {RootState} from '@/store/types';
import {followMissedOrders} from './missedOrders';
import {parseMqttMessage} from './parseMqttMessage';
import {getMaxSubscription, MqttTopic, orderStatusFilters} from './topics';

/** Also of those that are closed: nothing would tell a sleeping terminal that its shop is open again. */
function selectTopics(state: RootState) {
  const baseTopic = state.config.value?.omxConfig.mqttBaseTopic;
  if (!baseTopic) return undefined;
  return orderStatusFilters(baseTopic, getMaxSubscription(businessSelectors.allBusinessList(state)));
}

/** Follows the orders of the user's businesses, whoever that is. Returns what ends it. */
export function followOrders(client: Client, isConnectedByUs: boolean) {
  const {getState, subscribe} = getStore();
  const stopHearing = client.onMessage(message => parseMqttMessage(message, [MqttTopic.OrderStatus]));
  let subscribed: string | undefined;
  let stops: ((() => void) | undefined)[] = [];
  const follow = () => {
    const topics = selectTopics(getState());
    if (topics?.join() === subscribed) return;
    subscribed = topics?.join();
    for (const stop of stops) stop?.();
    // It looks after the subscriptions, and anew with others: what comes now isn't missed any more. While there are none, it
    // loads the businesses.
    stops = topics ? [keepSubscribed(client, topics, isConnectedByUs), followMissedOrders(client)] : [];
  };
  follow();
  const stopFollowing = subscribe(follow);
  return () => {
    for (const stop of [stopFollowing, ...stops, stopHearing]) stop?.();
  };
}
