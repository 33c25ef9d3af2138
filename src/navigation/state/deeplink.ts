import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

const initialState = {visible: false};

/** Whether the chooser is open that asks for which business a deep link is meant. */
const slice = createSlice({
  name: 'deeplink',
  initialState,
  reducers: {
    setDeeplinkVisible(state, {payload}: PayloadAction<boolean>) {
      state.visible = payload;
    },
    resetDeeplink: () => initialState,
  },
});

export const eventDeeplink = slice.actions;
export default slice.reducer;
