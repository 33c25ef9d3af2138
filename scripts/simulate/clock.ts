// A simulated clock. It jumps to the next timer as soon as the process has nothing else to do. Import this file first,
// since it replaces the timers and the date of the whole process.

/**
 * Owner of timers: one run of the app on a device, or `world` for everything else. (The backend calls its data `world`,
 * too.) When a program has ended, its timers never run.
 */
export type Program = {
  name: string;
  isDead: boolean;
  onError: (error: unknown) => void;
  /** Returns the milliseconds by which the device's clock is fast. */
  ahead?: () => number;
};

type Run = (...args: unknown[]) => void;

class Timer {
  isOver = false;

  constructor(
    readonly program: Program,
    readonly run: () => void,
    public at: number,
    /** Milliseconds between the rounds of an interval. */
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
  /** The earliest first. */
  private timers: Timer[] = [];

  start(now: number) {
    this.now = now;
    this.timers = [];
  }

  /** Timers for the same time run in the order in which they were added. */
  private insert(timer: Timer) {
    this.timers.splice(this.timers.findLastIndex(({at}) => at <= timer.at) + 1, 0, timer);
  }

  add(program: Program, run: () => void, wait = 0, every?: number) {
    const timer = new Timer(program, run, this.now + Math.max(0, Math.ceil(Number(wait) || 0)), every);
    this.insert(timer);
    return timer;
  }

  /** Runs all timers until `end`. `onRest` is called whenever only timers are left to wait for. */
  async runUntil(end: number, onRest: () => void) {
    for (;;) {
      // Node runs this callback once all promises have done their work. Since nothing in this process uses the real
      // network, only timers are left then.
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

/** Returns a number from 0 to 1 that looks random, but is always the same for the same text. */
export function hash(text: string) {
  let h = 2166136261;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 16777619);
  h ^= h >>> 15;
  h = Math.imul(h, 2246822519);
  h ^= h >>> 13;
  return (h >>> 0) / 2 ** 32;
}

/** Returns a random function that repeats the same numbers for the same seed. */
export function dice(seed: string) {
  let count = 0;
  return () => hash(`${seed} ${++count}`);
}

export function seedChance(seed: number) {
  Math.random = dice(`world ${seed}`);
}

Object.assign(globalThis, timeFor(world));
