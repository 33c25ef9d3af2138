/*
 * Describes a fixed Android emulator. All importers share the one object, so a changed value stays
 * until a test sets it back.
 */
import type {DeviceFacts} from './types';

/** Tests change single values here. */
export const facts: DeviceFacts = {
  os: 'android',
  systemName: 'Android',
  osVersion: '14',
  appId: 'app.dpq.merchant.sandbox',
  appVersion: '11.20261222.1',
  buildNumber: '1',
  brand: 'Test brand',
  model: 'Test device',
  hardwareId: 'test-1',
  manufacturer: async () => 'Test maker',
  uniqueId: async () => 'test-device-id',
  userAgent: async () => 'Test agent',
  isEmulator: async () => true,
};
