/*
 * Passes the calls on to Firebase Analytics and asks for its instance each time, so importing the
 * module doesn't touch the service yet.
 */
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

/**
 * For calls that return nothing to wait for: without the `catch`, a failure would surface as an
 * unhandled rejection.
 */
const ignoreFailure = (done: Promise<unknown>) => void done.catch(() => {});

export const analytics: Analytics = {
  logEvent: (name, params) => logEvent(getAnalytics(), name, {...params}),
  setUserId: userId => ignoreFailure(setUserId(getAnalytics(), userId)),
  setUserProperties: properties => ignoreFailure(setUserProperties(getAnalytics(), properties)),
  setEnabled: isOn => setAnalyticsCollectionEnabled(getAnalytics(), isOn),
  // Firebase may have no id and give null, but callers are promised a string.
  instanceId: async () => (await getAppInstanceId(getAnalytics())) ?? '',
  reset: () => ignoreFailure(resetAnalyticsData(getAnalytics())),
};
