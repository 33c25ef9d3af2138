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
/** True if staff have pressed "Print" for this paper. */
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
 * Checks that each accepted order is printed once, in its own shop, or that staff read that its ticket is missing.
 * - *Papers* are all that has been printed for an order: its *tickets*, which come by themselves, and what staff have
 *   printed *by hand*.
 * - A *terminal* is a device with a printer. An order's *own* terminals were in its shop when it came.
 * - Staff are *told* if they read on a device that a ticket may be missing.
 * - `calm`: how long a device has had a network, a signed-in user and the app in the foreground. `ready`: and paper.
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

  /** Returns the requests to accept the order, whether staff have pressed "Accept" or not. */
  private requestsFor = ({id}: Order) => this.people.shop.network.requestsFor(`orderStatusMarkInProgress ${id}`);

  /** True if staff have accepted or edited the order on this device. */
  private isByStaffAt = ({plan}: Device, order: Order) =>
    this.pressesOf(order).some(({device, what}) => device === plan.name && (isAccepting({what}) || what === 'save'));

  /** Returns the order's own terminals. The first call decides, since terminals can be carried to other shops later. */
  private ownOf(order: Order): Device[] {
    const isOwn = ({plan}: Device) => plan.printer && standsIn(plan, order.businessId);
    const own = this.own.get(order.id) ?? this.people.shop.devices.filter(isOwn);
    this.own.set(order.id, own);
    return own;
  }

  /** True if the device has accepted the order for another shop, whose own terminals were away or have failed. */
  private hasTakenOver({plan: {name}}: Device, order: Order): boolean {
    const requests = this.requestsFor(order);
    const taken = requests.findIndex(({device, isDone}) => device === name && isDone);
    // True if this terminal of the shop has tried to accept the order first, and so may not print it. In a cloud
    // kitchen, the terminal prints the order whoever accepts it.
    const hasTried = (own: Device) =>
      !isOfKitchen(order) && requests.slice(0, taken).some(({device}) => device === own.plan.name);
    const isMissing = (own: Device) => own.isLost(order.placedTime) || !this.views.couldHear(this.views.of(own), order);
    return taken >= 0 && this.ownOf(order).every(own => isMissing(own) || hasTried(own));
  }

  /**
   * True if the device may print the order:
   * - The device belongs to the order's shop.
   * - Staff have accepted or edited the order there.
   * - The device had to accept the order for another shop.
   * - The server accepts the shop's orders, so that each terminal prints them.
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

    // A device that wasn't calm in the minute before the cancellation may not know of it.
    const isLate = ({at}: Paper) =>
      cancelledTime !== null && at > cancelledTime + 5 * SECOND && view.calm > at - cancelledTime + 60 * SECOND;
    check('No ticket comes for what is cancelled', tickets.some(isLate), status);

    const isSame = tickets.some((paper, i) => tellsChange(paper) && contentOf(paper) === contentOf(tickets[i - 1]));
    // If changes show later, the server may carry out an old edit after a new one, and undo the new one.
    const mayBeUndone = this.people.shop.network.changedLater.has(order.id);
    check('Where a ticket says that its order has changed, it has', isSame && !mayBeUndone, 'it shows the same');

    const isSecond = this.comesAfterStaff(view.device, order);
    check('What staff have printed does not come by itself, too', isSecond, 'they had read that there is no ticket');

    if (acceptedTime) this.checkAccepted(view, order, acceptedTime);
  }

  /** True if this terminal of the order's shop is ready, but hasn't asked the server to accept the order. */
  private isLeftToOthers(view: View, order: Order): boolean {
    const {device, name, calm, begunAt} = view;
    // A terminal for both modes shows only one of them at a time.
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

  /** The rules for accepted orders. */
  private checkAccepted(view: View, order: Order, acceptedTime: number) {
    const isByEach = isPrintedByEach(order) || isOfKitchen(order);
    const terminals = isByEach ? [view.device] : this.people.shop.devices.filter(({plan}) => plan.printer);
    const papers = terminals.flatMap(terminal => this.papersOf(terminal, order));
    // If a device was full as the app ended, the restarted app takes this device's orders for those of other devices.
    const isForgotten = terminals.some(({forgotAt}) => order.placedTime < forgotAt);
    if (!isForgotten) this.checkRepeated(order, terminals, papers, isByEach ? view.name : undefined);

    // How long this device could have printed the order, with staff looking at the order's branch.
    const readyTime = Math.min(view.ready, this.views.listed(view, order));
    // Staff have read that a ticket may be missing: from then on, they see to it.
    if (this.wasTold(order)) return;
    // If the device was ever full, a restarted app may not know what it has printed.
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

  /** True if staff have read that the order's ticket may be missing, on a device that has to do with the order. */
  private wasTold = (order: Order) =>
    this.people.shop.devices.some(
      device => this.isConcerned(device, order) && this.views.whenTold(order, device) < clock.now,
    );

  /** Checks that no ticket comes twice. `device`: its name, if each terminal prints its own ticket. */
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

  /** If staff accept an order here to edit it, the papers show the edit. */
  private checkEdit(view: View, order: Order, papers: Paper[], readySinceUpdate: number) {
    const isEditedHere = this.pressesOf(order).some(({what, device}) => /save/i.test(what) && device === view.name);
    const lacksEdit = isEditedHere && this.lacksEdit(order, papers) && readySinceUpdate > 120 * SECOND;
    this.watch.check('The kitchen has the dishes of an edit', lacksEdit, 30 * SECOND, {
      order: order.id,
      device: view.name,
      text: () => `its paper doesn't show food for ${foodPrice(order)}`,
    });
  }

  /** If a ticket came out here by itself, another one follows when the order changes. */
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

  /** Checks that there is a paper, unless the order needs none (any more). */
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

  /** True if a device got no response to its request, and another one may have accepted the order before. */
  private isUndecidable(order: Order): boolean {
    const requests = this.requestsFor(order);
    return new Set(requests.map(({device}) => device)).size > 1 && requests.some(({isAnswered}) => !isAnswered);
  }

  private isInEditor = ({id}: Order) =>
    this.people.shop.devices.some(({app}) => app?.page() === 'editOrder' && app.open() === id);

  /**
   * True if somebody must have printed the order by now. Not if it gets no ticket (`isWithout`), or if a device that
   * owes the ticket wasn't calm for long enough (`isOwed`).
   */
  private isDue(order: Order): boolean {
    const presses = this.pressesOf(order).filter(isAccepting);
    const devices = presses.map(({device}) => this.people.find(device));
    // Orders that staff accept are only printed on built-in printers, and not if the server shows the change later.
    const isWithout =
      devices.some(device => device?.plan.printer !== true) ||
      (presses.length > 0 && this.people.shop.network.changedLater.has(order.id));
    // A device without a response prints the ticket once its network is back.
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
