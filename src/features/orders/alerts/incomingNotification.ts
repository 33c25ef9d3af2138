import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {toLogText} from '@/base/toLogText';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {getForceShowNotificationEnabled} from '@/config/flags';
import {playCreateOrderSound} from '@/shared/alerts/orderSounds';
import {recordSoundStatus} from '@/shared/alerts/soundStatus';
import {getStore} from '@/store/current';
import {onManualOpen} from './forcedClose';
import {showImportant} from './importantNotification';
import {onMessage, onOrder} from './incomingOrders';
import {isForcedCloseNotification, isForceShowNotification, isOrderNotification} from './notificationKinds';
import {actionsAcknowledgeNotification} from './operations/acknowledgeNotification';
import type {IncomingMessage} from './orderEvent';

const TEST_NOTIFICATION_MESSAGE = 'Test notification';

/** Handles every push message that comes while the app is in front. */
export async function onIncomingNotification(message: IncomingMessage): Promise<void> {
  if (message.notification) onNotification(message);
  else await onMessage(message);
}

/** Handles a push message with a notification, which the phone doesn't show while the app is in front. */
function onNotification(message: IncomingMessage) {
  const {data, sentTime} = message;
  // Keep the misspelt tag, since support searches the log for it.
  recordSoundStatus('onNotification', 'notification', 'onNotificaiton Volume');
  userLog.record('onNotification', toLogText(message));
  customTrackEvent({ec: 'onNotification', ea: 'notification', ev: toLogText({...data, sentTime})});

  if (isOrderNotification(message)) void onOrder(message);
  else if (isForcedCloseNotification(message)) fireAndForget(onManualOpen(message));
  // Test messages have their text in `m`.
  else if (data?.m === TEST_NOTIFICATION_MESSAGE) onTestNotification(data.m);
  else if (getForceShowNotificationEnabled() && isForceShowNotification(message)) fireAndForget(showImportant(message));
}

/**
 * Handles a test message from support: rings, and reports to the server how loud the device is. The report has the
 * order id "0", since these data aren't nested under `data`.
 */
function onTestNotification(orderStatus: string) {
  const data = {
    orderId: '1',
    businessId: '1',
    orderStatus,
    customerType: CUSTOMER_TYPE.DELIVERY,
    autoAcceptType: 'null',
    new: 'true',
    ckStatus: 'false',
    fcmOptions: {},
  };
  void getStore().dispatch(actionsAcknowledgeNotification.acknowledgeOrderNotification(data));
  userLog.record('TEST NOTIFICATION', toLogText(data));
  playCreateOrderSound();
}
