import {storage} from '@/device/storage';

import {decodeStored} from '../deviceStorage';
import {eventStorage, type SettingKey, type Settings} from '../state/storage';
import {storageState} from '../storageState';
import type {AppThunk} from '../types';

/**
 * False if the device has stored another value in place of a record or list. Such a value would crash the app at every
 * start, so the default is used.
 */
const isIntact = (value: unknown, initial: unknown) =>
  typeof initial !== 'object' ||
  initial === null ||
  (typeof value === 'object' && value !== null && Array.isArray(value) === Array.isArray(initial));

async function readSettings(): Promise<Partial<Settings>> {
  const settings = Object.entries(storageState);
  try {
    const texts = await Promise.all(settings.map(([key]) => storage.getItem(key)));
    const stored = settings.flatMap(([key, initial], index) => {
      const text = texts[index] ?? null;
      const value = text === null ? initial : decodeStored(text);
      return isIntact(value, initial) ? [[key, value]] : [];
    });
    return {...storageState, ...Object.fromEntries(stored)};
  } catch {
    return storageState;
  }
}

export const actionsStorage = {
  getStorageValues: (): AppThunk<Promise<void>> => async dispatch => {
    dispatch(eventStorage.setStorage(await readSettings()));
  },

  /** Stores a setting on the device and in the store. A record is replaced as a whole, so copy its other entries. */
  set:
    <Key extends SettingKey>(key: Key, value: Settings[Key]): AppThunk<Promise<void>> =>
    async dispatch => {
      await storage.setItem(key, JSON.stringify(value));
      dispatch(eventStorage.updateStorage({key, value}));
    },

  /** Unused. Brings a setting back to its default. */
  remove:
    (key: SettingKey): AppThunk<Promise<void>> =>
    async dispatch => {
      await storage.removeItem(key);
      dispatch(eventStorage.removeStorage(key));
    },
};
