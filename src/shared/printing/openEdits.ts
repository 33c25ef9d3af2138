import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {storage} from '@/device/storage';

// Edits that may still come about: no answer came, the customer pays for them first, or the app ended meanwhile. By order, with
// the dishes that staff, or the kitchen, have known of since. The device remembers them: a later run of the app has to tell the
// kitchen of others.

const PREFIX = 'editedHere/';

const openEdits = new Map<number, string>();

export const openEdit = (orderId: number) => openEdits.get(orderId);

/** For the next run of the app alone: this one still waits for the answer. */
export async function noteEdit(orderId: number, dishes: string): Promise<void> {
  openEdits.delete(orderId);
  await execPromise(storage.setItem(`${PREFIX}${orderId}`, dishes));
}

export function keepEdit(orderId: number, dishes: string) {
  if (openEdits.get(orderId) === dishes) return;
  openEdits.set(orderId, dishes);
  fireAndForget(storage.setItem(`${PREFIX}${orderId}`, dishes));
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
  const [keys = []] = await execPromise(storage.getAllKeys());
  for (const key of keys) {
    if (!key.startsWith(PREFIX)) continue;
    const orderId = Number(key.slice(PREFIX.length));
    const [dishes] = await execPromise(storage.getItem(key));
    if (!isCooked(orderId)) dropEdit(orderId);
    else if (typeof dishes === 'string' && !openEdits.has(orderId)) openEdits.set(orderId, dishes);
  }
}
