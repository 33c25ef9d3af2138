import {fireAndForget} from '@/base/fireAndForget';
import {isLoginConsentOpen, navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {attribution} from '@/device/attribution';
import {askToTrack} from '@/device/trackingPermission';
import {isThaiLocale} from '@/i18n/i18n';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';
import {TGenLocale} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  ConsentAnswerInput,
  GetConsentPdpaAgreementQueryVariables,
  GetUserConsentPdpaQueryVariables,
} from '@/services/graphql/types.generated';
import {actionsPopup} from '@/store/operations/popup';
import {requireUserId} from '@/store/requireUserId';
import {
  behaviorConsentKey,
  type ConsentAgreement,
  eventPdpa,
  pdpaStatusHasNeverBeenConsented,
  shouldShowPDPAPopup,
  type UserConsentRecord,
} from '@/store/state/pdpa';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {setTrackingEnabled} from '../trackingEnabled';

// Consents to the use of personal data (PDPA). An "agreement" is the text of a consent, a "status" the user's answer.

const userIdOf = (state: RootState) => requireUserId(state, 'User id not found');
const currentConsentLocale = () => (isThaiLocale() ? TGenLocale.Th : TGenLocale.En);

export async function getConsentPDPAAgreement(variables: GetConsentPdpaAgreementQueryVariables) {
  const {my} = await getGraphqlSdk().getConsentPDPAAgreement(variables);
  return my.consent?.consents?.data;
}

export async function getUserConsentPDPA(variables: GetUserConsentPdpaQueryVariables) {
  const {my} = await getGraphqlSdk().getUserConsentPDPA(variables);
  return my.consent?.userConsents?.data;
}

const sendToAnalytics = (answers: Pick<UserConsentRecord, 'id' | 'key' | 'accepted'>[]) =>
  kelvraAnalytics.setConsents(answers.map(({id, key, accepted}) => ({id, key, accepted: accepted === true})));

/** Switches tracking services by the user's answer. Changes nothing before the first answer to any consent. */
async function applyBehaviorConsent(answers: UserConsentRecord[]) {
  const behavior = answers.find(({key}) => key === behaviorConsentKey);
  if (!behavior || pdpaStatusHasNeverBeenConsented(answers)) return;

  const isOn = behavior.accepted === true;
  await setTrackingEnabled(isOn);
  fireAndForget(attribution.setStopped(!isOn));
  if (!isOn) return;
  customTrackEvent({ec: 'app_open', ea: EVENT_ACTION.impress});
  fireAndForget(askToTrack());
}

const applyAnswers =
  (answers: UserConsentRecord[]): AppThunk =>
  dispatch => {
    dispatch(eventPdpa.setPdpaStatus(answers));
    sendToAnalytics(answers);
    // Not awaited: the tracking services may be slow.
    fireAndForget(applyBehaviorConsent(answers));
  };

const loadAnswers = (userId: number, agreements: ConsentAgreement[] = []) =>
  getUserConsentPDPA({
    userId,
    userConsentInput: {keys: agreements.map(({key}) => key), locale: currentConsentLocale()},
  });

const loadAgreements =
  (userId: number): AppThunk<Promise<ConsentAgreement[] | undefined>> =>
  async dispatch => {
    const agreements = await getConsentPDPAAgreement({userId, locale: currentConsentLocale()});
    dispatch(eventPdpa.setPdpaAgreement(agreements));
    return agreements;
  };

export const actionsPdpa = {
  /** Unused. Loads the agreements. */
  update: (): AppThunk<Promise<ConsentAgreement[] | undefined>> => async (dispatch, getState) => {
    const userId = userIdOf(getState());
    return whileFetching(dispatch, eventPdpa.setPdpaFetching, () => dispatch(loadAgreements(userId)));
  },

  /** Loads the user's answers, and asks for missing ones. */
  updateStatus: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const userId = userIdOf(getState());
    await whileFetching(dispatch, eventPdpa.setPdpaFetching, async () => {
      const agreements = await dispatch(loadAgreements(userId));
      const answers = await loadAnswers(userId, agreements);
      if (!answers) return;

      dispatch(applyAnswers(answers));
      // If another consent screen is open, it opens `pdpaAgreement` when the user has answered.
      if (isLoginConsentOpen() || !shouldShowPDPAPopup(answers)) return;
      dispatch(actionsPopup.setDisable(true, 'consents'));
      navigate('pdpaAgreement');
    });
  },

  /** Asks the server whether the user has answered by now, maybe on another device. If so, applies the answers. */
  checkIfAnswered: (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    const answers = await loadAnswers(userIdOf(getState()), getState().pdpa.consents);
    if (!answers || shouldShowPDPAPopup(answers)) return false;
    dispatch(applyAnswers(answers));
    return true;
  },

  /** Sends the user's answers. The consent screen has already switched tracking. */
  setStatus:
    (answers: ConsentAnswerInput[]): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, eventPdpa.setPdpaFetching, async () => {
        const response = await getGraphqlSdk().createUserConsentPDPA({in: {consents: answers}});
        dispatch(eventPdpa.setPdpaStatus(response.userConsentCreate?.data));
        sendToAnalytics(answers);
      }),
};
