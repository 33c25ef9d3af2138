import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {fieldSetters} from '../fieldSetters';

type AppReadyState = {
  /** Start-up has finished, with a server configuration. */
  isAppReady: boolean;
  /** The last start-up got no configuration: it begins again by itself. */
  hasStartFailed: boolean;
  /** The installed version may not be used any more. */
  forceUpdate: boolean;
  /** There is a newer version. */
  updateAppToast: boolean;
  mainMenuReady: boolean;
  mainMenuFetching: boolean;
  /** The first load of this session has ended, however it went. */
  mainMenuTried: boolean;
  /** Why the main menu didn't load. */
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
