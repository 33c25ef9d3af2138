import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {storeAppReady, storeMainMenuTried} from '@/base/readiness';
import {tryAgain} from '@/base/tryAgain';
import {getOpenDeeplinkFromNotificationEnabled} from '@/config/flags';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import type {DeviceNotification} from '@/device/notifications/types';
import {permissions} from '@/device/permissions';
import {pushMessages} from '@/device/pushMessages';
import type {PushMessage} from '@/device/pushMessages/types';
import {volume} from '@/device/volume';
import {handleBackgroundMessage} from '@/features/orders/alerts/backgroundMessage';
import {keepRecordsClean} from '@/features/orders/alerts/cleanUp';
import {claimMessage} from '@/features/orders/alerts/dedupe';
import {mqttBackground} from '@/features/orders/alerts/mqttBackground';
import {endAlertIfHandled} from '@/features/orders/alerts/newOrder';
import {onNotificationOpen} from '@/features/orders/alerts/openNotification';
import {normalizeMessage, readOrderEvent} from '@/features/orders/alerts/orderEvent';
import {noteSystemRinging} from '@/features/orders/alerts/phoneRings';
import {openTodaysOrders} from '@/features/orders/order/todaysOrders';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {reviveBackgroundService} from '@/shared/alerts/backgroundNotices';
import {ROUND, stopAllSound} from '@/shared/alerts/orderSounds';
import {getStore} from '@/store/current';
import {ensureShopsLoaded} from '@/store/ensureShopsLoaded';
import {whenState} from '@/store/whenState';

import {actionsInitApp} from './operations/initApp';
import {waitAtMost} from './start/waitAtMost';

const waitForForeground = () =>
  new Promise<void>(resolve => {
    if (appState.current() === 'active') return resolve();
    const stop = appState.subscribe(state => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });

/** Android takes the question from an open screen only: a start often comes before it, or without one. */
async function askForNotifications() {
  if ((await permissions.check('notifications')) === 'granted') return;
  await waitForForeground();
  await permissions.request(['notifications']);
}

/** Android ends what a push message has started after a minute. */
const PRINT_PATIENCE = 40;

/** Android's background service rings whatever the user has done to notifications. */
async function canHearNotifications() {
  if (facts.os !== 'android') return true;
  const [isAllowed, {notification}] = await Promise.all([notifications.isAllowed(), volume.read()]);
  return isAllowed && notification > 0;
}

/** The system rings for an order. Those that rang before it go on when that sound is over. */
const pauseForSystemSound = () => stopAllSound(ROUND);

/** Another road may have brought the same event: then its sound goes on. */
async function onMessage(message: PushMessage) {
  void reviveBackgroundService();
  const incoming = normalizeMessage(message);
  const {data} = incoming;
  const event = readOrderEvent(incoming);
  const isAudibleNotification = message.notification && (await execPromise(canHearNotifications()))[0];
  // It stays news to the order channel and to the look for missed orders: they sound.
  const isMutedNotification = message.notification && !isAudibleNotification;
  // At once: the order channel may be a moment behind, and has to accept it.
  if (isAudibleNotification && event) noteSystemRinging(event);
  if (data?.messageId && !isMutedNotification && !(await claimMessage(data.messageId))) return;
  if (event) endAlertIfHandled(event);
  if (isAudibleNotification) {
    pauseForSystemSound();
    // The order channel may be a moment behind, and ring, too.
    backgroundTimer.setTimeout(() => {
      if (appState.current() === 'background') pauseForSystemSound();
    }, 1000);
  }
  if (facts.os === 'android') await waitAtMost(PRINT_PATIENCE, waitUntilReadyToPrint());
  await handleBackgroundMessage(isMutedNotification ? {data} : message);
}

async function onAction(actionId: string, notification: DeviceNotification) {
  if (actionId === 'order') {
    if (selectAccessToken(getStore().getState())) openTodaysOrders();
  } else if (getOpenDeeplinkFromNotificationEnabled()) {
    await execPromise(onNotificationOpen(notification));
  }
}

/** As long as Android lets a push message wait. The look for missed orders goes on with it. */
const RETRY_PAUSES = [1000, 2000, 4000, 8000, 16_000];

/** The screens load what the alert of an order goes by. In a start without them nothing else does. */
async function loadShopsWithoutScreen() {
  await storeAppReady;
  const {dispatch, getState} = getStore();
  const {appReady, apiToken} = getState();
  if (appState.current() !== 'background' || !apiToken.accessToken) return;
  if (!appReady.mainMenuReady && !appReady.mainMenuFetching) await dispatch(actionsInitApp.initMainMenu());
  await execPromise(tryAgain(ensureShopsLoaded, RETRY_PAUSES, createSameUserCheck()));
}

/** The message may have started the app. On a device that nobody is signed in to there is nothing to wait for. */
async function waitUntilReadyToPrint() {
  await storeAppReady;
  const {accessToken, refreshToken} = getStore().getState().apiToken;
  if (!accessToken && !refreshToken) return;
  // A start without a connection is over before it has the session.
  await whenState(selectAccessToken);
  await loadShopsWithoutScreen();
  await storeMainMenuTried;
}

/** What the system may start the app for without a screen. It must stand when the code has loaded. */
export function registerBackgroundWork() {
  notifications.registerForegroundService(() => {
    fireAndForget(mqttBackground());
    fireAndForget(loadShopsWithoutScreen());
  });
  if (facts.os === 'android') fireAndForget(askForNotifications());
  pushMessages.onBackgroundMessage(onMessage);
  keepRecordsClean();
  notifications.onAction(onAction);
  notifications.onPress(notification => fireAndForget(onNotificationOpen(notification)));
}
