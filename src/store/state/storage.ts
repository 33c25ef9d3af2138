import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {type StorageState, type StoredDate, storageState} from '../storageState';

/** Not loaded at the start of the app: after a restart, read them from the device. */
type UnloadedSettings = {lastDoNotShowReadyToPickupConfirmationTime: StoredDate | number | null};

export type Settings = StorageState & Partial<UnloadedSettings>;
export type SettingKey = keyof Settings;

const initialState: Settings = storageState;

/** The settings that the device stores. Defaults until the start of the app has read them. */
const slice = createSlice({
  name: 'storage',
  initialState,
  reducers: {
    setStorage: (_, {payload}: PayloadAction<Partial<Settings>>) => ({...initialState, ...payload}),
    updateStorage(state, {payload}: PayloadAction<{key: SettingKey; value: Settings[SettingKey]}>) {
      Object.assign(state, {[payload.key]: payload.value});
    },
    /** Unused. */
    removeStorage(state, {payload}: PayloadAction<SettingKey>) {
      Object.assign(state, {[payload]: initialState[payload]});
    },
  },
});

/**
 * True once the start of the app has read the settings, or a setting has changed. A logout resets the store, so it is
 * false again.
 */
export const areSettingsRead = ({storage}: {storage: Settings}) => storage !== initialState;

export const eventStorage = slice.actions;
export default slice.reducer;
