export type DeviceFacts = {
  os: 'android' | 'ios' | 'web';
  osVersion: string;
  /** Bundle identifier or package name of the running app. */
  appId: string;
  appVersion: string;
  buildNumber: string;
  model: string;
  manufacturer: () => Promise<string>;
  uniqueId: () => Promise<string>;
  /** The web user agent of the device. */
  userAgent: () => Promise<string>;
  isEmulator: () => Promise<boolean>;
};
