import type {MobileAds} from './types';

/** The ad service doesn't support browsers. */
export const mobileAds: MobileAds = {
  start: async () => [],
  getTestDeviceId: async () => null,
  setTestDevices: async () => {},
  openInspector: async () => {},
};
