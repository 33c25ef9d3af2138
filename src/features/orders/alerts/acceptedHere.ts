import {execPromise} from '@/base/execPromise';
import {storage} from '@/device/storage';
import {rememberUser} from '@/services/api/sessionEnd';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';

// Who accepts an order prints it. An app that ends in between finds its note at the next start.

const PREFIX = 'acceptedHere/';

const underWay = new Set<string>();

/** Accepts the order, or prints it. The note goes when that is over. */
export async function withNote(orderId: number, work: () => Promise<unknown>): Promise<void> {
  const key = `${PREFIX}${orderId}`;
  const isStillSignedIn = rememberUser();
  underWay.add(key);
  await execPromise(storage.setItem(key, ''));
  try {
    await work();
  } finally {
    // A sign-out breaks it off: then it waits for who signs in again.
    if (isStillSignedIn()) await execPromise(storage.removeItem(key));
    underWay.delete(key);
  }
}

/** The orders that the app has left so at its end. Each is told once, when there is a printer. */
export async function takeInterrupted(): Promise<Set<number>> {
  if (!hasPrinter()) return new Set();
  const [stored = []] = await execPromise(storage.getAllKeys());
  const keys = stored.filter(key => key.startsWith(PREFIX) && !underWay.has(key));
  await Promise.all(keys.map(key => execPromise(storage.removeItem(key))));
  return new Set(keys.map(key => Number(key.slice(PREFIX.length))));
}
