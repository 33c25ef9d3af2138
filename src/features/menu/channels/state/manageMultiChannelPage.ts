import {createSlice} from '@reduxjs/toolkit';

import type {CoreMenuItemInMultiChannelFragment} from '@/services/graphql/types.generated';

import {mergeFields} from '@/store/pageForm';

export type ManageMultiChannelPage = {isFetching: boolean; menuPrices: CoreMenuItemInMultiChannelFragment[]};

const initialState: ManageMultiChannelPage = {isFetching: false, menuPrices: []};

const slice = createSlice({
  name: 'manageMultiChannelPage',
  initialState,
  reducers: {
    setManageMultiChannelPage: mergeFields<ManageMultiChannelPage>(),
    resetManageMultiChannelPage: () => initialState,
  },
});

export const eventManageMultiChannelPage = slice.actions;
export default slice.reducer;
