/** Addresses that go out to other apps, and links that come in. */
export type Links = {
  canOpen: (url: string) => Promise<boolean>;
  /** Fails where nothing opens it. */
  open: (url: string) => Promise<void>;
  /**
   * The same for an address that is still asked for; fails, too, where none comes. Call it at the press: later, browsers open no
   * tab any more.
   */
  openLater: (url: Promise<string | null | undefined>) => Promise<void>;
  /** This app's page in the system settings. */
  openSettings: () => Promise<void>;
  /** The link that started the app. */
  initial: () => Promise<string | null>;
  /** Links that arrive while the app runs. */
  subscribe: (listener: (url: string) => void) => () => void;
};
