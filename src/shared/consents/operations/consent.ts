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

/** Opens a screen that the user can't pass without an answer. Popups wait until the last such screen is left. */
export const openConsentScreen =
  (route: 'termsCondition' | 'sensitiveInformation'): AppThunk =>
  dispatch => {
    dispatch(actionsPopup.setDisable(true, 'consents'));
    dispatch(actionsInsightAlert.resetInsight());
    navigate(route);
  };

export type ConsentSlice = {
  setFetching: (isFetching: boolean) => UnknownAction;
  getHeld: (state: RootState) => UserConsent | undefined;
  setHeld: (consent: UserConsent) => UnknownAction;
};

export type ConsentAccepted = NonNullable<AcceptConsentMutation['userTermsAndConditionsCreate']>;

/** Accepts one version of a consent and marks the record that the slice holds. */
export const acceptConsent =
  (consentId: number, {setFetching, getHeld, setHeld}: ConsentSlice): AppThunk<Promise<ConsentAccepted>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    return whileFetching(dispatch, setFetching, async () => {
      const answer = await getGraphqlSdk().acceptConsent({in: {userId, consentId}});
      const accepted = required(answer.userTermsAndConditionsCreate);
      const held = getHeld(getState());
      if (held) dispatch(setHeld({...held, value: true, shouldShow: false}));
      return accepted;
    });
  };

/** Leaves the question to the next start, for who couldn't read what it is about. */
export const putOffConsent =
  ({getHeld, setHeld}: ConsentSlice): AppThunk =>
  (dispatch, getState) => {
    const held = getHeld(getState());
    if (held) dispatch(setHeld({...held, shouldShow: false}));
  };
