import {ORDER_STATUS} from '@/base/constants/orders';
import {type PageRequest, subscribeDeeplinkNavigation} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getHomeScreenName, navigate} from '@/base/navigate';
import {storeAppReady, storeMainMenuReady, storeMainMenuTried} from '@/base/readiness';
import {toLogText} from '@/base/toLogText';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import {userLog} from '@/base/userLog';
import {getOpenDeeplinkFromNotificationEnabled, getSalesforceMessagingInAppEnabled} from '@/config/flags';
import {isOtherUsersShop, reloadShopsIfUnknown} from '@/features/orders/order/businessOfOrder';
import {openOrder} from '@/features/orders/order/orderNotice';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {startNewSalesforceChat} from '@/shared/support/messagingInAppChat';
import {minimizeSupportChat} from '@/shared/support/supportChat';
import {createLatestLinkCheck} from '@/store/createLatestLinkCheck';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {isOpeningForbidden} from './forcedClose';
import {navigateToDeeplink, openForBusiness} from './navigateToDeeplink';
import {
  isAnnouncementNotification,
  isDeeplinkNotification,
  isForcedCloseNotification,
  isInboxNotification,
  isLoanNotification,
  isSalesforceChatNotification,
} from './notificationKinds';
import {actionsAcknowledgeNotification} from './operations/acknowledgeNotification';
import {type IncomingMessage, normalizeMessage, type OrderEvent, readId, readOrderEvent} from './orderEvent';

type Pressed = {data?: Record<string, unknown>};

/** Opens the page to which a pressed notification belongs. */
export async function onNotificationOpen(pressed: Pressed): Promise<void> {
  const message = normalizeMessage(pressed);
  const isStillSignedIn = createSameUserCheck();
  userLog.record('onNotificationOpen', toLogText(message));

  const event = readOrderEvent(message);
  if (event) {
    await storeMainMenuTried;
    await reloadShopsIfUnknown(event.businessId);
    const isUserHere = getStore().getState().appReady.isAppReady && isStillSignedIn();
    if (isUserHere) return openOrderOfEvent(event, message);
    // The phone still shows the notifications of a user who has signed out. That user's orders don't open. But the
    // notification may also be of another kind, such as a link, which opens below.
  }
  const restaurantId = readId(message.data?.businessId);
  const [, failure] = await execPromise(openPageOf(message, {restaurantId}));
  if (failure) tellIfShopIsLost(restaurantId);
}

/** Tells the user if a press has failed since they don't have the shop any more. Returns whether that is so. */
function tellIfShopIsLost(businessId?: number): boolean {
  const isLost = businessId !== undefined && isOtherUsersShop(businessId);
  if (isLost) getStore().dispatch(actionsAlert.tellNoPermission());
  return isLost;
}

async function openPageOf(message: IncomingMessage, target: {restaurantId?: number}) {
  const {data = {}} = message;
  const openPage = (pageName: string, page: PageRequest = {}, isWanted?: () => boolean) =>
    openForBusiness(pageName, {...target, isWanted}, () => subscribeDeeplinkNavigation({pageName, ...page}));

  if (isAnnouncementNotification(message) || isInboxNotification(message)) {
    // `isOwn`: needs no permission, since the platform has sent the announcement to this user.
    await openPage('announcementGroup', {otherProps: {id: data.announcementId || data.inboxMessageId}, isOwn: true});
  } else if (isForcedCloseNotification(message)) {
    const isWanted = createLatestLinkCheck();
    // With a new `askedAt`, the home asks staff whether to open the shop, even if the home is already in front.
    const page = {otherProps: {askedAt: Date.now()}};
    if (!(await isOpeningForbidden(target.restaurantId))) await openPage('manageBranch', page, isWanted);
  } else if (isLoanNotification(message)) {
    if (!target.restaurantId) return;
    await openForBusiness('colendingApproved', target, () =>
      runWithUnsavedCheck(
        () => navigate(getHomeScreenName()),
        () => subscribeDeeplinkNavigation({pageName: 'colendingApproved'}),
      ),
    );
  } else if (getOpenDeeplinkFromNotificationEnabled() && isDeeplinkNotification(message)) {
    await navigateToDeeplink(data.url ?? '', target);
  } else if (isSalesforceChatNotification(message)) {
    await storeAppReady;
    await storeMainMenuReady;
    if (getSalesforceMessagingInAppEnabled()) await startNewSalesforceChat(data.conversation_id);
  }
}

/** Opens the order's page, which loads the order, or says that this has failed. */
function openOrderOfEvent(event: OrderEvent, message: IncomingMessage) {
  void getStore().dispatch(actionsAcknowledgeNotification.acknowledgeOrderNotification(message, 'onNotificationOpen'));
  userLog.record('ORDER NOTIFICATION OPEN', toLogText(message));
  const {orderId, businessId, status, acceptedBy} = event;
  fireAndForget(minimizeSupportChat());
  if (tellIfShopIsLost(businessId)) return;
  const isAccepted = acceptedBy === 'server' || !['', ORDER_STATUS.CREATED].includes(status);
  openOrder({orderId, businessId, isAccepted});
}
