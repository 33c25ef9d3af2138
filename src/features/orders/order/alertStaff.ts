import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {hasServerEndedSession} from '@/services/api/sessionEnd';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {dontRingFor, noteRinging, pauseRinging, playCreateOrderSound, resumeRinging} from '@/shared/alerts/orderSounds';
import {knownOrder, note} from '@/shared/orders/knownOrders';
import {getStore} from '@/store/current';
import {selectAcceptSeconds} from './acceptSeconds';
import {ringsUntilStaffCome} from './businessOfOrder';
import {mustStaffAccept, type NewOrder} from './mustStaffAccept';
import {showOrderNotice} from './orderNotice';

// Alerts staff to new orders: by sound, and by the notice of `orderNotice.ts`.

/**
 * Returns the time by which staff have to accept a new order, by `performance.now()`. Undefined if they needn't. The
 * order stops ringing then, since the server may send no event when it expires. A guest at a table waits all day.
 */
function getAcceptBefore(order: NewOrder): number | undefined {
  if (!mustStaffAccept(order)) return undefined;
  const seconds = order.customerType === CUSTOMER_TYPE.DINE_IN ? 86_400 : selectAcceptSeconds(getStore().getState());
  return performance.now() + seconds * 1000;
}

/** Returns the facts to `note` of an order when its alert begins. */
export const initialAlertState = (order: NewOrder) => ({
  acceptBefore: getAcceptBefore(order),
  isAccepted: order.acceptedBy === 'server' || knownOrder(order.orderId).isAccepted,
  isAttended: false,
});

/**
 * Forgets what a table has added to its order, with its ringing and its notice. Call this when staff accept the
 * addition, since the next one is new. Returns a function that undoes this if the acceptance fails.
 */
export function forgetAddedItems(orderId: number): () => void {
  const {businessId, addedItems, ringing} = knownOrder(orderId);
  if (!businessId || !addedItems) return () => {};
  const {dispatch, getState} = getStore();
  const notices = getState().notification.localNotification.filter(({data}) => data?.orderId === orderId);
  note({businessId, orderId}, {addedItems: undefined});
  dontRingFor(orderId);
  dispatch(actionsNotification.removeLocalNotificationByOrderId(orderId));
  return () => {
    // The table has added more meanwhile, which has an alert of its own.
    if (knownOrder(orderId).addedItems) return;
    // The server may have accepted this addition all the same. The next event then tells of another addition, and has
    // to ring. So note "event", whatever the source was: after "look", `noteIfNew` takes the next event for a late one.
    note({businessId, orderId}, {addedItems: 'event', ringing});
    for (const notice of notices) dispatch(actionsNotification.addLocalNotification(notice));
    resumeRinging();
  };
}

/**
 * Plays the sound of new orders once if the server has ended the session. The order that came can't be loaded then, and
 * staff may not notice that they are signed out. After a sign-out by staff it stays silent.
 */
export function ringIfServerEndedSession() {
  if (hasServerEndedSession()) playCreateOrderSound();
}

/** True if staff have seen the order already, for example after a press on its notification. */
function isSeen({orderId}: NewOrder): boolean {
  const {awaitedId, value} = getStore().getState().orderDetail;
  return knownOrder(orderId).ringing === false || (awaitedId === orderId && value?.id === orderId);
}

/**
 * Alerts staff to a new order.
 * - "once": rings once, since staff have just come back to the app.
 * - "anew": rings even if staff have seen the order, since they may believe that it is accepted.
 */
export function alertStaff(order: NewOrder, how?: 'once' | 'anew') {
  const {businessId, orderId, acceptedBy} = order;
  note(order, {isAlerted: true, ...initialAlertState(order)});
  showOrderNotice(order);
  if (how !== 'anew' && isSeen(order)) {
    note(order, {ringing: false});
    return;
  }
  // An order that the server has accepted rings until staff come, whatever the shop's setting is.
  const mustRingUntilStaffCome = acceptedBy === 'server' || ringsUntilStaffCome(businessId);
  const ringsOn = how !== 'once' && mustRingUntilStaffCome;
  const isPageOpen = getStore().getState().orderDetail.awaitedId === orderId;
  if (isPageOpen) {
    // The sound starts when staff leave the order's page, or after 30 seconds.
    noteRinging(order, ringsOn);
    pauseRinging();
  } else {
    playCreateOrderSound({numberOfloop: ringsOn ? -1 : 0, order});
  }
}
