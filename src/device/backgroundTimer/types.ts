export type TimerId = number;

/** Timers that keep running while the app is in the background, if the system allows it. */
export type BackgroundTimer = {
  setTimeout: (run: () => void, milliseconds: number) => TimerId;
  clearTimeout: (id: TimerId) => void;
  setInterval: (run: () => void, milliseconds: number) => TimerId;
  clearInterval: (id: TimerId) => void;
  /** Keeps Android's processor awake while the screen is off, until `letSleep`. */
  stayAwake: () => void;
  letSleep: () => void;
};
