import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {permissions} from '@/device/permissions';

import {openSettings} from './photos/cameraAccess';

/**
 * Opens the phone's notification settings. Browsers ask the user instead, and after a refusal an alert explains the
 * way.
 */
export async function openNotificationSettings() {
  if (facts.os !== 'web') {
    await notifications.openSettings();
    return;
  }
  const [status] = await permissions.request(['notifications']);
  if (status === 'blocked') openSettings();
}
