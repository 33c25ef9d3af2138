import Timer from 'react-native-background-timer';

import type {BackgroundTimer} from './types';

/**
 * React Native stops its own timers with the screen. The package that doesn't had its last release in 2020: a small
 * module of our own takes its place once somebody can compile one.
 */
export const backgroundTimer: BackgroundTimer = {
  setTimeout: (run, milliseconds) => Timer.setTimeout(run, milliseconds),
  clearTimeout: id => Timer.clearTimeout(id),
  setInterval: (run, milliseconds) => Timer.setInterval(run, milliseconds),
  clearInterval: id => Timer.clearInterval(id),
  stayAwake: () => void Timer.start(),
  letSleep: () => void Timer.stop(),
};
