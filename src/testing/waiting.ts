import {backgroundTimer} from '@/device/backgroundTimer';
import type {Backend} from '../../backend/start';

// Those of the machine: a test may have put the clock into its own hands.
const {setTimeout} = globalThis;

/** For tests: waits until something has happened that nobody can be asked to wait for. */
export async function until(isDone: () => boolean) {
  for (let tries = 0; !isDone() && tries < 1000; tries++) await new Promise(resolve => setTimeout(resolve, 10));
  if (!isDone()) throw new Error(`It hasn't happened within ten seconds: ${isDone}`);
}

declare global {
  /** Those of the app whose answers it hasn't read. The tests' environment counts them. */
  var openRequests: ReadonlySet<unknown>;
}

/** For tests: lets the app go on for that long, and until it has read the answers to all that it has asked meanwhile. */
export async function settled(backend: Backend, milliseconds: number) {
  // On a busy machine an answer is long under way.
  const isQuiet = () => backend.isIdle() && openRequests.size === 0;
  do {
    await new Promise(resolve => setTimeout(resolve, milliseconds));
    await until(isQuiet);
    // It takes a few turns until the app has dealt with the last answer, and it may ask for more then.
    for (let turn = 0; turn < 20; turn++) await new Promise(setImmediate);
    // On a busy machine some of that waits for other threads.
    await new Promise(resolve => setTimeout(resolve, 10));
  } while (!isQuiet());
}

/** For tests that spy on `backgroundTimer.setTimeout`: ends the waits of that length now, or all. */
export function endWaits(milliseconds?: number) {
  const {calls} = jest.mocked(backgroundTimer.setTimeout).mock;
  const isOver = ([, delay]: (typeof calls)[number]) => delay === (milliseconds ?? delay);
  const due = calls.filter(isOver);
  // Each ends once, and what follows may wait anew.
  calls.splice(0, calls.length, ...calls.filter(call => !isOver(call)));
  for (const [run] of due) run();
}

/** For tests: the app's timers stand still until jest moves them. The network and the date go on. */
export const stopTimers = () =>
  jest.useFakeTimers({doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'Date', 'performance']});

/** For tests: starts a call that is answered after those that follow it, namely once its result is asked for. */
export async function overtaken<Result>(backend: Backend, operation: string, call: () => Promise<Result>) {
  const countRequests = () => backend.requests.filter(request => request.operation === operation).length;
  const before = countRequests();
  const respond = backend.hold({operation});
  const result = call();
  await until(() => countRequests() > before);
  return () => {
    respond();
    return result;
  };
}
