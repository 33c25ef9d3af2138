import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from '@/store/pageForm';

export type CreateMultiChannelPage = {imageUrl: Field<string>; name: Field<string>; isFetching: boolean};

const initialState: CreateMultiChannelPage = {imageUrl: {value: ''}, name: {value: ''}, isFetching: false};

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
