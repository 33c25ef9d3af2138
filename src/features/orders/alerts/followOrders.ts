import type {Client} from '@/shared/orderChannel/client';
import {keepSubscribed} from '@/shared/orderChannel/useMqtt';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import type {RootState} from '@/store/types';
import {followMissedOrders} from './missedOrders';
import {parseMqttMessage} from './parseMqttMessage';
import {getMaxSubscription, MqttTopic, orderStatusFilters} from './topics';

/** Includes closed shops: nothing would tell a sleeping terminal that its shop is open again. */
function selectTopics(state: RootState) {
  const baseTopic = state.config.value?.omxConfig.mqttBaseTopic;
  if (!baseTopic) return undefined;
  return orderStatusFilters(baseTopic, getMaxSubscription(businessSelectors.allBusinessList(state)));
}

/** Follows the orders of whichever user is signed in. Returns the function that ends this. */
export function followOrders(client: Client, isConnectedByUs: boolean) {
  const {getState, subscribe} = getStore();
  const stopHearing = client.onMessage(message => parseMqttMessage(message, [MqttTopic.OrderStatus]));
  let subscribed: string | undefined;
  let stopSubscribing: (() => void) | undefined;
  let stopLooking: (() => void) | undefined;
  const follow = () => {
    const topics = selectTopics(getState());
    if (topics?.join() === subscribed) return;
    subscribed = topics?.join();
    stopSubscribing?.();
    stopSubscribing = topics && keepSubscribed(client, topics, isConnectedByUs);
    // The search for missed orders goes on when the topics change: the client reports new topics like a new connection.
    if (topics) {
      stopLooking ??= followMissedOrders(client);
    } else {
      stopLooking?.();
      stopLooking = undefined;
    }
  };
  follow();
  const stopFollowing = subscribe(follow);
  return () => {
    for (const stop of [stopFollowing, stopSubscribing, stopLooking, stopHearing]) stop?.();
  };
}
