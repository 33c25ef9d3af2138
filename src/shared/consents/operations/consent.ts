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

/** Opens a consent screen. The user can't leave it without an answer, and no popups open until then. */
export const openConsentScreen =
  (route: 'termsCondition' | 'sensitiveInformation'): AppThunk =>
  dispatch => {
    dispatch(actionsPopup.setDisable(true, 'consents'));
    dispatch(actionsInsightAlert.resetInsight());
    navigate(route);
  };

/** A slice with a consent in its store field. `getHeld` and `setHeld` read and write the consent's record. */
export type ConsentSlice = {
  setFetching: (isFetching: boolean) => UnknownAction;
  getHeld: (state: RootState) => UserConsent | undefined;
  setHeld: (consent: UserConsent) => UnknownAction;
};

export type ConsentAccepted = NonNullable<AcceptConsentMutation['userTermsAndConditionsCreate']>;

/** Accepts a consent on the server, and marks its record in the store as accepted. `consentId`: id of the text's version. */
export const acceptConsent =
  (consentId: number, {setFetching, getHeld, setHeld}: ConsentSlice): AppThunk<Promise<ConsentAccepted>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    return whileFetching(dispatch, setFetching, async () => {
      const response = await getGraphqlSdk().acceptConsent({in: {userId, consentId}});
      const accepted = required(response.userTermsAndConditionsCreate);
      const consent = getHeld(getState());
      if (consent) dispatch(setHeld({...consent, value: true, shouldShow: false}));
      return accepted;
    });
  };

/** Stops asking for a consent until the app starts again, also if the user's answer doesn't reach the server. */
export const putOffConsent =
  ({getHeld, setHeld}: ConsentSlice): AppThunk =>
  (dispatch, getState) => {
    const consent = getHeld(getState());
    if (consent) dispatch(setHeld({...consent, shouldShow: false}));
  };
