/** The app's other windows in the same browser. Phones have none. */
export type OtherWindows = {
  /** Whether there are any now. */
  exist: () => Promise<boolean>;
  /** Reaches all of them, and nobody but the app. */
  tell: (message: unknown) => void;
  listen: (listener: (message: unknown) => void) => void;
  /** Does the work while no other window does some under the same name. */
  takeTurns: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>;
};
