import type {Analytics} from './types';

/** The service counts phones only. */
export const analytics: Analytics = {
  logEvent: () => {},
  setUserId: () => {},
  setUserProperties: () => {},
  setCollection: async () => {},
  instanceId: async () => '',
  reset: () => {},
};
