import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {storeAppReady, storeMainMenuTried} from '@/base/readiness';
import {retryWithPauses} from '@/base/retryWithPauses';
import {getOpenDeeplinkFromNotificationEnabled} from '@/config/flags';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import type {PressedNotification} from '@/device/notifications/types';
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
import {ORDER_SOUND_MS, stopAllSound} from '@/shared/alerts/orderSounds';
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

/** Waits until the app is in front, since Android only shows the question then. */
async function askForNotifications() {
  if ((await permissions.check('notifications')) === 'granted') return;
  await waitForForeground();
  await permissions.request(['notifications']);
}

/** The longest wait for the shops before a ticket prints. On Android, the app has a minute to handle a push message. */
const PRINT_WAIT_SECONDS = 40;

/** True if staff can hear notifications. Only checked on Android, where the app itself can ring in the background. */
async function canHearNotifications() {
  if (facts.os !== 'android') return true;
  const [isAllowed, {notification}] = await Promise.all([notifications.isAllowed(), volume.read()]);
  return isAllowed && notification > 0;
}

/** Silences the app while the system rings for an order. Afterwards the app goes on ringing for other orders. */
const pauseForSystemSound = () => stopAllSound(ORDER_SOUND_MS);

/**
 * Handles a push message in the background:
 * - If the message has a notification, the phone itself rings, and the app is silent meanwhile.
 * - If staff can't hear notifications, the app has to ring.
 * - The order channel may deliver the same event, too. Staff must hear it only once.
 */
async function onMessage(message: PushMessage) {
  void reviveBackgroundService();
  const incoming = normalizeMessage(message);
  const {data} = incoming;
  const event = readOrderEvent(incoming);
  const phoneRings = message.notification && (await execPromise(canHearNotifications()))[0];
  // If the app must ring, `claimMessage` isn't called: the order channel or the search for missed orders then rings.
  const appMustRing = message.notification && !phoneRings;
  // Record the ringing before `claimMessage`. If the order channel delivers the event during that call, the app doesn't
  // ring, and accepts the order only if it finds this record.
  if (phoneRings && event) noteSystemRinging(event);
  // If the order channel has already delivered the event, the app may be ringing, and must not be silenced.
  const isRepeated = data?.messageId && !appMustRing && !(await claimMessage(data.messageId));
  if (isRepeated) return;
  if (event) endAlertIfHandled(event);
  if (phoneRings) {
    pauseForSystemSound();
    // Silence the app again after a second: the order channel may have made it ring meanwhile.
    backgroundTimer.setTimeout(() => {
      if (appState.current() === 'background') pauseForSystemSound();
    }, 1000);
  }
  if (facts.os === 'android') await waitAtMost(PRINT_WAIT_SECONDS, waitUntilReadyToPrint());
  // For a message with a notification, `handleBackgroundMessage` records that the phone rings.
  await handleBackgroundMessage(appMustRing ? {data} : message);
}

async function onAction(actionId: string, notification: PressedNotification) {
  if (actionId === 'order') {
    if (selectAccessToken(getStore().getState())) openTodaysOrders();
  } else if (getOpenDeeplinkFromNotificationEnabled()) {
    await execPromise(onNotificationOpen(notification));
  }
}

/**
 * Milliseconds between the attempts to load the shops. They fit into the minute that the app has for a push message.
 * Later, the search for missed orders loads the shops.
 */
const RETRY_PAUSES = [1000, 2000, 4000, 8000, 16_000];

/** Loads the user and the shops, which every alert of an order needs. Usually the screens load them. */
async function loadShopsWithoutScreen() {
  await storeAppReady;
  const {dispatch, getState} = getStore();
  const {appReady, apiToken} = getState();
  if (appState.current() !== 'background' || !apiToken.accessToken) return;
  if (!appReady.mainMenuReady && !appReady.mainMenuFetching) await dispatch(actionsInitApp.initMainMenu());
  await execPromise(retryWithPauses(ensureShopsLoaded, RETRY_PAUSES, createSameUserCheck()));
}

/** Waits for the session and the shops, since the push message may have started the app. Doesn't wait if signed out. */
async function waitUntilReadyToPrint() {
  await storeAppReady;
  const {accessToken, refreshToken} = getStore().getState().apiToken;
  if (!accessToken && !refreshToken) return;
  // Without a network, the app's start ends before the session is restored. So wait for the access token, too.
  await whenState(selectAccessToken);
  await loadShopsWithoutScreen();
  await storeMainMenuTried;
}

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
  pushMessages.onBackgroundMessage(onMessage);
  keepRecordsClean(); // Of events and tickets.
  notifications.onBackgroundPress(onAction);
  notifications.onPress(notification => fireAndForget(onNotificationOpen(notification)));
}
