import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {getReduceOrderReadCallEnabled} from '@/config/flags';
import {isOtherUsersShop} from '@/features/orders/order/businessOfOrder';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {playCancelOrderSound} from '@/shared/alerts/orderSounds';
import {knownOrder, note} from '@/shared/orders/knownOrders';
import {getStore} from '@/store/current';
import {endAlertIfHandled} from './newOrder';
import type {OrderEvent} from './orderEvent';

const {CANCELED_VENDOR, CANCELED_TIMEOUT, CANCELED_OWNER} = ORDER_STATUS;
/**
 * Staff are told of these cancellations even if nobody has accepted the order: by the platform, because nobody accepted
 * the order in time, and by staff.
 */
const ALWAYS_TOLD: readonly string[] = [CANCELED_VENDOR, CANCELED_TIMEOUT, CANCELED_OWNER];

/** Ends the alert of a cancelled order, and shows the notice of its cancellation. */
export function alertCancellation(event: OrderEvent) {
  const {businessId, orderId, status, text, message} = event;
  if (isOtherUsersShop(businessId)) return;
  const {dispatch} = getStore();
  endAlertIfHandled(event);
  const {isAccepted, isCancellationKnown} = knownOrder(orderId);
  const isByStaff = status === CANCELED_OWNER;
  // Staff have cancelled the order on this device, or an earlier event has told them already.
  if (isByStaff && isCancellationKnown) return;
  // The kitchen hasn't begun to cook the order, so staff needn't know.
  if (!isAccepted && !ALWAYS_TOLD.includes(status)) return;
  note(event, {isCancellationKnown: true});
  // If staff have cancelled the order, or haven't accepted it in time, the notice is enough.
  const needsSound = !isByStaff && status !== CANCELED_TIMEOUT;
  if (needsSound) playCancelOrderSound();
  dispatch(actionsNotification.setShowCancelNotification(true));
  dispatch(
    actionsNotification.addCancelNotification({
      text,
      data: {restaurantId: businessId, orderId},
      // The message may come late, since the phone was asleep.
      time: message?.sentTime ?? Date.now(),
      // Marks the order as read on the server. If this flag is on, only the order's page does that.
      onPress: () => {
        if (!getReduceOrderReadCallEnabled()) fireAndForget(dispatch(actionsOrder.read(orderId)));
      },
    }),
  );
}
