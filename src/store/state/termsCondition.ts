import {createSlice} from '@reduxjs/toolkit';

import type {GetUserConsentsQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from '../answerPart';
import {fieldSetters} from '../fieldSetters';

/** What the server knows of the user and one consent. `shouldShow`: the app has to ask now. */
export type UserConsent = AnswerPart<GetUserConsentsQuery, ['my', 'userTermsAndConditions', number]>;

export type ConsentState = {value?: UserConsent; isFetching: boolean};

const initialState: ConsentState = {isFetching: false};
const {set, keep} = fieldSetters<ConsentState>();

const slice = createSlice({
  name: 'termsCondition',
  initialState,
  reducers: {
    setTermConditionSuccess: keep('value'),
    setTermConditionFetching: set('isFetching'),
    resetTermsCondition: () => initialState,
  },
});

export const eventTermsCondition = slice.actions;
export default slice.reducer;
