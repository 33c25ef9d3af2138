import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

type State = {
  visible: boolean;
  /** The key of the page that was in front when the chooser opened. */
  page?: string;
};

const initialState: State = {visible: false};

/** The state of the chooser in which staff choose the business for a deep link. */
const slice = createSlice({
  name: 'deeplink',
  initialState,
  reducers: {
    setDeeplinkVisible: {
      prepare: (isVisible: boolean, page?: string) => ({payload: isVisible, meta: {page}}),
      reducer: (_, {payload, meta}: PayloadAction<boolean, string, {page?: string}>) => ({visible: payload, ...meta}),
    },
    resetDeeplink: () => initialState,
  },
});

export const eventDeeplink = slice.actions;
export default slice.reducer;
