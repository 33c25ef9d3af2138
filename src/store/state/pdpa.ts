import {createSlice} from '@reduxjs/toolkit';

import type {GetConsentPdpaAgreementQuery, GetUserConsentPdpaQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '../fieldSetters';
import type {ResponsePart} from '../responsePart';

export type ConsentAgreement = ResponsePart<
  GetConsentPdpaAgreementQuery,
  ['my', 'consent', 'consents', 'data', number]
>;
/** `accepted`: null until the user answers. */
export type UserConsentRecord = ResponsePart<
  GetUserConsentPdpaQuery,
  ['my', 'consent', 'userConsents', 'data', number]
>;

/** The consents to the use of personal data (PDPA), and in `status` the user's answers. */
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

/** The consent to analytics by outside services. */
export const behaviorConsentKey = 'omx-behavior-consent';

/** The consent to share data with lending partners. Only the lending pages ask for it. */
export const dataSharingKey = 'omx-co-lending-data-sharing';

/** True if the user still has to answer a consent after the login. */
export const shouldShowPDPAPopup = (status: Pick<UserConsentRecord, 'key' | 'accepted'>[] = []) =>
  status.some(({key, accepted}) => key !== dataSharingKey && accepted === null);

/** True if the user has answered no consent yet, or if no answers are loaded. */
export const pdpaStatusHasNeverBeenConsented = (status: Pick<UserConsentRecord, 'accepted'>[] = []) =>
  status.every(({accepted}) => accepted === null);
