/*
 * Wraps the browser's synchronous `localStorage` in promises, so an error such as an exceeded
 * quota reaches the caller as a rejection.
 */
import type {Storage} from './types';

export const storage: Storage = {
  getItem: async key => localStorage.getItem(key),
  setItem: async (key, value) => localStorage.setItem(key, value),
  removeItem: async key => localStorage.removeItem(key),
  getAllKeys: async () => Object.keys(localStorage),
};
