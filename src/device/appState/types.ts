export type AppStateName = 'active' | 'background' | 'inactive';

/** Tells whether the app is in the foreground. */
export type AppState = {
  current: () => AppStateName;
  /** Calls the listener at each change. Returns the function to unsubscribe. */
  subscribe: (listener: (state: AppStateName) => void) => () => void;
  /**
   * Calls the listener when the app's window loses the focus or gets it back, on Android only. Returns the function to
   * unsubscribe. Use it to hide the screen's content from the list of open apps: Android takes the picture for that
   * list before it reports the app's new state.
   */
  subscribeFocus: (listener: (hasFocus: boolean) => void) => () => void;
};
