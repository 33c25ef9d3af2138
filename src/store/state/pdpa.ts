import {createSlice} from '@reduxjs/toolkit';

import type {GetConsentPdpaAgreementQuery, GetUserConsentPdpaQuery} from '@/services/graphql/types.generated';
import type {AnswerPart} from '../answerPart';
import {fieldSetters} from '../fieldSetters';

export type ConsentAgreement = AnswerPart<GetConsentPdpaAgreementQuery, ['my', 'consent', 'consents', 'data', number]>;
/** The user's answer to one consent. `accepted`: null until the user answers. */
export type UserConsentRecord = AnswerPart<GetUserConsentPdpaQuery, ['my', 'consent', 'userConsents', 'data', number]>;

/** `consents`: the consents to the use of personal data (PDPA, Thailand's privacy law). `status`: the user's answers. */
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

/** Key of the consent to the analytics of outside services. */
export const behaviorConsentKey = 'omx-behavior-consent';

/** Key of the consent to share data with lending partners. Only the lending pages ask for this consent. */
export const dataSharingKey = 'omx-co-lending-data-sharing';

/** True if the app has to ask for a consent after the login, since the user hasn't answered it yet. */
export const shouldShowPDPAPopup = (status: Pick<UserConsentRecord, 'key' | 'accepted'>[] = []) =>
  status.some(({key, accepted}) => key !== dataSharingKey && accepted === null);

/** True if the user has answered none of the consents, or if none are loaded. */
export const pdpaStatusHasNeverBeenConsented = (status: Pick<UserConsentRecord, 'accepted'>[] = []) =>
  status.every(({accepted}) => accepted === null);
