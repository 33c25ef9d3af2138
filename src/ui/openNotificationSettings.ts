import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {permissions} from '@/device/permissions';

import {openSettings} from './photos/cameraAccess';

/** Phones have a setting for it. Browsers ask by themselves, but never again after a refusal. */
export async function openNotificationSettings() {
  if (facts.os !== 'web') {
    await notifications.openSettings();
    return;
  }
  const [status] = await permissions.request(['notifications']);
  if (status === 'blocked') openSettings();
}
