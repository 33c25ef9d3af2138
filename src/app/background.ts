import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {storeAppReady} from '@/base/readiness';
import {getOpenDeeplinkFromNotificationEnabled} from '@/config/flags';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import type {DeviceNotification} from '@/device/notifications/types';
import {permissions} from '@/device/permissions';
import {pushMessages} from '@/device/pushMessages';
import type {PushMessage} from '@/device/pushMessages/types';
import {handleBackgroundMessage} from '@/features/orders/alerts/backgroundMessage';
import {isFirstSighting} from '@/features/orders/alerts/dedupe';
import {mqttBackground} from '@/features/orders/alerts/mqttBackground';
import {onNotificationOpen} from '@/features/orders/alerts/openNotification';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {stopAllSound} from '@/shared/alerts/orderSounds';
import {getStore} from '@/store/current';

import {actionsInitApp} from './operations/initApp';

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

/** The screens load what the alert of an order goes by. In a start without them nothing else does. */
async function loadWithoutScreen() {
  await storeAppReady;
  const {dispatch, getState} = getStore();
  const {appReady, apiToken} = getState();
  const isLoaded = appReady.mainMenuReady || appReady.mainMenuFetching;
  if (appState.current() === 'background' && apiToken.accessToken && !isLoaded) {
    await dispatch(actionsInitApp.initMainMenu());
  }
}

/** What the system may start the app for without a screen. It must stand when the code has loaded. */
export function registerBackgroundWork() {
  notifications.registerForegroundService(() => {
    void execPromise(mqttBackground());
    void execPromise(loadWithoutScreen());
  });
  if (facts.os === 'android') void execPromise(askForNotifications());
  pushMessages.onBackgroundMessage(onMessage);
  notifications.onAction(onAction);
  notifications.onPress(notification => void execPromise(onNotificationOpen(notification)));
}
