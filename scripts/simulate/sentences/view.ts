import {type Order, shortCode} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Device} from '../device';
import type {People, Press} from '../people';
import {Durations, SECOND} from './watch';

// The invariants see the devices through this file. `Views.of` returns the present state of a device, a `View`. Its past
// comes from the log (`story`) and from the presses of staff (`people.pressed`).

/** The present state of a device. All times and durations are in milliseconds. */
export type View = {
  device: Device;
  name: string;
  app: Device['app'];
  /** How long the device has had a network, a signed-in user and the app in the foreground. 0 without one of them. */
  calm: number;
  /** How long the device has been calm, and has had paper, too. */
  ready: number;
  /** True if the device has subscribed to the order channel. Not related to `whenTold`, which is about staff. */
  isTold: boolean;
  /**
   * Returns by how many milliseconds the device may notice changes of this order late. More than 0 if the order channel
   * doesn't send these changes, so that the app has to search for them.
   */
  lagFor: (order: Order) => number;
  /** When the app last started, or a user last signed out. The device may then ring again for orders seen before. */
  begunAt: number;
  /** Ids of the orders that ring on this device, also while the sound is paused. */
  ringing: Set<number>;
  isSounding: boolean;
  /** True if staff have just opened or used a page other than the order list. The app pauses the ringing then. */
  isPaused: boolean;
};

/** Matches alerts that a ticket is missing, and alerts that ask staff whether there is a ticket. */
const TELLS_OF_TICKETS = /ใบออเดอร์|ยังไม่ได้พิมพ์/;

/** Returns the views, and remembers what has happened on each device. */
export class Views {
  private readonly durations = new Durations();
  /** `View.begunAt` by device. */
  private readonly begunAt = new Map<string, number>();
  /** When the page of an order last appeared on a device, by device and order id. */
  private readonly shownAt = new Map<string, number>();
  /** When staff first read on a device that a ticket may be missing, by device and short order number. */
  private readonly toldAt = new Map<string, number>();
  /** The open page of each device, and since when it is open. */
  private readonly pages = new Map<string, {name: string; since: number}>();
  /** Results of `couldHear`, by device and order id. */
  private readonly wasThere = new Map<string, boolean>();
  /** How many lines of the log `hear` has read. */
  private heard = 0;

  constructor(private readonly people: People) {}

  /** Reads the new lines of the log. Calls `onException` for errors that nothing in the app has caught. */
  hear(onException: (device: string, text: string) => void) {
    // `begunAt` is the start of the run here, and `at` the time since then. `this.begunAt` is about the devices.
    const {story, begunAt} = this.people.shop;
    for (const {device, kind, text, at} of story.slice(this.heard)) {
      const now = begunAt + at;
      // "sees": the page of an order appears. "starts": the app starts. "reads": an alert appears. The steps "signOut"
      // and "shift" sign the user out.
      if (kind === 'sees') this.shownAt.set(`${device} ${text}`, now);
      if (kind === 'starts' || /^(signOut|shift)/.test(text)) this.begunAt.set(device, now);
      if (kind === 'EXCEPTION') onException(device, text);
      if (kind !== 'reads' || !TELLS_OF_TICKETS.test(text)) continue;
      // The alert contains the short numbers of the orders.
      for (const [code] of text.matchAll(/\d{4}/g)) {
        const key = `${device} ${code}`;
        this.toldAt.set(key, this.toldAt.get(key) ?? now);
      }
    }
    this.heard = story.length;
  }

  /** Returns when staff first read on the device that the order's ticket may be missing. Infinity: not yet. */
  whenTold = (order: Order, {plan}: Device) =>
    this.toldAt.get(`${plan.name} ${shortCode(order)}`) ?? Number.POSITIVE_INFINITY;

  /** Returns when the order's page last appeared on the device. 0: never. */
  whenShown = ({name}: View, {id}: Order) => this.shownAt.get(`${name} ${id}`) ?? 0;

  /** Returns how long the order lists on the device have included the order's shop. */
  listed = ({name, app}: View, {businessId}: Order) =>
    this.durations.of(`${name} lists ${businessId}`, Boolean(app?.lists(businessId)));

  /**
   * True if the device could get the new order's event from the order channel. Call this while the order is new, since
   * all later calls return the first result.
   */
  couldHear({name, calm, isTold, lagFor}: View, order: Order): boolean {
    const key = `${name} ${order.id}`;
    if (!this.wasThere.has(key)) this.wasThere.set(key, calm > 0 && isTold && lagFor(order) === 0);
    return this.wasThere.get(key) === true;
  }

  /** Returns when staff last made a press on the device for which `isWanted` is true. 0: never. */
  whenPressed = ({name}: View, isWanted: (press: Press) => boolean) =>
    this.people.pressed.findLast(press => press.device === name && isWanted(press))?.at ?? 0;

  /** Returns the present state of the device. Call this in every round: otherwise `calm` and `ready` begin anew. */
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
      // With `isBlocked` in its name, the duration begins anew when the order channel is blocked or free again.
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
    // The app pauses the ringing for 30 seconds at most.
    return app?.page() !== 'order' && clock.now - Math.max(since, pressedAt ?? 0) < 31 * SECOND;
  }
}
