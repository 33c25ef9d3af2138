import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {TrackingEvent, TrackingOption} from '@/base/tracking';

/** One exchange with a server. GraphQL calls give the operation's name as `url` and the variables as `data`. */
export type LogRequest = {request?: LoggedCall; response?: unknown; isError: boolean};
export type LoggedCall = {url?: string; method?: string; data?: unknown; timeout?: number; [setting: string]: unknown};

export type LogTracker = {
  data: Partial<TrackingEvent>;
  params?: object;
  appsFlyerParams?: object;
  option?: TrackingOption;
  isTrackToAppsFlyer: boolean;
};

type Debug = {
  /** Whether the developer overlay shows. Logging doesn't depend on it. */
  isEnable: boolean;
  logRequests: LogRequest[];
  /** Whatever web pages post to the app. */
  webviewMessages: unknown[];
  logTrackers: LogTracker[];
};

const initialState: Debug = {isEnable: false, logRequests: [], webviewMessages: [], logTrackers: []};

const LIMIT = 60;

/** A list that has outgrown the limit starts again with the new entry. */
const addTo = <Entry>(list: Entry[], entry: Entry) => (list.length > LIMIT ? [entry] : [...list, entry]);

const slice = createSlice({
  name: 'debug',
  initialState,
  reducers: {
    setEnableDebug: (state, {payload}: PayloadAction<boolean>) => ({...state, isEnable: payload}),
    addLogRequest: (state, {payload}: PayloadAction<LogRequest>) => ({
      ...state,
      logRequests: addTo(state.logRequests, payload),
    }),
    clearLogRequest: state => ({...state, logRequests: []}),
    addLogTracker: (state, {payload}: PayloadAction<LogTracker>) => ({
      ...state,
      logTrackers: addTo(state.logTrackers, payload),
    }),
    clearLogTracker: state => ({...state, logTrackers: []}),
    addLogWebviewMessage: (state, {payload}: PayloadAction<unknown>) => ({
      ...state,
      webviewMessages: state.webviewMessages.concat(payload),
    }),
    clearLogWebviewMessage: state => ({...state, webviewMessages: []}),
  },
});

export const eventDebug = slice.actions;
export default slice.reducer;
