import {clock, world} from './clock';
import type {Device} from './device';
import type {Trouble} from './line';
import type {Step} from './steps';

// Steps that disturb a device: faults of its network, storage and printer, restarts, and changes of its user. Most last
// as many milliseconds as `for` says.

type Disturb = (device: Device, step: {how: string; for: number}) => void;

const later = (step: {for: number}, run: () => void) => void clock.add(world, run, step.for);

/** Faults that can happen at any time. */
const always: Record<string, Disturb> = {
  /** The gateway fails: see `Trouble` in `line.ts`. */
  trouble(device, step) {
    device.setTrouble({http: step.how as Trouble});
    later(step, () => device.setTrouble({}));
  },
  offline(device, step) {
    device.setTrouble({http: 'down', isCut: true});
    later(step, () => device.setTrouble({}));
  },
  /** The next request of this operation gets lost. With `loseNext`, its response gets lost. */
  dropNext({line}, {how: operation}) {
    line.next = {operation, how: 'drop'};
  },
  loseNext({line}, {how: operation}) {
    line.next = {operation, how: 'lose'};
  },
  /** The network sends the next request twice. "getOrderList second": the app gets the second response. */
  repeatNext({line}, {how}) {
    const [operation = '', answer] = how.split(' ');
    line.next = {operation, how: answer === 'second' ? 'second' : 'first'};
  },
  /** The next request of this operation is slow. "getOrderList CREATED": only a request that contains "CREATED". */
  slowNext({line}, {how, for: duration}) {
    const [operation = '', about = ''] = how.split(' ');
    line.slow = {operation, about, by: duration / 2};
  },
  /** Requests of one operation get no response. All others work. */
  hangs({line: {hanging}}, step) {
    const isOver = new Promise<void>(resolve => later(step, resolve));
    hanging.set(step.how, {until: clock.now + step.for, isOver});
    void isOver.then(() => hanging.delete(step.how));
  },
  noPaper(device, step) {
    device.setPaper(false);
    later(step, () => device.setPaper(true));
  },
  /** From its next start on, the app finds its printer only after this time. */
  printerLate(device, step) {
    device.printerAfter = step.for;
  },
  diskFull(device, step) {
    device.fullUntil = clock.now + step.for;
  },
  /** `how`: seconds by which the device's clock is fast from now on. */
  clockAhead(device, {how}) {
    device.ahead = Number(how) * 1000;
  },
  /** "on": the device's network blocks the order channel. "off": no longer. */
  firewall: (device, {how}) => device.setBlocked(how === 'on'),
};

/** Events that need an app in the foreground. */
const inForeground: Record<string, Disturb> = {
  kill: (device, {for: duration}) => device.endFor(duration),
  /** The app ends after this many further acts: each request, response, stored value and paper is one. */
  killAfter(device, {how, for: off}) {
    device.ending = {acts: Number(how), off};
  },
  away(device, step) {
    device.setAway(true);
    later(step, () => device.setAway(false));
  },
};

/** Events that need a signed-in user. */
const signedIn: Record<string, Disturb> = {
  /** Carries the device to another shop. "0": the device serves all shops. */
  carry: (device, {how}) => device.carry(how),
  signOut(device, step) {
    device.app?.press('signOut');
    later(step, () => device.signIn());
  },
  /** Another user signs in. */
  shift(device, step) {
    device.app?.press('signOut');
    later(step, () => device.signIn(step.how));
  },
};

/** True for all steps of this file, and false for the buttons that staff press. */
export const isDisturbance = (what: string) => what in always || what in inForeground || what in signedIn;

/** Runs a step. Returns false if it isn't possible now, and undefined if the step is no disturbance. */
export function disturb(device: Device, {do: what, how = '', for: duration = 0}: Step): boolean | undefined {
  const act = always[what] ?? inForeground[what] ?? signedIn[what];
  if (!act) return undefined;
  const isPossible = what in always || (what in inForeground ? device.app && !device.isAway : device.app?.isSignedIn());
  if (isPossible) act(device, {how, for: duration});
  return Boolean(isPossible);
}
