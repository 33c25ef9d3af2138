import type {Order} from '../../backend/world/orders';
import {clock, world} from './clock';
import type {Device} from './device';
import {disturb} from './disturbances';
import {happen} from './outside';
import type {Shop} from './shop';
import type {Step} from './steps';

/** A press by staff. `device` is empty if a colleague has used another phone. */
export type Press = {
  at: number;
  device: string;
  what: string;
  order?: number;
};

/** A colleague has opened or closed a shop. `until`: the end of the closing, or 0 if the shop was opened. */
export type ShopChange = {business: number; until: number};

/**
 * All people in a scenario: staff, customers, riders and colleagues. Runs their steps, and the faults. Records the
 * orders and the presses of staff.
 */
export class People {
  /** By the names of the orders in the scenario, such as "o1". */
  readonly orders = new Map<string, Order>();
  readonly pressed: Press[] = [];
  onShopChange = (_change: ShopChange) => {};

  constructor(readonly shop: Shop) {
    shop.network.nameOf = id => this.nameOf(Number(id));
  }

  find = (device?: string) => this.shop.devices.find(({plan}) => plan.name === device);
  nameOf = (id: number) => [...this.orders].find(([, order]) => order.id === id)?.[0] ?? String(id);

  /** Runs the step, and logs it. Returns false if it isn't possible now. */
  perform(step: Step): boolean {
    const {shop} = this;
    const device = this.find(step.device);
    const isDone = device ? (disturb(device, step) ?? this.press(device, step)) : happen(this, step);
    if (!isDone) return false;
    const {do: what, order = '', how, for: duration} = step;
    const words = [
      what,
      order && `${order} (${this.orders.get(order)?.id})`,
      how,
      duration && `for ${duration / 1000} s`,
    ];
    shop.say(step.device ?? '', 'STEP', words.filter(Boolean).join(' '));
    return true;
  }

  /** Presses a button on the device. If it opens another branch, `for` says when staff return to their own. */
  private press(device: Device, {do: what, order: name = '', how, for: duration}: Step): boolean {
    const {app, isAway, plan} = device;
    const order = this.orders.get(name);
    if (!app?.isSignedIn() || isAway || (name && !order)) return false;
    const orderId = order?.id ?? app.open();
    const isAccepting = what === 'save' && app.isAccepting();
    if (!app.press(what, {orderId, businessId: order?.businessId, how})) return false;
    const pressed = isAccepting ? 'acceptBySave' : what;
    this.pressed.push({at: clock.now, device: plan.name, what: pressed, order: orderId});
    if (duration) clock.add(world, () => this.returnToOwnBranch(device, what), duration);
    return true;
  }

  /** Returns to the device's own branch, as soon as staff are on the home or the order list. */
  private returnToOwnBranch(device: Device, what: string) {
    const {app, isAway, plan} = device;
    const isFree = !isAway && /^(order|homepage)$/.test(app?.page() ?? '');
    if (isFree) app?.press(what, {how: String(plan.branch ?? 0)});
    else clock.add(world, () => this.returnToOwnBranch(device, what), 5000);
  }
}
