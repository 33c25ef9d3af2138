import * as v from '@badrap/valita';

import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {read} from '@/base/shape';
import {toLogText} from '@/base/toLogText';
import {userLog} from '@/base/userLog';
import {storage} from '@/device/storage';
import {isSignedIn} from '@/features/orders/order/businessOfOrder';
import {Lock} from '@/services/api/lock';
import {getSoundStatus} from '@/shared/alerts/soundStatus';
import {getStore} from '@/store/current';
import {extraStorage} from '@/store/storageState';
import {actionsAcknowledgeNotification} from './operations/acknowledgeNotification';
import {normalizeMessage, type OrderEvent, readOrderEvent} from './orderEvent';
import {noteSystemRinging} from './phoneRings';
import {handleTicketEvent} from './tickets';

/**
 * Handles a push message while the app is in the background. Shows and plays nothing, since the phone does that. Waits
 * for the printer, since the phone may stop the app once this has resolved. Never fails.
 */
export async function handleBackgroundMessage(rawMessage: {data?: Record<string, unknown>}): Promise<void> {
  const message = normalizeMessage(rawMessage);
  const event = readOrderEvent(message);
  const {dispatch} = getStore();
  void dispatch(actionsAcknowledgeNotification.acknowledgeBackgroundNotification(message.data ?? {}));
  // The caller has already noted that the phone rings. Note it again: if the message has started the app, the first
  // note was made before the user's session was restored, and is lost.
  if (event && message.notification) noteSystemRinging(event);
  userLog.record('bgMessaging', toLogText(message));
  const [status, failure] = await execPromise(getSoundStatus());
  if (status) userLog.record('sound', JSON.stringify(status));
  else userLog.record('soundError', `getCurrentVolume error: ${failure instanceof Error ? failure.message : failure}`);

  if (!event) return;
  const work: Promise<unknown>[] = [execPromise(updateCreatedOrderIdInStorage(event))];
  if (mayPrintInBackground(event)) work.push(handleTicketEvent(event));
  await Promise.all(work);
}

/** False for some events of cloud kitchens: if the server's flag `ckStatus` isn't false, or if nobody is signed in. */
const mayPrintInBackground = ({status, ckStatus}: OrderEvent) =>
  status !== ORDER_STATUS.CK_IN_PROGRESS || (ckStatus === false && isSignedIn());

const storedIds = v.array(v.string());
const createdOrderIdsLock = new Lock();

/** Stores the ids of new orders. When the user comes back to the app, it opens the order list if there are any. */
const updateCreatedOrderIdInStorage = ({orderId, status}: OrderEvent) =>
  createdOrderIdsLock.run(async () => {
    const key = extraStorage.createdOrderIds;
    const newId = String(orderId);
    const otherIds = read(storedIds, JSON.parse((await storage.getItem(key)) ?? '[]')).filter(id => id !== newId);
    await storage.setItem(key, JSON.stringify(status === ORDER_STATUS.CREATED ? [...otherIds, newId] : otherIds));
  });
