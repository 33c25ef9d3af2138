/*
 * Loads, accepts and puts off the consent to the terms, and keeps it in the `termsCondition`
 * slice. `update` stores the loaded consent first and then decides whether to open the screen.
 * `set` and `putOff` hand over to the shared consent code, which reaches the slice through
 * `storeAccess`.
 */
import {isRouteOpen} from '@/base/navigate';
import type {GetUserConsentsQuery} from '@/services/graphql/types.generated';
import {fetchIsConsentAccepted, findConsent, queryUserConsents} from '@/shared/consents/findConsents';
import {
  acceptConsent,
  type ConsentAccess,
  openConsentScreen,
  putOffConsent,
} from '@/shared/consents/operations/consent';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventTermsCondition} from '../state/termsCondition';

const KEY = 'omx-terms-conditions';

const storeAccess: ConsentAccess = {
  setFetching: eventTermsCondition.setTermConditionFetching,
  getConsent: state => state.termsCondition.value,
  setConsent: eventTermsCondition.setTermConditionSuccess,
};

export const actionsTermCondition = {
  /** Loads the consent to the terms, and opens their screen if the user has to accept them. */
  update: (): AppThunk<Promise<GetUserConsentsQuery['my']>> => async (dispatch, getState) => {
    // Throws without a signed-in user, before the fetching mark is set or a request is sent.
    const userId = requireUserId(getState());
    const response = await whileFetching(dispatch, eventTermsCondition.setTermConditionFetching, () =>
      queryUserConsents({userId, consentKeys: [KEY]}),
    );
    const terms = findConsent(response.userTermsAndConditions, KEY);
    dispatch(eventTermsCondition.setTermConditionSuccess(terms));
    // `update` may run again while the user is still reading, so an open screen isn't opened
    // twice.
    if (terms?.shouldShow && !isRouteOpen('termsCondition')) dispatch(openConsentScreen('termsCondition'));
    return response;
  },

  /** Accepts the terms on the server. */
  set: (consentId: number) => acceptConsent(consentId, storeAccess),

  isAccepted: () => fetchIsConsentAccepted(KEY),

  putOff: () => putOffConsent(storeAccess),
};
