/*
 * Uses the browser's timers through `window`, whose ids are numbers as `TimerId` demands, unlike
 * Node's timer objects.
 */
import type {BackgroundTimer} from './types';

export const backgroundTimer: BackgroundTimer = {
  setTimeout: (run, milliseconds) => window.setTimeout(run, milliseconds),
  clearTimeout: id => window.clearTimeout(id),
  setInterval: (run, milliseconds) => window.setInterval(run, milliseconds),
  clearInterval: id => window.clearInterval(id),
};
