import {
  getAnalytics,
  getAppInstanceId,
  logEvent,
  resetAnalyticsData,
  setAnalyticsCollectionEnabled,
  setUserId,
  setUserProperties,
} from '@react-native-firebase/analytics';

import type {Analytics} from './types';

const quietly = (done: Promise<unknown>) => void done.catch(() => {});

export const analytics: Analytics = {
  logEvent: (name, params) => logEvent(getAnalytics(), name, {...params}),
  setUserId: userId => quietly(setUserId(getAnalytics(), userId)),
  setUserProperties: properties => quietly(setUserProperties(getAnalytics(), properties)),
  setCollection: isOn => setAnalyticsCollectionEnabled(getAnalytics(), isOn),
  instanceId: async () => (await getAppInstanceId(getAnalytics())) ?? '',
  reset: () => quietly(resetAnalyticsData(getAnalytics())),
};
