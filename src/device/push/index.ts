import {getUtils} from '@react-native-firebase/app';
import {
  getAPNSToken,
  getInitialNotification,
  getMessaging,
  getToken,
  onMessage,
  onNotificationOpenedApp,
  type RemoteMessage,
  requestPermission,
} from '@react-native-firebase/messaging';
import {Platform} from 'react-native';

import {facts} from '../facts';
import type {Push, PushMessage} from './types';

/** The service allows records as values too; ours are texts. */
function received({data, ...message}: RemoteMessage): PushMessage {
  const texts = Object.entries(data ?? {}).map(([key, value]) => [
    key,
    typeof value === 'string' ? value : JSON.stringify(value),
  ]);
  return {...message, data: data && Object.fromEntries(texts)};
}

export const push: Push = {
  isSupported: async () =>
    Platform.OS === 'ios' ? !(await facts.isEmulator()) : (await getUtils().getPlayServicesStatus()).isAvailable,
  requestPermission: async () => {
    if (Platform.OS === 'ios') await requestPermission(getMessaging());
  },
  getToken: () => getToken(getMessaging()),
  getPlatformToken: () => (Platform.OS === 'ios' ? getAPNSToken(getMessaging()) : getToken(getMessaging())),
  takeLaunchMessage: async () => {
    const message = await getInitialNotification(getMessaging());
    return message ? received(message) : undefined;
  },
  onMessage: listener => onMessage(getMessaging(), message => listener(received(message))),
  onOpened: listener => onNotificationOpenedApp(getMessaging(), message => listener(received(message))),
  systemRings: true,
};
