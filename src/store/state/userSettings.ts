/*
 * Holds the signed-in user's settings beside two flags for their loading. Separate actions set the
 * three fields, so whoever loads the settings has to report start, result and failure one by one.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetUserSettingsQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '../fieldSetters';
import type {ResponsePart} from '../responsePart';

export type UserSettings = ResponsePart<GetUserSettingsQuery, ['my', 'userSettings']>;

type State = {isFetching: boolean; value?: UserSettings; isError: boolean};

const initialState: State = {isFetching: false, isError: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'userSettings',
  initialState,
  reducers: {isFetching: set('isFetching'), setUserSettings: setIfGiven('value'), setError: set('isError')},
});

/**
 * `isFetching` in here is an action creator, not the flag of the same name.
 */
export const eventUserSettings = slice.actions;
export default slice.reducer;
