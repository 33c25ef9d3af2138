import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';

import {settingsTracker} from './settingsTracker';

/** Asks before the session ends: without one the counter hears of no order. */
export function confirmLogout() {
  settingsTracker.trackLogout();
  return actionsAlert.setCustomAlert('', t('settings.logout_confirm'), [
    {text: t('settings.logout_confirm_cancel')},
    {text: t('settings.logout_confirm_confirm'), onPress: () => navigate('logoutPage')},
  ]);
}
