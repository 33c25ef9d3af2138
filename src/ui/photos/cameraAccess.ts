import {fireAndForget} from '@/base/fireAndForget';
import {facts} from '@/device/facts';
import {links} from '@/device/links';
import type {PhotoSource} from '@/device/photos/types';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

/** Leads to where the system lets the app do what it was refused. Browsers have a place for that, which no page can open. */
export function openSettings() {
  if (facts.os === 'web') {
    const texts = 'common.permission.browser';
    getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.text`)));
  } else fireAndForget(links.openSettings());
}

/** Asks for the access that a picker didn't get: to one source, or to both when nobody knows which was missing. */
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

/** For a permission that the user has refused before: only the system's settings can grant it now. */
export function askForSettings(message: string, onAnswer?: () => void) {
  const accept = () => {
    openSettings();
    onAnswer?.();
  };
  getStore().dispatch(
    actionsAlert.setCustomAlert('', message, [
      {text: t('common.cancel'), onPress: onAnswer},
      {text: t('common.permission.setting'), onPress: accept},
    ]),
  );
}
