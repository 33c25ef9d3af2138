export type LinkData = Record<string, unknown>;

/** The service that tells through which advertisement or link people came. Its calls fail in builds without it. */
export type Attribution = {
  /** Completes when the service has started. */
  start: (settings: {key: string; iosAppId: string}) => Promise<void>;
  /** Takes the data of every link that the service reports. The latest listener replaces the one before. */
  onLink: (listener: (data: LinkData) => void) => Promise<void>;
  logEvent: (name: string, params: object) => Promise<void>;
  /** Ends all its work until it is let run again. */
  setStopped: (isStopped: boolean) => Promise<void>;
};
