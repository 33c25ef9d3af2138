import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

/** The dialog in which staff choose the shop for a deep link. The link itself isn't stored here. */
type State = {
  visible: boolean;
  /** The key of the page that was in front when the dialog opened. */
  pageKey?: string;
};

const initialState: State = {visible: false};

const slice = createSlice({
  name: 'deeplink',
  initialState,
  reducers: {
    setDeeplinkVisible: {
      prepare: (isVisible: boolean, pageKey?: string) => ({payload: isVisible, meta: {pageKey}}),
      reducer: (_, {payload, meta}: PayloadAction<boolean, string, {pageKey?: string}>) => ({
        visible: payload,
        ...meta,
      }),
    },
    resetDeeplink: () => initialState,
  },
});

export const eventDeeplink = slice.actions;
export default slice.reducer;
