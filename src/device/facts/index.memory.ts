import type {DeviceFacts} from './types';

/** Tests change single facts here. */
export const facts: DeviceFacts = {
  os: 'android',
  osVersion: '14',
  appId: 'app.dpq.merchant.sandbox',
  appVersion: '11.20261222.1',
  buildNumber: '1',
  model: 'Test device',
  manufacturer: async () => 'Test maker',
  uniqueId: async () => 'test-device-id',
  userAgent: async () => 'Test agent',
  isEmulator: async () => true,
};
