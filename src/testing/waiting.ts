import {backgroundTimer} from '@/device/backgroundTimer';
import type {Backend} from '../../backend/start';

// The real timer, also if a test replaces the global one.
const {setTimeout} = globalThis;

/** For tests: waits up to ten seconds until `isDone()` is true. */
export async function until(isDone: () => boolean) {
  for (let tries = 0; !isDone() && tries < 1000; tries++) await new Promise(resolve => setTimeout(resolve, 10));
  if (!isDone()) throw new Error(`It hasn't happened within ten seconds: ${isDone}`);
}

declare global {
  /** The app's requests without a response, see `scripts/jest/requests.js`. */
  var openRequests: ReadonlySet<unknown>;
}

/** For tests: waits this long, then until the app has read the responses to all its requests. */
export async function settled(backend: Backend, milliseconds: number) {
  // A response may reach the app long after the backend has sent it.
  const isQuiet = () => backend.isIdle() && openRequests.size === 0;
  do {
    await new Promise(resolve => setTimeout(resolve, milliseconds));
    await until(isQuiet);
    // The app needs some turns of the event loop for the last response, and may then send further requests.
    for (let turn = 0; turn < 20; turn++) await new Promise(setImmediate);
    // On a busy computer, some work waits for other threads.
    await new Promise(resolve => setTimeout(resolve, 10));
  } while (!isQuiet());
}

/** For tests that spy on `backgroundTimer.setTimeout`: ends all timers of this length now, or all timers. */
export function endTimers(milliseconds?: number) {
  const {calls} = jest.mocked(backgroundTimer.setTimeout).mock;
  const isWanted = ([, length]: (typeof calls)[number]) => milliseconds === undefined || length === milliseconds;
  const wanted = calls.filter(isWanted);
  const others = calls.filter(call => !isWanted(call));
  // First take these timers out of the mock's list: their callbacks may start new ones.
  calls.splice(0, calls.length, ...others);
  for (const [run] of wanted) run();
}

/** For tests: stops the app's timers until jest moves them. Network and date go on. */
export const stopTimers = () =>
  jest.useFakeTimers({doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'Date', 'performance']});

/** For tests of stale responses: sends a request whose response waits until the returned function is called. */
export async function sendDelayed<Result>(backend: Backend, operation: string, call: () => Promise<Result>) {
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
