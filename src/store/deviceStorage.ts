import {storage} from '@/device/storage';

/** Parses JSON. Returns any other text unchanged. */
export function decodeStored(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/**
 * Reads a value that the device has stored. Never throws. Check its type, since an older version of the app may have
 * written it.
 */
export async function getStorage(key: string, fallback: unknown = null): Promise<unknown> {
  try {
    const text = await storage.getItem(key);
    return text === null ? fallback : decodeStored(text);
  } catch {
    return fallback;
  }
}

/**
 * Stores a text as it is, and any other value as JSON. So `getStorage` returns the text "123" as a number. Returns its
 * two arguments.
 */
export async function saveStorage<Value>(key: string, value: Value): Promise<[string, Value]> {
  await storage.setItem(key, typeof value === 'string' ? value : JSON.stringify(value));
  return [key, value];
}
