import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, getHomeScreenName, goBack, navigate} from '@/base/navigate';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {CreateCorviBkConsentMutation, GetUserConsentsQuery} from '@/services/graphql/types.generated';
import {findConsent, queryUserConsents} from '@/shared/consents/findConsents';
import {acceptConsent, type ConsentAccepted} from '@/shared/consents/operations/consent';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {eventDataSharingConsent, eventTermOfService} from '@/shared/lending/state/coLending';
import {isManagedShop} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {consentKeys} from '../consentKeys';
import {loanOffers} from './loanOffers';

const {dataSharingKey, termOfServiceKey} = consentKeys;

/** Store access for the two consents that a loan needs. */
const consentAccess = {
  [dataSharingKey]: {
    setFetching: eventDataSharingConsent.setDataSharingFetching,
    getConsent: ({coLending}: RootState) => coLending.dataSharingConsent.value,
    setConsent: eventDataSharingConsent.setDataSharingSuccess,
  },
  [termOfServiceKey]: {
    setFetching: eventTermOfService.setTermOfServiceFetching,
    getConsent: ({coLending}: RootState) => coLending.termOfService.value,
    setConsent: eventTermOfService.setTermOfServiceSuccess,
  },
};
type ConsentKey = keyof typeof consentAccess;

/** The part of `actionsCoLending` for the consents that a loan needs. */
export const loanConsents = {
  /** Loads one of the two consents. */
  update:
    (consentKey: ConsentKey): AppThunk<Promise<GetUserConsentsQuery['my']>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const {setFetching, setConsent} = consentAccess[consentKey];
      const my = await whileFetching(dispatch, setFetching, () =>
        queryUserConsents({userId, consentKeys: [consentKey]}),
      );
      const consent = findConsent(my.userTermsAndConditions, consentKey);
      if (consent) dispatch(setConsent(consent));
      return my;
    },

  /** Accepts one of the two consents, closes its page and opens the next one. */
  set:
    (consentId: number, consentKey: ConsentKey): AppThunk<Promise<ConsentAccepted>> =>
    async (dispatch, getState) => {
      const routeBefore = getCurrentRoute();
      const accepted = await dispatch(acceptConsent(consentId, consentAccess[consentKey]));
      const hasSignedOut = !consentAccess[consentKey].getConsent(getState());
      if (hasSignedOut) return accepted;
      const isDataSharing = consentKey === dataSharingKey;
      if (isDataSharing) {
        fireAndForget(dispatch(actionsPdpa.updateStatus()));
        fireAndForget(dispatch(loanOffers.getLoanBorrowerCandidate()));
      }
      // If the user has opened another page meanwhile, such as an order, stay there.
      if (getCurrentRoute() !== routeBefore) return accepted;
      // Close the consent page, so that going back doesn't show it again.
      goBack();
      navigate(isDataSharing ? 'colendingConsentAccepted' : getHomeScreenName());
      return accepted;
    },

  /** Accepts the bank's terms. If the bank refuses, the response has an `errorStatus`: the caller tells the user. */
  acceptCorviBkConsent:
    (candidateId: string, businessId: number): AppThunk<Promise<CreateCorviBkConsentMutation>> =>
    async dispatch => {
      const response = await getGraphqlSdk().createCorviBKConsent({in: {candidateId, businessId}});
      const accepted = response.createCorviBKConsent?.acceptedConsent;
      if (accepted && isManagedShop(businessId)) dispatch(eventTermOfService.setAcceptCorviBkConsent(accepted));
      return response;
    },
};
