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

/** Opens a consent screen. Until the user has answered, no popups open. */
export const openConsentScreen =
  (route: 'termsCondition' | 'sensitiveInformation'): AppThunk =>
  dispatch => {
    dispatch(actionsPopup.setDisable(true, 'consents'));
    dispatch(actionsInsightAlert.resetInsight());
    navigate(route);
  };

/** Store access for one consent. `getConsent` and `setConsent` read and replace its record. */
export type ConsentSlice = {
  setFetching: (isFetching: boolean) => UnknownAction;
  getConsent: (state: RootState) => UserConsent | undefined;
  setConsent: (consent: UserConsent) => UnknownAction;
};

export type ConsentAccepted = NonNullable<AcceptConsentMutation['userTermsAndConditionsCreate']>;

/** Accepts a consent. `consentId`: id of the text's version. */
export const acceptConsent =
  (consentId: number, {setFetching, getConsent, setConsent}: ConsentSlice): AppThunk<Promise<ConsentAccepted>> =>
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

/** Stops asking for the consent until the app starts again, even if the user's answer doesn't reach the server. */
export const putOffConsent =
  ({getConsent, setConsent}: ConsentSlice): AppThunk =>
  (dispatch, getState) => {
    const consent = getConsent(getState());
    if (consent) dispatch(setConsent({...consent, shouldShow: false}));
  };
