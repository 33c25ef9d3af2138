import * as v from '@badrap/valita';

import {execPromise} from '@/base/execPromise';
import {number, tryRead} from '@/base/shape';
import {Lock} from '@/services/api/lock';
import {getStore} from '@/store/current';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import {selectUserId} from '@/store/selectUserId';

// What this device saw when it last looked for missed orders: after a restart the rest is news, whatever the clock says. For
// which accepted orders staff here couldn't see to a ticket yet. And which shops have other terminals, as their orders show.

/** Who may have accepted an order, as far as this device can tell. */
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

const SEEN = 'seenOrders';
const UNSEEN = 'unseenOrders';
const TERMINALS = 'otherTerminals';
const ONE_DAY = 24 * 60 * 60 * 1000;
/** More than a shop has under way at a time. */
const MOST = 500;

const Ids = v.array(number());
/** Looks of earlier versions don't tell their shops. */
const Look = v.object({userId: number(), businessIds: Ids.optional(), orderIds: Ids});
/** Earlier versions had other names for what is in doubt. */
const Unseen = v.record(v.string().map(by => accepters.find(name => name === by) ?? 'nobody knows'));

/** When another one was noticed last, and the time before, by business. */
const Terminals = v.record(v.tuple([number(), number()]));

const lock = new Lock();

const currentUser = () => Number(selectUserId(getStore().getState()));

/** The accepted orders that this device has last seen, and of which shops. */
export type Seen = {
  orderIds: Set<number>;
  /** Missing where it saw all of them. */
  businessIds?: Set<number>;
  /** Somebody else was signed in then. */
  isOfAnother?: boolean;
};

/** Without it nobody can tell what is news. */
export async function lastSeen(): Promise<Seen | undefined> {
  const look = tryRead(Look, await getStorage(SEEN));
  if (!look) return undefined;
  const {userId, businessIds, orderIds} = look;
  const isOfAnother = userId !== currentUser();
  if (isOfAnother && !businessIds) return undefined;
  return {
    orderIds: new Set(orderIds),
    businessIds: businessIds && new Set(businessIds),
    isOfAnother,
  };
}

export const keepSeen = ({orderIds, businessIds = new Set()}: Seen) =>
  saveStorage(SEEN, {userId: currentUser(), businessIds: [...businessIds], orderIds: [...orderIds]});

/** Who has accepted them, by order. For whoever signs in next, and for the next run of the app. */
export const readPendingTickets = async () => tryRead(Unseen, await getStorage(UNSEEN)) ?? {};

const changePendingTicket = (orderId: number, acceptedBy: Accepter | undefined) =>
  lock.run(async () => {
    const {[orderId]: before, ...others} = await readPendingTickets();
    if (before === acceptedBy) return;
    const entries = Object.entries(others).slice(-MOST);
    await execPromise(
      saveStorage(UNSEEN, {...Object.fromEntries(entries), ...(acceptedBy && {[orderId]: acceptedBy})}),
    );
  });

/** Saves that this accepted order may still need a ticket here. Never fails. */
export const savePendingTicket = (orderId: number, acceptedBy: Accepter) => changePendingTicket(orderId, acceptedBy);

/** Deletes what `savePendingTicket` has saved: the order needs no ticket from here any more. Never fails. */
export const clearPendingTicket = (orderId: number) => changePendingTicket(orderId, undefined);

const readTerminals = async () => tryRead(Terminals, await getStorage(TERMINALS)) ?? {};

/** Another terminal has accepted an order of the shop by itself, or seems to have. Never fails. */
export const noticeTerminal = (businessId: number) =>
  lock.run(async () => {
    const known = await readTerminals();
    const now = Date.now();
    const before = (await hasOtherTerminal(businessId)) ? now : (known[businessId]?.[0] ?? 0);
    await execPromise(saveStorage(TERMINALS, {...known, [businessId]: [now, before]}));
  });

/**
 * Whether the shop has another terminal, which prints what it accepts: it was noticed twice within a day, and not long ago. Once
 * may be a request that the network has repeated.
 */
export async function hasOtherTerminal(businessId: number): Promise<boolean> {
  const [last, before] = (await readTerminals())[businessId] ?? [0, 0];
  return last - before < ONE_DAY && Date.now() - last < 7 * ONE_DAY;
}
