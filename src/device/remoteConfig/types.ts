type Values = Record<string, string>;

/** Settings that the platform can change while the app runs. All values are texts. */
export type RemoteConfigService = {
  /** Activates the values of the app's last run, unless newer values are active. */
  restore: () => Promise<void>;
  fetchAndActivate: () => Promise<void>;
  /** Fetches the values even if the last fetch was a moment ago. */
  fetchNow: () => Promise<void>;
  /** Returns the service's word for the result of the last fetch, such as "success". */
  lastFetchStatus: () => string;
  /** Activates the values that were fetched last. Returns true if any of them is new. */
  activate: () => Promise<boolean>;
  /** Returns the active values. Settings that the platform doesn't set are missing. */
  getAll: () => Values;
  /** Calls `onChanged` with the names of changed settings. The new values are active only after `activate`. */
  subscribe: (onChanged: (keys: string[]) => void, onError: (error: Error) => void) => () => void;
};
