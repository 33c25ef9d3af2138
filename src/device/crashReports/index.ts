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

const quietly = (done: Promise<unknown>) => void done.catch(() => {});

export const crashReports: CrashReports = {
  log: text => log(getCrashlytics(), text),
  recordError: error => recordError(getCrashlytics(), error),
  setAttributes: attributes => quietly(setAttributes(getCrashlytics(), attributes)),
  setUserId: userId => quietly(setUserId(getCrashlytics(), userId)),
  enable: () => quietly(setCrashlyticsCollectionEnabled(getCrashlytics(), true)),
  crash: () => crash(getCrashlytics()),
};
