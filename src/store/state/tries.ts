import {createSlice, original, type PayloadAction} from '@reduxjs/toolkit';

/**
 * A request to create a record, which may have succeeded although no response came. So before the user's next try,
 * `createRecordOnce` looks for the record.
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
    /** Sets the tries of a form. Tries that the form takes over from an earlier one are removed there. */
    keep(state, {payload: {formId, tries}}: PayloadAction<{formId: string; tries: Try[]}>) {
      // `state` has Immer's drafts, but `tries` has the originals.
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
