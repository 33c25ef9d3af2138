/** Uncaught errors, after which the app's state can't be trusted. */
export type ScriptErrors = {
  /** Replaces the system's handler, which would end the app. Returns the function that restores it. */
  onFatal: (listener: (error: Error) => void) => () => void;
};
