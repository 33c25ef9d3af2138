import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {storage} from '@/device/storage';
import {notedIds} from '@/shared/orders/notedOrders';

// Edits that may still come about: no answer came, the customer pays for them first, or the app ended meanwhile. By order, with
// the dishes that staff, or the kitchen, have known of since. The device remembers them: a later run of the app has to tell the
// kitchen of others.

const PREFIX = 'editedHere/';

const openEdits = new Map<number, string>();

export const openEdit = (orderId: number) => openEdits.get(orderId);

export async function keepEdit(orderId: number, dishes: string): Promise<void> {
  if (openEdits.get(orderId) === dishes) return;
  openEdits.set(orderId, dishes);
  await execPromise(storage.setItem(`${PREFIX}${orderId}`, dishes));
}

export function dropEdit(orderId: number) {
  openEdits.delete(orderId);
  fireAndForget(storage.removeItem(`${PREFIX}${orderId}`));
}

let isRecalled = false;

/** What earlier runs of the app have left. `isCooked`: others need nobody any more. */
export async function recallEdits(isCooked: (orderId: number) => boolean): Promise<void> {
  if (isRecalled) return;
  isRecalled = true;
  for (const orderId of await notedIds(PREFIX)) {
    const [dishes] = await execPromise(storage.getItem(`${PREFIX}${orderId}`));
    // Staff may be quicker.
    if (openEdits.has(orderId)) continue;
    if (typeof dishes === 'string' && isCooked(orderId)) openEdits.set(orderId, dishes);
    else dropEdit(orderId);
  }
}
