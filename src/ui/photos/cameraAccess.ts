import type {PhotoSource} from '@/device/photos/types';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

import {openSettings} from '../openSettings';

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
