/** The splash screen, which covers the app until it is ready. */
export type Splash = {
  /** Keeps the splash screen until `hide`. Call this while the app's code loads. */
  keep: () => void;
  hide: () => void;
};
