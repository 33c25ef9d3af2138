export type TimerId = number;

/** Timers that keep running while the app is in the background. */
export type BackgroundTimer = {
  setTimeout: (run: () => void, milliseconds: number) => TimerId;
  clearTimeout: (id: TimerId) => void;
  setInterval: (run: () => void, milliseconds: number) => TimerId;
  clearInterval: (id: TimerId) => void;
};
