import {execPromise} from '@/base/execPromise';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import type {PushMessage} from '@/device/pushMessages/types';
import {volume} from '@/device/volume';
import {handleBackgroundMessage} from '@/features/orders/alerts/backgroundMessage';
import {claimMessage} from '@/features/orders/alerts/dedupe';
import {endAlertIfHandled} from '@/features/orders/alerts/newOrder';
import {normalizeMessage, readOrderEvent} from '@/features/orders/alerts/orderEvent';
import {noteSystemRinging} from '@/features/orders/alerts/phoneRings';
import {reviveBackgroundService} from '@/shared/alerts/backgroundNotices';
import {ORDER_SOUND_MS, stopAllSound} from '@/shared/alerts/orderSounds';

import {waitUntilReadyToPrint} from './loadWithoutScreen';
import {waitAtMostSeconds} from './start/waitAtMostSeconds';

/** The longest wait for the shops before a ticket prints. On Android, the app has a minute to handle a push message. */
const PRINT_WAIT_SECONDS = 40;

/**
 * Handles a push message in the background:
 * - If the message has a notification, the phone itself rings, and the app is silent meanwhile.
 * - If staff can't hear notifications, the app has to ring.
 * - The order channel may deliver the same event, too. Staff must hear it only once.
 */
export async function handleBackgroundPush(message: PushMessage) {
  void reviveBackgroundService();
  const incoming = normalizeMessage(message);
  const {data} = incoming;
  const event = readOrderEvent(incoming);
  const phoneRings = message.notification && (await execPromise(canHearNotifications()))[0];
  const appMustRing = message.notification && !phoneRings;

  // Note this before `claimMessage`. If the order channel delivers the same event during that call, a device that
  // accepts orders itself needs the note: see `handleRepeatedAlert`.
  if (phoneRings && event) noteSystemRinging(event);
  // If the app must ring, don't claim the event: then the order channel or the search for missed orders rings for it.
  const messageId = appMustRing ? undefined : data?.messageId;
  if (messageId && !(await claimMessage(messageId))) return;

  if (event) endAlertIfHandled(event);
  if (phoneRings) silenceAppWhilePhoneRings();
  if (facts.os === 'android') await waitAtMostSeconds(PRINT_WAIT_SECONDS, waitUntilReadyToPrint());
  // `handleBackgroundMessage` notes for each notification that the phone rings. So leave out one that nobody hears.
  await handleBackgroundMessage(appMustRing ? {data} : message);
}

/** True if staff can hear notifications. Only checked on Android, where the app itself can ring in the background. */
async function canHearNotifications() {
  if (facts.os !== 'android') return true;
  const [isAllowed, {notification}] = await Promise.all([notifications.isAllowed(), volume.read()]);
  return isAllowed && notification > 0;
}

/** Afterwards, the app goes on ringing for other orders. */
function silenceAppWhilePhoneRings() {
  stopAllSound(ORDER_SOUND_MS);
  // Silence the app again after a second: the order channel may have made it ring meanwhile.
  backgroundTimer.setTimeout(() => {
    if (appState.current() === 'background') stopAllSound(ORDER_SOUND_MS);
  }, 1000);
}
