import {fireAndForget} from '@/base/fireAndForget';
import {userLog} from '@/base/userLog';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {getStore} from '@/store/current';
import type {Accepter} from './acceptedOrders';
import {findOrderInLists} from './findOrderInLists';
import {getShortOrderNumber} from './shortOrderNumber';
import {saveSilencedOrder} from './silencedOrders';

// What this device knows about each order, and what it still has to do: accept the order, print its tickets, and tell
// the server that they are printed. This is in memory only: `savedProgress.ts` saves what a restart must not lose.
// Events of the same order may come in quick succession, and each checks this record first. So call `note` before the
// first `await`.

export type OrderIds = {businessId: number; orderId: number};

/** An automatic ticket. Orders of a government campaign get a second one once the shop has confirmed them. */
export type Ticket = OrderIds & {
  isRestaurantConfirmedGovernmentOrder?: boolean;
};

/** A ticket that this device still has to print. */
export type OwedTicket = Ticket & {
  /** A print job has the ticket now. */
  isUnderWay: boolean;
  /** Staff were told that the ticket of the order with this name is missing. They may cook without the ticket. */
  missingAs?: string;
  /** The order is cancelled. */
  isCancelled?: boolean;
};

/**
 * How this device has learned of an order, or of an addition:
 * - "event": by a message that the app has handled, from the order channel or by push.
 * - "look": by the search for missed orders.
 * - "phone": by a push message that the app hasn't handled. The phone has rung for it, but the app may still have to
 *   accept the order.
 */
type Source = 'event' | 'look' | 'phone';

/**
 * What `ticketDue.ts` has decided about the order's ticket:
 * - "print": this device prints it.
 * - "ask": staff are asked whether there is a ticket.
 * - "leave": this device does nothing.
 * - "unseen": undecided, since staff here don't look at the order's shop, or no printer was found.
 */
export type Verdict = 'print' | 'ask' | 'leave' | 'unseen';

/** The keys are written to the activity log, which support reads: don't rename them. */
export type KnownOrder = OrderIds & {
  /** Time of the first note about this order, by `performance.now()`: the device's clock may be changed meanwhile. */
  since: number;

  // Alerts

  /** How this device has learned of the new order. */
  arrival?: Source;
  /** How this device has learned that the table has ordered more. Missing once staff have accepted the addition. */
  addedItems?: Source;
  /** This device has alerted staff to the new order. */
  isAlerted?: boolean;
  /** "on": rings until staff come. "once": rings for 20 seconds. False: rings no more, or needn't ring at all. */
  ringing?: 'on' | 'once' | false;
  /** Staff were at this device while the order was ringing. */
  isAttended?: boolean;
  /** Staff have nothing more to do for this order. An alert that is still loading the order must not start any more. */
  isOver?: boolean;
  /** Staff have cancelled the order here, or were told of the cancellation: no event has to tell them again. */
  isCancellationKnown?: boolean;

  // Acceptance

  /** Time by which staff have to accept the order, by `performance.now()`. Missing if nobody has to. */
  acceptBefore?: number;
  /** Staff, a device or the server have accepted the order. */
  isAccepted?: boolean;
  /** The order's accepter, as far as this device knows. */
  accepter?: Accepter;
  /**
   * How far this device has come with accepting the order:
   * - "owed": not accepted yet.
   * - "under way": waiting for its turn, or for the server's response.
   * - "taken": the server has taken the request, but will show the order as accepted only later.
   * - "settled": nothing left to do.
   */
  acceptance?: 'owed' | 'under way' | 'taken' | 'settled';
  /** Staff have pressed "Accept" here. If that fails, this device tries again without waiting for other devices. */
  isPressed?: boolean;
  /**
   * This device has asked the server to accept the order, and got no result. The server may have accepted the order
   * when it was between `since` and `until` milliseconds old. Both are ages, while the record's own `since` is a time.
   */
  unanswered?: {since: number; until: number};

  // Tickets

  /** The decision about the order's ticket. */
  verdict?: Verdict;
  /** The decision about the last change of the order: "print", or the reason why the change gets no ticket. */
  change?: string;
  /** Automatic tickets that this device still has to print. */
  tickets?: OwedTicket[];
  /** Whether the server knows that the ticket is printed. Missing if nothing is printed. */
  paper?: 'unreported' | 'reported';

  // Only for the log

  /** The column in the table of `ticketDue.ts` that led to `verdict`, such as "late". */
  column?: string;
  /** The branch to which this terminal belonged at the verdict, or -1 for all branches. */
  stands?: number;
  /** The short number by which staff know the order. */
  number?: string;
  /** The reason why the order doesn't ring or print here. */
  silence?: string;
};

const records = new Map<number, KnownOrder>();

/** Forgets all orders. If a ticket of an order is in a print job, keeps that ticket. */
function forgetAllOrders() {
  for (const {orderId, businessId, since, tickets = []} of records.values()) {
    const printing = tickets.filter(({isUnderWay}) => isUnderWay);
    if (printing.length > 0) records.set(orderId, {orderId, businessId, since, tickets: printing});
    else records.delete(orderId);
  }
}

/** Returns true while the user to whom `records` belong is still signed in. */
let areRecordsOfPresentUser = () => false;

/**
 * Forgets all orders after a sign-out, except tickets in a print job. `knownOrder` calls this. Also call it after each
 * change of the store: otherwise a sign-out stays unnoticed if the same user signs in again.
 */
export function forgetPreviousUserOrders() {
  if (areRecordsOfPresentUser()) return;
  forgetAllOrders();
  const isStillSignedIn = createSameUserCheck();
  // A check that is created while nobody is signed in would accept any later user.
  areRecordsOfPresentUser = isStillSignedIn() ? isStillSignedIn : () => false;
}

const ONE_DAY = 24 * 60 * 60 * 1000;

/** Forgets orders that are older than a day, since terminals run for weeks without a restart. */
export function forgetOldOrders() {
  for (const order of records.values()) {
    if (performance.now() - order.since > ONE_DAY && !order.ringing) records.delete(order.orderId);
  }
}

/** True if this device still has to accept the order, print a ticket or report it to the server, or is doing so now. */
export const hasUnfinishedWork = ({acceptance = 'settled', tickets = [], paper}: Partial<KnownOrder>) =>
  acceptance !== 'settled' || tickets.length > 0 || paper === 'unreported';

/** Returns the record of an order, or `{}` if this device knows nothing about it. */
export function knownOrder(orderId: number): Readonly<Partial<KnownOrder>> {
  forgetPreviousUserOrders();
  return records.get(orderId) ?? {};
}

/** Returns the order's id for the log, with the short number that staff use if it is known: "1066812345 (5034)". */
function getLogName(orderId: number) {
  const listed = findOrderInLists(getStore().getState().orders, orderId);
  const number = listed ? getShortOrderNumber(listed.orderId, orderId) : records.get(orderId)?.number;
  return number ? `${orderId} (${number})` : orderId;
}

/** Keeps the short number of a loaded order for the log, since the order may be in none of the lists. */
export function keepNumberForLog({id, orderId}: {id: number; orderId?: string | null}) {
  const known = records.get(id);
  if (known) known.number = getShortOrderNumber(orderId, id);
}

/** Adds facts to the record of an order, and logs them: support reads there why an order didn't ring or print. */
export function note({orderId, businessId}: OrderIds, facts: Partial<KnownOrder>) {
  userLog.record('order', `${getLogName(orderId)} ${JSON.stringify(facts, (_, value) => value ?? null)}`);
  const newRecord = {orderId, businessId, since: performance.now()};
  records.set(orderId, {...newRecord, ...knownOrder(orderId), ...facts});
  if (facts.ringing === false) fireAndForget(saveSilencedOrder(orderId));
}

/** Notes how this device has learned of an order or an addition. Returns true if staff still have to be alerted. */
export function noteIfNew(ids: OrderIds, subject: 'arrival' | 'addedItems', source: Source): boolean {
  const knownSource = knownOrder(ids.orderId)[subject];
  if (knownSource && source !== 'event') return false;
  note(ids, {[subject]: source});
  // An event of a known order is a reminder, and alerts staff again. But if the search for missed orders has found the
  // order first, the event is only late, and staff know already.
  const isLateEvent = knownSource === 'look';
  return !isLateEvent;
}

function findOrders(matches: (order: KnownOrder) => unknown): KnownOrder[] {
  forgetPreviousUserOrders();
  return [...records.values()].filter(matches);
}

export const ringingOrders = (): Readonly<KnownOrder>[] => findOrders(({ringing}) => ringing);

/** Returns the orders with an addition that staff haven't accepted yet. */
export const ordersWithAddition = (): Readonly<KnownOrder>[] => findOrders(({addedItems}) => addedItems);

/** Returns the orders that this device still has to accept, or whose acceptance the server doesn't show yet. */
export const owedAcceptances = (): OrderIds[] =>
  findOrders(({acceptance}) => acceptance === 'owed' || acceptance === 'taken');

/** Returns the orders whose ticket is undecided: see `Verdict`. */
export const ordersWithUndecidedTicket = (): Readonly<KnownOrder>[] => findOrders(({verdict}) => verdict === 'unseen');

/** Returns the tickets that this device still has to print, without those in a print job. */
export const owedTickets = (): OwedTicket[] =>
  findOrders(({tickets}) => tickets).flatMap(({tickets = []}) => tickets.filter(({isUnderWay}) => !isUnderWay));

/** Returns the orders whose ticket is printed, but not yet reported to the server. */
export const unreportedPrints = (): OrderIds[] => findOrders(({paper}) => paper === 'unreported');

export const isAnythingOwed = () =>
  owedAcceptances().length > 0 || owedTickets().length > 0 || unreportedPrints().length > 0;

/** An event may come up to so long before the server can find its order. */
const MAX_SERVER_DELAY_MS = 2 * 60_000;

/**
 * True if the server may not find the order yet, since this device has only just learned of it. If this is false and
 * the server doesn't find the order, the order doesn't exist.
 */
export function mayBeTooNewForServer(orderId: number): boolean {
  const {since} = knownOrder(orderId);
  return since !== undefined && performance.now() - since < MAX_SERVER_DELAY_MS;
}

/**
 * Returns the milliseconds since this device first knew of the order. Undefined if no event has come: an order that a
 * search has found may be much older.
 */
export function msSinceEvent(orderId: number): number | undefined {
  const {arrival, since = 0} = knownOrder(orderId);
  return arrival === 'event' ? performance.now() - since : undefined;
}

/** Returns when this device first knew of the order, in milliseconds since the epoch, by the device's present clock. */
export function getFirstKnownTime(orderId: number): number | undefined {
  const {since} = knownOrder(orderId);
  return since === undefined ? undefined : Math.round(Date.now() - performance.now() + since);
}
