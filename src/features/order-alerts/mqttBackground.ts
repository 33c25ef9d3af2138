/*
 * Connects the client's messages to the parser, then renews the businesses and subscribes to the
 * topics derived from them. The listener is attached before the subscriptions are made, so the
 * first message of a topic already finds it.
 */
import {execPromise} from '@/base/execPromise';
import {storeAppReady} from '@/base/readiness';
import {userLog} from '@/base/userLog';
import {notifications} from '@/device/notifications';
import {execAsyncAction} from '@/services/graphql/execAsyncAction';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {actionsChain} from '@/store/operations/chain';

import {getClientSingleton} from './connection/client';
import {parseMqttMessage} from './parseMqttMessage';
import {getMaxSubscription, MqttTopic, newOrderFilters} from './topics';

/**
 * Outlives a single run, so that the next run can remove the listener of the one before and no
 * message is parsed twice.
 */
let stopListening = () => {};

/**
 * Listens for new orders as long as Android's foreground service lives, and goes on while the process does. Fails when
 * nobody can tell for which businesses.
 */
export async function mqttBackground(): Promise<void> {
  await storeAppReady;
  userLog.record('MQTT', 'MQTT background started');
  const client = getClientSingleton();
  stopListening();
  stopListening = client.onMessage(message => parseMqttMessage(message, [MqttTopic.NewOrder]));

  const {dispatch, getState} = getStore();
  const [, failure] = await execAsyncAction(dispatch(actionsChain.update()));
  // `execPromise` hands back a failure instead of throwing it, so trouble in stopping the service
  // can't hide the failure that led here.
  if (failure) {
    await execPromise(notifications.stopForegroundService());
    throw failure;
  }
  const baseTopic = getState().config.value?.omxConfig.mqttBaseTopic ?? '';
  const businesses = getMaxSubscription(businessSelectors.allBusinessList(getState()));
  newOrderFilters(baseTopic, businesses).forEach(client.subscribe);
  // Never settles: once subscribed, the returned promise stays pending.
  await new Promise(() => {});
}
