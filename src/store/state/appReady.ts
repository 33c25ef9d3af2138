import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {fieldSetters} from '../fieldSetters';

type AppReadyState = {
  /** True once the start of the app is complete, and the server's configuration is loaded. */
  isAppReady: boolean;
  /** True if the last start got no configuration. The app retries by itself. */
  hasStartFailed: boolean;
  /** True if the installed version is too old to be used. */
  forceUpdate: boolean;
  /** True while the toast about a newer version shows. */
  updateAppToast: boolean;
  /** True once the main menu has loaded the user, the permissions and the shops. */
  mainMenuReady: boolean;
  mainMenuFetching: boolean;
  /** True once the first load of the main menu in this session has ended, also if it failed. */
  mainMenuTried: boolean;
  /** The failure of the last load of the main menu. */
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
