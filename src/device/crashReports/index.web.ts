import type {CrashReports} from './types';

/** The service knows phones only. */
export const crashReports: CrashReports = {
  log: () => {},
  recordError: () => {},
  setAttributes: () => {},
  setUserId: () => {},
  enable: () => {},
  crash: () => {},
};
