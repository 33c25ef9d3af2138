import {foodPrice, type Order, shortCode} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Device, Paper} from '../device';
import type {People} from '../people';
import {standsIn} from '../places';
import {isAccepting, isCooking, isLeftToDevices, isOfKitchen, isPrintedByEach} from './orders';
import type {View, Views} from './view';
import {SECOND, type Watch} from './watch';

/** True if the paper says that the order has changed. */
const tellsChange = ({text}: Paper) => text.includes('เปลี่ยนแปลง');
/**
 * True if staff have pressed "Print" for this paper. Such papers have a line "+-----+" instead of "-------". Automatic
 * prints of changed orders have this line, too, so they are left out.
 */
const isByHand = (paper: Paper) => paper.text.includes('+-----') && !tellsChange(paper);
const isByItself = (paper: Paper) => !isByHand(paper);
/** Returns the lines about the order, without the print time and the note that the order has changed. */
const contentOf = (paper?: Paper) =>
  paper?.text
    .split('\n')
    .filter(line => !/เปลี่ยนแปลง|เวลาพิมพ์|^[ +=-]*$/.test(line))
    .join('\n');

const countAdditions = ({history}: Order) => history.filter(({status}) => status === 'PENDING_ADD').length;

/**
 * Checks that each accepted order is printed once, in its own shop, or that an alert tells staff of the missing ticket.
 * - A *terminal* is a device with a printer.
 * - A *paper* is any printout of an order. A *ticket* is a paper that the app has printed without a press by staff.
 */
export class Tickets {
  /** By order id, the terminals that were in the order's shop when the order came. */
  private readonly own = new Map<number, Device[]>();

  constructor(
    private readonly watch: Watch,
    private readonly views: Views,
    private readonly people: People,
  ) {}

  private pressesOf = ({id}: Order) => this.people.pressed.filter(({order}) => order === id);

  private papersOf({papers}: Device, order: Order): Paper[] {
    const code = shortCode(order);
    return papers.filter(({at, text}) => at >= order.placedTime && text.includes(code));
  }

  /**
   * Returns all requests to accept the order: those of staff, and those of devices that accept orders by themselves.
   */
  private requestsFor = ({id}: Order) => this.people.shop.network.requestsFor(`orderStatusMarkInProgress ${id}`);

  /** True if staff have accepted or edited the order on this device. */
  private isByStaffAt = ({plan}: Device, order: Order) =>
    this.pressesOf(order).some(({device, what}) => device === plan.name && (isAccepting({what}) || what === 'save'));

  /**
   * Returns the terminals that were in the order's shop when the order came. Later calls return the first result, since
   * terminals can be carried to other shops.
   */
  private ownOf(order: Order): Device[] {
    const isOwn = ({plan}: Device) => plan.printer && standsIn(plan, order.businessId);
    const own = this.own.get(order.id) ?? this.people.shop.devices.filter(isOwn);
    this.own.set(order.id, own);
    return own;
  }

  /**
   * True if the device has accepted the order in place of the terminals of the order's shop. Each of these terminals
   * had missed the new order, had been carried from shop to shop, or had already tried to accept the order.
   */
  private hasTakenOver({plan: {name}}: Device, order: Order): boolean {
    const requests = this.requestsFor(order);
    const taken = requests.findIndex(({device, isDone}) => device === name && isDone);
    // True if this terminal of the order's shop had tried to accept the order before the device did. Always false for a
    // cloud kitchen, since the kitchen's terminal prints the order even if another device accepts it.
    const hasTried = (own: Device) =>
      !isOfKitchen(order) && requests.slice(0, taken).some(({device}) => device === own.plan.name);
    const isMissing = (own: Device) => own.isLost(order.placedTime) || !this.views.couldHear(this.views.of(own), order);
    return taken >= 0 && this.ownOf(order).every(own => isMissing(own) || hasTried(own));
  }

  /**
   * True if the device may print the order, for one of these reasons:
   * - The device is a terminal of the order's shop, or the shop had no terminal when the order came.
   * - The device was carried to another shop at about the time of the order, so the app may not know its place.
   * - Staff have accepted or edited the order on the device.
   * - The server accepts the shop's orders, so that each terminal prints them.
   * - The device has accepted the order in place of the terminals of the order's shop.
   */
  private isPlaced(device: Device, order: Order): boolean {
    const own = this.ownOf(order);
    return (
      own.length === 0 ||
      own.includes(device) ||
      device.isLost(order.placedTime) ||
      this.isByStaffAt(device, order) ||
      (isPrintedByEach(order) && !device.plan.mode) ||
      this.hasTakenOver(device, order)
    );
  }

  /** Call this for each terminal. */
  check(view: View, order: Order) {
    const tickets = this.papersOf(view.device, order).filter(isByItself);
    const {acceptedTime, cancelledTime, businessId, status} = order;
    const check = (sentence: string, isWrong: boolean, text: string) =>
      this.watch.check(sentence, isWrong, 0, {order: order.id, device: view.name, text: () => text});

    const isLeft = isLeftToDevices(order) && this.isLeftToOthers(view, order);
    const text = () => `it is of ${businessId}`;
    this.watch.check('A terminal accepts the orders of its shop at once', isLeft, 4 * SECOND, {
      order: order.id,
      device: view.name,
      text,
    });

    const isEarly = !acceptedTime && !this.people.shop.network.changedLater.has(order.id);
    check('No ticket comes before its order is accepted', isEarly && tickets.length > 0, status);

    const isElsewhere = tickets.length > 0 && !this.isPlaced(view.device, order);
    check('No ticket comes out in another branch', isElsewhere, `it is of ${businessId}`);

    // A device that was offline may print the ticket, since it may not know of the cancellation yet. So the device must
    // have been online for a minute longer than the time between the cancellation and the ticket.
    const isLate = ({at}: Paper) =>
      cancelledTime !== null && at > cancelledTime + 5 * SECOND && view.calm > at - cancelledTime + 60 * SECOND;
    check('No ticket comes for what is cancelled', tickets.some(isLate), status);

    const isSame = tickets.some((paper, i) => tellsChange(paper) && contentOf(paper) === contentOf(tickets[i - 1]));
    // If the server carries out changes later, an older edit may come last, and undo the newer one.
    const mayBeUndone = this.people.shop.network.changedLater.has(order.id);
    check('Where a ticket says that its order has changed, it has', isSame && !mayBeUndone, 'it shows the same');

    const isSecond = this.comesAfterStaff(view.device, order);
    check('What staff have printed does not come by itself, too', isSecond, 'they had read that there is no ticket');

    if (acceptedTime) this.checkAccepted(view, order, acceptedTime);
  }

  /** True if this terminal of the order's shop is ready, but hasn't asked the server to accept the order. */
  private isLeftToOthers(view: View, order: Order): boolean {
    const {device, name, calm, begunAt} = view;
    // A terminal for restaurants and cloud kitchens shows the orders of only one kind at a time.
    const hasFixedPlace = !device.isLost() && !device.plan.isForBoth;
    const isResponsible = hasFixedPlace && this.ownOf(order).includes(device) && this.views.couldHear(view, order);
    if (!isResponsible) return false;
    const readyTime = Math.min(calm, clock.now - begunAt - device.printerAfter);
    const wasReady = readyTime > clock.now - order.placedTime + 5 * SECOND;
    const loads = this.people.shop.network.requestsFor(`getOnlineOrderDetailById ${order.id}`);
    const isLoading = loads.some(request => request.device === name && !request.isAnswered);
    const hasAsked = this.requestsFor(order).some(request => request.device === name);
    return wasReady && !isLoading && !hasAsked;
  }

  /** True if a ticket came by itself although staff had read that it may be missing, and had printed one by hand. */
  private comesAfterStaff(device: Device, order: Order): boolean {
    const papers = this.papersOf(device, order);
    const toldAt = Math.min(...this.people.shop.devices.map(one => this.views.whenTold(order, one)));
    const byStaff = papers.find(paper => isByHand(paper) && paper.at > toldAt);
    const isSecond = (paper: Paper) => byStaff && paper.at > byStaff.at && isByItself(paper) && !tellsChange(paper);
    return countAdditions(order) === 0 && papers.some(isSecond);
  }

  private checkAccepted(view: View, order: Order, acceptedTime: number) {
    const isByEach = isPrintedByEach(order) || isOfKitchen(order);
    const terminals = isByEach ? [view.device] : this.people.shop.devices.filter(({plan}) => plan.printer);
    const papers = terminals.flatMap(terminal => this.papersOf(terminal, order));
    // If the storage was full when the app ended, the restarted app doesn't know which orders this device has accepted.
    const isForgotten = terminals.some(({forgotAt}) => order.placedTime < forgotAt);
    if (!isForgotten) this.checkRepeated(order, terminals, papers, isByEach ? view.name : undefined);

    // How long the device has been ready to print, with the order's shop in its order lists.
    const readyTime = Math.min(view.ready, this.views.listed(view, order));
    // Staff who have read that the ticket may be missing take care of it. So the other rules don't apply any more.
    if (this.wasTold(order)) return;
    // If the device's storage was ever full, the app may have lost its list of printed tickets. After a restart, the
    // app then can't know which changes need another ticket, so don't check changes.
    if (view.device.fullUntil === 0) {
      const readySinceUpdate = Math.min(readyTime, clock.now - order.updatedTime);
      this.checkEdit(view, order, papers, readySinceUpdate);
      this.checkChange(view, order, readySinceUpdate);
    }
    if (!isForgotten) this.checkMissing(view, order, acceptedTime, readyTime);
  }

  /** True for the terminals of the order's shop, and for devices at which staff have accepted or edited the order. */
  private isConcerned = (device: Device, order: Order) =>
    this.ownOf(order).includes(device) || this.isByStaffAt(device, order);

  /**
   * True if staff have read that the order's ticket may be missing. Only alerts on devices with `isConcerned` count.
   */
  private wasTold = (order: Order) =>
    this.people.shop.devices.some(
      device => this.isConcerned(device, order) && this.views.whenTold(order, device) < clock.now,
    );

  /**
   * Checks that no ticket comes twice. `device`: the device's name if each terminal prints a ticket, otherwise
   * undefined.
   */
  private checkRepeated(order: Order, terminals: Device[], papers: Paper[], device?: string) {
    const isEdited = this.pressesOf(order).some(({what}) => /save/i.test(what));
    const hasTooMany = papers.filter(isByItself).length > 1 + countAdditions(order);
    const listTimes = (terminal: Device) =>
      `${terminal.plan.name} ${this.papersOf(terminal, order).map(({at}) => Math.round((at - this.people.shop.begunAt) / SECOND))}`;
    this.watch.check('No ticket comes twice', hasTooMany && !isEdited && !this.isUndecidable(order), 0, {
      order: order.id,
      device,
      text: () => `at ${terminals.map(listTimes).join(', ')}`,
    });
  }

  /** If staff have accepted an order on this device to edit it, checks that the last paper shows the edit. */
  private checkEdit(view: View, order: Order, papers: Paper[], readySinceUpdate: number) {
    const isEditedHere = this.pressesOf(order).some(({what, device}) => /save/i.test(what) && device === view.name);
    const lacksEdit = isEditedHere && this.lacksEdit(order, papers) && readySinceUpdate > 120 * SECOND;
    this.watch.check('The kitchen has the dishes of an edit', lacksEdit, 30 * SECOND, {
      order: order.id,
      device: view.name,
      text: () => `its paper doesn't show food for ${foodPrice(order)}`,
    });
  }

  /** If this device has printed a ticket by itself, checks that it also prints later changes of the order. */
  private checkChange(view: View, order: Order, readySinceUpdate: number) {
    const papers = this.papersOf(view.device, order);
    const isOutdated = papers.some(isByItself) && !order.unpaidEdit && this.isOutdated(order, papers);
    this.watch.check(
      'Where a ticket came out comes that of a change',
      isOutdated && readySinceUpdate > 30 * SECOND,
      0,
      {
        order: order.id,
        device: view.name,
        text: () => `its paper doesn't show food for ${foodPrice(order)}`,
      },
    );
  }

  /** Checks that an accepted order is printed in time. Orders that need no ticket are an exception: see `isDue`. */
  private checkMissing({device, name}: View, order: Order, acceptedTime: number, readyTime: number) {
    const isResponsible =
      this.ownOf(order).includes(device) && !device.isLost() && standsIn(device.plan, order.businessId);
    const isPrinted = this.people.shop.devices.some(
      terminal => this.isConcerned(terminal, order) && this.papersOf(terminal, order).length > 0,
    );
    const isLate = Math.min(readyTime, clock.now - acceptedTime) > 150 * SECOND;
    const isMissing = isResponsible && !isPrinted && isLate && this.isDue(order);
    const delay = Math.round((acceptedTime - order.placedTime) / SECOND);
    this.watch.check('What is accepted has a ticket, or staff are told', isMissing, 30 * SECOND, {
      order: order.id,
      device: name,
      text: () => `accepted ${delay} s after it was placed`,
    });
  }

  /**
   * True if several devices have tried to accept the order, and one of them got no response. This device can't know
   * whether it has accepted the order, so a second ticket is possible.
   */
  private isUndecidable(order: Order): boolean {
    const requests = this.requestsFor(order);
    return new Set(requests.map(({device}) => device)).size > 1 && requests.some(({isAnswered}) => !isAnswered);
  }

  private isInEditor = ({id}: Order) =>
    this.people.shop.devices.some(({app}) => app?.page() === 'editOrder' && app.open() === id);

  /**
   * True if the order must have been printed by now. False in these cases:
   * - The kitchen has nothing to cook.
   * - The order gets no ticket (`isWithout`).
   * - A device that still has to print the ticket was offline until a short time ago (`isOwed`).
   * - Staff are editing the order (`waits`).
   */
  private isDue(order: Order): boolean {
    const presses = this.pressesOf(order).filter(isAccepting);
    const devices = presses.map(({device}) => this.people.find(device));
    // When staff accept an order, the app prints no ticket if the device has no built-in printer, or if the server
    // responds that it will only change the order later.
    const isWithout =
      devices.some(device => device?.plan.printer !== true) ||
      (presses.length > 0 && this.people.shop.network.changedLater.has(order.id));
    // Devices that tried to accept the order, and got no response. They print the ticket once their network is back.
    const owing = this.requestsFor(order).flatMap(({isAnswered, device}) =>
      isAnswered ? [] : this.people.find(device),
    );
    const isOwed = [...devices, ...owing].some(device => device && this.views.of(device).calm < 150 * SECOND);
    // While staff edit the order, the ticket waits, but not longer than about five minutes.
    const waits = this.isInEditor(order) && clock.now - (order.acceptedTime ?? 0) < 330 * SECOND;
    return isCooking(order) && !isWithout && !isOwed && !waits;
  }

  /** True if staff have accepted the order to edit it, and the last paper doesn't show the edit. */
  private lacksEdit(order: Order, papers: Paper[]): boolean {
    const presses = this.pressesOf(order);
    const wasAcceptedToEdit = presses.some(({what}) => what === 'acceptToEdit' || what === 'acceptBySave');
    const devices = new Set(presses.filter(({what}) => /save|accept/.test(what)).map(({device}) => device));
    const hasOneEdit = wasAcceptedToEdit && devices.size === 1 && !presses.some(({what}) => what === 'edit');
    return hasOneEdit && this.isOutdated(order, papers);
  }

  /** True if the last of these papers shows another price than the order. */
  private isOutdated(order: Order, papers: Paper[]): boolean {
    const last = papers.toSorted((one, other) => one.at - other.at).at(-1);
    if (!last || countAdditions(order) > 0 || !isCooking(order) || this.isInEditor(order)) return false;
    // Only receipts show the price.
    const [, price] = /ราคาอาหาร:\s+([\d.,]+)/.exec(last.text) ?? [];
    return price !== undefined && Number(price.replace(',', '')) !== foodPrice(order);
  }
}
