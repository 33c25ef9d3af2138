import type {BackgroundTimer, TimerId} from './types';

// Each call reads the global timer functions again, so that Jest's fake timers work, too. `unref` lets the test process
// end while a timer is pending.
const timers = new Map<TimerId, NodeJS.Timeout>();
let lastId = 0;

function keep(timer: NodeJS.Timeout) {
  timer.unref?.();
  timers.set(++lastId, timer);
  return lastId;
}

function clear(id: TimerId) {
  clearTimeout(timers.get(id));
  timers.delete(id);
}

export const backgroundTimer: BackgroundTimer = {
  setTimeout: (run, milliseconds) => keep(setTimeout(run, milliseconds)),
  clearTimeout: clear,
  setInterval: (run, milliseconds) => keep(setInterval(run, milliseconds)),
  clearInterval: clear,
  stayAwake: () => {},
  letSleep: () => {},
};
