import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {permissions} from '@/device/permissions';

import {openSettings} from './openSettings';

/**
 * Opens the phone's notification settings. In browsers, asks the user for the permission instead. If the user has
 * refused it, an alert explains how to allow notifications.
 */
export async function openNotificationSettings() {
  if (facts.os !== 'web') {
    await notifications.openSettings();
    return;
  }
  const [status] = await permissions.request(['notifications']);
  if (status === 'blocked') openSettings();
}
