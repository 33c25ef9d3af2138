/*
 * Keeps the text of the deletion policy and whether it is being fetched.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/** `value`: the deletion policy as HTML. */
type State = {isFetching: boolean; value?: string};

const initialState: State = {isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'userDeletion',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    // An empty, null or missing payload leaves the policy that is already stored in place.
    setUserDeletionPolicy(state, {payload}: PayloadAction<string | null | undefined>) {
      if (payload) state.value = payload;
    },
  },
});

export const eventUserDeletion = slice.actions;
export default slice.reducer;
