/** The picture that covers the app until it is ready. */
export type Splash = {
  /** Keeps it up until `hide`; call when the code loads. */
  keep: () => void;
  hide: () => void;
};
