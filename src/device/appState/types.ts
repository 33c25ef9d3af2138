export type AppStateName = 'active' | 'background' | 'inactive';

/** Whether the app is in front. */
export type AppState = {
  current: () => AppStateName;
  /** Tells every change; returns what ends it. */
  subscribe: (listener: (state: AppStateName) => void) => () => void;
};
