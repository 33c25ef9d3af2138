import {openAppLink} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {isThaiLocale, t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import type {InsightAlert} from '@/store/state/insightAlert';
import {PopupName} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';

import {openOutside} from '@/ui/alertIfDeviceFails';
import {customToast} from '@/ui/customToast';

type Answers = {accept?: string[]; later?: (string | Date)[]};

/** The settings' record of what was answered where, with a change to the screen and business at hand. */
function withAnswer({restaurant, storage}: RootState, route: string, addAnswer: (answers: Answers) => Answers) {
  const allAnswers = storage.insightAlert;
  const businessId = restaurant.value?.id;
  if (!businessId) return allAnswers;
  const routeAnswers = allAnswers[route] ?? {};
  return {...allAnswers, [route]: {...routeAnswers, [businessId]: addAnswer(routeAnswers[businessId] ?? {})}};
}

/** The alert comes back tomorrow where it says so, else with the next visit. */
const later =
  (route: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().insightAlert.value?.secondaryAction?.actionType === 'REMIND_TOMORROW') {
      const answers = withAnswer(getState(), route, ({later: times = [], ...rest}) => ({
        ...rest,
        later: [...times, dateLib().toDate()],
      }));
      await execPromise(dispatch(actionsStorage.set('insightAlert', answers)));
    }
    customToast.hide();
  };

const accept =
  (route: string): AppThunk =>
  (dispatch, getState) => {
    const alert = getState().insightAlert.value;
    if (!alert) return;
    const answers = withAnswer(getState(), route, ({accept: ids = [], ...rest}) => ({
      ...rest,
      accept: [...ids, alert.id],
    }));
    void execPromise(dispatch(actionsStorage.set('insightAlert', answers)));

    const {actionType, survey} = alert.primaryAction ?? {};
    const opensPage = actionType === 'LINK' || actionType === 'DEEPLINK';
    if (actionType === 'SURVEY' || (survey && opensPage)) {
      dispatch(openSurvey(alert));
      return;
    }
    if (alert.type !== 'POPUP') customToast.hide();
    followInsight(alert);
  };

/** Asks whether the alert was useful, in the alert's own form. */
const openSurvey =
  ({type}: InsightAlert): AppThunk =>
  dispatch => {
    if (type === 'POPUP') dispatch(actionsPopup.show(PopupName.insightSurveyDialog));
    else customToast.show({type: 'insightSurvey', position: type === 'TOP' ? 'top' : 'bottom'});
  };

/** Goes where the alert's main button leads. */
export function followInsight(alert?: InsightAlert) {
  const {actionType, url} = alert?.primaryAction ?? {};
  if (!url) return;
  if (actionType === 'LINK') void openOutside(url);
  if (actionType === 'DEEPLINK') openAppLink(url);
  if (actionType === 'SURVEY') navigate('omxWebview', {url, headerRightShown: false});
}

/** The answers to the insight alert on show, and the texts of the survey that may follow. */
export function useInsightAlert() {
  const dispatch = useAppDispatch();
  const alert = useAppSelector(state => state.insightAlert.value);
  const texts = useRemoteConfigValue('insightAlert')[alert?.id ?? ''];
  const language = isThaiLocale() ? 'th' : 'en';
  const currentRoute = getCurrentRoute();
  const route = currentRoute === 'mainMenu' ? 'manageBranch' : currentRoute;
  return {
    later: () => dispatch(later(route)),
    accept: () => dispatch(accept(route)),
    surveyTitle: texts?.title[language] || t('insight.survey.title'),
    surveyDescription: texts?.description[language] || t('insight.survey.description'),
    surveyPrimary: texts?.primary?.[language] || t('insight.survey.primaryButton'),
    surveySecondary: texts?.secondary?.[language] || t('insight.survey.secondaryButton'),
    surveyIcon: texts?.showIcon ?? true,
  };
}
