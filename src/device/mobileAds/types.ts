export type MobileAds = {
  /** Returns the state of the service's parts, for the log. */
  start: () => Promise<unknown>;
  /** Returns this device's id for `setTestDevices`; null if it is unknown. On iOS, asks for the tracking permission. */
  getTestDeviceId: () => Promise<string | null>;
  /** Shows only test ads on these devices. */
  setTestDevices: (ids: string[]) => Promise<void>;
  openInspector: () => Promise<void>;
};
