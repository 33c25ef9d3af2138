/** The app's other windows in the same browser. Phones have none. */
export type OtherWindows = {
  /** Returns true if another window is open. */
  exist: () => Promise<boolean>;
  /** Sends a message to all other windows of the app. */
  tell: (message: unknown) => void;
  listen: (listener: (message: unknown) => void) => void;
  /** Runs the work while no other window runs work with the same name. */
  takeTurns: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>;
};
