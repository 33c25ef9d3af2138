/** The service that shows ads in apps. */
export type MobileAds = {
  /** Starts the service. Returns the state of its parts, for the log. */
  start: () => Promise<unknown>;
  /** Returns this device's id for `setTestDevices`; null if it is unknown. On iOS, asks for the tracking permission. */
  getTestDeviceId: () => Promise<string | null>;
  /** Shows only test ads on these devices. */
  setTestDevices: (ids: string[]) => Promise<void>;
  /** Opens the service's inspector, for developers. */
  openInspector: () => Promise<void>;
};
