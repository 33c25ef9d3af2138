import {navigate} from '@/base/navigate';
import {trackEvent} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';

/** Asks before the logout, since the device gets no orders without a session. */
export const askBeforeLogout = () =>
  actionsAlert.setCustomAlert('', t('settings.logout_confirm'), [
    {text: t('settings.logout_confirm_cancel')},
    {text: t('settings.logout_confirm_confirm'), onPress: () => navigate('logoutPage')},
  ]);

/** Tracks the press, and returns the action of `askBeforeLogout`, which the caller dispatches. */
export function onLogoutPress() {
  trackEvent('logout_pressed');
  return askBeforeLogout();
}
