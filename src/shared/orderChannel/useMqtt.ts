import {useCallback, useEffect, useState, useSyncExternalStore} from 'react';

import {storeAppReady} from '@/base/readiness';
import {getRemoteConfigValue} from '@/config/remoteConfig';

import {displayOngoingNotification} from '@/shared/alerts/backgroundNotices';
import {type Client, getClientSingleton} from './client';

/** The client as soon as it is known, so that screens that open later have it in their first render. */
let knownClient: Client | undefined;

/** Returns the order channel. Undefined until the app is ready, or if the remote configuration disables it. */
export function useMqttClient(): Client | undefined {
  const [client, setClient] = useState(knownClient);
  useEffect(() => {
    let isUnmounted = false;
    void storeAppReady.then(() => {
      if (isUnmounted || !getRemoteConfigValue('enableInAppMqtt')) return;
      knownClient = getClientSingleton();
      setClient(knownClient);
    });
    return () => {
      isUnmounted = true;
    };
  }, []);
  return client;
}

const doNothing = () => {};

/** Returns what `read` says about the client, and renders again when the connection changes. False without a client. */
function useConnectivity(read: (client: Client) => boolean): boolean {
  const client = useMqttClient();
  const subscribe = useCallback(
    (onChange: () => void) => client?.onConnectivityChange(onChange) ?? doNothing,
    [client],
  );
  return useSyncExternalStore(subscribe, () => (client ? read(client) : false));
}

export const useMqttConnected = () => useConnectivity(client => client.isConnected());

/** True if there is no network, or if the last connection was lost or couldn't be opened. */
export const useMqttLost = () => useConnectivity(client => client.isLost());

/**
 * Opens the channel, and shows Android's ongoing notification each time that it is connected. After a call of the
 * returned function, further connections show no notification. The channel stays open.
 */
function openConnection(client: Client): () => void {
  const stopNotifying = client.onConnectivityChange(isConnected => {
    if (isConnected) void displayOngoingNotification();
  });
  client.connect();
  return stopNotifying;
}

/**
 * Subscribes to the topics, and returns a function to unsubscribe. `opensConnection`: if the channel isn't connected,
 * opens it.
 */
export function subscribeToTopics(client: Client, topicFilters: string[], opensConnection: boolean) {
  if (!topicFilters.length) return undefined;
  // Subscribe before connecting: the channel only counts as connected when the broker has confirmed the topics.
  topicFilters.forEach(client.subscribe);
  const unsubscribe = () => topicFilters.forEach(client.unsubscribe);
  if (client.isConnected() || !opensConnection) return unsubscribe;
  const stopNotifying = openConnection(client);
  return () => {
    stopNotifying();
    unsubscribe();
  };
}
