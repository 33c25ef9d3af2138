import {execPromise} from '@/base/execPromise';
import {storage} from '@/device/storage';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isOwed, knownOrder, note, type OrderIds} from './knownOrders';

// Who accepts an order prints it, and tells the server. An app that ends before that finds its note at the next start.

const PREFIX = 'acceptedHere/';

/**
 * How far an order has come: the server was asked to accept it for a business, it is accepted, and so on. Of a ticket in the
 * printer nobody can tell after a restart whether there is paper.
 */
type Progress = `${'asked' | 'pressed'} ${number}` | '' | 'in the printer' | 'on paper';

export const noteProgress = ({orderId}: OrderIds, progress: Progress) =>
  execPromise(storage.setItem(`${PREFIX}${orderId}`, progress));

/** Accepts the order, prints it, or tells the server that it is out. The note goes when there is nothing left of that. */
export async function runWithSavedProgress<Result>(
  ids: OrderIds,
  work: () => Promise<Result>,
  progress: Progress = '',
): Promise<Result> {
  const {orderId} = ids;
  const isStillSignedIn = createSameUserCheck();
  await noteProgress(ids, progress);
  try {
    return await work();
  } finally {
    // A sign-out breaks it off: then it waits for who signs in again.
    if (isStillSignedIn() && !isOwed(knownOrder(orderId))) {
      await execPromise(storage.removeItem(`${PREFIX}${orderId}`));
    }
  }
}

const readNote = async (orderId: number) => (await execPromise(storage.getItem(`${PREFIX}${orderId}`)))[0];

/** Whether this device has begun to accept or to print the order, be it before the app ended. */
export async function isBegun(orderId: number): Promise<boolean> {
  const {acceptance, tickets = []} = knownOrder(orderId);
  return Boolean(acceptance) || tickets.length > 0 || typeof (await readNote(orderId)) === 'string';
}

/** Of which orders the device keeps a note that begins so. */
export async function notedIds(prefix: string): Promise<number[]> {
  const [stored = []] = await execPromise(storage.getAllKeys());
  return stored.filter(key => key.startsWith(prefix)).map(key => Number(key.slice(prefix.length)));
}

/** What the app has left at its end, by order. */
async function readInterrupted(): Promise<[number, string][]> {
  const interrupted = (await notedIds(PREFIX)).filter(orderId => !isOwed(knownOrder(orderId)));
  return Promise.all(
    interrupted.map(async (orderId): Promise<[number, string]> => [orderId, (await readNote(orderId)) ?? '']),
  );
}

const ASKED = /^(asked|pressed) (\d+)$/;

/** How far the tickets had come. Each is told once. */
export async function takeInterrupted(): Promise<Map<number, string>> {
  const tickets = (await readInterrupted()).filter(([, progress]) => !ASKED.test(progress));
  await Promise.all(tickets.map(([orderId]) => execPromise(storage.removeItem(`${PREFIX}${orderId}`))));
  return new Map(tickets);
}

/** What the server was asked to accept before the app ended is owed anew. The notes stay: the app may end again before that. */
export async function oweInterrupted(): Promise<void> {
  for (const [orderId, progress] of await readInterrupted()) {
    const [, by, businessId] = ASKED.exec(progress) ?? [];
    if (!by) continue;
    const known = {
      acceptance: 'owed',
      isPressed: by === 'pressed',
      unanswered: {since: 0, until: Number.POSITIVE_INFINITY},
    } as const;
    note({orderId, businessId: Number(businessId)}, known);
  }
}
