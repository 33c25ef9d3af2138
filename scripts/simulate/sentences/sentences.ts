import type {Order} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {People} from '../people';
import {Closings} from './closings';
import {isAccepting, isKitchenDone} from './orders';
import {Ringing} from './ringing';
import {Screens} from './screens';
import {Tickets} from './tickets';
import {Views} from './view';
import {beginRound, SECOND, Watch} from './watch';

/**
 * Checks all invariants: rules that must hold in every run, such as "No ticket comes twice". The code calls them
 * sentences. Each one is the first argument of a call of `Watch.check`.
 */
export class Sentences {
  private readonly watch = new Watch();
  private readonly views: Views;
  private readonly ringing: Ringing;
  private readonly screens: Screens;
  private readonly tickets: Tickets;
  private readonly closings: Closings;
  private lastCheckAt = 0;

  constructor(private readonly people: People) {
    const {shop} = people;
    this.views = new Views(people);
    this.ringing = new Ringing(this.watch, this.views);
    this.screens = new Screens(this.watch, people);
    this.tickets = new Tickets(this.watch, this.views, people);
    this.closings = new Closings(shop, this.watch);
    people.onShopChange = this.closings.onColleague;
    shop.onClosed = this.closings.onOrderClosing;
  }

  /** Makes the next `check` run at once, since a wrong state may last only for a moment. */
  checkSoon() {
    this.lastCheckAt = 0;
  }

  /** The invariants that didn't hold so far. */
  get broken() {
    return this.watch.broken;
  }

  /** Call this often. Looks for exceptions at each call, and checks the rest every 700 ms, or after `checkSoon`. */
  check() {
    this.views.readLog((device, text) =>
      this.watch.check('No exception is unhandled', true, 0, {device, text: () => text.split('\n', 3).join(' ')}),
    );
    if (clock.now - this.lastCheckAt < 700) return;
    this.lastCheckAt = clock.now;
    beginRound();
    const {shop} = this.people;
    // Orders that ended more than 400 seconds ago can't break an invariant any more.
    const isOfInterest = (order: Order) => !isKitchenDone(order) || clock.now - order.updatedTime < 400 * SECOND;
    const orders = shop.backend.world.orders.filter(isOfInterest);
    for (const device of shop.devices) {
      const view = this.views.observe(device);
      this.ringing.checkDevice(view);
      this.screens.checkDevice(view);
      for (const order of orders) {
        this.views.noteNewOrder(view, order);
        this.ringing.check(view, order);
        this.screens.check(view, order);
        if (device.plan.printer) this.tickets.check(view, order);
      }
    }
    for (const order of orders) this.checkAcceptance(order);
    this.closings.check();
  }

  private checkAcceptance({id, acceptedTime, acceptedBy, autoAcceptType, customerType}: Order) {
    // The server also accepts dine-in orders. Devices leave them to staff.
    const isLeftToStaff = !autoAcceptType || (autoAcceptType === 'CLIENT' && customerType === 'DINE_IN');
    const hasPress = this.people.pressed.some(press => press.order === id && isAccepting(press));
    const isUnwanted = acceptedTime !== null && isLeftToStaff && !hasPress;
    const text = () => `accepted by ${acceptedBy}`;
    this.watch.check('No order is accepted by hand without a press', isUnwanted, 0, {order: id, text});
  }
}
