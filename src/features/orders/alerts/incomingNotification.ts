import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {isLoginConsentOpen, navigate} from '@/base/navigate';
import {toLogText} from '@/base/toLogText';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {getForceShowNotificationEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {permissions} from '@/device/permissions';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {playCreateOrderSound, stopForcedCloseSound} from '@/shared/alerts/orderSounds';
import {isOrderSoundEnabled, manualOpenSound} from '@/shared/alerts/soundFiles';
import {recordSoundStatus} from '@/shared/alerts/soundStatus';
import {branchOfBusiness, getShopName} from '@/store/branchOfBusiness';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {consentReady} from '@/store/consentReady';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {actionsBranch} from '@/store/operations/branch';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {onMessage, onOrder} from './incomingOrders';
import {
  isAnnouncementNotification,
  isDeeplinkNotification,
  isForcedCloseNotification,
  isForceShowNotification,
  isInboxNotification,
  isOrderNotification,
} from './notificationKinds';
import {isOpeningForbidden, onNotificationOpen} from './openNotification';
import {actionsAcknowledgeNotification} from './operations/acknowledgeNotification';
import {type IncomingMessage, readId} from './orderEvent';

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

/** Shows the notification. If the app may not show notifications, shows an alert with the same text. */
async function showImportant(message: IncomingMessage) {
  const id = 'importantNotification';
  const {data, notification} = message;
  const {title = '', body = ''} = notification ?? {};
  if (await notifications.isAllowed()) {
    await notifications.show({id, channelId: id, title, body, data});
    return;
  }
  // Some browsers only ask for the permission during a press, such as on a button of this alert.
  const askInBrowser = () => facts.os === 'web' && fireAndForget(permissions.request(['notifications']));
  const open = () => {
    askInBrowser();
    fireAndForget(onNotificationOpen({data}));
  };
  const hasPage =
    isAnnouncementNotification(message) || isInboxNotification(message) || isDeeplinkNotification(message);
  const buttons = [
    {text: t('common.close'), onPress: askInBrowser},
    ...(hasPage ? [{text: t('common.seeMore'), onPress: open}] : []),
  ];
  getStore().dispatch(actionsAlert.setCustomAlert(title, body, buttons));
}

/** Handles a test message from support: rings, and reports to the server how loud the device is. */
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

/** Called when the platform has closed a shop. Alerts staff, since the shop stays closed until they open it by hand. */
async function onManualOpen({data}: IncomingMessage) {
  const businessId = readId(data?.businessId);
  if (!businessId) return;
  const business = businessSelectors.allBusinessList(getStore().getState()).find(({id}) => id === businessId);
  if (business && !(await isOpeningForbidden(businessId))) alarmForcedClose(business);
  else stopForcedCloseSound();
}

function alarmForcedClose(business: Business) {
  if (isOrderSoundEnabled()) playCreateOrderSound();
  else manualOpenSound.play(false);
  const {dispatch, getState} = getStore();
  const openHome = () => {
    fireAndForget(dispatch(actionsRestaurant.set(business)));
    dispatch(actionsBranch.update(branchOfBusiness(business)));
    // With a new `askedAt`, the home asks staff whether to open the shop, even if the home is already in front.
    navigate('manageBranch', {askedAt: Date.now()});
  };
  const openAfterConsent = async () => {
    if (await consentReady()) openHome();
  };
  dispatch(actionsNotification.setShowManualOpenNotification(true));
  dispatch(actionsNotification.removeManualOpenNotification(business.id));
  dispatch(
    actionsNotification.addManualOpenNotification({
      text: getShopName(getState(), business),
      data: {restaurantId: business.id},
      onPress: () => (isLoginConsentOpen() ? void openAfterConsent() : openHome()),
    }),
  );
}
