import type {MobileAds} from './types';

/** The service's side: how often it was started, and its test devices. Set `failure` to let the next calls fail. */
export const adService: {starts: number; deviceId: string | null; testDevices: string[]; failure?: unknown} = {
  starts: 0,
  deviceId: 'test-device',
  testDevices: [],
};

function failIfSet() {
  if (adService.failure) throw adService.failure;
}

export const mobileAds: MobileAds = {
  start: async () => {
    adService.starts++;
    failIfSet();
    return [];
  },
  getTestDeviceId: async () => adService.deviceId,
  setTestDevices: async ids => void (adService.testDevices = ids),
  openInspector: async () => failIfSet(),
};
