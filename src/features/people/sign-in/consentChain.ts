import {type NavigationProp, type ParamListBase, StackActions} from '@react-navigation/native';

import {isLoginConsentOpen, isRouteOpen, type LoginConsent} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {shouldShowPDPAPopup} from '@/store/state/pdpa';
import {shouldShowSensitiveInfo} from './sensitiveInfo';

/** Returns the next screen with an open consent. The order: terms of use, ID card data, use of personal data (PDPA). */
function getNextConsent(answered: LoginConsent): LoginConsent | undefined {
  const state = getStore().getState();
  if (answered === 'termsCondition' && shouldShowSensitiveInfo(state)) return 'sensitiveInformation';
  if (answered !== 'pdpaAgreement' && shouldShowPDPAPopup(state.pdpa.status)) return 'pdpaAgreement';
  return undefined;
}

/**
 * Closes an answered consent screen, and shows the next one. The next one may be open below already, since each consent
 * opens its screen as soon as it is loaded.
 */
export function goToNextConsent(answered: LoginConsent, navigation: NavigationProp<ParamListBase>) {
  // After a second press, another screen may be in front already. Don't close that one.
  if (!navigation.isFocused()) return;
  const next = getNextConsent(answered);
  if (next && !isRouteOpen(next)) navigation.dispatch(StackActions.replace(next));
  else navigation.goBack();
  if (isLoginConsentOpen()) return;
  // After the last consent, the onboarding shows, and popups needn't wait any more.
  const {dispatch} = getStore();
  dispatch(actionsRestaurant.showOnboarding());
  dispatch(actionsPopup.setDisable(false, 'consents'));
}
