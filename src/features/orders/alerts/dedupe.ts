import {facts} from '@/device/facts';
import {storage} from '@/device/storage';

const PREFIX = 'notification/';
const ONE_HOUR = 60 * 60 * 1000;

const seen = new Set<string>();

/**
 * Whether an order event is new. It may come over more than one road, and must ring once.
 * Fails when the device's storage does: the event counts as new then, and this process still knows its id.
 */
export async function dedupe(messageId: string): Promise<boolean> {
  if (seen.has(messageId)) return false;
  // Before any wait: the other road may be a moment behind.
  seen.add(messageId);
  // The pages of a browser share its storage, and each has to ring and to fall silent by itself.
  if (facts.os === 'web') return true;
  const key = `${PREFIX}${messageId}`;
  if (await storage.getItem(key)) return false;
  await storage.setItem(key, String(Date.now()));
  return true;
}

/** The same for who handles the event: one event too many is better than one too few. */
export const claimMessage = (messageId: string): Promise<boolean> => dedupe(messageId).catch(() => true);

/** Removes from the device what is older than an hour. */
export async function gc(): Promise<void> {
  const keys = (await storage.getAllKeys()).filter(key => key.startsWith(PREFIX));
  const times = await Promise.all(keys.map(key => storage.getItem(key)));
  const now = Date.now();
  const old = keys.filter((_, index) => now - Number.parseInt(times[index] ?? '', 10) > ONE_HOUR);
  await Promise.all(old.map(key => storage.removeItem(key)));
}
