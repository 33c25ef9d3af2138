import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from '@/store/pageForm';
import type {MultiChannel} from './multiChannel';

export type CreateMultiChannelPage = {
  /** The channel's photo, or the address on the device of one that isn't sent yet. */
  imageUrl: Field<string>;
  name: Field<string>;
  /** The new channel, once it is made: where its items were refused, the next save goes on from it. */
  createdChannel?: MultiChannel;
};

const initialState: CreateMultiChannelPage = {imageUrl: {value: ''}, name: {value: ''}};

const slice = createSlice({
  name: 'createMultiChannelPage',
  initialState,
  reducers: {
    setCreateMultiChannelPage: mergeFields<CreateMultiChannelPage>(),
    resetCreateMultiChannelPage: () => initialState,
  },
});

export const eventCreateMultiChannelPage = slice.actions;
export default slice.reducer;
