import type {Order} from '../../backend/world/orders';
import {clock, dice} from './clock';
import type {Device} from './device';
import type {People} from './people';
import type {Plan} from './places';
import type {Setting} from './play';
import type {App} from './sandbox';
import {isLeftToDevices} from './sentences/orders';
import type {Step} from './steps';
import {unusual} from './unusual';

/** A step without its time. `play` adds the time. */
export type Made = Omit<Step, 'at'>;

const kinds = ['DELIVERY', 'DELIVERY', 'DELIVERY', 'PICKUP', 'DINE_IN'] as const;
const ACCEPT = 'orderStatusMarkInProgress';
const LOAD = 'getOnlineOrderDetailById';
/** Requests that can fail. Important ones are listed more than once, so that they fail more often. */
const disturbed = [
  ACCEPT,
  ACCEPT,
  ACCEPT,
  LOAD,
  LOAD,
  'getOrderList',
  'orderMarkAsPrint',
  'updateFoodOrderItem',
  'orderStatusMarkReadyToPickUp',
  'dineInOrderAcceptAddItems',
  'getBusiness',
  'businessUpdate',
  'removeDeliveryStatus',
];

const hasEnded = ({status}: Order) => /CANCELED|FINISH/.test(status);

/** Chooses the next step by chance, out of those that are possible now. The same seed leads to the same steps. */
export class Chance {
  readonly roll: () => number;
  private orders = 0;
  private readonly pace: number;
  /** The share of steps that staff make. */
  private readonly staffShare: number;
  /** The share of steps that are faults. */
  private readonly faultShare: number;
  /** The share of steps that follow within 600 ms. */
  private readonly hastyShare: number;
  /**
   * The share of presses on an order's page that cancel the order and close its shop. Also the share of outside events
   * in which a colleague closes or opens a shop.
   */
  private readonly closingShare: number;
  /** Names of the unusual events that can happen in this run. */
  private readonly unusual: string[];
  /** Steps that come right after the present one. */
  private readonly soon: Made[] = [];

  constructor(
    private readonly people: People,
    {seed, pace = 1, unusual: wanted}: Setting,
  ) {
    this.pace = pace;
    this.roll = dice(`story ${seed}`);
    this.staffShare = 0.1 + 0.5 * this.roll();
    this.faultShare = 0.01 + 0.09 * this.roll() ** 2;
    this.hastyShare = 0.6 * this.roll();
    this.closingShare = 0.4 * this.roll() ** 4;
    const names = Object.keys(unusual);
    // About half of all runs get no unusual events.
    this.unusual = wanted ?? names.filter(() => this.roll() < 0.7 / names.length);
    const unknown = this.unusual.find(name => !unusual[name]);
    if (unknown) throw new Error(`Nothing unusual is called "${unknown}", only ${names.join(', ')}`);
  }

  pick = <T>(list: readonly T[]) => list[Math.floor(this.roll() * list.length)] as T;
  /** Returns milliseconds, more often small than large values. */
  between = (from: number, to: number) => Math.round(from + this.roll() ** 2 * (to - from));

  /** Returns the result of one of these functions. A function with twice the share is chosen twice as often. */
  private oneOf<Result>(...choices: [share: number, make: () => Result][]): Result | undefined {
    let die = this.roll() * choices.reduce((sum, [share]) => sum + share, 0);
    return choices.find(([share]) => (die -= share) < 0)?.[1]();
  }

  private oneName = (...choices: [share: number, name: string | undefined][]) =>
    this.oneOf(...choices.map(([share, name]): [number, () => string | undefined] => [share, () => name]));

  /** Returns the milliseconds until the next step. */
  wait() {
    if (this.soon.length > 0) return 0;
    return this.roll() < this.hastyShare ? Math.round(this.roll() * 600) : this.between(500, 12_000 * this.pace);
  }

  /** Returns the next step. Undefined: nothing happens this time. */
  next(): Made | undefined {
    const {soon, faultShare, staffShare} = this;
    if (soon.length === 0 && this.unusual.length > 0 && this.roll() < 0.03) {
      soon.push(...(unusual[this.pick(this.unusual)]?.(this, this.people.shop) ?? []));
    }
    if (soon.length > 0) return soon.shift();
    return this.oneOf<Made | undefined>(
      [0.05, () => this.newOrder()],
      [0.15, () => this.outside()],
      [faultShare, () => this.trouble()],
      [staffShare, () => this.maybeKillDuring(this.staff(this.pick(this.people.shop.devices)))],
      [0.8 - faultShare - staffShare, () => undefined],
    );
  }

  private newOrder(): Made {
    const {backend, place} = this.people.shop;
    const business = this.pick(place.businesses);
    const uiMode = backend.world.businesses.find(({id}) => id === business)?.businessInformation.uiMode;
    const kind = uiMode === 'CLOUD_KITCHEN' ? uiMode : this.pick(kinds);
    const how = `${kind} ${this.pick(['CASH', 'CREDIT_CARD'])} ${business}`;
    return {do: 'order', order: `o${++this.orders}`, how};
  }

  /** Returns a press that is possible on this device now. */
  private staff(device: Device): Made | undefined {
    const {app, plan, isAway} = device;
    if (!app?.isSignedIn() || isAway) return undefined;
    if (plan.isNew) {
      return this.roll() < 0.15 ? {do: 'carry', device: plan.name, how: String(plan.branch ?? 0)} : undefined;
    }
    if (app.alert() && this.roll() < 0.7) return {do: 'alert', device: plan.name};
    const [noticed] = app.notices();
    if (noticed !== undefined && this.roll() < 0.2) {
      return {do: 'notice', device: plan.name, order: this.people.nameOf(noticed)};
    }
    const pages: Record<string, () => Made | undefined> = {
      homepage: () => (this.roll() < 0.7 ? {do: 'orders'} : this.goHome(device)),
      order: () => this.inInbox(device),
      editOrder: this.inEditor,
    };
    const made = pages[app.page()]?.() ?? this.onOrderPage(app);
    return made && {...made, device: plan.name};
  }

  /**
   * Staff open the home of the device's own shop, for example to change a dish, or the home of another shop. "0" stands
   * for the list of all shops.
   */
  private goHome({plan}: Device): Made {
    return this.roll() < 0.6 ? {do: 'home', how: String(plan.branch ?? 0)} : this.visitBranch('home', plan);
  }

  /**
   * Opens another branch. A terminal with a branch of its own returns there within ten minutes: after a longer stay,
   * the app could assume that the terminal has moved.
   */
  private visitBranch(what: string, {branch}: Plan): Made {
    const how = String(this.pick([0, ...this.people.shop.place.businesses]));
    return {do: what, how, for: branch ? this.between(10_000, 600_000) : undefined};
  }

  private inInbox(device: Device): Made | undefined {
    const {plan, app} = device;
    const {orders, shop} = this.people;
    if (this.roll() < 0.03) return this.goHome(device);
    if (plan.isForBoth && this.roll() < 0.05) return {do: 'mode', how: this.pick(['FOOD', 'CLOUD_KITCHEN'])};
    const isOpen = (order: Order) => !hasEnded(order) && order.status !== 'DELIVERING' && !isLeftToDevices(order);
    const open = [...orders].filter(([, order]) => isOpen(order) && app?.lists(order.businessId));
    const waiting = open.filter(([, {status}]) => status === 'CREATED' || status === 'PENDING_ADD');
    const {businesses} = shop.place;
    if (businesses.length > 1 && this.roll() < 0.05) {
      return this.roll() < 0.5 ? {do: 'branch', how: String(plan.branch ?? 0)} : this.visitBranch('branch', plan);
    }
    const tab = () => ({do: 'tab', how: this.pick(['CREATED', 'IN_PROGRESS', 'DELIVERING'])});
    if (open.length === 0) return tab();
    // Staff mostly press an order that waits for them, and often the newest.
    const openRow = ([order]: [string, Order]) => ({do: 'row', order});
    return this.oneOf<Made>(
      [8, tab],
      [35, () => openRow(waiting.at(-1) ?? this.pick(open))],
      [35, () => openRow(this.pick(waiting.length > 0 ? waiting : open))],
      [15, () => openRow(this.pick(open))],
      [7, () => this.readyInInbox(open) ?? openRow(this.pick(open))],
    );
  }

  private readyInInbox(open: [string, Order][]): Made | undefined {
    const [order, {status, customerType}] = this.pick(open);
    return status === 'IN_PROGRESS' && customerType !== 'DINE_IN' ? {do: 'rowReady', order} : undefined;
  }

  private inEditor = () =>
    this.oneOf<Made>([35, () => ({do: 'more'})], [45, () => ({do: 'save'})], [20, () => ({do: 'back'})]);

  private onOrderPage(app: App): Made | undefined {
    const status = app.status();
    if (status && this.roll() < this.closingShare)
      return {do: 'cancelAndClose', how: String(this.pick([0, 3600, 7200]))};
    const press = (...choices: [share: number, button: string][]): Made | undefined => {
      const button = this.oneName(...choices);
      return button === undefined ? undefined : {do: button};
    };
    switch (status) {
      case 'CREATED':
        return press([65, 'accept'], [9, 'acceptToEdit'], [9, 'editNew'], [12, 'back'], [5, 'cancel']);
      case 'PENDING_ADD':
        return press([80, 'acceptAdded'], [20, 'back']);
      case 'READY_TO_PICK_UP':
        return press([60, 'finish'], [40, 'back']);
      case 'IN_PROGRESS':
        return this.roll() < 0.06
          ? {do: 'print', how: this.pick(['ORDER', 'RECEIPT'])}
          : press([15, 'finish'], [20, 'ready'], [17, 'edit'], [3, 'cancel'], [39, 'back']);
      default:
        return {do: 'back'};
    }
  }

  /** Sometimes returns a `killAfter` step before an acceptance, so that the app ends in the middle of it. */
  private maybeKillDuring(step?: Made): Made | undefined {
    if (!step?.do.startsWith('accept') || this.roll() > this.faultShare) return step;
    this.soon.push(step);
    return {do: 'killAfter', device: step.device, how: String(this.between(1, 25)), for: this.between(1000, 30_000)};
  }

  /** Returns an action of a customer, a driver, the platform, or a colleague on another phone. */
  private outside(): Made | undefined {
    if (this.roll() < this.closingShare) {
      const how = String(this.pick(this.people.shop.place.businesses));
      return this.roll() < 0.3
        ? {do: 'colleagueOpens', how}
        : {do: 'colleagueCloses', how, for: this.pick([1800, 7200, 72_000]) * 1000};
    }
    const open = [...this.people.orders].filter(([, other]) => !hasEnded(other));
    if (open.length === 0) return undefined;
    const [name, order] = this.pick(open);
    const what = this.outsideOf(order);
    return what === undefined ? undefined : {do: what, order: name};
  }

  private outsideOf({
    status,
    customerType,
    driver,
    driverArrivedTime,
    unpaidEdit,
    placedTime,
  }: Order): string | undefined {
    if (unpaidEdit) return this.oneName([80, 'customerPays'], [20, undefined]);
    if (status === 'CREATED') {
      // People need some seconds to read the order.
      const accepts = clock.now - placedTime > 3000 ? 'colleagueAccepts' : undefined;
      return this.oneName([8, 'customerCancels'], [4, 'platformCancels'], [13, accepts], [75, undefined]);
    }
    if (customerType === 'DINE_IN') return this.oneName([40, 'customerAdds'], [60, undefined]);
    if (customerType !== 'DELIVERY') return this.oneName([4, 'platformCancels'], [96, undefined]);
    const next = status === 'DELIVERING' ? 'riderDelivers' : driverArrivedTime ? 'riderPicksUp' : 'riderArrives';
    return this.oneName([4, 'platformCancels'], [96, driver ? next : 'riderFound']);
  }

  /** Returns a disturbance, such as a lost request or a restart. */
  private trouble(): Made | undefined {
    const {between, pick} = this;
    const {devices, place} = this.people.shop;
    const device = pick(devices).plan.name;
    const terminal = pick(devices.filter(({plan}) => plan.printer))?.plan.name ?? device;
    const how = pick(disturbed);
    const long = () => between(1500, 60_000) * (this.roll() < 0.3 ? 5 : 1);
    return this.oneOf<Made>(
      [20, () => ({do: pick(['loseNext', 'dropNext']), device, how})],
      [4, () => ({do: 'repeatNext', device, how: `${how} ${pick(['first', 'second'])}`})],
      [12, () => ({do: 'slowNext', device, how, for: between(1000, 30_000)})],
      [8, () => ({do: 'hangs', device, how, for: between(5000, 240_000)})],
      [12, () => ({do: 'trouble', device, how: pick(['down', 'lose', 'stall', 'refuse']), for: long()})],
      [8, () => ({do: 'offline', device, for: between(2000, 90_000)})],
      [7, () => ({do: 'brokerAway', for: between(2000, 60_000)})],
      [8, () => ({do: 'kill', device, for: between(1000, 60_000)})],
      [8, () => ({do: 'killAfter', device, how: String(between(1, 60)), for: between(1000, 30_000)})],
      [8, () => ({do: 'noPaper', device: terminal, for: between(5000, 120_000)})],
      [3, () => ({do: 'signOut', device, for: between(3000, 60_000)})],
      [4, () => ({do: 'shift', device, how: pick(place.people), for: between(20_000, 500_000)})],
      [5, () => ({do: 'away', device, for: between(4000, 60_000)})],
      [4, () => ({do: 'showsLater', how: String(pick([2, 20, 90])), for: between(10_000, 200_000)})],
    );
  }
}
