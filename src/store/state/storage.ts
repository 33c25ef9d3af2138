import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {type StorageState, type StoredDate, storageState} from '../storageState';

/** Kept on the device like the others, but not loaded at start: gone from here after a restart. */
type UnloadedSettings = {lastDoNotShowReadyToPickupConfirmationTime: StoredDate | number | null};

export type Settings = StorageState & Partial<UnloadedSettings>;
export type SettingKey = keyof Settings;

const initialState: Settings = storageState;

/** The settings that the device keeps, their defaults until start-up has read them. */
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

/** Start-up reads them late, also after somebody signed out. */
export const areSettingsRead = ({storage}: {storage: Settings}) => storage !== initialState;

export const eventStorage = slice.actions;
export default slice.reducer;
