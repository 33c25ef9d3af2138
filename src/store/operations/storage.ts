import {storage} from '@/device/storage';

import {decodeStored} from '../deviceStorage';
import {eventStorage, type SettingKey, type Settings} from '../state/storage';
import {storageState} from '../storageState';
import type {AppThunk} from '../types';

async function readSettings(): Promise<Partial<Settings>> {
  const keys = Object.keys(storageState);
  try {
    const texts = await Promise.all(keys.map(key => storage.getItem(key)));
    const stored = keys.flatMap((key, index) => {
      const text = texts[index] ?? null;
      return text === null ? [] : [[key, decodeStored(text)]];
    });
    return {...storageState, ...Object.fromEntries(stored)};
  } catch {
    return storageState;
  }
}

export const actionsStorage = {
  /** Loads every setting from the device. */
  getStorageValues: (): AppThunk<Promise<void>> => async dispatch => {
    dispatch(eventStorage.setStorage(await readSettings()));
  },

  /** To change one entry of a setting that is a record, set a changed copy of the whole record. */
  set:
    <Key extends SettingKey>(key: Key, value: Settings[Key]): AppThunk<Promise<void>> =>
    async dispatch => {
      await storage.setItem(key, JSON.stringify(value));
      dispatch(eventStorage.updateStorage({key, value}));
    },

  /** Brings a setting back to its default. */
  remove:
    (key: SettingKey): AppThunk<Promise<void>> =>
    async dispatch => {
      await storage.removeItem(key);
      dispatch(eventStorage.removeStorage(key));
    },
};
