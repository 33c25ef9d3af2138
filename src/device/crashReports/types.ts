/** The service that gathers crashes of the app, with what the app noted before them. */
export type CrashReports = {
  /** Notes a line for the reports that follow. */
  log: (text: string) => void;
  /** Reports a failure that the app got over. */
  recordError: (error: Error) => void;
  setAttributes: (attributes: Record<string, string>) => void;
  /** Names the signed-in user; "" for nobody. */
  setUserId: (userId: string) => void;
  enable: () => void;
  /** Ends the app the hard way, to see a report arrive. */
  crash: () => void;
};
