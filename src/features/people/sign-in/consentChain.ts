import {type NavigationProp, type ParamListBase, StackActions} from '@react-navigation/native';

import {isLoginConsentOpen, isRouteOpen, type Question} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {shouldShowPDPAPopup} from '@/store/state/pdpa';
import {shouldShowSensitiveInfo} from './sensitiveInfo';

/** The questions after a sign-in, in their order. */
function getNextConsent(answered: Question): Question | undefined {
  const state = getStore().getState();
  if (answered === 'termsCondition' && shouldShowSensitiveInfo(state)) return 'sensitiveInformation';
  if (answered !== 'pdpaAgreement' && shouldShowPDPAPopup(state.pdpa.status)) return 'pdpaAgreement';
  return undefined;
}

/**
 * Replaces an answered question by the next one that is due. That may lie below, since the checks open their questions as
 * they get to know of them: then it comes back by itself. So does the page that the last one has covered.
 */
export function goToNextConsent(answered: Question, navigation: NavigationProp<ParamListBase>) {
  // A second press would close what has come back.
  if (!navigation.isFocused()) return;
  const next = getNextConsent(answered);
  if (next && !isRouteOpen(next)) navigation.dispatch(StackActions.replace(next));
  else navigation.goBack();
  if (isLoginConsentOpen()) return;
  const {dispatch} = getStore();
  dispatch(actionsRestaurant.showOnboarding());
  dispatch(actionsPopup.setDisable(false, 'consents'));
}
