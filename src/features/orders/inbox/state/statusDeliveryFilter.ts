import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/** The list that a cloud kitchen's delivering tab shows. */
type State = {status: string};

const initialState: State = {status: 'FINDING_DRIVER'};

const slice = createSlice({
  name: 'statusDeliveryFilter',
  initialState,
  reducers: {setStatusDeliveryFilter: fieldSetters<State>().set('status')},
});

export const eventStatusDeliveryFilter = slice.actions;
export default slice.reducer;
