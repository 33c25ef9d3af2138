/** Android's back key. Elsewhere it never comes. */
export type BackKey = {
  /** The latest listener is asked first; one that answers true keeps the key for itself. */
  subscribe: (listener: () => boolean) => () => void;
  /** Leaves the app, as the key does on its first screen. */
  exitApp: () => void;
};
