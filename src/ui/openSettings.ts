import {fireAndForget} from '@/base/fireAndForget';
import {facts} from '@/device/facts';
import {links} from '@/device/links';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

/**
 * Opens the app's system settings, where the user can allow access. In a browser, the app can't open any settings, so
 * an alert explains how to allow access.
 */
export function openSettings() {
  if (facts.os !== 'web') {
    fireAndForget(links.openSettings());
    return;
  }
  const texts = 'common.permission.browser';
  getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.text`)));
}
