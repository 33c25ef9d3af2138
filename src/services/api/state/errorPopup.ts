import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {RootState} from '@/store/types';

/** The content of the error popup, and of the report about it. */
export type ApiErrorDetails = {
  /** The HTTP status. "" or "Unknown" without one. */
  code?: string;
  requestId?: string;
  traceId?: string;
  /** Path of the REST request, or name of the GraphQL operation. */
  apiRequest?: string;
  messageError?: string;
  /** A text for staff, such as why the server refuses. Without it, the popup shows an apology and offers a report. */
  explanation?: string;
  customMessageTitle?: string;
};

export type CustomErrorButton = {text?: string; onPress?: () => void};

/** The content of a popup with the caller's own texts. */
export type CustomErrorContent = {
  title?: string;
  description?: string;
  /** One or two buttons. */
  buttons: CustomErrorButton[];
  fullWidthButton?: boolean;
};

type ErrorPopup = {apiError?: ApiErrorDetails; customError?: CustomErrorContent};

const initialState: ErrorPopup = {};

const slice = createSlice({
  name: 'errorPopup',
  initialState,
  reducers: {
    showApiError: (state, {payload}: PayloadAction<ApiErrorDetails | undefined>) =>
      payload ? {...state, apiError: payload} : state,
    resetApiError: ({customError}) => ({customError}),
    showCustomError: (state, {payload}: PayloadAction<CustomErrorContent | undefined>) =>
      payload ? {...state, customError: payload} : state,
    resetCustomError: ({apiError}) => ({apiError}),
  },
});

export const eventErrorPopup = slice.actions;
export const selectApiError = (state: RootState) => state.errorPopup.apiError;
export const selectCustomError = (state: RootState) => state.errorPopup.customError;
export default slice.reducer;
