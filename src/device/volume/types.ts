/** From 0 to 1. */
export type Volumes = {media: number; notification: number};

/** In the order of Android's numbers: 0 is silent. */
export const RINGER_MODES = ['SILENT', 'VIBRATE', 'NORMAL'] as const;
export type RingerMode = (typeof RINGER_MODES)[number];

export type Volume = {
  read: () => Promise<Volumes>;
  /** Calls the listener when the volume changes. */
  subscribe: (listener: (changed: Partial<Volumes>) => void) => () => void;
  /** Sets both volumes to the maximum, and shows the system's volume bar. */
  turnUp: () => Promise<void>;
  /** Opens the system's sound settings. Does nothing in browsers. */
  openSettings: () => Promise<void>;
  /** Returns the ringer mode, which only Android has. */
  ringerMode: () => Promise<RingerMode>;
  /** Calls the listener with the state of the iPhone's silent switch, now and at each change. */
  subscribeSilentSwitch: (listener: (isSilent: boolean) => void) => () => void;
};
