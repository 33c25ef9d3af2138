import {foodPrice, type Order, shortCode} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Device, Paper} from '../device';
import type {People, Press} from '../people';
import {standsIn} from '../places';
import {isAccepting, isCooking, isPrintedByEach} from './orders';
import type {View, Views} from './view';
import {SECOND, type Watch} from './watch';

const tellsChange = ({text}: Paper) => text.includes('เปลี่ยนแปลง');
/** Staff have pressed "print" for it. */
const isByHand = (paper: Paper) => paper.text.includes('+-----') && !tellsChange(paper);
const isByItself = (paper: Paper) => !isByHand(paper);
/** What it says of the order. */
const contentOf = (paper?: Paper) =>
  paper?.text
    .split('\n')
    .filter(line => !/เปลี่ยนแปลง|เวลาพิมพ์|^[ +=-]*$/.test(line))
    .join('\n');

const countAdditions = ({history}: Order) => history.filter(({status}) => status === 'PENDING_ADD').length;

/** What is accepted comes out once, where somebody cooks it, or staff are told that it doesn't. */
export class Tickets {
  /** Which orders guests have accepted, and which are in doubt: a restart, or whoever signs out, forgets it. */
  private readonly acceptedBy = new Set<string>();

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
   * Staff who accept or edit an order at a terminal get its ticket there, and each terminal prints what the server accepts.
   * Else it belongs into the order's branch, or where that is shown; anywhere, if no terminal stands there.
   */
  private isOwn({plan}: Device, order: Order) {
    const {name} = plan;
    const isOfBranch = (one: Device['plan']) => one.printer && standsIn(one, order.businessId);
    const isByStaff = this.pressesOf(order).some(
      press => press.device === name && (isAccepting(press) || press.what === 'save'),
    );
    const isAnywhere =
      isByStaff || isPrintedByEach(order) || isOfBranch(plan) || !this.people.shop.place.devices.some(isOfBranch);
    // The answer to what was begun before a choice may take long.
    const hadJustChosen = (at: number) =>
      [at, order.acceptedTime ?? at].some(time => this.views.hadJustChosen(name, time));
    // Whoever has just signed out looks at no branch.
    return ({at, shown, stood}: Paper) =>
      isAnywhere || shown.length === 0 || [...shown, ...stood].includes(order.businessId) || hadJustChosen(at);
  }

  /** What has come out of a terminal for an order of its own. */
  private ownPapersOf = (device: Device, order: Order) =>
    this.papersOf(device, order).filter(paper => isByHand(paper) || this.isOwn(device, order)(paper));

  check(view: View, order: Order) {
    const tickets = this.papersOf(view.device, order).filter(isByItself);
    const {acceptedTime, cancelledTime, businessId, status} = order;
    const check = (sentence: string, isWrong: boolean, text: string) =>
      this.watch.check(sentence, isWrong, 0, {order: order.id, device: view.name, text: () => text});

    const isEarly = !acceptedTime && !this.people.shop.network.changedLater.has(order.id);
    check('No ticket comes before its order is accepted', isEarly && tickets.length > 0, status);

    const isElsewhere = !tickets.every(this.isOwn(view.device, order));
    check('No ticket comes out in another branch', isElsewhere, `it is of ${businessId}`);

    const isLate = ({at}: Paper) =>
      cancelledTime !== null && at > cancelledTime + 5 * SECOND && view.calm > at - cancelledTime + 60 * SECOND;
    check('No ticket comes for what is cancelled', tickets.some(isLate), status);

    const isSame = tickets.some((paper, i) => tellsChange(paper) && contentOf(paper) === contentOf(tickets[i - 1]));
    // An edit that shows later may undo the next one.
    const mayBeUndone = this.people.shop.network.changedLater.has(order.id);
    check('Where a ticket says that its order has changed, it has', isSame && !mayBeUndone, 'it shows the same');

    const isSecond = this.comesAfterStaff(view.device, order);
    check('What staff have printed does not come by itself, too', isSecond, 'they had read that there is no ticket');

    if (acceptedTime) this.checkCount(view, order, acceptedTime);
  }

  private comesAfterStaff(device: Device, order: Order): boolean {
    const papers = this.papersOf(device, order);
    const toldAt = this.views.toldAt.get(shortCode(order)) ?? Number.POSITIVE_INFINITY;
    const byStaff = papers.find(paper => isByHand(paper) && paper.at > toldAt);
    const isSecond = (paper: Paper) => byStaff && paper.at > byStaff.at && isByItself(paper) && !tellsChange(paper);
    return countAdditions(order) === 0 && papers.some(isSecond);
  }

  /** One ticket of all terminals, or one of each where the server accepts. */
  private checkCount(view: View, order: Order, acceptedTime: number) {
    const ready = Math.min(view.ready, this.views.listed(view, order));
    const {shop} = this.people;
    const isByEach = isPrintedByEach(order);
    const terminals = isByEach ? [view.device] : shop.devices.filter(({plan}) => plan.printer);
    const papers = terminals.flatMap(terminal => this.ownPapersOf(terminal, order));
    const wasTold = this.views.toldAt.has(shortCode(order));

    const isEdited = this.pressesOf(order).some(({what}) => /save/i.test(what));
    // What a full one had accepted looks like any other's after its restart.
    const isForgotten = terminals.some(({forgotAt}) => order.placedTime < forgotAt);
    // A kitchen prints its own, and so does a terminal that was moved there, or whose staff have accepted the order.
    const hasAccepted = ({plan}: Device) =>
      this.pressesOf(order).some(press => press.device === plan.name && isAccepting(press));
    const isOfSeveral =
      order.customerType === 'CLOUD_KITCHEN' &&
      terminals.some(
        terminal =>
          !standsIn(terminal.plan, order.businessId) &&
          (hasAccepted(terminal) || this.papersOf(terminal, order).some(({stood}) => stood.includes(order.businessId))),
      );
    const isUndecidable = this.isUndecidable(order);
    const isRepeated =
      papers.filter(isByItself).length > 1 + countAdditions(order) &&
      !isEdited &&
      !isForgotten &&
      !isOfSeveral &&
      !isUndecidable;
    const listTimes = (terminal: Device) =>
      `${terminal.plan.name} ${this.papersOf(terminal, order).map(({at}) => Math.round((at - shop.begunAt) / SECOND))}`;
    this.watch.check('No ticket comes twice', isRepeated, 0, {
      order: order.id,
      device: isByEach ? view.name : undefined,
      text: () => `at ${terminals.map(listTimes).join(', ')}`,
    });

    // What staff edit at one terminal, no other one hears of, nor that one after a restart, if it was full.
    const isEditedHere =
      !view.device.fullUntil &&
      this.pressesOf(order).some(({what, device}) => /save/i.test(what) && device === view.name);
    const isOld =
      isEditedHere && this.isOld(order, papers) && Math.min(ready, clock.now - order.updatedTime) > 120 * SECOND;
    this.watch.check('The kitchen has the dishes of an edit', isOld && !wasTold, 30 * SECOND, {
      order: order.id,
      device: view.name,
      text: () => `its paper doesn't show food for ${foodPrice(order)}`,
    });

    const isMissing =
      papers.length === 0 &&
      !isForgotten &&
      this.isDue(order) &&
      Math.min(ready, clock.now - acceptedTime) > 150 * SECOND;
    const delay = Math.round((acceptedTime - order.placedTime) / SECOND);
    this.watch.check('What is accepted has a ticket, or staff are told', isMissing && !wasTold, 30 * SECOND, {
      order: order.id,
      device: view.name,
      text: () => `accepted ${delay} s after it was placed`,
    });
  }

  /** Staff press "Accept" at two terminals at the same time: where an answer gets lost, nobody can tell whose it was. */
  private isUndecidable(order: Order): boolean {
    const presses = this.pressesOf(order).filter(isAccepting);
    // Nor can a terminal, while a colleague at another one has just come to look at its branch.
    const isAcceptedBy = (by: string, isWanted: (device: Device) => boolean) =>
      this.people.shop.devices.some(device => device.app?.known(order.id).acceptedBy === by && isWanted(device));
    if (isAcceptedBy('this device', ({plan}) => plan.branch !== order.businessId))
      this.acceptedBy.add(`guest ${order.id}`);
    const isInDoubt = (['maybe this device', 'a phone'] as const).some(by =>
      isAcceptedBy(by, ({plan}) => plan.branch === order.businessId),
    );
    if (isInDoubt) this.acceptedBy.add(`nobody knows ${order.id}`);
    if (['guest', 'nobody knows'].every(by => this.acceptedBy.has(`${by} ${order.id}`))) return true;
    // Where no event comes, no device can compare its clock with the server's.
    const hasNoClock = ({device}: Press) => this.people.find(device)?.isBlocked;
    return presses.some(
      one =>
        one.isInDoubt ||
        presses.some(
          other => one.device !== other.device && Math.abs(one.at - other.at) < (hasNoClock(one) ? 60 : 30) * SECOND,
        ),
    );
  }

  private isInEditor = ({id}: Order) =>
    this.people.shop.devices.some(({app}) => app?.page() === 'editOrder' && app.open() === id);

  private isDue(order: Order): boolean {
    const presses = this.pressesOf(order).filter(isAccepting);
    const devices = presses.map(({device}) => this.people.find(device));
    // What staff accept has a ticket only from printers built in, and none while it will only show later.
    const isWithout =
      devices.some(device => device?.plan.printer !== true) ||
      (presses.length > 0 && this.people.shop.network.changedLater.has(order.id));
    // Whoever was away then owes the ticket until the network is back.
    const owing = this.people.shop.devices.filter(({app}) => app?.known(order.id).acceptance === 'owed');
    const isOwed = [...devices, ...owing].some(device => device && this.views.of(device).calm < 150 * SECOND);
    // A ticket waits for an editor, but not for ever.
    const waits = this.isInEditor(order) && clock.now - (order.acceptedTime ?? 0) < 330 * SECOND;
    // One kitchen cooks for several names: of those that its terminal takes for others' it only rings.
    const isOfOthers =
      order.customerType === 'CLOUD_KITCHEN' &&
      !this.people.shop.devices.some(({app, plan}) => plan.printer && app?.standsIn(order.businessId));
    return isCooking(order) && !isWithout && !isOwed && !waits && !isOfOthers;
  }

  /** Staff accepted the order to edit it, and its last paper doesn't show what came of that. */
  private isOld(order: Order, papers: Paper[]): boolean {
    const presses = this.pressesOf(order);
    const wasAcceptedToEdit = presses.some(({what}) => what === 'acceptToEdit' || what === 'acceptBySave');
    const devices = new Set(presses.filter(({what}) => /save|accept/.test(what)).map(({device}) => device));
    const hasOneEdit = wasAcceptedToEdit && devices.size === 1 && !presses.some(({what}) => what === 'edit');
    const last = papers.toSorted((one, other) => one.at - other.at).at(-1);
    if (!hasOneEdit || !last || countAdditions(order) > 0 || !isCooking(order) || this.isInEditor(order)) return false;
    // The kitchen's own paper has no prices.
    const [, price] = /ราคาอาหาร:\s+([\d.,]+)/.exec(last.text) ?? [];
    return price !== undefined && Number(price.replace(',', '')) !== foodPrice(order);
  }
}
