import {storage} from '@/device/storage';

import {decodeStored} from '../deviceStorage';
import {eventStorage, type SettingKey, type Settings} from '../state/storage';
import {storageState} from '../storageState';
import type {AppThunk} from '../types';

/** False if the default is a list or record, and the value another kind: it would crash the app at every start. */
const isUsable = (value: unknown, defaultValue: unknown) =>
  typeof defaultValue !== 'object' ||
  defaultValue === null ||
  (typeof value === 'object' && value !== null && Array.isArray(value) === Array.isArray(defaultValue));

async function readSettings(): Promise<Partial<Settings>> {
  const defaults = Object.entries(storageState);
  try {
    const texts = await Promise.all(defaults.map(([key]) => storage.getItem(key)));
    const stored = defaults.flatMap(([key, defaultValue], index) => {
      const text = texts[index] ?? null;
      const value = text === null ? defaultValue : decodeStored(text);
      return isUsable(value, defaultValue) ? [[key, value]] : [];
    });
    return {...storageState, ...Object.fromEntries(stored)};
  } catch {
    return storageState;
  }
}

export const actionsStorage = {
  /** Loads the settings from the device into the store. */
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
