import Timer from 'react-native-background-timer';

import type {BackgroundTimer} from './types';

export const backgroundTimer: BackgroundTimer = {
  setTimeout: (run, milliseconds) => Timer.setTimeout(run, milliseconds),
  clearTimeout: id => Timer.clearTimeout(id),
  setInterval: (run, milliseconds) => Timer.setInterval(run, milliseconds),
  clearInterval: id => Timer.clearInterval(id),
};
