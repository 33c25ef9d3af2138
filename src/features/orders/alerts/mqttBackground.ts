import {storeAppReady} from '@/base/readiness';
import {userLog} from '@/base/userLog';
import {type Client, getClientSingleton} from '@/shared/orderChannel/client';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {followMissedOrders} from './missedOrders';
import {parseMqttMessage} from './parseMqttMessage';
import {getMaxSubscription, MqttTopic, newOrderFilters} from './topics';

/** Subscribes to the new orders of the user's businesses, which often aren't loaded yet at the start. */
function followBusinesses({subscribe, unsubscribe}: Client) {
  const store = getStore();
  let businesses: Business[] = [];
  let topics: string[] = [];
  const follow = () => {
    const state = store.getState();
    const known = businessSelectors.allBusinessList(state);
    if (known === businesses) return;
    businesses = known;
    const before = topics;
    topics = newOrderFilters(state.config.value?.omxConfig.mqttBaseTopic ?? '', getMaxSubscription(businesses));
    before.filter(topic => !topics.includes(topic)).forEach(unsubscribe);
    topics.filter(topic => !before.includes(topic)).forEach(subscribe);
  };
  follow();
  return store.subscribe(follow);
}

let stop = () => {};

/**
 * Listens for new orders from the start of Android's foreground service until the app's process ends. Never resolves,
 * since this work has no end.
 */
export async function mqttBackground(): Promise<void> {
  await storeAppReady;
  userLog.record('MQTT', 'MQTT background started');
  const client = getClientSingleton();
  stop();
  const stopListening = client.onMessage(message => parseMqttMessage(message, [MqttTopic.NewOrder]));
  const stopFollowing = followBusinesses(client);
  // This search also loads the user's businesses, for which `followBusinesses` waits.
  const stopSearching = followMissedOrders(client);
  stop = () => {
    stopListening();
    stopFollowing();
    stopSearching();
  };
  await new Promise(() => {});
}
