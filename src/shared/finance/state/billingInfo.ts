/*
 * Keeps billing details in the store with a flag for a running request, and drops both when the
 * shop changes.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {CoreBusinessFieldsFragment} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import {shopChanged} from '@/store/shopChanged';

/**
 * Without null and undefined, so that a missing `value` in the state stands for details that
 * aren't loaded.
 */
export type BillingInfo = NonNullable<CoreBusinessFieldsFragment['billingInfo']>;

type State = {value?: BillingInfo; isFetching: boolean};

const initialState: State = {isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'billingInfo',
  initialState,
  reducers: {setBillingInfo: setIfGiven('value'), setBillingInfoFetching: set('isFetching')},
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventBillingInfo = slice.actions;
export default slice.reducer;
