/*
 * Keeps the user's consent to the terms in the store: `update` reads the record and may open the
 * consent screen, and `set` accepts it through the shared `acceptConsent`. Both work on the same
 * value and fetching flag of the slice.
 */
import {getCurrentRoute} from '@/base/navigate';
import type {GetUserConsentsQuery} from '@/services/graphql/types.generated';

import {requireUserId} from '../requireUserId';
import {eventTermsCondition} from '../state/termsCondition';
import type {AppThunk} from '../types';
import {findConsent, queryUserConsents} from '../userConsents';
import {whileFetching} from '../whileFetching';
import {acceptConsent, openConsentScreen} from './consent';

/**
 * Used both to request the record and to find it in the response, so the two can't drift apart.
 */
const KEY = 'omx-terms-conditions';

export const actionsTermCondition = {
  /** Reads the terms' record, and opens their screen when the server wants the user's consent. */
  update: (): AppThunk<Promise<GetUserConsentsQuery['my']>> => async (dispatch, getState) => {
    const userId = requireUserId(getState());
    const my = await whileFetching(dispatch, eventTermsCondition.setTermConditionFetching, () =>
      queryUserConsents({userId, consentKeys: [KEY]}),
    );
    const terms = findConsent(my.userTermsAndConditions, KEY);
    dispatch(eventTermsCondition.setTermConditionSuccess(terms));
    // The route check keeps a repeated update from opening the screen on top of itself. Without a
    // record, nothing opens.
    if (terms?.shouldShow && getCurrentRoute() !== 'termsCondition') dispatch(openConsentScreen('termsCondition'));
    return my;
  },

  set: (consentId: number) =>
    acceptConsent(consentId, {
      setFetching: eventTermsCondition.setTermConditionFetching,
      // Has to read the same value that `setHeld` writes.
      getHeld: state => state.termsCondition.value,
      setHeld: eventTermsCondition.setTermConditionSuccess,
    }),
};
