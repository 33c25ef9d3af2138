import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {analytics} from '@/device/analytics';
import type {AppStateName} from '@/device/appState/types';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {storage} from '@/device/storage';
import {t} from '@/i18n/i18n';
import {extraStorage} from '@/store/storageState';

import {noteStaffReturn} from './orderSounds';

const showOngoingNotification = () =>
  notifications.show({
    id: 'ongoing',
    channelId: 'bgService',
    title: t('notification.background.title'),
    body: t('notification.background.body'),
    service: {buttonId: 'order', buttonTitle: 'Open'},
  });

/** Starts Android's foreground service, by showing the notification that the service needs. Never fails. */
export async function displayOngoingNotification(): Promise<void> {
  if (!getRemoteConfigValue('enableMQTTBackgroundV2')) return;
  analytics.logEvent('enableMQTTBackground');
  fireAndForget(storage.setItem(extraStorage.backgroundService, 'true'));
  await execPromise(showOngoingNotification());
}

/** Asks the user once to exclude the app from Android's battery saving, which would end the service. */
export async function askAboutBattery(): Promise<void> {
  if (await storage.getItem(extraStorage.batteryQuestion)) return;
  await storage.setItem(extraStorage.batteryQuestion, 'true');
  await notifications.askForBatteryExemption();
}

/**
 * Ends Android's foreground service. Also deletes the stored flag, or the next push message would start the service
 * again. Never fails.
 */
export async function endBackgroundService(): Promise<void> {
  await Promise.all([
    execPromise(storage.removeItem(extraStorage.backgroundService)),
    execPromise(notifications.stopForegroundService()),
  ]);
}

/**
 * Starts the service again if Android has ended it to save memory. Never fails. Call this first when a push message
 * arrives: Android allows the start only in the first seconds.
 */
export async function reviveBackgroundService(): Promise<void> {
  if (facts.os !== 'android') return;
  const [isWanted] = await execPromise(storage.getItem(extraStorage.backgroundService));
  if (isWanted) await execPromise(showOngoingNotification());
}

/** Orders may be missed while the app is in the background. */
const warnOfMissedOrders = () =>
  execPromise(
    notifications.show({
      id: 'bgNotice',
      channelId: 'bgNotify',
      title: t('notification.terminateApp.title'),
      body: t('notification.terminateApp.body'),
    }),
  );

/**
 * Call this at every change of the app's state. Notes when staff return. On Android, warns them when the app goes to
 * the background, where orders may be missed.
 */
export async function onAppStateGoingBackground(state: AppStateName): Promise<void> {
  if (state === 'active') noteStaffReturn();
  if (state === 'background' && facts.os === 'android') await warnOfMissedOrders();
}
