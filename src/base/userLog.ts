type ActivityLog = {
  record: (tag: string, value: string) => void;
  upload: () => Promise<{status: 'SUCCESS'}>;
};

let log: ActivityLog = {
  record: () => {},
  upload: () => Promise.reject(new Error('The activity log has not started')),
};

/** The app registers its activity log here when it is ready; what is recorded before that is dropped. */
export function registerActivityLogger(next: ActivityLog) {
  log = next;
}

/** The daily activity log, for every room. */
export const userLog: ActivityLog = {
  /** Never record tokens, passwords or codes. */
  record: (tag, value) => log.record(tag, value),
  /** Sends the last seven days to support. */
  upload: () => log.upload(),
};
