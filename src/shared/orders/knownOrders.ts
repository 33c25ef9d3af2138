import {fireAndForget} from '@/base/fireAndForget';
import {userLog} from '@/base/userLog';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {getStore} from '@/store/current';
import {saveAttendedOrder} from './attendedOrders';
import {findOrderInLists} from './findOrderInLists';
import type {Accepter} from './seenOrders';
import {getShortOrderNumber} from './shortOrderNumber';

// What this device knows of each order, and owes it: its acceptance, its tickets, and the news that they are out. Whoever
// hears of an order asks here, and notes it before the first wait: the other roads are a moment behind. What the server or
// a printer has not answered stays owed, and the look for missed orders does it later.

export type OrderIds = {businessId: number; orderId: number};

/** One that comes without being asked for. The confirmation of the government's campaign brings a second one. */
export type Ticket = OrderIds & {
  isRestaurantConfirmedGovernmentOrder?: boolean;
};

export type OwedTicket = Ticket & {
  isUnderWay: boolean;
  /** The order's number under which staff were told that it is missing. */
  missingAs?: string;
  /** Its order is cancelled. */
  isCancelled?: boolean;
};

/** Who was first to tell of it. "phone": the system rang for a push message, and the app has accepted nothing yet. */
type Source = 'event' | 'look' | 'phone';

/**
 * "unseen": staff here can't see to it, or there is no printer. It counts when that has changed whether there is a
 * ticket.
 */
export type Verdict = 'print' | 'ask' | 'leave' | 'unseen';

export type KnownOrder = OrderIds & {
  /** By `performance.now()`, which nobody puts right. */
  since: number;
  arrival?: Source;
  /** What guests have added, until somebody accepts it. */
  addedItems?: Source;
  /** Until somebody comes for it, or until it was heard once. False when that is over. */
  ringing?: 'on' | 'once' | false;
  /** Until when staff have to accept it, by `performance.now()`. Missing where nobody has to. */
  acceptBefore?: number;
  /** By anybody, as far as this device knows. Until then it rings. */
  isAccepted?: boolean;
  /** Staff were at this device while it rang. */
  isAttended?: boolean;
  /** It needs nobody any more. Its alert may still wait for the details. */
  isOver?: boolean;
  /** Staff at this device have cancelled it, or have a notice of that. The server may tell of it twice, and late. */
  isCancellationKnown?: boolean;
  /** By this device. "taken": the server will show it later. "settled": there is nothing left to do or to find out. */
  acceptance?: 'owed' | 'under way' | 'taken' | 'settled';
  /** Staff have pressed the button here, be it in vain: the device accepts it at once then, and leaves it to no other. */
  isPressed?: boolean;
  /**
   * The server was asked to accept it, and no answer says what came of that. It may have done so when the order was between so
   * many milliseconds old.
   */
  unanswered?: {since: number; until: number};
  /** What was decided about its ticket here, and who has accepted the order. */
  verdict?: Verdict;
  accepter?: Accepter;
  /** Where the table of tickets had that, and in which branch the device stood. Only for the log. */
  column?: string;
  stands?: number;
  /** What was decided about the ticket of a change, or why there is none. Only for the log. */
  change?: string;
  /** Automatic ones that are not on paper yet. */
  tickets?: OwedTicket[];
  /** There is a ticket, and whether the server knows that. */
  paper?: 'unreported' | 'reported';
  /** Staff were told of it, by sound and toast. Only for the log. */
  isAlerted?: boolean;
  /** By which staff ask for the order. Only for the log. */
  number?: string;
  /** Why it doesn't ring or print here. Only for the log. */
  silence?: string;
};

const orders = new Map<number, KnownOrder>();

let isSameUser = () => false;

/**
 * Whoever signs in next has heard of nothing yet, nor of what comes at the login. What is being printed ends by itself;
 * the device's notes keep the rest for who signs in again. To be run whenever the store has changed, too: the same user
 * may be back before anybody asks here.
 */
export function forgetPreviousUserOrders() {
  if (isSameUser()) return;
  const isSignedIn = createSameUserCheck();
  isSameUser = isSignedIn() ? isSignedIn : () => false;
  for (const {orderId, businessId, since, ...order} of orders.values()) {
    const tickets = order.tickets?.filter(({isUnderWay}) => isUnderWay);
    if (tickets?.length) orders.set(orderId, {orderId, businessId, since, tickets});
    else orders.delete(orderId);
  }
}

const ONE_DAY = 24 * 60 * 60 * 1000;

/** A terminal runs for weeks. */
export function forgetOldOrders() {
  for (const order of orders.values()) {
    if (performance.now() - order.since > ONE_DAY && !order.ringing) orders.delete(order.orderId);
  }
}

/** Also what is under way. */
export const isOwed = ({acceptance = 'settled', tickets, paper}: Partial<KnownOrder>) =>
  acceptance !== 'settled' || Boolean(tickets?.length) || paper === 'unreported';

export function knownOrder(orderId: number): Readonly<Partial<KnownOrder>> {
  forgetPreviousUserOrders();
  return orders.get(orderId) ?? {};
}

/** For the log: the id, and the number by which staff ask for the order, once its details or a list have told it. */
function nameOf(orderId: number) {
  const listed = findOrderInLists(getStore().getState().orders, orderId);
  const number = listed ? getShortOrderNumber(listed.orderId, orderId) : orders.get(orderId)?.number;
  return number ? `${orderId} (${number})` : orderId;
}

/** No list may show its branch. */
export function learnNumber({id, orderId}: {id: number; orderId?: string | null}) {
  const known = orders.get(id);
  if (known) known.number = getShortOrderNumber(orderId, id);
}

export function note({orderId, businessId}: OrderIds, news: Partial<KnownOrder>) {
  // Support reads there why an order didn't ring, or print.
  userLog.record('order', `${nameOf(orderId)} ${JSON.stringify(news, (_, value) => value ?? null)}`);
  const first = {orderId, businessId, since: performance.now()};
  orders.set(orderId, {...first, ...knownOrder(orderId), ...news});
  if (news.ringing === false) fireAndForget(saveAttendedOrder(orderId));
}

/** Notes who tells of an order, or of what guests have added. Gives whether there is still something to do for it. */
export function noteIfNew(ids: OrderIds, what: 'arrival' | 'addedItems', source: Source): boolean {
  const before = knownOrder(ids.orderId)[what];
  // An event after an event is a reminder. The others leave to events what those have told.
  const isNews = source === 'event' ? before !== 'look' : !before;
  if (isNews || source === 'event') note(ids, {[what]: source});
  return isNews;
}

function select(isWanted: (order: KnownOrder) => unknown): KnownOrder[] {
  forgetPreviousUserOrders();
  return [...orders.values()].filter(isWanted);
}

export const ringingOrders = (): Readonly<KnownOrder>[] => select(({ringing}) => ringing);

/** To which guests have added something that waits for staff. Whatever is noted of one makes it another record. */
export const addedOrders = (): Readonly<KnownOrder>[] => select(({addedItems}) => addedItems);

export const owedAcceptances = (): OrderIds[] =>
  select(({acceptance}) => acceptance === 'owed' || acceptance === 'taken');

export const unseenOrders = (): Readonly<KnownOrder>[] => select(({verdict}) => verdict === 'unseen');

export const owedTickets = (): OwedTicket[] =>
  select(({tickets}) => tickets).flatMap(({tickets = []}) => tickets.filter(({isUnderWay}) => !isUnderWay));

export const unreportedPrints = (): OrderIds[] => select(({paper}) => paper === 'unreported');

export const isAnythingOwed = () => [owedAcceptances, owedTickets, unreportedPrints].some(owed => owed().length > 0);

/** By then the server knows every order that there is: one that it doesn't know is owed nothing. */
const LATEST = 2 * 60_000;

export const mayBeTooNewForServer = (orderId: number) =>
  performance.now() - (knownOrder(orderId).since ?? Number.NEGATIVE_INFINITY) < LATEST;

/** How long ago its event has told of it. Nothing where none has: then nobody knows when the server got it. */
export function ageOf(orderId: number): number | undefined {
  const {arrival, since = 0} = knownOrder(orderId);
  return arrival === 'event' ? performance.now() - since : undefined;
}

/** When this device has first heard of it, by the clock that it has now. */
export function heardAt(orderId: number): number | undefined {
  const {since} = knownOrder(orderId);
  return since === undefined ? undefined : Math.round(Date.now() - performance.now() + since);
}

const isSame = (one: Ticket, other: Ticket) =>
  Boolean(one.isRestaurantConfirmedGovernmentOrder) === Boolean(other.isRestaurantConfirmedGovernmentOrder);

const othersThan = (ticket: Ticket) =>
  knownOrder(ticket.orderId).tickets?.filter(other => !isSame(ticket, other)) ?? [];

/** Claims a ticket, new or owed. Gives nothing while it is on its way already. */
export function startTicket(ticket: Ticket): OwedTicket | undefined {
  const owed = knownOrder(ticket.orderId).tickets?.find(other => isSame(ticket, other));
  if (owed?.isUnderWay) return undefined;
  const started = {...ticket, missingAs: owed?.missingAs, isUnderWay: true};
  note(ticket, {tickets: [...othersThan(ticket), started]});
  return started;
}

/** It is on paper, or nobody needs it any more; or it stays owed. */
export function endTicket(ticket: OwedTicket, isStillOwed = false) {
  note(ticket, {tickets: [...othersThan(ticket), ...(isStillOwed ? [{...ticket, isUnderWay: false}] : [])]});
}

/** For whoever learns that the order is cancelled: a ticket on its way may fail to load it. */
export function cancelTickets(orderId: number) {
  for (const ticket of knownOrder(orderId).tickets ?? []) ticket.isCancelled = true;
}
