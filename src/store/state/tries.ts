import {createSlice, original, type PayloadAction} from '@reduxjs/toolkit';

/**
 * A request to create a record, whose outcome isn't known: the response may get lost. `createRecordOnce` looks for the
 * record before the next try, so that it isn't created twice.
 */
export type Try<Request = object> = {
  request: Request;
  photo?: unknown;
  /** Ids of the records that existed before. */
  idsBefore: unknown[];
};

/** By form id. Tries outlive their form, since the user may open it again and repeat the input. */
const initialState: Record<string, Try[]> = {};

const slice = createSlice({
  name: 'tries',
  initialState,
  reducers: {
    /** Sets the tries of a form, and removes the same tries from other forms. */
    keep(state, {payload: {formId, tries}}: PayloadAction<{formId: string; tries: Try[]}>) {
      const isMoved = (each: Try) => tries.includes(original(each) ?? each);
      for (const [otherForm, otherTries] of Object.entries(state)) {
        state[otherForm] = otherTries.filter(each => !isMoved(each));
      }
      state[formId] = tries;
    },
    forget(state, {payload}: PayloadAction<string>) {
      delete state[payload];
    },
  },
});

export const eventTries = slice.actions;
export default slice.reducer;
