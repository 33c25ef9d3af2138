import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {RootState} from '@/store/types';

/** What the popup of a failed server call shows and reports. */
export type ApiError = {
  /** The HTTP status; "" when nobody answered. */
  code?: string;
  requestId?: string;
  traceId?: string;
  /** Address of the REST call or name of the GraphQL operation. */
  apiRequest?: string;
  messageError?: string;
  /** Told in place of the apology, for what is nobody's fault: no report of it is asked for. */
  explanation?: string;
  customMessageTitle?: string;
};

export type CustomErrorButton = {text?: string; onPress?: () => void};

export type CustomError = {
  title?: string;
  description?: string;
  /** One or two. */
  buttons: CustomErrorButton[];
  fullWidthButton?: boolean;
};

type ErrorPopup = {apiError?: ApiError; customError?: CustomError};

const initialState: ErrorPopup = {};

const slice = createSlice({
  name: 'errorPopup',
  initialState,
  reducers: {
    showApiError: (state, {payload}: PayloadAction<ApiError | undefined>) =>
      payload ? {...state, apiError: payload} : state,
    resetApiError: ({customError}) => ({customError}),
    showCustomError: (state, {payload}: PayloadAction<CustomError | undefined>) =>
      payload ? {...state, customError: payload} : state,
    resetCustomError: ({apiError}) => ({apiError}),
  },
});

export const eventErrorPopup = slice.actions;
export const selectApiError = (state: RootState) => state.errorPopup.apiError;
export const selectCustomError = (state: RootState) => state.errorPopup.customError;
export default slice.reducer;
