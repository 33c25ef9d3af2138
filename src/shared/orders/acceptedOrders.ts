import * as v from '@badrap/valita';

import {execPromise} from '@/base/execPromise';
import {number, tryRead} from '@/base/shape';
import {Lock} from '@/services/api/lock';
import {getStorage, saveStorage} from '@/store/deviceStorage';

// Stores for the next start of the app:
// - the accepted orders that may still need a ticket from this device.
// - the shops where another terminal has accepted orders.

/**
 * Who has accepted an order, as far as this device can tell. The texts are stored on devices and logged.
 * - "its kitchen": for orders of a cloud kitchen: staff at the kitchen's terminal, the server, or another device.
 * - "nobody knows": either this device, with a request that got no response, or a device that prints no tickets. In
 *   both cases the order probably has no ticket yet.
 * - "others": another device, which may be a terminal that prints tickets.
 * - "staff elsewhere": staff at another device.
 */
export const accepters = [
  'staff here',
  'this device',
  'the server',
  'its kitchen',
  'nobody knows',
  'others',
  'staff elsewhere',
] as const;
export type Accepter = (typeof accepters)[number];

// The names on devices: don't change them. "unseenOrders" are pending tickets, and not the opposite of "seenOrders".
const PENDING_TICKETS_KEY = 'unseenOrders';
const TERMINALS_KEY = 'otherTerminals';
const ONE_DAY = 24 * 60 * 60 * 1000;
/** More tickets than can be pending at a time. */
const MAX_PENDING_TICKETS = 500;

/** The accepter by order id. Earlier versions of the app used other names, which count as "nobody knows". */
const PendingTickets = v.record(v.string().map(text => accepters.find(name => name === text) ?? 'nobody knows'));
/**
 * The last two times when another terminal was noticed, by business id. The latest time comes first. `noticeTerminal`
 * saves it twice for known terminals.
 */
const Terminals = v.record(v.tuple([number(), number()]));

const lock = new Lock();

/** Returns the orders that may still need a ticket from this device, each with its accepter. */
export const readPendingTickets = async () => tryRead(PendingTickets, await getStorage(PENDING_TICKETS_KEY)) ?? {};

/** Saves the accepter of one order. Undefined deletes the order's entry. */
const changePendingTicket = (orderId: number, acceptedBy: Accepter | undefined) =>
  lock.run(async () => {
    const {[orderId]: before, ...others} = await readPendingTickets();
    if (before === acceptedBy) return;
    const entries = Object.entries(others).slice(-MAX_PENDING_TICKETS);
    await execPromise(
      saveStorage(PENDING_TICKETS_KEY, {
        ...Object.fromEntries(entries),
        ...(acceptedBy && {[orderId]: acceptedBy}),
      }),
    );
  });

/** Saves that this accepted order may still need a ticket from this device. Never fails. */
export const savePendingTicket = (orderId: number, acceptedBy: Accepter) => changePendingTicket(orderId, acceptedBy);

/** Deletes the entry of `savePendingTicket`: the order needs no ticket from this device any more. Never fails. */
export const clearPendingTicket = (orderId: number) => changePendingTicket(orderId, undefined);

const readTerminals = async () => tryRead(Terminals, await getStorage(TERMINALS_KEY)) ?? {};

/**
 * True if the shop has another terminal, which prints the orders that it accepts. It must have been noticed in the last
 * week, and twice within a day: a single time may be a request of this device that the network has repeated.
 */
export async function hasOtherTerminal(businessId: number): Promise<boolean> {
  const times = (await readTerminals())[businessId];
  if (!times) return false;
  const [latestTime, previousTime] = times;
  const wasNoticedTwiceInADay = latestTime - previousTime < ONE_DAY;
  const wasNoticedThisWeek = Date.now() - latestTime < 7 * ONE_DAY;
  return wasNoticedTwiceInADay && wasNoticedThisWeek;
}

/** Saves that another terminal seems to have accepted an order of the shop automatically. Never fails. */
export const noticeTerminal = (businessId: number) =>
  lock.run(async () => {
    const terminals = await readTerminals();
    const now = Date.now();
    const isKnown = await hasOtherTerminal(businessId);
    const [latestTime] = terminals[businessId] ?? [0];
    // A known terminal may accept only one order a week. Save the present time as both times, so that it stays known.
    const previousTime = isKnown ? now : latestTime;
    await execPromise(saveStorage(TERMINALS_KEY, {...terminals, [businessId]: [now, previousTime]}));
  });
