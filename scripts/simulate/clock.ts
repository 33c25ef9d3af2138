// Time that jumps: from one timer to the next, as soon as nothing is left to do. It takes the place of this process's own
// time, and so has to be loaded first.

/** A program: the world around the devices, or one run of the app on a device. Its timers end with it. */
export type Program = {
  name: string;
  isDead: boolean;
  onError: (error: unknown) => void;
  /** Milliseconds by which its device's clock is wrong. */
  ahead?: () => number;
};

type Run = (...args: unknown[]) => void;

class Timer {
  isOver = false;

  constructor(
    readonly program: Program,
    readonly run: () => void,
    public at: number,
    /** Milliseconds between its rounds, if there are more. */
    readonly every?: number,
  ) {}

  ref = () => this;
  unref = () => this;
}

const real = {Date, setImmediate};

export const world: Program = {
  name: 'world',
  isDead: false,
  onError: error => {
    throw error;
  },
};

class Clock {
  now = 0;
  /** The next one first. */
  private timers: Timer[] = [];

  start(now: number) {
    this.now = now;
    this.timers = [];
  }

  /** What is to happen at the same time happens in the order in which it was added. */
  private insert(timer: Timer) {
    this.timers.splice(this.timers.findLastIndex(({at}) => at <= timer.at) + 1, 0, timer);
  }

  add(program: Program, run: () => void, wait = 0, every?: number) {
    const timer = new Timer(program, run, this.now + Math.max(0, Math.ceil(Number(wait) || 0)), every);
    this.insert(timer);
    return timer;
  }

  /** Goes on until then. `onRest`: nothing is under way but what waits for its time. */
  async runUntil(end: number, onRest: () => void) {
    for (;;) {
      // Node comes here when all promises are through: nothing in this process waits for anything outside.
      await new Promise(resolve => real.setImmediate(resolve));
      onRest();
      while (this.timers[0]?.isOver || this.timers[0]?.program.isDead) this.timers.shift();
      const [next] = this.timers;
      if (!next || next.at > end) break;
      this.timers.shift();
      this.now = next.at;
      if (next.every !== undefined) {
        next.at += Math.max(1, next.every);
        this.insert(next);
      }
      try {
        next.run();
      } catch (error) {
        next.program.onError(error);
      }
    }
    this.now = Math.max(this.now, end);
  }
}

export const clock = new Clock();

const dateFor = ({ahead = () => 0}: Program) =>
  class SimulatedDate extends real.Date {
    constructor(...args: unknown[]) {
      super(...((args.length > 0 ? args : [SimulatedDate.now()]) as [number]));
    }

    static override now = () => clock.now + ahead();
  };

/** What a program sees of time. */
export function timeFor(program: Program) {
  const clear = (timer?: Timer) => {
    if (timer) timer.isOver = true;
  };
  return {
    Date: dateFor(program),
    performance: {now: () => clock.now},
    setTimeout: (run: Run, wait?: number, ...args: unknown[]) => clock.add(program, () => run(...args), wait),
    setInterval: (run: Run, wait = 0, ...args: unknown[]) => clock.add(program, () => run(...args), wait, wait),
    setImmediate: (run: Run, ...args: unknown[]) => clock.add(program, () => run(...args)),
    clearTimeout: clear,
    clearInterval: clear,
    clearImmediate: clear,
  };
}

/** From 0 to 1: the same for the same text, and quite another for any other. */
export function hash(text: string) {
  let h = 2166136261;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 16777619);
  h ^= h >>> 15;
  h = Math.imul(h, 2246822519);
  h ^= h >>> 13;
  return (h >>> 0) / 2 ** 32;
}

/** Chance by a seed: the same each time. */
export function dice(seed: string) {
  let count = 0;
  return () => hash(`${seed} ${++count}`);
}

export function seedChance(seed: number) {
  Math.random = dice(`world ${seed}`);
}

Object.assign(globalThis, timeFor(world));
