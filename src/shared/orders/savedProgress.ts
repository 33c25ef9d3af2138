import {execPromise} from '@/base/execPromise';
import {storage} from '@/device/storage';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {hasUnfinishedWork, knownOrder, note, type OrderIds} from './knownOrders';

// While this device accepts or prints an order, it stores its progress. If the app ends meanwhile, the next start finds
// the stored progress, and finishes the work.

/** Stored on devices, so don't change it. The keys hold the progress of tickets, too. */
const PREFIX = 'acceptedHere/';

const TICKET_DUE = '';

/**
 * How far this device has come with an order. The texts are stored on devices: don't change them.
 * - "asked 1001": has asked the server to accept the order for business 1001.
 * - "pressed 1001": the same, after staff have pressed "Accept".
 * - `TICKET_DUE`: the ticket is due, and isn't in the printer yet.
 * - "in the printer": after a restart, this device can't know whether the ticket has come out.
 * - "on paper": the ticket is printed, but the server doesn't know that yet.
 */
type Progress = `${'asked' | 'pressed'} ${number}` | typeof TICKET_DUE | 'in the printer' | 'on paper';

export const saveProgress = ({orderId}: OrderIds, progress: Progress) =>
  execPromise(storage.setItem(`${PREFIX}${orderId}`, progress));

/**
 * Saves the progress, then does the work: accepts an order, prints it, or reports the print to the server. Deletes the
 * saved progress when this device has nothing more to do for the order.
 */
export async function runWithSavedProgress<Result>(
  ids: OrderIds,
  work: () => Promise<Result>,
  progress: Progress = TICKET_DUE,
): Promise<Result> {
  const {orderId} = ids;
  const isStillSignedIn = createSameUserCheck();
  await saveProgress(ids, progress);
  try {
    return await work();
  } finally {
    // A sign-out interrupts the work: the saved progress stays for the next sign-in.
    if (isStillSignedIn() && !hasUnfinishedWork(knownOrder(orderId))) {
      await execPromise(storage.removeItem(`${PREFIX}${orderId}`));
    }
  }
}

const readProgress = async (orderId: number) => (await execPromise(storage.getItem(`${PREFIX}${orderId}`)))[0];

/** True if this device has begun to accept or print the order, now or before a restart. */
export async function hasBegunWork(orderId: number): Promise<boolean> {
  const {acceptance, tickets = []} = knownOrder(orderId);
  return Boolean(acceptance) || tickets.length > 0 || typeof (await readProgress(orderId)) === 'string';
}

/** Returns the ids of the orders for which the storage has a key of the form `prefix` + id. */
export async function readStoredOrderIds(prefix: string): Promise<number[]> {
  const [keys = []] = await execPromise(storage.getAllKeys());
  return keys.filter(key => key.startsWith(prefix)).map(key => Number(key.slice(prefix.length)));
}

/** Returns saved work that was interrupted by the end of the app or a sign-out. Leaves out work that still goes on. */
async function readInterrupted(): Promise<{orderId: number; progress: string}[]> {
  const orderIds = await readStoredOrderIds(PREFIX);
  const isBegunByThisRun = (orderId: number) => hasUnfinishedWork(knownOrder(orderId));
  const interruptedIds = orderIds.filter(orderId => !isBegunByThisRun(orderId));
  return Promise.all(
    interruptedIds.map(async orderId => ({
      orderId,
      // An entry that can't be read counts as a due ticket. `printTicketOnce` then checks whether it is printed.
      progress: (await readProgress(orderId)) ?? TICKET_DUE,
    })),
  );
}

/** Returns the acceptance that the progress is about. Undefined if it is about a ticket. */
function parseAcceptance(progress: string): {businessId: number; isPressed: boolean} | undefined {
  const [, action, businessId] = /^(asked|pressed) (\d+)$/.exec(progress) ?? [];
  return action ? {businessId: Number(businessId), isPressed: action === 'pressed'} : undefined;
}

/** Returns the saved progress of tickets that an earlier run has not finished, by order id, and deletes it. */
export async function takeInterruptedTickets(): Promise<Map<number, string>> {
  const tickets = (await readInterrupted()).filter(({progress}) => !parseAcceptance(progress));
  await Promise.all(tickets.map(({orderId}) => execPromise(storage.removeItem(`${PREFIX}${orderId}`))));
  return new Map(tickets.map(({orderId, progress}) => [orderId, progress]));
}

/**
 * Marks the orders that an earlier run was accepting as still to accept. Their saved progress stays until they are
 * accepted, since the app may end again.
 */
export async function resumeInterruptedAcceptances(): Promise<void> {
  for (const {orderId, progress} of await readInterrupted()) {
    const begun = parseAcceptance(progress);
    if (!begun) continue;
    note(
      {orderId, businessId: begun.businessId},
      {
        acceptance: 'owed',
        isPressed: begun.isPressed,
        // The earlier run may have accepted the order at any time.
        unanswered: {since: 0, until: Number.POSITIVE_INFINITY},
      },
    );
  }
}
