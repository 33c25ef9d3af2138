import {createSlice} from '@reduxjs/toolkit';

import {mergeFields} from '@/store/formFields';
import type {ChannelItem} from '../channelItem';

/** The form for the items of a sales channel. `menuPrices`: the items, each with its price. */
export type ManageMultiChannelPage = {menuPrices: ChannelItem[]};

const initialState: ManageMultiChannelPage = {menuPrices: []};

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
