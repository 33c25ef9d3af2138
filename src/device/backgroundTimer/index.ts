import type {BackgroundTimer} from './types';

/** Browsers let a page's timers run. Phones of Apple stop the whole app, whatever it has set. */
export const backgroundTimer: BackgroundTimer = {
  setTimeout: (run, milliseconds) => window.setTimeout(run, milliseconds),
  clearTimeout: id => window.clearTimeout(id),
  setInterval: (run, milliseconds) => window.setInterval(run, milliseconds),
  clearInterval: id => window.clearInterval(id),
  stayAwake: () => {},
  letSleep: () => {},
};
