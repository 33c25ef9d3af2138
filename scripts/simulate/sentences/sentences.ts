import type {Order} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {People} from '../people';
import {Closings} from './closings';
import {isAccepting, isOver} from './orders';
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
  /** When the invariants were last checked. */
  private last = 0;

  constructor(private readonly people: People) {
    const {shop} = people;
    this.views = new Views(people);
    this.ringing = new Ringing(this.watch, this.views);
    this.screens = new Screens(this.watch, people);
    this.tickets = new Tickets(this.watch, this.views, people);
    this.closings = new Closings(shop, this.watch);
    people.onShopChange = this.closings.byColleague;
    shop.onClosed = this.closings.byOrder;
  }

  /** Makes the next `check` run at once, since a wrong state may last only for a moment. */
  checkSoon() {
    this.last = 0;
  }

  /** The invariants that didn't hold so far. */
  get broken() {
    return this.watch.broken;
  }

  /** Call this often. Looks for exceptions at each call, and checks the rest every 700 ms, or after `checkSoon`. */
  check() {
    this.views.hear((device, text) =>
      this.watch.check('No exception is unhandled', true, 0, {device, text: () => text.split('\n', 3).join(' ')}),
    );
    if (clock.now - this.last < 700) return;
    this.last = clock.now;
    beginRound();
    const {shop} = this.people;
    // Orders that ended more than 400 seconds ago can't break an invariant any more.
    const isOfInterest = (order: Order) => !isOver(order) || clock.now - order.updatedTime < 400 * SECOND;
    const orders = shop.backend.world.orders.filter(isOfInterest);
    for (const device of shop.devices) {
      const view = this.views.of(device);
      this.ringing.checkDevice(view);
      this.screens.checkDevice(view);
      for (const order of orders) {
        this.ringing.check(view, order);
        this.screens.check(view, order);
        if (device.plan.printer) this.tickets.check(view, order);
      }
    }
    for (const order of orders) this.checkWanted(order);
    this.closings.check();
  }

  /** If an order was accepted by hand, staff must have pressed a button for that. */
  private checkWanted(order: Order) {
    const {id, acceptedTime, acceptedBy, autoAcceptType, customerType} = order;
    const isByStaff =
      acceptedTime !== null && (!autoAcceptType || (autoAcceptType === 'CLIENT' && customerType === 'DINE_IN'));
    const isWanted = this.people.pressed.some(press => press.order === id && isAccepting(press));
    const text = () => `accepted by ${acceptedBy}`;
    this.watch.check('Nothing is accepted that nobody wanted', isByStaff && !isWanted, 0, {order: id, text});
  }
}
