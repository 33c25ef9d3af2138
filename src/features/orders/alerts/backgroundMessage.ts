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
 * Does what a push message asks for while no screen is in front. It shows and plays nothing: the system does that.
 * Never fails. The system may stop the app once this has resolved, so it waits for the printer.
 */
export async function handleBackgroundMessage(delivered: {data?: Record<string, unknown>}): Promise<void> {
  const message = normalizeMessage(delivered);
  const event = readOrderEvent(message);
  const {dispatch} = getStore();
  void dispatch(actionsAcknowledgeNotification.acknowledgeBackgroundNotification(message.data ?? {}));
  // The system rings for it. The message may have started the app, and signed in only now.
  if (event && message.notification) noteSystemRinging(event);
  userLog.record('bgMessaging', toLogText(message));
  const [status, failure] = await execPromise(getSoundStatus());
  if (status) userLog.record('sound', JSON.stringify(status));
  else userLog.record('soundError', `getCurrentVolume error: ${failure instanceof Error ? failure.message : failure}`);

  if (!event) return;
  const isForOthers = event.status === ORDER_STATUS.CK_IN_PROGRESS && !(event.ckStatus === false && isSignedIn());
  await Promise.all([execPromise(updateCreatedOrderIdInStorage(event)), isForOthers || handleTicketEvent(event)]);
}

const storedIds = v.array(v.string());
const createdOrderIds = new Lock();

/** The app opens its order list on return when new orders wait there. */
const updateCreatedOrderIdInStorage = ({orderId, status}: OrderEvent) =>
  createdOrderIds.run(async () => {
    const key = extraStorage.createdOrderIds;
    const own = String(orderId);
    const others = read(storedIds, JSON.parse((await storage.getItem(key)) ?? '[]')).filter(id => id !== own);
    await storage.setItem(key, JSON.stringify(status === ORDER_STATUS.CREATED ? [...others, own] : others));
  });
