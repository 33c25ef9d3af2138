/** The service that collects crashes of the app, with the lines that the app has logged before. */
export type CrashReports = {
  /** Logs a line, which later reports include. */
  log: (text: string) => void;
  /** Reports an error that didn't end the app. */
  recordError: (error: Error) => void;
  setAttributes: (attributes: Record<string, string>) => void;
  /** Sets the signed-in user; "" if nobody is signed in. */
  setUserId: (userId: string) => void;
  enable: () => void;
  /** Crashes the app, to test that a report arrives. */
  crash: () => void;
};
