import {execPromise} from '@/base/execPromise';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {analytics} from '@/device/analytics';
import type {AppStateName} from '@/device/appState/types';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {t} from '@/i18n/i18n';

import {stopAllSound} from './orderSounds';

/** Shows the notice that Android's foreground service lives by, which starts the service. Never fails. */
export async function displayOngoingNotification(): Promise<void> {
  if (!getRemoteConfigValue('enableMQTTBackgroundV2')) return;
  analytics.logEvent('enableMQTTBackground');
  await execPromise(
    notifications.show({
      id: 'ongoing',
      channelId: 'bgService',
      title: t('notification.background.title'),
      body: t('notification.background.body'),
      service: {buttonId: 'order', buttonTitle: 'Open'},
    }),
  );
}

/** Warns the user whose orders may be missed in the background, and ends the alerts when the app comes back. */
export async function onAppStateGoingBackground(state: AppStateName): Promise<void> {
  if (state === 'active') stopAllSound();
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
