import {clock, world} from './clock';
import type {Device} from './device';
import type {Trouble} from './line';
import type {Step} from './steps';

type Disturb = (device: Device, step: {how: string; for: number}) => void;

const later = (step: {for: number}, run: () => void) => void clock.add(world, run, step.for);

/** What a device suffers, whether its app runs or not. */
const always: Record<string, Disturb> = {
  /** The gateway is away: "down", "lose" (answers), "stall" or "refuse". */
  trouble(device, step) {
    device.setTrouble({http: step.how as Trouble});
    later(step, () => device.setTrouble({}));
  },
  offline(device, step) {
    device.setTrouble({http: 'down', isCut: true});
    later(step, () => device.setTrouble({}));
  },
  /** One request, or its answer. */
  dropNext({line}, {how: operation}) {
    line.next = {operation, how: 'drop'};
  },
  loseNext({line}, {how: operation}) {
    line.next = {operation, how: 'lose'};
  },
  /** The network sends the next one twice by itself, and the app gets the first answer, or the second: "getOrderList second". */
  repeatNext({line}, {how}) {
    const [operation = '', answer] = how.split(' ');
    line.next = {operation, how: answer === 'second' ? 'second' : 'first'};
  },
  /** "getOrderList CREATED": the next one that has this word in it. */
  slowNext({line}, {how, for: duration}) {
    const [operation = '', about = ''] = how.split(' ');
    line.slow = {operation, about, by: duration / 2};
  },
  /** One service gives no answer, while the others do. */
  hangs({line: {hanging}}, step) {
    const isOver = new Promise<void>(resolve => later(step, resolve));
    hanging.set(step.how, {until: clock.now + step.for, isOver});
    void isOver.then(() => hanging.delete(step.how));
  },
  noPaper(device, step) {
    device.setPaper(false);
    later(step, () => device.setPaper(true));
  },
  /** From its next start on, the printer is found so late. */
  printerLate(device, step) {
    device.printerAfter = step.for;
  },
  diskFull(device, step) {
    device.fullUntil = clock.now + step.for;
  },
  /** Seconds by which its clock is wrong from now on. */
  clockAhead(device, {how}) {
    device.ahead = Number(how) * 1000;
  },
  /** Its network lets no order channel through: "on" or "off". */
  firewall: (device, {how}) => device.setBlocked(how === 'on'),
};

/** The same for one whose app runs in front. */
const running: Record<string, Disturb> = {
  kill: (device, {for: duration}) => device.endFor(duration),
  /** After so many acts more: a request, an answer, a write to the device, a paper. */
  killAfter(device, {how, for: off}) {
    device.ending = {acts: Number(how), off};
  },
  away(device, step) {
    device.setAway(true);
    later(step, () => device.setAway(false));
  },
};

/** The same for one at which somebody is signed in. */
const signedIn: Record<string, Disturb> = {
  /** To another shop of the account; 0: to where all are served. */
  carry: (device, {how}) => device.carry(how),
  signOut(device, step) {
    device.app?.press('signOut');
    later(step, () => device.signIn());
  },
  /** Somebody else takes over. */
  shift(device, step) {
    device.app?.press('signOut');
    later(step, () => device.signIn(step.how));
  },
};

/** Not what staff press. */
export const isDisturbance = (what: string) => what in always || what in running || what in signedIn;

/** Gives false where it isn't possible by now, and nothing where the step is none of these. */
export function disturb(device: Device, {do: what, how = '', for: duration = 0}: Step): boolean | undefined {
  const act = always[what] ?? running[what] ?? signedIn[what];
  if (!act) return undefined;
  const isPossible = what in always || (what in running ? device.app && !device.isAway : device.app?.isSignedIn());
  if (isPossible) act(device, {how, for: duration});
  return Boolean(isPossible);
}
