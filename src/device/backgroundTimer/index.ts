import type {BackgroundTimer} from './types';

/** For browsers, which keep timers running in the background, and for iOS, which stops the whole app there. */
export const backgroundTimer: BackgroundTimer = {
  setTimeout: (run, milliseconds) => window.setTimeout(run, milliseconds),
  clearTimeout: id => window.clearTimeout(id),
  setInterval: (run, milliseconds) => window.setInterval(run, milliseconds),
  clearInterval: id => window.clearInterval(id),
  stayAwake: () => {},
  letSleep: () => {},
};
