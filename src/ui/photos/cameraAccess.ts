import {fireAndForget} from '@/base/fireAndForget';
import {facts} from '@/device/facts';
import {links} from '@/device/links';
import type {PhotoSource} from '@/device/photos/types';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

/**
 * Opens the app's system settings, where the user can allow access. In a browser, the app can't open any settings, so
 * an alert explains how to allow access.
 */
export function openSettings() {
  if (facts.os === 'web') {
    const texts = 'common.permission.browser';
    getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.text`)));
  } else fireAndForget(links.openSettings());
}

/** Shows an alert that asks for access to camera or photos (by default to both), and offers to open the settings. */
export function cameraAccess(source?: PhotoSource) {
  const titles = {library: 'common.permission.storage', camera: 'common.permission.camera'} as const;
  const title = t(source ? titles[source] : 'common.permission.all');
  getStore().dispatch(
    actionsAlert.setCustomAlert(title, '', [
      {text: t('common.permission.cancel')},
      {text: t('common.permission.accept'), onPress: openSettings},
    ]),
  );
}
