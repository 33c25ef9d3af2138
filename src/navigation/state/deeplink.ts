import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

type State = {
  visible: boolean;
  /** The page that was in front then, by its key. */
  page?: string;
};

const initialState: State = {visible: false};

/** Whether the chooser is open that asks for which business a deep link is meant. */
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
