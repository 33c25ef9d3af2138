import * as v from '@badrap/valita';

import {execPromise} from '@/base/execPromise';
import {number, tryRead} from '@/base/shape';
import {Lock} from '@/services/api/lock';
import {getStore} from '@/store/current';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import {selectUserId} from '@/store/selectUserId';

// What this device has learned of accepted orders, and stores for its next start:
// - the accepted orders that its searches have found. In the same shops, any other accepted order counts as missed,
//   whatever its time: the device's clock may be wrong.
// - the orders that may still need a ticket from this device.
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
const SEEN_KEY = 'seenOrders';
const PENDING_TICKETS_KEY = 'unseenOrders';
const TERMINALS_KEY = 'otherTerminals';
const ONE_DAY = 24 * 60 * 60 * 1000;
/** More tickets than can be pending at a time. */
const MAX_PENDING_TICKETS = 500;

const Ids = v.array(number());
/** Earlier versions of the app stored no `businessIds`. */
const StoredSeen = v.object({userId: number(), businessIds: Ids.optional(), orderIds: Ids});
/** The accepter by order id. Earlier versions of the app used other names, which count as "nobody knows". */
const PendingTickets = v.record(v.string().map(text => accepters.find(name => name === text) ?? 'nobody knows'));
/** The last two times when another terminal was noticed, by business id. The latest time comes first. */
const Terminals = v.record(v.tuple([number(), number()]));

const lock = new Lock();

const getUserId = () => Number(selectUserId(getStore().getState()));

/** The accepted orders that this device has seen in its searches for missed orders. */
export type SeenOrders = {
  orderIds: Set<number>;
  /** The shops whose orders the searches included. Missing if an old version of the app saved this: all shops count. */
  businessIds?: Set<number>;
  /** Another user was signed in when the orders were saved. */
  isOfOtherUser?: boolean;
};

/**
 * Returns the orders that `saveSeenOrders` has saved. Undefined if there are none, or if another user has left them without
 * the ids of the shops.
 */
export async function readSeenOrders(): Promise<SeenOrders | undefined> {
  const stored = tryRead(StoredSeen, await getStorage(SEEN_KEY));
  if (!stored) return undefined;
  const {userId, businessIds, orderIds} = stored;
  const isOfOtherUser = userId !== getUserId();
  // Without `businessIds`, it is unknown which of the present user's shops the other user had.
  if (isOfOtherUser && !businessIds) return undefined;
  return {
    orderIds: new Set(orderIds),
    businessIds: businessIds && new Set(businessIds),
    isOfOtherUser,
  };
}

export const saveSeenOrders = ({orderIds, businessIds}: SeenOrders) =>
  saveStorage(SEEN_KEY, {userId: getUserId(), businessIds: businessIds && [...businessIds], orderIds: [...orderIds]});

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

/** Saves that another terminal seems to have accepted an order of the shop automatically. Never fails. */
export const noticeTerminal = (businessId: number) =>
  lock.run(async () => {
    const terminals = await readTerminals();
    const now = Date.now();
    const isKnown = await hasOtherTerminal(businessId);
    const [previousTime] = terminals[businessId] ?? [0];
    // `hasOtherTerminal` wants two times within a day. A known terminal has proved itself, and may accept only one
    // order a week: save the present time as both.
    const times = isKnown ? [now, now] : [now, previousTime];
    await execPromise(saveStorage(TERMINALS_KEY, {...terminals, [businessId]: times}));
  });

/**
 * True if the shop has another terminal, which prints the orders that it accepts. It must have been noticed in the last
 * week, and twice within a day: a single time may be a request of this device that the network has repeated.
 */
export async function hasOtherTerminal(businessId: number): Promise<boolean> {
  const [latestTime, previousTime] = (await readTerminals())[businessId] ?? [0, 0];
  return latestTime - previousTime < ONE_DAY && Date.now() - latestTime < 7 * ONE_DAY;
}
