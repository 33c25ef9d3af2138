import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

/** What a form has sent to make something new, and which records were there already. Nobody knows what became of it. */
export type Try<Request = object> = {request: Request; photo?: unknown; idsBefore: unknown[]};

/** By form. They outlive it: whoever leaves it after a lost answer may open it again. */
const initialState: Record<string, Try[]> = {};

const slice = createSlice({
  name: 'tries',
  initialState,
  reducers: {
    keep(state, {payload: {form, tries}}: PayloadAction<{form: string; tries: Try[]}>) {
      state[form] = tries;
    },
    forget(state, {payload}: PayloadAction<string>) {
      delete state[payload];
    },
  },
});

export const eventTries = slice.actions;
export default slice.reducer;
