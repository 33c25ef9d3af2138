import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {type StorageState, type StoredDate, storageState} from '../storageState';

/** Settings that the start of the app doesn't load into the store. Read them from the device after a restart. */
type UnloadedSettings = {lastDoNotShowReadyToPickupConfirmationTime: StoredDate | number | null};

export type Settings = StorageState & Partial<UnloadedSettings>;
export type SettingKey = keyof Settings;

const initialState: Settings = storageState;

/** The settings that the device stores. Until the start of the app has read them, these are the defaults. */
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

/** True once the start of the app has read the settings from the device. False again after a logout, until they are reread. */
export const areSettingsRead = ({storage}: {storage: Settings}) => storage !== initialState;

export const eventStorage = slice.actions;
export default slice.reducer;
