import {execPromise} from '@/base/execPromise';
import {storage} from '@/device/storage';
import {rememberUser} from '@/services/api/sessionEnd';

// What this device knows of each order, and does for it by itself. Whoever hears of an order asks here, and notes it before
// the first wait: the other roads are a moment behind.

export type OrderIds = {businessId: number; orderId: number};

/** One that comes without being asked for. The confirmation of the government's campaign brings a second one. */
export type Ticket = OrderIds & {isRestaurantConfirmedGovernmentOrder?: boolean};

/** Who was first to tell of it. "phone": the system rang for a push message, and the app has accepted nothing yet. */
type Source = 'event' | 'look' | 'phone';

type KnownOrder = OrderIds & {
  since: number;
  arrival?: Source;
  /** What guests have added, until somebody accepts it. */
  addedItems?: Source;
  /** Until somebody comes for it. */
  isRinging?: boolean;
  /** It needs nobody any more. Its alert may still wait for the details. */
  isOver?: boolean;
  isBeingAccepted?: boolean;
  /** On their way to a printer. */
  tickets?: Ticket[];
};

const orders = new Map<number, KnownOrder>();

let isSameUser = () => false;

/**
 * Whoever signs in next has heard of nothing yet, nor of what comes at the login. What is under way ends by itself. To be
 * run whenever the store has changed, too: the same user may be back before anybody asks here.
 */
export function forgetAtSignOut() {
  if (isSameUser()) return;
  const isSignedIn = rememberUser();
  isSameUser = isSignedIn() ? isSignedIn : () => false;
  for (const {orderId, businessId, since, isBeingAccepted, tickets} of orders.values()) {
    if (isBeingAccepted || tickets) orders.set(orderId, {orderId, businessId, since, isBeingAccepted, tickets});
    else orders.delete(orderId);
  }
}

const ONE_DAY = 24 * 60 * 60 * 1000;

/** A terminal runs for weeks. */
export function forgetOldOrders() {
  for (const {orderId, since, isRinging, isBeingAccepted, tickets} of orders.values()) {
    if (Date.now() - since > ONE_DAY && !isRinging && !isBeingAccepted && !tickets) orders.delete(orderId);
  }
}

export function knownOrder(orderId: number): Readonly<Partial<KnownOrder>> {
  forgetAtSignOut();
  return orders.get(orderId) ?? {};
}

export function note({orderId, businessId}: OrderIds, news: Partial<KnownOrder>) {
  orders.set(orderId, {orderId, businessId, since: Date.now(), ...knownOrder(orderId), ...news});
}

/** Notes who tells of an order, or of what guests have added. Gives whether there is still something to do for it. */
export function hear(ids: OrderIds, what: 'arrival' | 'addedItems', source: Source): boolean {
  const before = knownOrder(ids.orderId)[what];
  // An event after an event is a reminder. The others leave to events what those have told.
  const isNews = source === 'event' ? before !== 'look' : !before;
  if (isNews || source === 'event') note(ids, {[what]: source});
  return isNews;
}

/** Those that ring until somebody comes. */
export function ringingOrders(): OrderIds[] {
  forgetAtSignOut();
  return [...orders.values()].filter(({isRinging}) => isRinging);
}

const isSame = (one: Ticket, other: Ticket) =>
  Boolean(one.isRestaurantConfirmedGovernmentOrder) === Boolean(other.isRestaurantConfirmedGovernmentOrder);

/** Gives false while the same ticket is on its way already. */
export function startTicket(ticket: Ticket): boolean {
  const {tickets = []} = knownOrder(ticket.orderId);
  if (tickets.some(other => isSame(ticket, other))) return false;
  note(ticket, {tickets: [...tickets, ticket]});
  return true;
}

export function endTicket(ticket: Ticket) {
  const others = knownOrder(ticket.orderId).tickets?.filter(other => !isSame(ticket, other));
  note(ticket, {tickets: others?.length ? others : undefined});
}

// Who accepts an order prints it. An app that ends in between finds its note at the next start.

const PREFIX = 'acceptedHere/';

/** Accepts the order, or prints it. The note goes when that is over. */
export async function withNote(ids: OrderIds, work: () => Promise<unknown>): Promise<void> {
  const key = `${PREFIX}${ids.orderId}`;
  const isStillSignedIn = rememberUser();
  note(ids, {isBeingAccepted: true});
  await execPromise(storage.setItem(key, ''));
  try {
    await work();
  } finally {
    // A sign-out breaks it off: then it waits for who signs in again.
    if (isStillSignedIn()) await execPromise(storage.removeItem(key));
    note(ids, {isBeingAccepted: undefined});
  }
}

/** The orders that the app has left so at its end. Each is told once. */
export async function takeInterrupted(): Promise<Set<number>> {
  const [stored = []] = await execPromise(storage.getAllKeys());
  const ids = stored.filter(key => key.startsWith(PREFIX)).map(key => Number(key.slice(PREFIX.length)));
  const interrupted = ids.filter(orderId => !knownOrder(orderId).isBeingAccepted);
  await Promise.all(interrupted.map(orderId => execPromise(storage.removeItem(`${PREFIX}${orderId}`))));
  return new Set(interrupted);
}
