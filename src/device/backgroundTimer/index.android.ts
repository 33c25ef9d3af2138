import Timer from 'react-native-background-timer';

import type {BackgroundTimer} from './types';

/**
 * React Native's own timers stop when the screen turns off; those of this package don't. Its last release was in 2020:
 * replace it by a small native module of our own when there is a chance to build one.
 */
export const backgroundTimer: BackgroundTimer = {
  setTimeout: (run, milliseconds) => Timer.setTimeout(run, milliseconds),
  clearTimeout: id => Timer.clearTimeout(id),
  setInterval: (run, milliseconds) => Timer.setInterval(run, milliseconds),
  clearInterval: id => Timer.clearInterval(id),
  stayAwake: () => void Timer.start(),
  letSleep: () => void Timer.stop(),
};
