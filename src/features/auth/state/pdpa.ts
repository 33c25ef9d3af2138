import {createSlice} from '@reduxjs/toolkit';

import type {GetConsentPdpaAgreementQuery, GetUserConsentPdpaQuery} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

export type ConsentAgreement = AnswerPart<GetConsentPdpaAgreementQuery, ['my', 'consent', 'consents', 'data', number]>;
/** `accepted` is null for what the user never answered. */
export type UserConsentRecord = AnswerPart<GetUserConsentPdpaQuery, ['my', 'consent', 'userConsents', 'data', number]>;

/** The consents to the use of personal data, and the user's answers. */
type State = {status: UserConsentRecord[]; consents: ConsentAgreement[]; isFetching: boolean};

const initialState: State = {status: [], consents: [], isFetching: false};
const {set, keep} = fieldSetters<State>();

const slice = createSlice({
  name: 'pdpa',
  initialState,
  reducers: {setPdpaStatus: keep('status'), setPdpaAgreement: keep('consents'), setPdpaFetching: set('isFetching')},
});

export const eventPdpa = slice.actions;
export default slice.reducer;
