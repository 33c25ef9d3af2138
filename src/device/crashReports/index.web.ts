import type {CrashReports} from './types';

/** The service collects crashes of phones only. */
export const crashReports: CrashReports = {
  log: () => {},
  recordError: () => {},
  setAttributes: () => {},
  setUserId: () => {},
  enable: () => {},
  crash: () => {},
};
