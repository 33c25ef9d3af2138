/** Android's back key. Other systems report no presses. */
export type BackKey = {
  /** Calls the newest listener first. If a listener returns true, the others aren't called. */
  subscribe: (listener: () => boolean) => () => void;
  /** Leaves the app, as the back key does on the first screen. */
  exitApp: () => void;
};
