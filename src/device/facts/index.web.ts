/*
 * Takes the facts from the app's Expo config and the browser's `navigator`, and leaves some of
 * them empty.
 */
import Constants from 'expo-constants';

import type {DeviceFacts} from './types';

const config = Constants.expoConfig;

/**
 * The first call stores a random id. Later calls return the same one until the site's storage is
 * cleared.
 */
function browserId() {
  const key = 'device-id';
  const id = localStorage.getItem(key) ?? crypto.randomUUID();
  localStorage.setItem(key, id);
  return id;
}

export const facts: DeviceFacts = {
  os: 'web',
  systemName: 'Web',
  osVersion: '',
  appId: String(config?.extra?.appId ?? ''),
  appVersion: config?.version ?? '',
  buildNumber: '',
  brand: navigator.vendor,
  model: 'Browser',
  hardwareId: '',
  manufacturer: async () => navigator.vendor,
  uniqueId: async () => browserId(),
  userAgent: async () => navigator.userAgent,
  isEmulator: async () => false,
};
