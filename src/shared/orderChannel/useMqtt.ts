import {useCallback, useEffect, useState, useSyncExternalStore} from 'react';

import {storeAppReady} from '@/base/readiness';
import {getRemoteConfigValue} from '@/config/remoteConfig';

import {displayOngoingNotification} from '@/shared/alerts/backgroundNotices';
import {type Client, getClientSingleton} from './client';

/** Spares screens that open later a moment without a connection. */
let known: Client | undefined;

/** The order channel, once the app is ready; nothing where it is switched off for screens. */
export function useMqttClient(): Client | undefined {
  const [client, setClient] = useState(known);
  useEffect(() => {
    let isGone = false;
    void storeAppReady.then(() => {
      if (isGone || !getRemoteConfigValue('enableInAppMqtt')) return;
      known = getClientSingleton();
      setClient(known);
    });
    return () => {
      isGone = true;
    };
  }, []);
  return client;
}

const nothing = () => {};

function useConnectivity(read: (client: Client) => boolean): boolean {
  const client = useMqttClient();
  const subscribe = useCallback((onChange: () => void) => client?.onConnectivityChange(onChange) ?? nothing, [client]);
  return useSyncExternalStore(subscribe, () => (client ? read(client) : false));
}

export const useMqttConnected = () => useConnectivity(client => client.isConnected());

/** Whether the connection should be there and isn't. */
export const useMqttLost = () => useConnectivity(client => client.isLost());

/** Keeps the topics subscribed, and where the connection is ours it also opens that. Returns what ends it. */
export function keepSubscribed(client: Client, topicFilters: string[], isConnectedByUs: boolean) {
  if (!topicFilters.length) return undefined;
  const unsubscribe = () => topicFilters.forEach(client.unsubscribe);
  if (client.isConnected() || !isConnectedByUs) {
    topicFilters.forEach(client.subscribe);
    return unsubscribe;
  }
  const stopListening = client.onConnectivityChange(isConnected => {
    if (!isConnected) return;
    void displayOngoingNotification();
    topicFilters.forEach(client.subscribe);
  });
  client.connect();
  return () => {
    stopListening();
    unsubscribe();
  };
}
