import type {MobileAds} from './types';

/** The service is for apps alone. */
export const mobileAds: MobileAds = {
  start: async () => [],
  getTestDeviceId: async () => null,
  setTestDevices: async () => {},
  openInspector: async () => {},
};
