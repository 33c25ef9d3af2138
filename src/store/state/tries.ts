import {createSlice, original, type PayloadAction} from '@reduxjs/toolkit';

/** What a form has sent to make something new, and which records were there already. Nobody knows what became of it. */
export type Try<Request = object> = {request: Request; photo?: unknown; idsBefore: unknown[]};

/** By form. They outlive it: whoever leaves it after a lost answer may open it again. */
const initialState: Record<string, Try[]> = {};

const slice = createSlice({
  name: 'tries',
  initialState,
  reducers: {
    /** What an earlier form has left among them is this one's now. */
    keep(state, {payload: {form, tries}}: PayloadAction<{form: string; tries: Try[]}>) {
      for (const [key, each] of Object.entries(state)) {
        state[key] = each.filter(held => !tries.includes(original(held) ?? held));
      }
      state[form] = tries;
    },
    forget(state, {payload}: PayloadAction<string>) {
      delete state[payload];
    },
  },
});

export const eventTries = slice.actions;
export default slice.reducer;
