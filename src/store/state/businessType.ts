import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {BusinessMode} from '../business';

/** The mode of the app: it shows restaurants and marts, or cloud kitchens. */
const slice = createSlice({
  name: 'businessType',
  initialState: '' as BusinessMode,
  reducers: {
    setBusinessType: (_, {payload}: PayloadAction<BusinessMode>) => payload,
  },
});

export const eventBusinessType = slice.actions;
export default slice.reducer;
