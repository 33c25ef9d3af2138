import type {Order} from '../../../backend/world/orders';
import type {Device} from '../device';
import type {People} from '../people';
import {standsIn} from '../places';
import {acceptRequestsFor, isAccepting, isOfKitchen, isPrintedByEach, pressesOf} from './orders';
import type {Views} from './view';

/** Knows which devices may print an order. A *terminal* is a device with a printer. */
export class Terminals {
  /** Results of `of`, by order id. */
  private readonly known = new Map<number, Device[]>();

  constructor(
    private readonly views: Views,
    private readonly people: People,
  ) {}

  /**
   * Returns the terminals in the order's shop. Later calls return the first result, since terminals can be carried to
   * other shops.
   */
  of(order: Order): Device[] {
    const isInShop = ({plan}: Device) => plan.printer && standsIn(plan, order.businessId);
    const terminals = this.known.get(order.id) ?? this.people.shop.devices.filter(isInShop);
    this.known.set(order.id, terminals);
    return terminals;
  }

  /** True for the terminals of the order's shop, and for devices at which staff have accepted or edited the order. */
  isConcerned = (device: Device, order: Order) => this.of(order).includes(device) || this.wasHandledOn(device, order);

  /** True if staff have accepted or edited the order on this device. */
  private wasHandledOn = ({plan}: Device, order: Order) =>
    pressesOf(this.people, order).some(
      ({device, what}) => device === plan.name && (isAccepting({what}) || what === 'save'),
    );

  /** True if the device may print the order. */
  mayPrint(device: Device, order: Order): boolean {
    const terminals = this.of(order);
    if (terminals.length === 0 || terminals.includes(device)) return true;
    // The device was carried to another shop at about the time of the order, so the app may not know its new shop.
    if (device.wasJustCarried(order.placedTime)) return true;
    if (this.wasHandledOn(device, order)) return true;
    // A terminal with a `mode` only gets the orders of one kind of shop.
    if (isPrintedByEach(order) && !device.plan.mode) return true;
    return this.hasTakenOver(device, order);
  }

  /** True if the device has accepted the order because no terminal of the order's shop could do so. */
  private hasTakenOver({plan: {name}}: Device, order: Order): boolean {
    const requests = acceptRequestsFor(this.people, order);
    const acceptance = requests.findIndex(({device, isDone}) => device === name && isDone);
    if (acceptance < 0) return false;
    const earlierDevices = requests.slice(0, acceptance).map(({device}) => device);
    // A terminal that has tried in vain leaves the ticket to the device. Only a kitchen's terminal prints it anyway.
    const leavesTicket = ({plan}: Device) => earlierDevices.includes(plan.name) && !isOfKitchen(order);
    return this.of(order).every(terminal => this.hasMissed(terminal, order) || leavesTicket(terminal));
  }

  /** True if the terminal may not know of the order. */
  private hasMissed = (terminal: Device, order: Order) =>
    terminal.wasJustCarried(order.placedTime) || !this.views.couldGetEvent(terminal.plan, order);
}
