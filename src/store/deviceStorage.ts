import {storage} from '@/device/storage';

/** Most values are JSON; a text that isn't counts as it stands. */
export function decodeStored(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Reads one key of the device's storage. Never fails. Check what comes: an older version may have written it. */
export async function getStorage(key: string, fallback: unknown = null): Promise<unknown> {
  try {
    const text = await storage.getItem(key);
    return text === null ? fallback : decodeStored(text);
  } catch {
    return fallback;
  }
}

/** Writes a text as it is, anything else as JSON. */
export async function saveStorage<Value>(key: string, value: Value): Promise<[string, Value]> {
  await storage.setItem(key, typeof value === 'string' ? value : JSON.stringify(value));
  return [key, value];
}
