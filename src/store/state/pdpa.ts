import {createSlice} from '@reduxjs/toolkit';

import type {GetConsentPdpaAgreementQuery, GetUserConsentPdpaQuery} from '@/services/graphql/types.generated';
import type {AnswerPart} from '../answerPart';
import {fieldSetters} from '../fieldSetters';

export type ConsentAgreement = AnswerPart<GetConsentPdpaAgreementQuery, ['my', 'consent', 'consents', 'data', number]>;
/** `accepted` is null for what the user never answered. */
export type UserConsentRecord = AnswerPart<GetUserConsentPdpaQuery, ['my', 'consent', 'userConsents', 'data', number]>;

/** The consents to the use of personal data, and the user's answers. */
type State = {status: UserConsentRecord[]; consents: ConsentAgreement[]; isFetching: boolean};

const initialState: State = {status: [], consents: [], isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'pdpa',
  initialState,
  reducers: {
    setPdpaStatus: setIfGiven('status'),
    setPdpaAgreement: setIfGiven('consents'),
    setPdpaFetching: set('isFetching'),
  },
});

export const eventPdpa = slice.actions;
export default slice.reducer;

/** Whether the outside services may watch how the app is used. */
export const behaviorConsentKey = 'omx-behavior-consent';

/** Sharing with lending partners is asked for by the lending pages, at their own time. */
export const dataSharingKey = 'omx-co-lending-data-sharing';

/** Whether an answer is missing that the app has to ask for before anything else. */
export const shouldShowPDPAPopup = (status: Pick<UserConsentRecord, 'key' | 'accepted'>[] = []) =>
  status.some(({key, accepted}) => key !== dataSharingKey && accepted === null);

/** Also true for a user of whom no answer is known. */
export const pdpaStatusHasNeverBeenConsented = (status: Pick<UserConsentRecord, 'accepted'>[] = []) =>
  status.every(({accepted}) => accepted === null);
