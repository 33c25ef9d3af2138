import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetCrmReportFieldsFragment, GetCrmReportQueryVariables} from '@/services/graphql/types.generated';

import {fieldSetters} from '@/store/fieldSetters';

type State = {
  crmReport?: GetCrmReportFieldsFragment | null;
  /** The shop and the period of the newest request. */
  filter?: GetCrmReportQueryVariables;
};

const initialState: State = {};
const {set} = fieldSetters<State>();

export const isSameFilter = (one?: GetCrmReportQueryVariables, other?: GetCrmReportQueryVariables) =>
  JSON.stringify(one) === JSON.stringify(other);

const slice = createSlice({
  name: 'crmReport',
  initialState,
  reducers: {
    setCRMReport: set('crmReport'),
    /** Clears the report if the filter changes, so that it never shows another shop or period. */
    setFilter(state, {payload}: PayloadAction<GetCrmReportQueryVariables>) {
      if (isSameFilter(state.filter, payload)) return;
      delete state.crmReport;
      state.filter = payload;
    },
  },
});

export const eventCrmReport = slice.actions;
export default slice.reducer;
