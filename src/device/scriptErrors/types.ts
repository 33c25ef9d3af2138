/** Errors that nobody caught, and after which the script can't be trusted. */
export type ScriptErrors = {
  /** Takes the place of the system's own handling, which ends the app; returns what gives it back. */
  onFatal: (listener: (error: Error) => void) => () => void;
};
