import {type Order, shortCode} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Device} from '../device';
import type {People, Press} from '../people';
import {Durations, SECOND} from './watch';

/** A device as the invariants see it. All times and durations are in milliseconds. */
export type View = {
  device: Device;
  name: string;
  app: Device['app'];
  /** How long the device has had a network, a signed-in user and the app in the foreground. */
  calm: number;
  /** How long it has had paper as well. */
  ready: number;
  /** True if the device gets events from the order channel. */
  isTold: boolean;
  /**
   * Returns how much later than others the device may notice changes of this order. If the order channel doesn't send
   * them, the device has to search for them.
   */
  lagFor: (order: Order) => number;
  /** When the app last started, or a user last signed in. The device then rings for all orders that still wait. */
  begunAt: number;
  ringing: Set<number>;
  isSounding: boolean;
  /** True if staff have just opened or used a page other than the order list. The app pauses the ringing then. */
  isPaused: boolean;
};

/** Matches alerts about a missing ticket, and those that ask staff whether there is one. */
const TELLS_OF_TICKETS = /ใบออเดอร์|ยังไม่ได้พิมพ์/;

export class Views {
  private readonly durations = new Durations();
  private readonly begunAt = new Map<string, number>();
  /** When a device last showed the page of an order, by device and order id. */
  private readonly shownAt = new Map<string, number>();
  /** When staff first read on a device that a ticket may be missing, by device and short order number. */
  private readonly toldAt = new Map<string, number>();
  /** The open page of each device, and since when it is open. */
  private readonly pages = new Map<string, {name: string; since: number}>();
  /** Results of `couldHear`, by device and order id. */
  private readonly wasThere = new Map<string, boolean>();
  private heard = 0;

  constructor(private readonly people: People) {}

  /** Evaluates the new lines of the log. */
  hear(onException: (device: string, text: string) => void) {
    const {story, begunAt} = this.people.shop;
    for (const {device, kind, text, at} of story.slice(this.heard)) {
      const now = begunAt + at;
      if (kind === 'sees') this.shownAt.set(`${device} ${text}`, now);
      if (kind === 'starts' || /^(signOut|shift)/.test(text)) this.begunAt.set(device, now);
      if (kind === 'EXCEPTION') onException(device, text);
      if (kind !== 'reads' || !TELLS_OF_TICKETS.test(text)) continue;
      for (const [code] of text.matchAll(/\d{4}/g)) {
        const key = `${device} ${code}`;
        this.toldAt.set(key, this.toldAt.get(key) ?? now);
      }
    }
    this.heard = story.length;
  }

  whenTold = (order: Order, {plan}: Device) =>
    this.toldAt.get(`${plan.name} ${shortCode(order)}`) ?? Number.POSITIVE_INFINITY;

  whenShown = ({name}: View, {id}: Order) => this.shownAt.get(`${name} ${id}`) ?? 0;

  /** Returns how long the device's lists have included the orders of this shop. */
  listed = ({name, app}: View, {businessId}: Order) =>
    this.durations.of(`${name} lists ${businessId}`, Boolean(app?.lists(businessId)));

  /** True if the device could get the order's event. The first call decides, so make it while the order is new. */
  couldHear({name, calm, isTold, lagFor}: View, order: Order): boolean {
    const key = `${name} ${order.id}`;
    if (!this.wasThere.has(key)) this.wasThere.set(key, calm > 0 && isTold && lagFor(order) === 0);
    return this.wasThere.get(key) === true;
  }

  whenPressed = ({name}: View, isWanted: (press: Press) => boolean) =>
    this.people.pressed.findLast(press => press.device === name && isWanted(press))?.at ?? 0;

  of(device: Device): View {
    const {app, trouble, isAway, hasPaper, line} = device;
    const {name} = device.plan;
    const {network} = this.people.shop;
    const hasNetwork = !trouble.http && !trouble.isCut && !line.hanging.size && !network.isBrokerAway;
    const isCalm = Boolean(app?.isSignedIn()) && !isAway && hasNetwork;
    return {
      device,
      name,
      app,
      calm: this.durations.of(`${name} is calm ${device.isBlocked}`, isCalm),
      ready: this.durations.of(`${name} can print`, isCalm && hasPaper),
      isTold: [...network.channels].some(channel => channel.line === line && channel.filters.size > 0),
      lagFor: ({businessId}) => (device.isBlocked || businessId === this.people.shop.place.untold ? 90 * SECOND : 0),
      begunAt: this.begunAt.get(name) ?? 0,
      ringing: new Set(app?.ringing()),
      isSounding: Boolean(app?.isSounding()),
      isPaused: this.isPaused(device),
    };
  }

  private isPaused({app, plan: {name}}: Device): boolean {
    const page = `${app?.page()} ${app?.open()}`;
    const known = this.pages.get(name);
    if (known?.name !== page) this.pages.set(name, {name: page, since: clock.now});
    const {since = 0} = this.pages.get(name) ?? {};
    const pressedAt = this.people.pressed.findLast(
      ({device, what}) => device === name && !['back', 'alert', 'tab', 'more'].includes(what),
    )?.at;
    return app?.page() !== 'order' && clock.now - Math.max(since, pressedAt ?? 0) < 31 * SECOND;
  }
}
