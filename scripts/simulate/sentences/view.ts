import {type Order, shortCode} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Device} from '../device';
import type {People, Press} from '../people';
import {Durations, SECOND} from './watch';

/** What a device has been through, as the sentences need it. Times are milliseconds. */
export type View = {
  device: Device;
  name: string;
  app: Device['app'];
  /** How long it has had its network, its session and a screen in front. */
  calm: number;
  /** How long it could have printed, too. */
  ready: number;
  /** Events reach it. */
  isTold: boolean;
  /** How much later than others it hears of an order that no order channel tells of: it looks for itself. */
  lagFor: (order: Order) => number;
  /** When somebody last signed in there, or the app started: whoever comes then hears of all that still waits. */
  begunAt: number;
  ringing: Set<number>;
  isSounding: boolean;
  /** Whatever staff look at pauses the ringing until they leave it, and for half a minute. */
  isPaused: boolean;
};

/** What staff read of an order that has no ticket, or were asked for it. */
const TELLS_OF_TICKETS = /ใบออเดอร์|ยังไม่ได้พิมพ์/;

export class Views {
  private readonly durations = new Durations();
  private readonly begunAt = new Map<string, number>();
  /** When a device has last shown an order's own page. */
  private readonly shownAt = new Map<string, number>();
  /** When staff at a device first read of an order's number that there is no ticket. */
  private readonly toldAt = new Map<string, number>();
  /** What each device shows, and since when. */
  private readonly pages = new Map<string, {name: string; since: number}>();
  /** Whether a device had its network when it could first have heard of an order. */
  private readonly wasThere = new Map<string, boolean>();
  private heard = 0;

  constructor(private readonly people: People) {}

  /** Reads on in the story. */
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

  /** How long staff there have been looking at the order's branch. */
  listed = ({name, app}: View, {businessId}: Order) =>
    this.durations.of(`${name} lists ${businessId}`, Boolean(app?.lists(businessId)));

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
