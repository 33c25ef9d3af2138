import type {Client} from '@/shared/orderChannel/client';
import {subscribeToTopics} from '@/shared/orderChannel/useMqtt';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import type {RootState} from '@/store/types';
import {followMissedOrders} from './missedOrders';
import {parseMqttMessage} from './parseMqttMessage';
import {getMaxSubscription, MqttTopic, orderStatusFilters} from './topics';

/** Returns the topics of the user's shops. Includes closed shops, which may open while the device is asleep. */
function selectTopics(state: RootState) {
  const baseTopic = state.config.value?.omxConfig.mqttBaseTopic;
  if (!baseTopic) return undefined;
  return orderStatusFilters(baseTopic, getMaxSubscription(businessSelectors.allBusinessList(state)));
}

/** Follows the orders of whichever user is signed in. Returns the function that ends this. */
export function followOrders(client: Client, opensConnection: boolean) {
  const {getState, subscribe} = getStore();
  const stopListening = client.onMessage(message => parseMqttMessage(message, [MqttTopic.OrderStatus]));
  let joinedTopics: string | undefined;
  let unsubscribe: (() => void) | undefined;
  let stopSearching: (() => void) | undefined;
  const followTopics = () => {
    const topics = selectTopics(getState());
    if (topics?.join() === joinedTopics) return;
    joinedTopics = topics?.join();
    unsubscribe?.();
    unsubscribe = topics && subscribeToTopics(client, topics, opensConnection);
    // If only the topics change, don't start the search for missed orders anew: the client reports confirmed topics
    // like a new connection, after which the present search runs again.
    if (topics) {
      stopSearching ??= followMissedOrders(client);
    } else {
      stopSearching?.();
      stopSearching = undefined;
    }
  };
  followTopics();
  const stopWatchingStore = subscribe(followTopics);
  return () => {
    for (const stop of [stopWatchingStore, unsubscribe, stopSearching, stopListening]) stop?.();
  };
}
