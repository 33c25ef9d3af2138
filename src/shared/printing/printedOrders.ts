import * as v from '@badrap/valita';

import {number, tryRead} from '@/base/shape';
import {userLog} from '@/base/userLog';
import {getIsGovernmentCampaignEnabled, getIsLockPrintQueueStorageEnabled} from '@/config/flags';
import {storage} from '@/device/storage';
import {Lock} from '@/services/api/lock';
import {clearPendingTicket} from '@/shared/orders/acceptedOrders';
import {getStorage, saveStorage} from '@/store/deviceStorage';

// The device stores which orders have their automatic ticket, so that an order is printed once, however many events it
// has. A flag chooses the format: one list for all orders ("list"), or a key for each order ("key"). Both formats are
// always read, since flags are off at the start of the app until the server has responded.

export const PRINTED_ORDERS_STORAGE_KEY = 'printedOrders';
export const PRINTED_ORDERS_PREFIX = 'printedOrders_';
export const PRINTED_GOVERNMENT_ORDERS_STORAGE_KEY = 'printedGovernmentOrders';
export const PRINTED_GOVERNMENT_ORDERS_PREFIX = 'printedGovernmentOrders_';

const ONE_DAY = 24 * 60 * 60 * 1000;

export type RecordFormat = 'list' | 'key';

export const getRecordFormat = (): RecordFormat => (getIsLockPrintQueueStorageEnabled() ? 'key' : 'list');

/** The first ticket of an order, or the second one, after the shop has confirmed a government campaign's order. */
export type TicketKind = {isRestaurantConfirmedGovernmentOrder?: boolean};

export const FIRST_TICKET: TicketKind = {};

const getListKey = ({isRestaurantConfirmedGovernmentOrder}: TicketKind) =>
  isRestaurantConfirmedGovernmentOrder ? PRINTED_GOVERNMENT_ORDERS_STORAGE_KEY : PRINTED_ORDERS_STORAGE_KEY;

const getOrderKey = (orderId: number, {isRestaurantConfirmedGovernmentOrder}: TicketKind) =>
  `${isRestaurantConfirmedGovernmentOrder ? PRINTED_GOVERNMENT_ORDERS_PREFIX : PRINTED_ORDERS_PREFIX}${orderId}`;

const Entry = v.object({orderId: number(), printedAt: number()});
type Entry = v.Infer<typeof Entry>;

async function readList(key: string): Promise<Entry[]> {
  const stored = await getStorage(key, []);
  return Array.isArray(stored) ? stored.flatMap(entry => tryRead(Entry, entry) ?? []) : [];
}

const listLock = new Lock();

/** Reads, changes and saves a list under a lock of its own, since the callers hold different locks, or none. */
const changeList = (key: string, change: (entries: Entry[]) => Entry[]) =>
  listLock.run(async () => {
    await saveStorage(key, change(await readList(key)));
  });

const isListed = async (orderId: number, kind: TicketKind) =>
  (await readList(getListKey(kind))).some(entry => entry.orderId === orderId);

/** Prints that couldn't be saved since the storage is full, by key. */
const unsavedPrints = new Map<string, {orderId: number; kind: TicketKind; format: RecordFormat}>();

export const isPrintedOrder = async (orderId: number, kind: TicketKind): Promise<boolean> =>
  unsavedPrints.has(getOrderKey(orderId, kind)) ||
  Boolean(await getStorage(getOrderKey(orderId, kind))) ||
  isListed(orderId, kind);

/**
 * Saves that this ticket is printed, and that the order has no pending ticket. Never fails: with a full storage, only
 * the running app remembers the print.
 */
export async function recordPrintedOrder(orderId: number, kind: TicketKind = {}, format = getRecordFormat()) {
  const key = getOrderKey(orderId, kind);
  await clearPendingTicket(orderId);
  try {
    if (format === 'key') await saveStorage(key, Date.now());
    else await changeList(getListKey(kind), entries => [...entries, {orderId, printedAt: Date.now()}]);
    unsavedPrints.delete(key);
  } catch {
    unsavedPrints.set(key, {orderId, kind, format});
  }
}

export const retryUnsavedPrints = () =>
  Promise.all([...unsavedPrints.values()].map(({orderId, kind, format}) => recordPrintedOrder(orderId, kind, format)));

export async function forgetPrintedOrder(orderId: number, kind: TicketKind): Promise<void> {
  unsavedPrints.delete(getOrderKey(orderId, kind));
  await storage.removeItem(getOrderKey(orderId, kind));
  if (await isListed(orderId, kind)) {
    await changeList(getListKey(kind), entries => entries.filter(entry => entry.orderId !== orderId));
  }
}

/** For the format "list": deletes entries older than a day. */
export async function cleanPrintedAcceptOrders(): Promise<void> {
  const keys = [
    PRINTED_ORDERS_STORAGE_KEY,
    ...(getIsGovernmentCampaignEnabled() ? [PRINTED_GOVERNMENT_ORDERS_STORAGE_KEY] : []),
  ];
  const isRecent = ({printedAt}: Entry) => Date.now() - printedAt < ONE_DAY;
  await Promise.all(keys.map(key => changeList(key, entries => entries.filter(isRecent))));
}

/** For the format "key": deletes keys older than a day. "locked": the caller holds the lock for deletions. */
export async function lockedCleanPrintedAcceptOrders(): Promise<void> {
  try {
    const prefixes = [
      PRINTED_ORDERS_PREFIX,
      ...(getIsGovernmentCampaignEnabled() ? [PRINTED_GOVERNMENT_ORDERS_PREFIX] : []),
    ];
    const keys = (await storage.getAllKeys()).filter(key => prefixes.some(prefix => key.startsWith(prefix)));
    await Promise.all(
      keys.map(async key => {
        const printedAt = Number.parseInt((await storage.getItem(key)) ?? '', 10);
        if (Date.now() - printedAt > ONE_DAY) await storage.removeItem(key);
      }),
    );
  } catch (error) {
    userLog.record('cleaning expired printed orders failed', error instanceof Error ? error.message : 'Unknown error');
  }
}
