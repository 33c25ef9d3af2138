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

import {returnToStaff} from './orderSounds';

const showOngoingNotice = () =>
  notifications.show({
    id: 'ongoing',
    channelId: 'bgService',
    title: t('notification.background.title'),
    body: t('notification.background.body'),
    service: {buttonId: 'order', buttonTitle: 'Open'},
  });

/** Shows the notice that Android's foreground service lives by, which starts the service. Never fails. */
export async function displayOngoingNotification(): Promise<void> {
  if (!getRemoteConfigValue('enableMQTTBackgroundV2')) return;
  analytics.logEvent('enableMQTTBackground');
  fireAndForget(storage.setItem(extraStorage.backgroundService, 'true'));
  await execPromise(showOngoingNotice());
}

/** The service needs Android to leave it alone. Asked once: whoever has said no is left in peace. */
export async function askAboutBattery(): Promise<void> {
  if (await storage.getItem(extraStorage.batteryQuestion)) return;
  await storage.setItem(extraStorage.batteryQuestion, 'true');
  await notifications.liftBatteryRules();
}

/** Ends the service for good; `notifications.stopForegroundService` ends it until the next push message. Never fails. */
export async function endBackgroundService(): Promise<void> {
  await Promise.all([
    execPromise(storage.removeItem(extraStorage.backgroundService)),
    execPromise(notifications.stopForegroundService()),
  ]);
}

/**
 * Android ends the service when it needs room, and leaves it at that. A push message may start it again, in the first
 * seconds: nothing else goes before this. Never fails.
 */
export async function reviveBackgroundService(): Promise<void> {
  if (facts.os !== 'android') return;
  const [isWanted] = await execPromise(storage.getItem(extraStorage.backgroundService));
  if (isWanted) await execPromise(showOngoingNotice());
}

/** Warns the user whose orders may be missed in the background. Who comes back to the app sees what is accepted. */
export async function onAppStateGoingBackground(state: AppStateName): Promise<void> {
  if (state === 'active') returnToStaff();
  if (state !== 'background' || facts.os !== 'android') return;
  await execPromise(
    notifications.show({
      id: 'bgNotice',
      channelId: 'bgNotify',
      title: t('notification.terminateApp.title'),
      body: t('notification.terminateApp.body'),
    }),
  );
}
