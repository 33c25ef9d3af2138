export type DeviceFacts = {
  os: 'android' | 'ios' | 'web';
  /** The system's name, such as "Android". */
  systemName: string;
  osVersion: string;
  /** Bundle identifier or package name of the running app. */
  appId: string;
  appVersion: string;
  buildNumber: string;
  /** The brand name on the device. The manufacturer may be another company. */
  brand: string;
  model: string;
  /** The manufacturer's id of the model, such as "iPhone15,2". */
  hardwareId: string;
  manufacturer: () => Promise<string>;
  uniqueId: () => Promise<string>;
  userAgent: () => Promise<string>;
  isEmulator: () => Promise<boolean>;
};
