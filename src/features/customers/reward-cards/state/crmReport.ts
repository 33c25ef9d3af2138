import {createSlice} from '@reduxjs/toolkit';

import type {GetCrmReportFieldsFragment} from '@/services/graphql/types.generated';

import {fieldSetters} from '@/store/fieldSetters';

type State = {crmReport?: GetCrmReportFieldsFragment | null; isFetching: boolean};

const initialState: State = {isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'crmReport',
  initialState,
  reducers: {setCRMReport: set('crmReport'), setFetching: set('isFetching')},
});

export const eventCrmReport = slice.actions;
export default slice.reducer;
