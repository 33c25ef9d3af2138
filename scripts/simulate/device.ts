import {clock, type Program, world} from './clock';
import {Line} from './line';
import type {Plan} from './places';
import {type App, startApp, URL_OF_BACKEND} from './sandbox';
import type {Shop} from './shop';

export type Paper = {at: number; text: string};

/** Closes the shop because of an order. */
export type OrderClosing = {businessId: number; duration?: number; begunAt: number; isClosed: boolean};

/** Milliseconds. */
const PRINTER_AFTER = 700;

/** A terminal or a phone: what stays when the app ends, and the app while it runs. */
export class Device {
  /** What the app has stored. */
  readonly disk = {
    storage: new Map([
      ['endpoint', URL_OF_BACKEND],
      ['firstRun', 'true'],
    ]),
    keychain: new Map<string, string>(),
  };
  readonly papers: Paper[] = [];
  line!: Line;
  /** Missing while it doesn't run. */
  app?: App;
  trouble: Parameters<Line['set']>[0] = {};
  hasPaper = true;
  /** From the app's start until its printer is found, which may be switched on later. */
  printerAfter = PRINTER_AFTER;
  /** Nothing can be stored until then. */
  fullUntil = 0;
  /** When it last ended before it could store what it had done. */
  forgotAt = 0;
  /** Its network lets no order channel through. */
  isBlocked = false;
  /** Milliseconds by which its clock is wrong. */
  ahead = 0;
  isAway = false;
  /** When it was carried to another shop last, or a new one to its first. */
  carriedAt = Number.NEGATIVE_INFINITY;
  /** The app ends after so many acts more, and is off for so long. */
  ending?: {acts: number; off: number};
  private program?: Program;
  /** Who works here. */
  private email: string;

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

  /** What the app knows of the world. A program that has ended does nothing any more. */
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

  /** The app has done something that others can see, or that outlives it. */
  private act = () => {
    const {ending} = this;
    if (!ending || --ending.acts > 0) return;
    this.say('ends', '');
    this.endFor(ending.off);
  };

  end() {
    if (this.program) this.program.isDead = true;
    if (clock.now < this.fullUntil + 60_000) this.forgotAt = clock.now;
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

  /** It takes a while to notice where it is, and stands where staff look meanwhile. */
  isLost = (at = clock.now) => Math.abs(at - this.carriedAt) < 30 * 60_000;

  /** To that shop, or to where all are served; staff there open its orders. */
  carry(how: string) {
    this.carriedAt = clock.now;
    Object.assign(this.plan, {branch: Number(how), isNew: false});
    this.app?.press('home', {how});
    this.app?.openOrders();
  }

  setAway(isAway: boolean) {
    // It may have been started anew since then.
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
