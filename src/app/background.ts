import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getOpenDeeplinkFromNotificationEnabled} from '@/config/flags';
import {appState} from '@/device/appState';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import type {PressedNotification} from '@/device/notifications/types';
import {permissions} from '@/device/permissions';
import {pushMessages} from '@/device/pushMessages';
import {keepRecordsClean} from '@/features/orders/alerts/cleanUp';
import {mqttBackground} from '@/features/orders/alerts/mqttBackground';
import {onNotificationOpen} from '@/features/orders/alerts/openNotification';
import {openTodaysOrders} from '@/features/orders/order/todaysOrders';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';

import {handleBackgroundPush} from './backgroundPush';
import {loadShopsWithoutScreen} from './loadWithoutScreen';

/**
 * Registers the handlers for which the system may start the app without a screen. Call this while the app's code loads,
 * since the system calls the handlers right after that.
 */
export function registerBackgroundWork() {
  notifications.registerForegroundService(() => {
    fireAndForget(mqttBackground());
    fireAndForget(loadShopsWithoutScreen());
  });
  if (facts.os === 'android') fireAndForget(askForNotifications());
  pushMessages.onBackgroundMessage(handleBackgroundPush);
  keepRecordsClean(); // Of events and tickets.
  notifications.onBackgroundPress(onBackgroundPress);
  notifications.onPress(notification => fireAndForget(onNotificationOpen(notification)));
}

const waitForForeground = () =>
  new Promise<void>(resolve => {
    if (appState.current() === 'active') return resolve();
    const stop = appState.subscribe(state => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });

/** Waits until the app is in front, since Android only shows the question then. */
async function askForNotifications() {
  if ((await permissions.check('notifications')) === 'granted') return;
  await waitForForeground();
  await permissions.request(['notifications']);
}

/** `actionId`: "order" is the button "Open" on the notification of Android's foreground service. */
async function onBackgroundPress(actionId: string, notification: PressedNotification) {
  if (actionId === 'order') {
    if (selectAccessToken(getStore().getState())) openTodaysOrders();
  } else if (getOpenDeeplinkFromNotificationEnabled()) {
    await execPromise(onNotificationOpen(notification));
  }
}
