export type Analytics = {
  logEvent: (name: string, params?: object) => void;
  /** Sets the user of later events; null if nobody is signed in. */
  setUserId: (userId: string | null) => void;
  setUserProperties: (properties: Record<string, string>) => void;
  /** Lets the service collect data, or not. The user decides. */
  setEnabled: (isOn: boolean) => Promise<void>;
  /** Returns the service's id of this installation of the app. */
  instanceId: () => Promise<string>;
  /** Deletes the data that the service keeps on this device. */
  reset: () => void;
};
