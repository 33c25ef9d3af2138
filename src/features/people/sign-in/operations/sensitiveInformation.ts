import {isRouteOpen} from '@/base/navigate';
import {fetchIsConsentAccepted, getUserConsent} from '@/shared/consents/findConsents';
import {
  acceptConsent,
  type ConsentAccess,
  openConsentScreen,
  putOffConsent,
} from '@/shared/consents/operations/consent';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import type {UserConsent} from '@/store/userConsent';
import {whileFetching} from '@/store/whileFetching';
import {shouldShowSensitiveInfo} from '../sensitiveInfo';
import {eventSensitiveInformation} from '../state/sensitiveInformation';

const KEY = 'omx-app-sensitive-information-collecting';
/** The response about the second consent isn't used. */
const requestedKeys = [KEY, 'omx-sensitive-information-collecting'];

const storeAccess: ConsentAccess = {
  setFetching: eventSensitiveInformation.setSensitiveInfoFetching,
  getConsent: state => state.sensitiveInformation.value,
  setConsent: eventSensitiveInformation.setSensitiveInfoSuccess,
};

export const actionsSensitiveInformation = {
  /**
   * Loads the consent, and opens its screen if the user has to answer. `rights`: resolves when the user's permissions
   * are loaded, since only users who may sign contracts have to answer.
   */
  update:
    (rights?: Promise<unknown>): AppThunk<Promise<UserConsent | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const consent = await whileFetching(dispatch, eventSensitiveInformation.setSensitiveInfoFetching, () =>
        getUserConsent({userId, consentKeys: requestedKeys}, KEY),
      );
      if (!consent) return undefined;
      dispatch(eventSensitiveInformation.setSensitiveInfoSuccess(consent));
      await rights;
      const isAsking = ['termsCondition', 'sensitiveInformation'].some(isRouteOpen);
      if (!isAsking && shouldShowSensitiveInfo(getState(), consent.shouldShow))
        dispatch(openConsentScreen('sensitiveInformation'));
      return consent;
    },

  /** Accepts the consent on the server. */
  set: (consentId: number) => acceptConsent(consentId, storeAccess),

  isAccepted: () => fetchIsConsentAccepted(KEY, requestedKeys),

  putOff: () => putOffConsent(storeAccess),
};
