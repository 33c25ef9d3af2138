import {clock, type Program, world} from './clock';
import {Line} from './line';
import type {Plan} from './places';
import {type App, startApp, URL_OF_BACKEND} from './sandbox';
import type {Shop} from './shop';

export type Paper = {at: number; text: string};

/**
 * An attempt of staff to close a shop after they had cancelled an order. `isClosed`: whether the attempt has succeeded.
 * Without `duration`, the shop stays closed until the next opening hours.
 */
export type OrderClosing = {businessId: number; duration?: number; begunAt: number; isClosed: boolean};

/** The default of `printerAfter`, in milliseconds. */
const PRINTER_AFTER = 700;

/**
 * A terminal or a phone. Its storage and papers stay when the app ends and starts again. `plan` says what the device is
 * and how staff use it.
 */
export class Device {
  readonly disk = {
    storage: new Map([
      ['endpoint', URL_OF_BACKEND],
      ['firstRun', 'true'],
    ]),
    keychain: new Map<string, string>(),
  };
  readonly papers: Paper[] = [];
  /** When a `carry` step last moved the device to another shop, or a new device to its first shop. */
  carriedAt = Number.NEGATIVE_INFINITY;
  private email: string;

  // The faults that steps have set. They stay when the app ends.

  trouble: Parameters<Line['set']>[0] = {};
  /** True if the device's network blocks the order channel. */
  isBlocked = false;
  hasPaper = true;
  /** Milliseconds from the app's start until its printer is found. */
  printerAfter = PRINTER_AFTER;
  /** Until this time, the app can't store anything. */
  fullUntil = 0;
  /**
   * When the app last ended with a full storage, or less than a minute after it was full. Data that the app couldn't
   * store is lost.
   */
  lostDataAt = 0;
  /** Milliseconds by which the device's clock is fast. */
  ahead = 0;

  // The latest run of the app.

  /** Undefined while the app isn't running. */
  app?: App;
  /** The network connection. Each run has its own, so a restart ends the faults in `next`, `slow` and `hanging`. */
  line!: Line;
  private program?: Program;
  /** True while staff use another app on the device. */
  isAway = false;
  /** If set, the app ends after this many further calls of `act`. `off`: milliseconds until the next start. */
  ending?: {acts: number; off: number};

  constructor(
    readonly plan: Plan,
    private readonly shop: Shop,
  ) {
    this.email = plan.email;
  }

  private say = (kind: string, text: string) => this.shop.say(this.plan.name, kind, text);

  start() {
    const {plan, shop} = this;
    const onError = (error: unknown) => {
      this.say('EXCEPTION', String((error as Error)?.stack ?? error).slice(0, 700));
    };
    const program: Program = {name: plan.name, isDead: false, onError, ahead: () => this.ahead};
    this.program = program;
    this.line = new Line(shop.network, program);
    this.line.onRequest = (what, outcome) => this.say('asks', `${what} → ${outcome}`);
    this.line.onAct = this.act;
    this.line.set(this.trouble);
    this.line.isBlocked = this.isBlocked;
    this.app = startApp(program, this.hostFor(program), this.line.fetch);
    this.line.textOf = this.app.textOf;
    this.app.setPaper(this.hasPaper);
    this.app.start().catch(onError);
    if (plan.push) shop.connectPush(this);
    this.say('starts', '');
  }

  /** Returns the simulated device, as the app can use it. Reports of an app that has ended are ignored. */
  private hostFor(program: Program) {
    const {plan, shop, line, disk} = this;
    const whileAlive =
      <Args extends unknown[]>(act: (...args: Args) => void) =>
      (...args: Args) => {
        if (!program.isDead) act(...args);
      };
    return {
      plan,
      line,
      disk,
      printerAfter: this.printerAfter,
      isFull: () => clock.now < this.fullUntil,
      act: this.act,
      say: whileAlive(this.say),
      closed: whileAlive((closing: OrderClosing) => shop.onClosed(plan.name, closing)),
      printed: whileAlive((text: string) => {
        this.papers.push({at: clock.now, text});
        this.say('paper', text);
        this.act();
      }),
    };
  }

  /**
   * Called for each request, response, stored value and paper, since these reach others or outlive the app. Ends the
   * app if a `killAfter` step has asked for that. Deletions from the disk don't count.
   */
  private act = () => {
    const {ending} = this;
    if (!ending || --ending.acts > 0) return;
    this.say('ends', '');
    this.endFor(ending.off);
  };

  /** Ends the app, as if the system had killed it. */
  end() {
    if (this.program) this.program.isDead = true;
    if (clock.now < this.fullUntil + 60_000) this.lostDataAt = clock.now;
    this.shop.network.forget(this.line);
    this.app = undefined;
    this.ending = undefined;
    this.isAway = false;
  }

  endFor(milliseconds: number) {
    this.end();
    clock.add(world, () => this.start(), milliseconds);
  }

  signIn(email = this.email) {
    this.email = email;
    this.app?.signIn(this.shop.backend.signIn(email));
  }

  /**
   * True if the device was carried to another shop less than half an hour before or after `at`. The app may not know
   * its new shop yet.
   */
  wasJustCarried = (at = clock.now) => Math.abs(at - this.carriedAt) < 30 * 60_000;

  /** Carries the device to another shop, where staff open its orders. "0": the device serves all shops. */
  carry(how: string) {
    this.carriedAt = clock.now;
    Object.assign(this.plan, {branch: Number(how), isNew: false});
    this.app?.press('home', {how});
    this.app?.openOrders();
  }

  setAway(isAway: boolean) {
    // If the app has been restarted meanwhile, it is in the foreground already.
    if (this.isAway === isAway) return;
    this.isAway = isAway;
    this.app?.press(isAway ? 'away' : 'return');
  }

  setPaper(hasPaper: boolean) {
    this.hasPaper = hasPaper;
    this.app?.setPaper(hasPaper);
  }

  setBlocked(isBlocked: boolean) {
    this.isBlocked = isBlocked;
    this.line.isBlocked = isBlocked;
    if (isBlocked) this.shop.network.closeAll(this.line);
  }

  setTrouble(next: Device['trouble']) {
    this.trouble = next;
    this.line.set(next);
    this.app?.setOnline(!next.isCut);
  }
}
