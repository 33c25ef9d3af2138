import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {type StorageState, type StoredDate, storageState} from '../storageState';

/** Kept on the device like the others, but not loaded at start: gone from here after a restart. */
type UnloadedSettings = {lastDoNotShowReadyToPickupConfirmationTime: StoredDate | number | null};

export type Settings = StorageState & UnloadedSettings;
export type SettingKey = keyof Settings;

const initialState: Partial<Settings> = {};
const defaults: Partial<Settings> = storageState;

/** The settings that the device keeps. Empty until start-up has read them, so readers treat absent like the default. */
const slice = createSlice({
  name: 'storage',
  initialState,
  reducers: {
    setStorage: (_, {payload}: PayloadAction<Partial<Settings>>) => payload,
    updateStorage(state, {payload}: PayloadAction<{key: SettingKey; value: Settings[SettingKey]}>) {
      Object.assign(state, {[payload.key]: payload.value});
    },
    removeStorage(state, {payload}: PayloadAction<SettingKey>) {
      Object.assign(state, {[payload]: defaults[payload]});
    },
  },
});

export const eventStorage = slice.actions;
export default slice.reducer;
