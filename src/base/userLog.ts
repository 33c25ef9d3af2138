type ActivityLog = {
  record: (tag: string, value: string) => void;
  upload: () => Promise<{status: 'SUCCESS'}>;
};

let log: ActivityLog = {
  record: () => {},
  upload: () => Promise.reject(new Error('The activity log has not started')),
};

/** Called when the start-up has finished. Earlier entries are lost. */
export function registerActivityLogger(next: ActivityLog) {
  log = next;
}

/** The activity log. It tells support what the app and its users did. */
export const userLog: ActivityLog = {
  /** Adds an entry. It must not contain tokens, passwords or codes. */
  record: (tag, value) => log.record(tag, value),
  /** Sends the last seven days to support. */
  upload: () => log.upload(),
};
