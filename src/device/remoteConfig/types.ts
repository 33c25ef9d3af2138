type Values = Record<string, string>;

/** Settings that the platform changes while the app runs. Every value is a text. */
export type RemoteConfigService = {
  /** Puts the values of the app's last run in force, unless there are newer ones. */
  restore: () => Promise<void>;
  fetchAndActivate: () => Promise<void>;
  /** Asks the platform even when the last answer is still fresh. */
  fetchNow: () => Promise<void>;
  /** How the last fetch ended, in the service's own word. */
  lastFetchStatus: () => string;
  /** Puts the values fetched last in force, and tells whether any of them are new. */
  activate: () => Promise<boolean>;
  /** The settings in force; those that the platform doesn't set are missing. */
  getAll: () => Values;
  /** Tells which settings the platform has just changed; `activate` then puts them in force. */
  subscribe: (onChanged: (keys: string[]) => void, onError: (error: Error) => void) => () => void;
};
