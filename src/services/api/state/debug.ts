import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {TrackingEvent, TrackingOption} from '@/base/tracking';

/**
 * An entry of the request log: a request with its response. For GraphQL, `url` is the name of the operation and `data`
 * are its variables.
 */
export type LogRequest = {request?: LoggedCall; response?: unknown; isError: boolean};
export type LoggedCall = {url?: string; method?: string; data?: unknown; timeout?: number; [setting: string]: unknown};

/** An entry of the log of analytics events. */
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
  /** Messages that web pages have sent to the app. */
  webviewMessages: unknown[];
  logTrackers: LogTracker[];
};

const initialState: Debug = {isEnable: false, logRequests: [], webviewMessages: [], logTrackers: []};

const LIMIT = 60;

/** Adds an entry. A list that is longer than the limit is emptied first, so only the new entry is left. */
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
