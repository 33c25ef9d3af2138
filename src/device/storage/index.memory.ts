/*
 * Keeps the stored texts in a map in memory, which is exported so that its content can be set or
 * inspected directly.
 */
import type {Storage} from './types';

export const stored = new Map<string, string>();

export const storage: Storage = {
  // `??` turns only a missing key into null; an empty text comes back unchanged.
  getItem: async key => stored.get(key) ?? null,
  setItem: async (key, value) => void stored.set(key, value),
  removeItem: async key => void stored.delete(key),
  getAllKeys: async () => [...stored.keys()],
};
