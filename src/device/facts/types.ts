export type DeviceFacts = {
  os: 'android' | 'ios' | 'web';
  /** What the system calls itself, such as "Android". */
  systemName: string;
  osVersion: string;
  /** Bundle identifier or package name of the running app. */
  appId: string;
  appVersion: string;
  buildNumber: string;
  /** Whose name the device carries; its maker may be somebody else. */
  brand: string;
  model: string;
  /** What the maker calls the hardware, such as "iPhone15,2". */
  hardwareId: string;
  manufacturer: () => Promise<string>;
  uniqueId: () => Promise<string>;
  /** The web user agent of the device. */
  userAgent: () => Promise<string>;
  isEmulator: () => Promise<boolean>;
};
