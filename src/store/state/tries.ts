import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

/** What a form wanted to save in vain, as far as it knows, and the newest record of which staff were told. */
type Tries = {sent: object[]; told?: object};

/** By form. They outlive it: whoever leaves it after a lost answer may open it again. */
const initialState: Record<string, Tries> = {};

const slice = createSlice({
  name: 'tries',
  initialState,
  reducers: {
    keep(state, {payload: {form, ...tries}}: PayloadAction<Tries & {form: string}>) {
      state[form] = tries;
    },
    forget(state, {payload}: PayloadAction<string>) {
      delete state[payload];
    },
  },
});

export const eventTries = slice.actions;
export default slice.reducer;
