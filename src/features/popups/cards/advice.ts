import {openAppLink} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {dateLib} from '@/i18n/dates';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import type {InsightAlert} from '@/store/state/insightAlert';
import {PopupName} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';

import {openOutside} from '@/ui/alertIfDeviceFails';
import {customToast} from '@/ui/customToast';

// On some screens, the platform gives a shop advice (`InsightAlert`): in a popup, or in a toast at the top or bottom.

/** `accept`: ids of accepted advice. `later`: the times at which staff have put off the screen's advice for a day. */
type Answers = {accept?: string[]; later?: (string | Date)[]};

/** Returns a copy of all stored answers, in which `addAnswer` has changed the managed shop's answers on one screen. */
function withAnswer({restaurant, storage}: RootState, route: string, addAnswer: (answers: Answers) => Answers) {
  const allAnswers = storage.insightAlert;
  const businessId = restaurant.value?.id;
  if (!businessId) return allAnswers;
  const routeAnswers = allAnswers[route] ?? {};
  return {...allAnswers, [route]: {...routeAnswers, [businessId]: addAnswer(routeAnswers[businessId] ?? {})}};
}

/** Closes the advice. It shows again tomorrow, or at the next visit of the screen: the server decides. */
export const postponeAdvice =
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

export const acceptAdvice =
  (route: string): AppThunk =>
  (dispatch, getState) => {
    const advice = getState().insightAlert.value;
    if (!advice) return;
    const answers = withAnswer(getState(), route, ({accept: ids = [], ...rest}) => ({
      ...rest,
      accept: [...ids, advice.id],
    }));
    void execPromise(dispatch(actionsStorage.set('insightAlert', answers)));

    const {actionType, survey} = advice.primaryAction ?? {};
    const opensPage = actionType === 'LINK' || actionType === 'DEEPLINK';
    const asksIfUseful = actionType === 'SURVEY' || (survey && opensPage);
    if (asksIfUseful) {
      // Useful or not, the advice's page opens next. With the action "SURVEY", this page is another survey.
      dispatch(askIfUseful(advice));
      return;
    }
    if (advice.type !== 'POPUP') customToast.hide();
    openAdvicePage(advice);
  };

/** Asks whether the advice was useful: in a popup if the advice was a popup, else in a toast. */
const askIfUseful =
  ({type}: InsightAlert): AppThunk =>
  dispatch => {
    if (type === 'POPUP') dispatch(actionsPopup.show(PopupName.insightSurveyDialog));
    else customToast.show({type: 'insightSurvey', position: type === 'TOP' ? 'top' : 'bottom'});
  };

export function openAdvicePage(advice?: InsightAlert) {
  const {actionType, url} = advice?.primaryAction ?? {};
  if (!url) return;
  if (actionType === 'LINK') void openOutside(url);
  if (actionType === 'DEEPLINK') openAppLink(url);
  if (actionType === 'SURVEY') navigate('omxWebview', {url, headerRightShown: false});
}
