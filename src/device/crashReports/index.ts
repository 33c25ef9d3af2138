/*
 * Passes the calls on to Crashlytics, and asks for its instance at each call, not on import.
 */
import {
  crash,
  getCrashlytics,
  log,
  recordError,
  setAttributes,
  setCrashlyticsCollectionEnabled,
  setUserId,
} from '@react-native-firebase/crashlytics';

import type {CrashReports} from './types';

/**
 * The callers get no promise to handle, so a rejection must be caught here, or it would surface as
 * an unhandled one.
 */
const ignoreFailure = (done: Promise<unknown>) => void done.catch(() => {});

export const crashReports: CrashReports = {
  log: text => log(getCrashlytics(), text),
  recordError: error => recordError(getCrashlytics(), error),
  setAttributes: attributes => ignoreFailure(setAttributes(getCrashlytics(), attributes)),
  setUserId: userId => ignoreFailure(setUserId(getCrashlytics(), userId)),
  enable: () => ignoreFailure(setCrashlyticsCollectionEnabled(getCrashlytics(), true)),
  crash: () => crash(getCrashlytics()),
};
