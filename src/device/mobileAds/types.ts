/** The service that shows ads in apps. */
export type MobileAds = {
  /** Answers how its parts are, for the log. */
  start: () => Promise<unknown>;
  /** What the service calls this device in its list of test devices; null when it can't know it. Asks on iOS. */
  getTestDeviceId: () => Promise<string | null>;
  /** These devices get test ads only. */
  setTestDevices: (ids: string[]) => Promise<void>;
  /** Shows developers what the service does. */
  openInspector: () => Promise<void>;
};
