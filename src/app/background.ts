import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {getOpenDeeplinkFromNotificationEnabled} from '@/config/flags';
import {backgroundTimer} from '@/device/backgroundTimer';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import type {DeviceNotification} from '@/device/notifications/types';
import {permissions} from '@/device/permissions';
import {pushMessages} from '@/device/pushMessages';
import type {PushMessage} from '@/device/pushMessages/types';
import {handleBackgroundMessage} from '@/features/order-alerts/backgroundMessage';
import {isFirstSighting} from '@/features/order-alerts/dedupe';
import {mqttBackground} from '@/features/order-alerts/mqttBackground';
import {onNotificationOpen} from '@/features/order-alerts/openNotification';
import {stopAllSound} from '@/features/order-alerts/orderSounds';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';

async function askForNotifications() {
  if ((await permissions.check('notifications')) !== 'granted') await permissions.request(['notifications']);
}

/** Another road may have brought the same event: then its sound goes on. */
async function onMessage(message: PushMessage) {
  const {messageId} = message.data ?? {};
  if (messageId && !(await isFirstSighting(String(messageId)))) return;
  backgroundTimer.setTimeout(stopAllSound, 1000);
  stopAllSound();
  await handleBackgroundMessage(message);
}

async function onAction(actionId: string, notification: DeviceNotification) {
  if (actionId === 'order') {
    if (selectAccessToken(getStore().getState())) navigate('order');
  } else if (getOpenDeeplinkFromNotificationEnabled()) {
    await execPromise(onNotificationOpen(notification));
  }
}

/** What the system may start the app for without a screen. It must stand when the code has loaded. */
export function registerBackgroundWork() {
  notifications.registerForegroundService(() => void execPromise(mqttBackground()));
  if (facts.os === 'android') void execPromise(askForNotifications());
  pushMessages.onBackgroundMessage(onMessage);
  notifications.onAction(onAction);
  notifications.onPress(notification => void execPromise(onNotificationOpen(notification)));
}
