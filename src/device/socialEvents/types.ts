/** App events for the social network. Builds without its native module log nothing. */
export type SocialEvents = {
  logEvent: (name: string, params: object) => void;
  /** Logs one of the events that the network itself defines, by its key in the module's `AppEvents`. */
  logStandardEvent: (name: string) => void;
  /** Lets the network's module log events by itself, or not. */
  setAutoLog: (isOn: boolean) => void;
};
