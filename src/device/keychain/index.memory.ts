/*
 * Keeps the secrets in an exported map in memory, so none outlasts the process.
 */
import type {Keychain} from './types';

export const secrets = new Map<string, string>();

export const keychain: Keychain = {
  get: async key => secrets.get(key) ?? null,
  set: async (key, value) => void secrets.set(key, value),
  remove: async key => void secrets.delete(key),
};
