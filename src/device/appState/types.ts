export type AppStateName = 'active' | 'background' | 'inactive';

/** Whether the app is in front. */
export type AppState = {
  current: () => AppStateName;
  /** Tells every change; returns what ends it. */
  subscribe: (listener: (state: AppStateName) => void) => () => void;
  /**
   * Tells when the app's window loses the focus and gets it back; returns what ends it. Android pictures the window
   * for its list of open apps before it tells of the app's new state.
   */
  subscribeFocus: (listener: (hasFocus: boolean) => void) => () => void;
};
