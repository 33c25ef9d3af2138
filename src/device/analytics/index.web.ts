import type {Analytics} from './types';

/** The analytics service collects data on phones only. */
export const analytics: Analytics = {
  logEvent: () => {},
  setUserId: () => {},
  setUserProperties: () => {},
  setEnabled: async () => {},
  instanceId: async () => '',
  reset: () => {},
};
