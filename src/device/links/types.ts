/** Opens addresses in other apps, and receives links to this app. */
export type Links = {
  canOpen: (url: string) => Promise<boolean>;
  /** Fails if no app can open the address. */
  open: (url: string) => Promise<void>;
  /**
   * Like `open`, for an address that still has to load. Fails if the load returns no address. Call this directly in the
   * press handler: browsers open new tabs only then.
   */
  openWhenLoaded: (url: Promise<string | null | undefined>) => Promise<void>;
  /** This app's page in the system settings. */
  openSettings: () => Promise<void>;
  /** The link that started the app. */
  initial: () => Promise<string | null>;
  /** Calls the listener with each link that arrives while the app runs. Returns the function to unsubscribe. */
  subscribe: (listener: (url: string) => void) => () => void;
};
