import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from '@/store/formFields';
import type {MultiChannel} from './multiChannel';

/** The form for the name and the photo of a sales channel. */
export type CreateMultiChannelPage = {
  /** The address of the channel's photo, or the local address of a photo that isn't uploaded yet. */
  imageUrl: Field<string>;
  name: Field<string>;
  /** The new channel, if it was created but saving its items failed. The next save continues with it. */
  createdChannel?: MultiChannel;
  /** The `imageUrl` with which `createdChannel` was saved. */
  createdImageUrl?: string;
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
