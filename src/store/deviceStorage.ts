import {storage} from '@/device/storage';

/** Parses a stored text as JSON. Returns the text itself if it is no JSON. */
export function decodeStored(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/**
 * Reads one key of the device's storage. Returns `fallback` if the key is missing or can't be read. Check the type of the
 * value, since an older version of the app may have written it.
 */
export async function getStorage(key: string, fallback: unknown = null): Promise<unknown> {
  try {
    const text = await storage.getItem(key);
    return text === null ? fallback : decodeStored(text);
  } catch {
    return fallback;
  }
}

/** Writes one key of the device's storage: a text as it is, any other value as JSON. */
export async function saveStorage<Value>(key: string, value: Value): Promise<[string, Value]> {
  await storage.setItem(key, typeof value === 'string' ? value : JSON.stringify(value));
  return [key, value];
}
