/*
 * Passes alerts on to React Native's `Alert` and toasts to Android's own toast.
 */
import {Alert, Platform, ToastAndroid} from 'react-native';

import type {ShowSystemAlert, ShowSystemToast} from './types';

export const showSystemAlert: ShowSystemAlert = (title, message, buttons, onDismiss) =>
  Alert.alert(title, message, buttons, {onDismiss});

export const showSystemToast: ShowSystemToast = text => {
  // `ToastAndroid` works only on Android, so other systems skip the call.
  if (Platform.OS === 'android') ToastAndroid.show(text, ToastAndroid.SHORT);
};
