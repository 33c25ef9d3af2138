export type LinkData = Record<string, unknown>;

/** The service that reports which advertisement or link brought the user. In builds without it, all calls fail. */
export type Attribution = {
  start: (settings: {key: string; iosAppId: string}) => Promise<void>;
  /** Calls the listener with the data of each link that the service reports. A new listener replaces the old one. */
  onLink: (listener: (data: LinkData) => void) => Promise<void>;
  logEvent: (name: string, params: object) => Promise<void>;
  /** Stops the service (true), or lets it run again (false). */
  setStopped: (isStopped: boolean) => Promise<void>;
};
