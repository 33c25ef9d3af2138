import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

/** One flag for each step of the progress bar: true for those reached. */
type State = {value: {step: boolean[]}};

const initialState: State = {value: {step: []}};

const slice = createSlice({
  name: 'onboarding',
  initialState,
  reducers: {
    setStep({value}, {payload}: PayloadAction<boolean[] | null | undefined>) {
      if (payload) value.step = payload;
    },
  },
});

export const eventOnboarding = slice.actions;
export default slice.reducer;
