/*
 * Gathers the facts about a phone from Expo's modules. The plain values are read once, while the
 * module loads; the functions ask at each call. Values that may be null fall back to an empty
 * string, so callers needn't handle null.
 */
import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as Device from 'expo-device';
import {Platform} from 'react-native';

import type {DeviceFacts} from './types';

export const facts: DeviceFacts = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  systemName: Device.osName ?? '',
  osVersion: Device.osVersion ?? '',
  appId: Application.applicationId ?? '',
  appVersion: Application.nativeApplicationVersion ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  hardwareId: Device.modelId ?? Device.designName ?? '',
  manufacturer: async () => Device.manufacturer ?? '',
  uniqueId: async () =>
    Platform.OS === 'ios' ? ((await Application.getIosIdForVendorAsync()) ?? '') : Application.getAndroidId(),
  userAgent: async () => (await Constants.getWebViewUserAgentAsync()) ?? '',
  isEmulator: async () => !Device.isDevice,
};
