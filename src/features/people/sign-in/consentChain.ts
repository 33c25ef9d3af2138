import {type NavigationProp, type ParamListBase, StackActions} from '@react-navigation/native';

import {getStore} from '@/store/current';
import {selectFirstRoutes} from '@/store/firstRoutes';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {shouldShowPDPAPopup} from '@/store/state/pdpa';
import {shouldShowSensitiveInfo} from './sensitiveInfo';

type Question = 'termsCondition' | 'sensitiveInformation' | 'pdpaAgreement';

/** The questions after a sign-in, in their order. */
function nextQuestion(answered: Question): Question | undefined {
  const state = getStore().getState();
  if (answered === 'termsCondition' && shouldShowSensitiveInfo(state)) return 'sensitiveInformation';
  if (answered !== 'pdpaAgreement' && shouldShowPDPAPopup(state.pdpa.status)) return 'pdpaAgreement';
  return undefined;
}

/**
 * Replaces an answered question by the next one that is due, and the last by the first page. Either may lie under the
 * answered one, since the checks open their questions as they get to know of them: then it comes back, not a second one.
 */
export function goOnAfter(answered: Question, navigation: NavigationProp<ParamListBase>) {
  const next = nextQuestion(answered);
  const [firstPage] = selectFirstRoutes(getStore().getState());
  navigation.dispatch(StackActions.popTo(next ?? firstPage));
  if (next) return;
  const {dispatch} = getStore();
  dispatch(actionsRestaurant.showOnboarding());
  dispatch(actionsPopup.setDisable(false, 'consents'));
}
