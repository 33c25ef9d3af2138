/*
 * Passes the app's handler for background messages on to Firebase Messaging.
 */
import {getMessaging, setBackgroundMessageHandler} from '@react-native-firebase/messaging';

import type {PushMessages} from './types';

export const pushMessages: PushMessages = {
  onBackgroundMessage: handler => setBackgroundMessageHandler(getMessaging(), handler),
};
