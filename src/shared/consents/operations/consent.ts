import type {UnknownAction} from '@reduxjs/toolkit';

import {navigate} from '@/base/navigate';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {AcceptConsentMutation} from '@/services/graphql/types.generated';
import {actionsInsightAlert} from '@/store/operations/insightAlert';
import {actionsPopup} from '@/store/operations/popup';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';
import type {UserConsent} from '@/store/userConsent';
import {whileFetching} from '@/store/whileFetching';

/** Opens a screen that asks for a consent. Until the user has answered, no popups open. */
export const openConsentScreen =
  (route: 'termsCondition' | 'sensitiveInformation'): AppThunk =>
  dispatch => {
    dispatch(actionsPopup.setDisable(true, 'consents'));
    dispatch(actionsInsightAlert.resetInsight());
    navigate(route);
  };

/** Functions that read and change one consent in the store. */
export type ConsentAccess = {
  setFetching: (isFetching: boolean) => UnknownAction;
  getConsent: (state: RootState) => UserConsent | undefined;
  setConsent: (consent: UserConsent) => UnknownAction;
};

export type ConsentAccepted = NonNullable<AcceptConsentMutation['userTermsAndConditionsCreate']>;

/** Accepts a consent. `consentId`: id of the text's version. */
export const acceptConsent =
  (consentId: number, {setFetching, getConsent, setConsent}: ConsentAccess): AppThunk<Promise<ConsentAccepted>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    return whileFetching(dispatch, setFetching, async () => {
      const response = await getGraphqlSdk().acceptConsent({in: {userId, consentId}});
      const accepted = required(response.userTermsAndConditionsCreate);
      const consent = getConsent(getState());
      if (consent) dispatch(setConsent({...consent, value: true, shouldShow: false}));
      return accepted;
    });
  };

/** Keeps the app from asking for the consent again until it restarts. Only changes the store: the server isn't told. */
export const putOffConsent =
  ({getConsent, setConsent}: ConsentAccess): AppThunk =>
  (dispatch, getState) => {
    const consent = getConsent(getState());
    if (consent) dispatch(setConsent({...consent, shouldShow: false}));
  };
