import {facts} from '@/device/facts';
import {storage} from '@/device/storage';

const PREFIX = 'notification/';
const ONE_HOUR = 60 * 60 * 1000;

const seen = new Set<string>();

/**
 * Returns true if the id is new, and remembers it. Returns false if the id comes again. An event may come by the order
 * channel and by a push message, and must ring once. Fails if the device's storage fails.
 */
export async function dedupe(messageId: string): Promise<boolean> {
  if (seen.has(messageId)) return false;
  // Do this before the first `await`, since the event may come again at any moment.
  seen.add(messageId);
  // The pages of a browser share its storage, but each page has to handle the event.
  if (facts.os === 'web') return true;
  const key = `${PREFIX}${messageId}`;
  if (await storage.getItem(key)) return false;
  await storage.setItem(key, String(Date.now()));
  return true;
}

/** Like `dedupe`, but returns true if the storage fails: an event that is handled twice is better than a lost one. */
export const claimMessage = (messageId: string): Promise<boolean> => dedupe(messageId).catch(() => true);

/** Deletes stored ids that are older than an hour. */
export async function gc(): Promise<void> {
  const keys = (await storage.getAllKeys()).filter(key => key.startsWith(PREFIX));
  const times = await Promise.all(keys.map(key => storage.getItem(key)));
  const now = Date.now();
  const old = keys.filter((_, index) => now - Number.parseInt(times[index] ?? '', 10) > ONE_HOUR);
  await Promise.all(old.map(key => storage.removeItem(key)));
}
