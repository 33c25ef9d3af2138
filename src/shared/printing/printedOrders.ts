import * as v from '@badrap/valita';

import {number, tryRead} from '@/base/shape';
import {userLog} from '@/base/userLog';
import {getIsGovernmentCampaignEnabled, getIsLockPrintQueueStorageEnabled} from '@/config/flags';
import {storage} from '@/device/storage';
import {Lock} from '@/services/api/lock';
import {clearPendingTicket} from '@/shared/orders/seenOrders';
import {getStorage, saveStorage} from '@/store/deviceStorage';

// The device remembers which orders it printed by itself, so that each is printed once, however often it is told about
// them. A flag chooses between two forms: one list for all orders, or one key for each. Orders are looked up in both,
// since flags read off until their server has answered.

export const PRINTED_ORDERS_STORAGE_KEY = 'printedOrders';
export const PRINTED_ORDERS_PREFIX = 'printedOrders_';
export const PRINTED_GOVERNMENT_ORDERS_STORAGE_KEY = 'printedGovernmentOrders';
export const PRINTED_GOVERNMENT_ORDERS_PREFIX = 'printedGovernmentOrders_';

const ONE_DAY = 24 * 60 * 60 * 1000;

export type RecordForm = 'list' | 'key';

export const recordForm = (): RecordForm => (getIsLockPrintQueueStorageEnabled() ? 'key' : 'list');

/** An order may be printed once more after the restaurant has confirmed it with the government's campaign. */
export type RecordSet = {isRestaurantConfirmedGovernmentOrder?: boolean};

const listKeyOf = ({isRestaurantConfirmedGovernmentOrder}: RecordSet) =>
  isRestaurantConfirmedGovernmentOrder ? PRINTED_GOVERNMENT_ORDERS_STORAGE_KEY : PRINTED_ORDERS_STORAGE_KEY;

const orderKeyOf = (orderId: number, {isRestaurantConfirmedGovernmentOrder}: RecordSet) =>
  `${isRestaurantConfirmedGovernmentOrder ? PRINTED_GOVERNMENT_ORDERS_PREFIX : PRINTED_ORDERS_PREFIX}${orderId}`;

const Entry = v.object({orderId: number(), printedAt: number()});
type Entry = v.Infer<typeof Entry>;

async function readList(key: string): Promise<Entry[]> {
  const stored = await getStorage(key, []);
  return Array.isArray(stored) ? stored.flatMap(entry => tryRead(Entry, entry) ?? []) : [];
}

const listLock = new Lock();

/** Reads, changes and writes a list in one go: its writers hold different locks, or none. */
const changeList = (key: string, change: (entries: Entry[]) => Entry[]) =>
  listLock.run(async () => {
    await saveStorage(key, change(await readList(key)));
  });

const isListed = async (orderId: number, set: RecordSet) =>
  (await readList(listKeyOf(set))).some(entry => entry.orderId === orderId);

/** Which orders a full device couldn't remember, by key. This process does. */
const unstored = new Map<string, [orderId: number, set: RecordSet, form: RecordForm]>();

export const isPrintedOrder = async (orderId: number, set: RecordSet): Promise<boolean> =>
  unstored.has(orderKeyOf(orderId, set)) ||
  Boolean(await getStorage(orderKeyOf(orderId, set))) ||
  isListed(orderId, set);

/**
 * Whoever looks for missed orders after a restart must not print this one anew. Never fails: the order is printed all the
 * same.
 */
export async function recordPrintedOrder(orderId: number, set: RecordSet = {}, form = recordForm()) {
  const key = orderKeyOf(orderId, set);
  await clearPendingTicket(orderId);
  try {
    if (form === 'key') await saveStorage(key, Date.now());
    else await changeList(listKeyOf(set), entries => [...entries, {orderId, printedAt: Date.now()}]);
    unstored.delete(key);
  } catch {
    unstored.set(key, [orderId, set, form]);
  }
}

/** The device may have room again. */
export const recordUnstored = () => Promise.all([...unstored.values()].map(order => recordPrintedOrder(...order)));

export async function forgetPrintedOrder(orderId: number, set: RecordSet): Promise<void> {
  unstored.delete(orderKeyOf(orderId, set));
  await storage.removeItem(orderKeyOf(orderId, set));
  if (await isListed(orderId, set)) {
    await changeList(listKeyOf(set), entries => entries.filter(entry => entry.orderId !== orderId));
  }
}

/** Drops what is older than a day from the lists. */
export async function cleanPrintedAcceptOrders(): Promise<void> {
  const keys = [
    PRINTED_ORDERS_STORAGE_KEY,
    ...(getIsGovernmentCampaignEnabled() ? [PRINTED_GOVERNMENT_ORDERS_STORAGE_KEY] : []),
  ];
  const isYoung = ({printedAt}: Entry) => Date.now() - printedAt < ONE_DAY;
  await Promise.all(keys.map(key => changeList(key, entries => entries.filter(isYoung))));
}

/** Drops the keys that are older than a day. Run it inside `autoPrintServerAutoAcceptOrderMutex`. */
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
