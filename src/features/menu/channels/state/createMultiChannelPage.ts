import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from '@/store/pageForm';

/** `imageUrl`: the channel's photo, or the address on the device of one that isn't sent yet. */
export type CreateMultiChannelPage = {imageUrl: Field<string>; name: Field<string>};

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
