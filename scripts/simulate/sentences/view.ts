import {type Order, shortCode} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Device} from '../device';
import type {People, Press} from '../people';
import {Durations, SECOND} from './watch';

// Invariants see the devices through this file. `Views.observe` returns the present state of a device, a `View`. The
// past comes from the log (`story`) and from the presses of staff (`people.pressed`).

/** The present state of a device. All times and durations are in milliseconds. */
export type View = {
  device: Device;
  name: string;
  app: Device['app'];
  /** How long the device has had a network, a signed-in user and the app in the foreground. 0 without one of them. */
  onlineFor: number;
  /** How long the device has been online, and has had paper, too. */
  canPrintFor: number;
  /** True if the device has subscribed to the order channel. */
  isSubscribed: boolean;
  /**
   * Returns by how many milliseconds the device may notice changes of this order late. More than 0 if the order channel
   * doesn't send these changes, so that the app has to search for them.
   */
  lagOf: (order: Order) => number;
  /** When the app last started, or a user last signed out. The device may then ring again for orders seen before. */
  restartedAt: number;
  /** Ids of the orders that ring on this device, also while the sound is paused. */
  ringing: Set<number>;
  isSounding: boolean;
  /** True if staff have just opened or used a page other than the order list. The app pauses the ringing then. */
  isPaused: boolean;
};

/** The view or the plan of a device. */
type Named = {name: string};

/** Matches alerts that a ticket is missing, and alerts that ask staff whether there is a ticket. */
const TICKET_WARNING = /ใบออเดอร์|ยังไม่ได้พิมพ์/;

/** Returns the views, and remembers what has happened on each device. */
export class Views {
  private readonly durations = new Durations();
  /** `View.restartedAt` by device. */
  private readonly restartedAt = new Map<string, number>();
  /** When the page of an order last appeared on a device, by device and order id. */
  private readonly shownAt = new Map<string, number>();
  /** When staff first read on a device that a ticket may be missing, by device and short order number. */
  private readonly warnedAt = new Map<string, number>();
  /** The open page of each device, and since when it is open. */
  private readonly pages = new Map<string, {page: string; since: number}>();
  /** Results of `couldGetEvent`, by device and order id. */
  private readonly gettableEvents = new Map<string, boolean>();
  /** How many lines of the log `readLog` has read. */
  private readLines = 0;

  constructor(private readonly people: People) {}

  /** Reads the new lines of the log. Calls `onException` for errors that nothing in the app has caught. */
  readLog(onException: (device: string, text: string) => void) {
    const {story: log, begunAt: startOfRun} = this.people.shop;
    for (const {device, kind, text, at} of log.slice(this.readLines)) {
      const time = startOfRun + at;
      // "sees": the page of an order appears. "starts": the app starts. "reads": an alert appears. The steps "signOut"
      // and "shift" sign the user out.
      if (kind === 'sees') this.shownAt.set(`${device} ${text}`, time);
      if (kind === 'starts' || /^(signOut|shift)/.test(text)) this.restartedAt.set(device, time);
      if (kind === 'EXCEPTION') onException(device, text);
      if (kind !== 'reads' || !TICKET_WARNING.test(text)) continue;
      for (const [shortNumber] of text.matchAll(/\d{4}/g)) {
        const key = `${device} ${shortNumber}`;
        this.warnedAt.set(key, this.warnedAt.get(key) ?? time);
      }
    }
    this.readLines = log.length;
  }

  /** Returns when staff first read on the device that the order's ticket may be missing. Infinity: not yet. */
  whenWarned = (order: Order, {plan}: Device) =>
    this.warnedAt.get(`${plan.name} ${shortCode(order)}`) ?? Number.POSITIVE_INFINITY;

  /** Returns when the order's page last appeared on the device. 0: never. */
  whenShown = ({name}: Named, {id}: Order) => this.shownAt.get(`${name} ${id}`) ?? 0;

  /** Returns how long the order lists on the device have included the order's shop. */
  shopListedFor = ({name, app}: View, {businessId}: Order) =>
    this.durations.measure(`${name} lists ${businessId}`, Boolean(app?.lists(businessId)));

  /** Notes whether the device can get events of this new order from the order channel. Later calls change nothing. */
  noteNewOrder({name, onlineFor, isSubscribed, lagOf}: View, order: Order) {
    const key = `${name} ${order.id}`;
    if (this.gettableEvents.has(key)) return;
    this.gettableEvents.set(key, onlineFor > 0 && isSubscribed && lagOf(order) === 0);
  }

  /** True if the device could get the order's event from the order channel when the order was new. */
  couldGetEvent = ({name}: Named, {id}: Order) => this.gettableEvents.get(`${name} ${id}`) === true;

  /** Returns when staff last made a press on the device for which `isWanted` is true. 0: never. */
  whenPressed = ({name}: Named, isWanted: (press: Press) => boolean) =>
    this.people.pressed.findLast(press => press.device === name && isWanted(press))?.at ?? 0;

  /** Returns the present state of the device. Call this in every round: otherwise its durations begin anew. */
  observe(device: Device): View {
    const {app, trouble, isAway, hasPaper, line} = device;
    const {name} = device.plan;
    const {network} = this.people.shop;
    const hasNetwork = !trouble.http && !trouble.isCut && !line.hanging.size && !network.isBrokerAway;
    const isOnline = Boolean(app?.isSignedIn()) && !isAway && hasNetwork;
    return {
      device,
      name,
      app,
      // The text contains `isBlocked`, so the duration begins anew when the order channel is blocked or free again.
      onlineFor: this.durations.measure(`${name} is online ${device.isBlocked}`, isOnline),
      canPrintFor: this.durations.measure(`${name} can print`, isOnline && hasPaper),
      isSubscribed: [...network.channels].some(channel => channel.line === line && channel.filters.size > 0),
      lagOf: ({businessId}) => (device.isBlocked || businessId === this.people.shop.place.untold ? 90 * SECOND : 0),
      restartedAt: this.restartedAt.get(name) ?? 0,
      ringing: new Set(app?.ringing()),
      isSounding: Boolean(app?.isSounding()),
      isPaused: this.isRingingPaused(device),
    };
  }

  private isRingingPaused({app, plan}: Device): boolean {
    const openedAt = this.notePage(plan, `${app?.page()} ${app?.open()}`);
    const usedAt = this.whenPressed(plan, ({what}) => !['back', 'alert', 'tab', 'more'].includes(what));
    // The app pauses the ringing for 30 seconds at most.
    return app?.page() !== 'order' && clock.now - Math.max(openedAt, usedAt) < 31 * SECOND;
  }

  /** Notes which page is open on the device, and returns since when. */
  private notePage({name}: Named, page: string): number {
    const last = this.pages.get(name);
    if (last?.page === page) return last.since;
    this.pages.set(name, {page, since: clock.now});
    return clock.now;
  }
}
