import type {MobileAds} from './types';

/** The ad service as tests see it. Set `failure` to let `start` and `openInspector` fail. */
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
