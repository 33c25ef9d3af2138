import {subscribeDeeplinkNavigation} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import {getHomeScreenName, leadOn, navigate} from '@/base/navigate';
import {storeAppReady, storeMainMenuReady, storeMainMenuTried} from '@/base/readiness';
import {toRecord} from '@/base/toRecord';
import {userLog} from '@/base/userLog';
import {
  getOpenDeeplinkFromNotificationEnabled,
  getSalesforceMessagingInAppEnabled,
  isFeatureFlagEnabled,
} from '@/config/flags';
import {businessOf, isForeign} from '@/features/orders/order/businessOfOrder';
import {openOrder} from '@/features/orders/order/callStaff';
import {loadOrder} from '@/features/orders/order/loadOrder';
import {rememberUser} from '@/services/api/sessionEnd';
import {shouldShowDeliveryDisallowedDetail} from '@/shared/shop/deliveryDisallowed';
import {startNewSalesforceChat} from '@/shared/support/messagingInAppChat';
import {consentReady} from '@/store/consentReady';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {navigateToDeeplink} from './navigateToDeeplink';
import {
  isAnnouncementNotification,
  isDeeplinkNotification,
  isForcedCloseNotification,
  isInboxNotification,
  isLoanNotification,
  isSalesforceChatNotification,
} from './notificationKinds';
import {actionsAcknowledgeNotification} from './operations/acknowledgeNotification';
import {type IncomingMessage, incomingMessage, type OrderEvent, readId, readOrderEvent} from './orderEvent';

type Pressed = {data?: Record<string, unknown>};

/** Opens what a pressed notification is about. */
export async function onNotificationOpen(pressed: Pressed): Promise<void> {
  const message = incomingMessage(pressed);
  const data = message.data ?? {};
  const isStillSignedIn = rememberUser();
  userLog.record('onNotificationOpen', toRecord(message));

  const event = readOrderEvent(message);
  if (event) {
    await storeMainMenuTried;
    // The system still shows the notifications of who has signed out.
    if (getStore().getState().appReady.isAppReady && isStillSignedIn())
      return openOrderOf(event, message, isStillSignedIn);
  }
  if (isAnnouncementNotification(message) || isInboxNotification(message)) {
    // No right is asked for: the platform has sent the announcement to this user.
    const otherProps = {id: data.announcementId || data.inboxMessageId};
    void subscribeDeeplinkNavigation({pageName: 'announcementGroup', otherProps, isOwn: true});
  } else if (isForcedCloseNotification(message)) {
    if (!(await isKeptClosed(data.businessId))) openPage('manageBranch');
  } else if (isLoanNotification(message)) {
    await openLoan(data);
  } else if (getOpenDeeplinkFromNotificationEnabled() && isDeeplinkNotification(message)) {
    const restaurantId = readId(data.businessId);
    const [, failure] = await execPromise(navigateToDeeplink(data.url ?? '', {restaurantId}));
    if (failure) tellIfLost(restaurantId);
  } else if (isSalesforceChatNotification(message)) {
    await storeAppReady;
    await storeMainMenuReady;
    if (getSalesforceMessagingInAppEnabled()) await startNewSalesforceChat(data.conversation_id);
  }
}

/** For a press that came to nothing: the shop may not be the user's any more. */
function tellIfLost(businessId?: number) {
  if (businessId && isForeign(businessId)) getStore().dispatch(actionsAlert.refuse());
}

const openPage = (pageName: string) => void subscribeDeeplinkNavigation({pageName});

async function openOrderOf(event: OrderEvent, message: IncomingMessage, isStillSignedIn: () => boolean) {
  const {dispatch} = getStore();
  void dispatch(actionsAcknowledgeNotification.acknowledgeOrderNotification(message, 'onNotificationOpen'));
  userLog.record('ORDER NOTIFICATION OPEN', toRecord(message));
  const [order] = await execPromise(loadOrder(event));
  if (!isStillSignedIn()) return;
  if (!order || order.orderStatus.startsWith('CANCELED')) {
    navigate('order', {resetBranch: true});
    if (!order) tellIfLost(event.businessId);
    return;
  }
  openOrder(event);
}

/** Whether the platform itself keeps the shop closed: its pages have nothing to offer then. */
async function isKeptClosed(businessId: string | undefined): Promise<boolean> {
  if (!isFeatureFlagEnabled('dpq.omx-app.validate-delivery-disallowed-manualopen.allowed-version')) return false;
  const isDisallowed = await shouldShowDeliveryDisallowedDetail(readId(businessId));
  userLog.record('shouldShowDeliveryDisallowed notiopen', `status: ${isDisallowed}`);
  return isDisallowed;
}

async function openLoan(data: Record<string, string>) {
  if (!(await consentReady())) return;
  const businessId = readId(data.businessId);
  const business = businessOf(businessId ?? 0);
  if (!business) return tellIfLost(businessId);
  await getStore().dispatch(actionsRestaurant.set(business));
  leadOn(
    () => navigate(getHomeScreenName()),
    () => openPage('colendingApproved'),
  );
}
