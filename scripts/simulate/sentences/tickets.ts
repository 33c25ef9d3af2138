import {foodPrice, type Order} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Device, Paper} from '../device';
import type {People, Press} from '../people';
import {standsIn} from '../places';
import {
  acceptRequestsFor,
  isAccepting,
  isCooking,
  isLeftToDevices,
  isOfKitchen,
  isPrintedByEach,
  pressesOf,
} from './orders';
import {contentOf, isByHand, isTicket, papersOf, readFoodPrice, tellsChange} from './papers';
import {Terminals} from './terminals';
import type {View, Views} from './view';
import {SECOND, type Watch} from './watch';

const countAdditions = ({history}: Order) => history.filter(({status}) => status === 'PENDING_ADD').length;

/** True if the ticket came after the cancellation, and the device had time to learn of it. */
function isForCancelled({at}: Paper, {cancelledTime}: Order, onlineFor: number): boolean {
  if (cancelledTime === null) return false;
  const delay = at - cancelledTime;
  const wasTooLate = delay > 5 * SECOND;
  const hadTimeToLearn = onlineFor > delay + 60 * SECOND;
  return wasTooLate && hadTimeToLearn;
}

/**
 * Checks that each accepted order is printed once, in its own shop, or that an alert tells staff of the missing ticket.
 * - A *terminal* is a device with a printer.
 * - A *paper* is any printout of an order. A *ticket* is a paper that the app has printed without a press by staff.
 */
export class Tickets {
  private readonly terminals: Terminals;

  constructor(
    private readonly watch: Watch,
    private readonly views: Views,
    private readonly people: People,
  ) {
    this.terminals = new Terminals(views, people);
  }

  /** Call this for each terminal. */
  check(view: View, order: Order) {
    const {device, name, onlineFor} = view;
    const {acceptedTime, businessId, status} = order;
    const tickets = papersOf(device, order).filter(isTicket);
    const isChangedLater = this.people.shop.network.changedLater.has(order.id);
    const check = (sentence: string, isWrong: boolean, text: string, patience = 0) =>
      this.watch.check(sentence, isWrong, patience, {order: order.id, device: name, text: () => text});

    const isIgnored = isLeftToDevices(order) && this.isIgnored(view, order);
    check('A terminal accepts the orders of its shop at once', isIgnored, `it is of ${businessId}`, 4 * SECOND);

    const isEarly = !acceptedTime && !isChangedLater && tickets.length > 0;
    check('No ticket comes before its order is accepted', isEarly, status);

    const isElsewhere = tickets.length > 0 && !this.terminals.mayPrint(device, order);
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
    const hasFixedPlace = !device.wasJustCarried() && !device.plan.isForBoth;
    const isResponsible =
      hasFixedPlace && this.terminals.of(order).includes(device) && this.views.couldGetEvent(device.plan, order);
    if (!isResponsible) return false;
    const readyFor = Math.min(onlineFor, clock.now - restartedAt - device.printerAfter);
    const wasReady = readyFor > clock.now - order.placedTime + 5 * SECOND;
    const loads = this.people.shop.network.requestsFor(`getOnlineOrderDetailById ${order.id}`);
    const isLoading = loads.some(request => request.device === name && !request.isAnswered);
    const hasAsked = acceptRequestsFor(this.people, order).some(request => request.device === name);
    return wasReady && !isLoading && !hasAsked;
  }

  /** True if a ticket came although staff had read that it may be missing, and had printed one by hand. */
  private hasTicketAfterStaff(device: Device, order: Order): boolean {
    if (countAdditions(order) > 0) return false;
    const papers = papersOf(device, order);
    const warnedAt = Math.min(...this.people.shop.devices.map(one => this.views.whenWarned(order, one)));
    const byStaff = papers.find(paper => isByHand(paper) && paper.at > warnedAt);
    if (!byStaff) return false;
    return papers.some(paper => isTicket(paper) && !tellsChange(paper) && paper.at > byStaff.at);
  }

  private checkAccepted(view: View, order: Order, acceptedTime: number) {
    const isByEach = isPrintedByEach(order) || isOfKitchen(order);
    const terminals = isByEach ? [view.device] : this.people.shop.devices.filter(({plan}) => plan.printer);
    const papers = terminals.flatMap(terminal => papersOf(terminal, order));
    // If the storage was full when the app ended, the restarted app doesn't know which orders this device has accepted.
    const hasForgottenOrder = terminals.some(({lostDataAt}) => order.placedTime < lostDataAt);
    if (!hasForgottenOrder) this.checkRepeated(order, terminals, isByEach ? view.name : undefined);

    // Staff who have read that the ticket may be missing take care of it. So the other rules don't apply any more.
    if (this.wereStaffWarned(order)) return;
    const readyFor = Math.min(view.canPrintFor, this.views.shopListedFor(view, order));
    // If the storage was ever full, the app may have lost its list of printed tickets. After a restart, it then doesn't
    // know which changes need another ticket.
    const mayHaveForgottenTickets = view.device.fullUntil > 0;
    if (!mayHaveForgottenTickets) {
      const timeForChange = Math.min(readyFor, clock.now - order.updatedTime);
      this.checkEdit(view, order, papers, timeForChange);
      this.checkChange(view, order, timeForChange);
    }
    if (!hasForgottenOrder) this.checkMissing(view, order, acceptedTime, readyFor);
  }

  /** True if staff have read, at a device with `isConcerned`, that the order's ticket may be missing. */
  private wereStaffWarned = (order: Order) =>
    this.people.shop.devices.some(
      device => this.terminals.isConcerned(device, order) && this.views.whenWarned(order, device) < clock.now,
    );

  /**
   * Checks that the order has one ticket, and one more at each terminal for each addition: the terminal that has printed
   * the order prints the addition, and so does the terminal on which staff accept the addition.
   * `device`: name of the only terminal that counts. Undefined if the papers of all terminals count together.
   */
  private checkRepeated(order: Order, terminals: Device[], device?: string) {
    const isEdited = pressesOf(this.people, order).some(({what}) => /save/i.test(what));
    const additions = countAdditions(order);
    const counts = terminals.map(terminal => papersOf(terminal, order).filter(isTicket).length).filter(Boolean);
    const isTooManyInAll = counts.reduce((sum, count) => sum + count, 0) > 1 + additions * counts.length;
    const hasTooMany = isTooManyInAll || counts.some(count => count > 1 + additions);
    const listTimes = (terminal: Device) =>
      `${terminal.plan.name} ${papersOf(terminal, order).map(({at}) => Math.round((at - this.people.shop.begunAt) / SECOND))}`;
    this.watch.check('No ticket comes twice', hasTooMany && !isEdited && !this.isAcceptanceUnclear(order), 0, {
      order: order.id,
      device,
      text: () => `at ${terminals.map(listTimes).join(', ')}`,
    });
  }

  /** If staff have accepted an order on this device to edit it, checks that the last paper shows the edit. */
  private checkEdit(view: View, order: Order, papers: Paper[], timeForChange: number) {
    const isEditedHere = pressesOf(this.people, order).some(
      ({what, device}) => /save/i.test(what) && device === view.name,
    );
    const lacksEdit = isEditedHere && this.lacksEdit(order, papers) && timeForChange > 120 * SECOND;
    this.watch.check('The kitchen has the dishes of an edit', lacksEdit, 30 * SECOND, {
      order: order.id,
      device: view.name,
      text: () => `its paper doesn't show food for ${foodPrice(order)}`,
    });
  }

  private checkChange({device, name}: View, order: Order, timeForChange: number) {
    const papers = papersOf(device, order);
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
      this.terminals.of(order).includes(device) && !device.wasJustCarried() && standsIn(device.plan, order.businessId);
    const isPrinted = this.people.shop.devices.some(
      terminal => this.terminals.isConcerned(terminal, order) && papersOf(terminal, order).length > 0,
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
    const requests = acceptRequestsFor(this.people, order);
    return new Set(requests.map(({device}) => device)).size > 1 && requests.some(({isAnswered}) => !isAnswered);
  }

  private isInEditor = ({id}: Order) =>
    this.people.shop.devices.some(({app}) => app?.page() === 'editOrder' && app.open() === id);

  private isOfflineOrJustBack(name: string): boolean {
    const device = this.people.find(name);
    return device !== undefined && this.views.observe(device).onlineFor < 150 * SECOND;
  }

  /** True if the order must have been printed by now. */
  private isDue(order: Order): boolean {
    if (!isCooking(order)) return false;

    // When staff accept an order, only a built-in printer prints the ticket. A colleague's phone has no printer.
    const acceptPresses = pressesOf(this.people, order).filter(isAccepting);
    const hasBuiltInPrinter = ({device}: Press) => this.people.find(device)?.plan.printer === true;
    if (!acceptPresses.every(hasBuiltInPrinter)) return false;
    // There is no ticket either if the server has responded that it will only change the order later.
    if (acceptPresses.length > 0 && this.people.shop.network.changedLater.has(order.id)) return false;

    // Devices that tried to accept the order, and got no response, print the ticket once their network is back.
    const unanswered = acceptRequestsFor(this.people, order).filter(({isAnswered}) => !isAnswered);
    if ([...acceptPresses, ...unanswered].some(({device}) => this.isOfflineOrJustBack(device))) return false;

    // While staff edit the order, the ticket waits, but not longer than about five minutes.
    return !this.isInEditor(order) || clock.now - (order.acceptedTime ?? 0) >= 330 * SECOND;
  }

  /**
   * True if staff have accepted the order to edit it, and the last paper doesn't show the edit. False after further
   * edits, or if staff have used several devices.
   */
  private lacksEdit(order: Order, papers: Paper[]): boolean {
    const presses = pressesOf(this.people, order);
    const wasAcceptedToEdit = presses.some(({what}) => what === 'acceptToEdit' || what === 'acceptBySave');
    const wasEditedAgain = presses.some(({what}) => what === 'edit');
    const devices = new Set(presses.filter(({what}) => /save|accept/.test(what)).map(({device}) => device));
    return wasAcceptedToEdit && !wasEditedAgain && devices.size === 1 && this.isOutdated(order, papers);
  }

  /** True if the last of these papers shows another price than the order. */
  private isOutdated(order: Order, papers: Paper[]): boolean {
    const last = papers.toSorted((one, other) => one.at - other.at).at(-1);
    if (!last || countAdditions(order) > 0 || !isCooking(order) || this.isInEditor(order)) return false;
    const price = readFoodPrice(last);
    return price !== undefined && price !== foodPrice(order);
  }
}
