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
 * True if staff have pressed "Print" for this paper. Such papers have a line "+-----+" instead of "-------". Papers
 * that tell a change always have this line, so they all count as automatic.
 */
const isByHand = (paper: Paper) => paper.text.includes('+-----') && !tellsChange(paper);
const isTicket = (paper: Paper) => !isByHand(paper);
/** Returns the lines about the order, without the print time and the note that the order has changed. */
const contentOf = (paper?: Paper) =>
  paper?.text
    .split('\n')
    .filter(line => !/เปลี่ยนแปลง|เวลาพิมพ์|^[ +=-]*$/.test(line))
    .join('\n');

const countAdditions = ({history}: Order) => history.filter(({status}) => status === 'PENDING_ADD').length;

/** True if the ticket came after the cancellation, and the device must have known of it. */
function isForCancelled({at}: Paper, {cancelledTime}: Order, onlineFor: number): boolean {
  if (cancelledTime === null) return false;
  const delay = at - cancelledTime;
  // A device that was offline may not know of the cancellation yet.
  const mustKnow = onlineFor > delay + 60 * SECOND;
  return delay > 5 * SECOND && mustKnow;
}

/**
 * Checks that each accepted order is printed once, in its own shop, or that an alert tells staff of the missing ticket.
 * - A *terminal* is a device with a printer.
 * - A *paper* is any printout of an order. A *ticket* is a paper that the app has printed without a press by staff.
 */
export class Tickets {
  /** Results of `terminalsOf`, by order id. */
  private readonly terminals = new Map<number, Device[]>();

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

  /** Returns all requests to accept the order, by staff or by devices that accept orders themselves. */
  private acceptRequestsFor = ({id}: Order) => this.people.shop.network.requestsFor(`orderStatusMarkInProgress ${id}`);

  /** True if staff have accepted or edited the order on this device. */
  private wasHandledOn = ({plan}: Device, order: Order) =>
    this.pressesOf(order).some(({device, what}) => device === plan.name && (isAccepting({what}) || what === 'save'));

  /**
   * Returns the terminals in the order's shop. Later calls return the first result, since terminals can be carried to
   * other shops.
   */
  private terminalsOf(order: Order): Device[] {
    const isInShop = ({plan}: Device) => plan.printer && standsIn(plan, order.businessId);
    const terminals = this.terminals.get(order.id) ?? this.people.shop.devices.filter(isInShop);
    this.terminals.set(order.id, terminals);
    return terminals;
  }

  /** True if the device has accepted the order because no terminal of the order's shop could do so. */
  private hasTakenOver({plan: {name}}: Device, order: Order): boolean {
    const requests = this.acceptRequestsFor(order);
    const acceptance = requests.findIndex(({device, isDone}) => device === name && isDone);
    if (acceptance < 0) return false;
    const hasMissed = (terminal: Device) =>
      terminal.isLost(order.placedTime) || !this.views.couldGetEvent(terminal.plan, order);
    // A terminal that has tried in vain leaves the ticket to the device. Only a kitchen's terminal prints it anyway.
    const hasTried = ({plan}: Device) =>
      !isOfKitchen(order) && requests.slice(0, acceptance).some(({device}) => device === plan.name);
    return this.terminalsOf(order).every(terminal => hasMissed(terminal) || hasTried(terminal));
  }

  /**
   * True if the device may print the order, for one of these reasons:
   * - The device is a terminal of the order's shop, or the shop had no terminal when the order came.
   * - The device was carried to another shop at about the time of the order, so the app may not know its new shop.
   * - Staff have accepted or edited the order on the device.
   * - The server accepts the shop's orders, so that each terminal prints them.
   * - The device has accepted the order in place of the terminals of the order's shop.
   */
  private mayPrint(device: Device, order: Order): boolean {
    const terminals = this.terminalsOf(order);
    return (
      terminals.length === 0 ||
      terminals.includes(device) ||
      device.isLost(order.placedTime) ||
      this.wasHandledOn(device, order) ||
      (isPrintedByEach(order) && !device.plan.mode) ||
      this.hasTakenOver(device, order)
    );
  }

  /** Call this for each terminal. */
  check(view: View, order: Order) {
    const {device, name, onlineFor} = view;
    const {acceptedTime, businessId, status} = order;
    const tickets = this.papersOf(device, order).filter(isTicket);
    const isChangedLater = this.people.shop.network.changedLater.has(order.id);
    const check = (sentence: string, isWrong: boolean, text: string, patience = 0) =>
      this.watch.check(sentence, isWrong, patience, {order: order.id, device: name, text: () => text});

    const isIgnored = isLeftToDevices(order) && this.isIgnored(view, order);
    check('A terminal accepts the orders of its shop at once', isIgnored, `it is of ${businessId}`, 4 * SECOND);

    const isEarly = !acceptedTime && !isChangedLater && tickets.length > 0;
    check('No ticket comes before its order is accepted', isEarly, status);

    const isElsewhere = tickets.length > 0 && !this.mayPrint(device, order);
    check('No ticket comes out in another branch', isElsewhere, `it is of ${businessId}`);

    const isForNothing = tickets.some(ticket => isForCancelled(ticket, order, onlineFor));
    check('No ticket comes for a cancelled order', isForNothing, status);

    const isSame = tickets.some((paper, i) => tellsChange(paper) && contentOf(paper) === contentOf(tickets[i - 1]));
    // If the server carries out changes later, an older edit may come last, and undo the newer one.
    check('A ticket only tells a change if there is one', isSame && !isChangedLater, 'it shows the same');

    const isNeedless = this.hasTicketAfterStaff(device, order);
    check('No ticket comes after staff have printed it', isNeedless, 'they had read that there is no ticket');

    if (acceptedTime) this.checkAccepted(view, order, acceptedTime);
  }

  /** True if this terminal of the order's shop is ready, but hasn't asked the server to accept the order. */
  private isIgnored({device, name, onlineFor, restartedAt}: View, order: Order): boolean {
    // A terminal for restaurants and cloud kitchens shows the orders of only one kind at a time.
    const hasFixedPlace = !device.isLost() && !device.plan.isForBoth;
    const isResponsible =
      hasFixedPlace && this.terminalsOf(order).includes(device) && this.views.couldGetEvent(device.plan, order);
    if (!isResponsible) return false;
    const readyFor = Math.min(onlineFor, clock.now - restartedAt - device.printerAfter);
    const wasReady = readyFor > clock.now - order.placedTime + 5 * SECOND;
    const loads = this.people.shop.network.requestsFor(`getOnlineOrderDetailById ${order.id}`);
    const isLoading = loads.some(request => request.device === name && !request.isAnswered);
    const hasAsked = this.acceptRequestsFor(order).some(request => request.device === name);
    return wasReady && !isLoading && !hasAsked;
  }

  /** True if a ticket came although staff had read that it may be missing, and had printed one by hand. */
  private hasTicketAfterStaff(device: Device, order: Order): boolean {
    if (countAdditions(order) > 0) return false;
    const papers = this.papersOf(device, order);
    const warnedAt = Math.min(...this.people.shop.devices.map(one => this.views.whenWarned(order, one)));
    const byStaff = papers.find(paper => isByHand(paper) && paper.at > warnedAt);
    if (!byStaff) return false;
    return papers.some(paper => isTicket(paper) && !tellsChange(paper) && paper.at > byStaff.at);
  }

  private checkAccepted(view: View, order: Order, acceptedTime: number) {
    const isByEach = isPrintedByEach(order) || isOfKitchen(order);
    const terminals = isByEach ? [view.device] : this.people.shop.devices.filter(({plan}) => plan.printer);
    const papers = terminals.flatMap(terminal => this.papersOf(terminal, order));
    // If the storage was full when the app ended, the restarted app doesn't know which orders this device has accepted.
    const areNotesLost = terminals.some(({forgotAt}) => order.placedTime < forgotAt);
    if (!areNotesLost) this.checkRepeated(order, terminals, papers, isByEach ? view.name : undefined);

    // Staff who have read that the ticket may be missing take care of it. So the other rules don't apply any more.
    if (this.wereStaffWarned(order)) return;
    const readyFor = Math.min(view.canPrintFor, this.views.shopListedFor(view, order));
    // If the storage was ever full, the app may have lost its list of printed tickets. After a restart, it then doesn't
    // know which changes need another ticket.
    const wasStorageFull = view.device.fullUntil > 0;
    if (!wasStorageFull) {
      const timeForChange = Math.min(readyFor, clock.now - order.updatedTime);
      this.checkEdit(view, order, papers, timeForChange);
      this.checkChange(view, order, timeForChange);
    }
    if (!areNotesLost) this.checkMissing(view, order, acceptedTime, readyFor);
  }

  /** True for the terminals of the order's shop, and for devices at which staff have accepted or edited the order. */
  private isConcerned = (device: Device, order: Order) =>
    this.terminalsOf(order).includes(device) || this.wasHandledOn(device, order);

  /** True if staff have read, at a device with `isConcerned`, that the order's ticket may be missing. */
  private wereStaffWarned = (order: Order) =>
    this.people.shop.devices.some(
      device => this.isConcerned(device, order) && this.views.whenWarned(order, device) < clock.now,
    );

  /** `device`: name of the only terminal that counts. Undefined if the papers of all terminals count together. */
  private checkRepeated(order: Order, terminals: Device[], papers: Paper[], device?: string) {
    const isEdited = this.pressesOf(order).some(({what}) => /save/i.test(what));
    const hasTooMany = papers.filter(isTicket).length > 1 + countAdditions(order);
    const listTimes = (terminal: Device) =>
      `${terminal.plan.name} ${this.papersOf(terminal, order).map(({at}) => Math.round((at - this.people.shop.begunAt) / SECOND))}`;
    this.watch.check('No ticket comes twice', hasTooMany && !isEdited && !this.isAcceptanceUnclear(order), 0, {
      order: order.id,
      device,
      text: () => `at ${terminals.map(listTimes).join(', ')}`,
    });
  }

  /** If staff have accepted an order on this device to edit it, checks that the last paper shows the edit. */
  private checkEdit(view: View, order: Order, papers: Paper[], timeForChange: number) {
    const isEditedHere = this.pressesOf(order).some(({what, device}) => /save/i.test(what) && device === view.name);
    const lacksEdit = isEditedHere && this.lacksEdit(order, papers) && timeForChange > 120 * SECOND;
    this.watch.check('The kitchen has the dishes of an edit', lacksEdit, 30 * SECOND, {
      order: order.id,
      device: view.name,
      text: () => `its paper doesn't show food for ${foodPrice(order)}`,
    });
  }

  private checkChange({device, name}: View, order: Order, timeForChange: number) {
    const papers = this.papersOf(device, order);
    const isOutdated = papers.some(isTicket) && !order.unpaidEdit && this.isOutdated(order, papers);
    const sentence = 'A terminal that has printed a ticket also prints its changes';
    this.watch.check(sentence, isOutdated && timeForChange > 30 * SECOND, 0, {
      order: order.id,
      device: name,
      text: () => `its paper doesn't show food for ${foodPrice(order)}`,
    });
  }

  /** Checks that an accepted order is printed in time. Orders that need no ticket are an exception: see `isDue`. */
  private checkMissing({device, name}: View, order: Order, acceptedTime: number, readyFor: number) {
    const isResponsible =
      this.terminalsOf(order).includes(device) && !device.isLost() && standsIn(device.plan, order.businessId);
    const isPrinted = this.people.shop.devices.some(
      terminal => this.isConcerned(terminal, order) && this.papersOf(terminal, order).length > 0,
    );
    const isLate = Math.min(readyFor, clock.now - acceptedTime) > 150 * SECOND;
    const isMissing = isResponsible && !isPrinted && isLate && this.isDue(order);
    const delay = Math.round((acceptedTime - order.placedTime) / SECOND);
    this.watch.check('An accepted order has a ticket, or staff are told', isMissing, 30 * SECOND, {
      order: order.id,
      device: name,
      text: () => `accepted ${delay} s after it was placed`,
    });
  }

  /**
   * True if several devices have tried to accept the order, and one of them got no response. That device can't know
   * whether it has accepted the order, so a second ticket is possible.
   */
  private isAcceptanceUnclear(order: Order): boolean {
    const requests = this.acceptRequestsFor(order);
    return new Set(requests.map(({device}) => device)).size > 1 && requests.some(({isAnswered}) => !isAnswered);
  }

  private isInEditor = ({id}: Order) =>
    this.people.shop.devices.some(({app}) => app?.page() === 'editOrder' && app.open() === id);

  /** True if the order must have been printed by now. */
  private isDue(order: Order): boolean {
    if (!isCooking(order)) return false;

    const presses = this.pressesOf(order).filter(isAccepting);
    // Undefined stands for a colleague's phone, which has no printer.
    const accepters = presses.map(({device}) => this.people.find(device));
    // When staff accept an order, the app prints no ticket if the device has no built-in printer, or if the server
    // responds that it will only change the order later.
    if (accepters.some(device => device?.plan.printer !== true)) return false;
    if (presses.length > 0 && this.people.shop.network.changedLater.has(order.id)) return false;

    // Devices that tried to accept the order, and got no response, print the ticket once their network is back.
    const unanswered = this.acceptRequestsFor(order).filter(({isAnswered}) => !isAnswered);
    const printers = [...accepters, ...unanswered.map(({device}) => this.people.find(device))];
    if (printers.some(device => device && this.views.of(device).onlineFor < 150 * SECOND)) return false;

    // While staff edit the order, the ticket waits, but not longer than about five minutes.
    return !this.isInEditor(order) || clock.now - (order.acceptedTime ?? 0) >= 330 * SECOND;
  }

  /**
   * True if staff have accepted the order to edit it, and the last paper doesn't show the edit. False after further
   * edits, or if staff have used several devices.
   */
  private lacksEdit(order: Order, papers: Paper[]): boolean {
    const presses = this.pressesOf(order);
    const wasAcceptedToEdit = presses.some(({what}) => what === 'acceptToEdit' || what === 'acceptBySave');
    const wasEditedAgain = presses.some(({what}) => what === 'edit');
    const devices = new Set(presses.filter(({what}) => /save|accept/.test(what)).map(({device}) => device));
    return wasAcceptedToEdit && !wasEditedAgain && devices.size === 1 && this.isOutdated(order, papers);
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
