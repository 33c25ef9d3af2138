/** From 0 to 1. */
export type Volumes = {media: number; notification: number};

export const RINGER_MODES = ['SILENT', 'VIBRATE', 'NORMAL'] as const;
export type RingerMode = (typeof RINGER_MODES)[number];

export type Volume = {
  read: () => Promise<Volumes>;
  /** Tells of each change by the user; returns what ends it. */
  subscribe: (listener: (changed: Partial<Volumes>) => void) => () => void;
  /** Turns both up to the full, and shows that on the screen. */
  turnUp: () => Promise<void>;
  /** The system's page for sounds. Browsers have none that a page could open. */
  openSettings: () => Promise<void>;
  /** Android's alone. */
  ringerMode: () => Promise<RingerMode>;
  /** The silent switch of iOS, told now and at each change. */
  subscribeSilentSwitch: (listener: (isSilent: boolean) => void) => () => void;
};
