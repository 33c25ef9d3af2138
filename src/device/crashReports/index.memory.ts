/*
 * Records the calls in `reported`, where tests can read them. Lines and errors add up in order,
 * attributes merge by key so that the later value wins, and `userId` is replaced.
 */
import type {CrashReports} from './types';

/** The data that the service has received. */
export const reported = {
  lines: [] as string[],
  errors: [] as Error[],
  attributes: {} as Record<string, string>,
  userId: '',
  crashes: 0,
};

export const crashReports: CrashReports = {
  log: text => void reported.lines.push(text),
  recordError: error => void reported.errors.push(error),
  setAttributes: attributes => void Object.assign(reported.attributes, attributes),
  setUserId: userId => void (reported.userId = userId),
  enable: () => {},
  crash: () => void reported.crashes++,
};
