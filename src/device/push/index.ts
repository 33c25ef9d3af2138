/*
 * Implements the app's push interface with Firebase Messaging. The messaging instance is fetched
 * at each call, not when the module loads. Support, permission and the platform token depend on
 * the system.
 */
import {getUtils} from '@react-native-firebase/app';
import {
  getAPNSToken,
  getInitialNotification,
  getMessaging,
  getToken,
  onMessage,
  onNotificationOpenedApp,
  requestPermission,
} from '@react-native-firebase/messaging';
import {Platform} from 'react-native';

import {facts} from '../facts';
import type {Push} from './types';

export const push: Push = {
  // Android needs available Play services; iOS needs a real device, not an emulator.
  isSupported: async () =>
    Platform.OS === 'ios' ? !(await facts.isEmulator()) : (await getUtils().getPlayServicesStatus()).isAvailable,
  requestPermission: async () => {
    if (Platform.OS === 'ios') await requestPermission(getMessaging());
  },
  getToken: () => getToken(getMessaging()),
  getPlatformToken: () => (Platform.OS === 'ios' ? getAPNSToken(getMessaging()) : getToken(getMessaging())),
  // Firebase returns null without such a message, but the interface promises undefined.
  takeLaunchMessage: async () => (await getInitialNotification(getMessaging())) ?? undefined,
  onMessage: listener => onMessage(getMessaging(), listener),
  onOpened: listener => onNotificationOpenedApp(getMessaging(), listener),
  systemRings: true,
};
