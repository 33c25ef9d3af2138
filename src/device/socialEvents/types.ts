/** The social network's app events. Builds without its module log nothing. */
export type SocialEvents = {
  logEvent: (name: string, params: object) => void;
  /** Logs one of the network's own events, by its name in their table. */
  logStandardEvent: (name: string) => void;
  /** Whether the network's module may log by itself what happens in the app. */
  setAutoLog: (isOn: boolean) => void;
};
