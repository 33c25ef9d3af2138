import {combineReducers, createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/** The GP summary as the REST API returns it. The app doesn't read its fields. */
type State = {value: unknown; isFetching: boolean};

const initialState: State = {value: {}, isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const gpSummary = createSlice({
  name: 'gpSummary',
  initialState,
  reducers: {setGPSummary: setIfGiven('value'), setGPSummaryFetching: set('isFetching')},
});

export const eventGpSummary = gpSummary.actions;
export default combineReducers({gpSummary: gpSummary.reducer});
