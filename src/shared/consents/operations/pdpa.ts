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
import {setTrackingEnabled} from '../collection';

const userIdOf = (state: RootState) => requireUserId(state, 'User id not found');
const locale = () => (isThaiLocale() ? TGenLocale.Th : TGenLocale.En);

export async function getConsentPDPAAgreement(variables: GetConsentPdpaAgreementQueryVariables) {
  const {my} = await getGraphqlSdk().getConsentPDPAAgreement(variables);
  return my.consent?.consents?.data;
}

export async function getUserConsentPDPA(variables: GetUserConsentPdpaQueryVariables) {
  const {my} = await getGraphqlSdk().getUserConsentPDPA(variables);
  return my.consent?.userConsents?.data;
}

const tellTracker = (answers: Pick<UserConsentRecord, 'id' | 'key' | 'accepted'>[]) =>
  kelvraAnalytics.setConsents(answers.map(({id, key, accepted}) => ({id, key, accepted: accepted === true})));

/** Switches the outside services by the stored answer. Someone who was never asked changes nothing. */
async function followBehaviorConsent(status: UserConsentRecord[]) {
  const behavior = status.find(({key}) => key === behaviorConsentKey);
  if (!behavior || pdpaStatusHasNeverBeenConsented(status)) return;

  const isOn = behavior.accepted === true;
  await setTrackingEnabled(isOn);
  fireAndForget(attribution.setStopped(!isOn));
  if (!isOn) return;
  customTrackEvent({ec: 'app_open', ea: EVENT_ACTION.impress});
  fireAndForget(askToTrack());
}

/** What the user has agreed to, by the server: all that goes by it follows. */
const takeStatus =
  (status: UserConsentRecord[]): AppThunk =>
  dispatch => {
    dispatch(eventPdpa.setPdpaStatus(status));
    tellTracker(status);
    // Nobody waits for the outside services that it switches.
    fireAndForget(followBehaviorConsent(status));
  };

const loadStatus = (userId: number, agreements: ConsentAgreement[] = []) =>
  getUserConsentPDPA({userId, userConsentInput: {keys: agreements.map(({key}) => key), locale: locale()}});

const loadAgreements =
  (userId: number): AppThunk<Promise<ConsentAgreement[] | undefined>> =>
  async dispatch => {
    const agreements = await getConsentPDPAAgreement({userId, locale: locale()});
    dispatch(eventPdpa.setPdpaAgreement(agreements));
    return agreements;
  };

/** Consents to the use of personal data. */
export const actionsPdpa = {
  /** Unused. Loads what the app asks the user's consent for. */
  update: (): AppThunk<Promise<ConsentAgreement[] | undefined>> => async (dispatch, getState) => {
    const userId = userIdOf(getState());
    return whileFetching(dispatch, eventPdpa.setPdpaFetching, () => dispatch(loadAgreements(userId)));
  },

  /** Loads what the user has agreed to, and asks for what is missing. */
  updateStatus: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const userId = userIdOf(getState());
    await whileFetching(dispatch, eventPdpa.setPdpaFetching, async () => {
      const agreements = await dispatch(loadAgreements(userId));
      const status = await loadStatus(userId, agreements);
      if (!status) return;

      dispatch(takeStatus(status));
      // The terms and the sensitive information come first; their screens lead on to this one.
      if (isLoginConsentOpen() || !shouldShowPDPAPopup(status)) return;
      dispatch(actionsPopup.setDisable(true, 'consents'));
      navigate('pdpaAgreement');
    });
  },

  /** Asks whether the user has answered on another device: those answers hold here, too. */
  isAnswered: (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    const status = await loadStatus(userIdOf(getState()), getState().pdpa.consents);
    if (!status || shouldShowPDPAPopup(status)) return false;
    dispatch(takeStatus(status));
    return true;
  },

  /** Saves the user's answers. */
  setStatus:
    (consents: ConsentAnswerInput[]): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, eventPdpa.setPdpaFetching, async () => {
        const answer = await getGraphqlSdk().createUserConsentPDPA({in: {consents}});
        dispatch(eventPdpa.setPdpaStatus(answer.userConsentCreate?.data));
        tellTracker(consents);
      }),
};
