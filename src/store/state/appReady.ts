import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {fieldSetters} from '../fieldSetters';

type AppReadyState = {
  /** The start of the app is complete. There is a configuration, from the server or from an earlier start. */
  isAppReady: boolean;
  /** The last start got no configuration. The app retries by itself. */
  hasStartFailed: boolean;
  /** The installed version is too old to be used. */
  forceUpdate: boolean;
  /** A toast says that there is a newer version. */
  updateAppToast: boolean;
  /** The user's permissions are loaded. The shops may be missing if their request has failed. */
  mainMenuReady: boolean;
  /** The start page (`mainMenu`) is loading the user's data. */
  mainMenuFetching: boolean;
  /** The first load of the start page has ended, also if it has failed. */
  mainMenuTried: boolean;
  mainMenuError?: unknown;
};

const initialState: AppReadyState = {
  isAppReady: false,
  hasStartFailed: false,
  forceUpdate: false,
  updateAppToast: false,
  mainMenuReady: false,
  mainMenuFetching: false,
  mainMenuTried: false,
};
const {set} = fieldSetters<AppReadyState>();

const slice = createSlice({
  name: 'appReady',
  initialState,
  reducers: {
    setIsAppReady: set('isAppReady'),
    setStartFailed: set('hasStartFailed'),
    setForceUpdate: set('forceUpdate'),
    setUpdateAppToast: set('updateAppToast'),
    setMainMenuFetching(state, {payload}: PayloadAction<boolean>) {
      state.mainMenuFetching = payload;
      state.mainMenuTried ||= !payload;
    },
    setMainMenuReady: set('mainMenuReady'),
    setMainMenuError: set('mainMenuError'),
    resetMainMenuError(state) {
      delete state.mainMenuError;
    },
  },
});

export const eventAppReady = slice.actions;
export default slice.reducer;
