import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

/** The link that was stored last: the name of its page, and its parameters. */
export type DeepLink = {page: string; params: Record<string, unknown>};

const initialState: DeepLink = {page: '', params: {}};

const slice = createSlice({
  name: 'deepLinkParams',
  initialState,
  reducers: {setDeeplink: (_, {payload}: PayloadAction<DeepLink>) => payload, resetDeeplink: () => initialState},
});

export const eventDeepLinkParams = slice.actions;
export default slice.reducer;
