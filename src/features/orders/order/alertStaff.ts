import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import {userLog} from '@/base/userLog';
import {screenReader} from '@/device/screenReader';
import {t} from '@/i18n/i18n';
import {hasServerEndedSession} from '@/services/api/sessionEnd';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {dontRingFor, noteRinging, pauseRinging, playCreateOrderSound, resumeRinging} from '@/shared/alerts/orderSounds';
import {hasOtherTerminal} from '@/shared/orders/acceptedOrders';
import {knownOrder, note, type OrderIds} from '@/shared/orders/knownOrders';
import {hasPrinter, PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {selectAcceptSeconds} from './acceptSeconds';
import {ringsUntilStaffCome} from './businessOfOrder';
import {shouldPrintServerAccepted} from './terminalPlace';
import {openTodaysOrders} from './todaysOrders';

// Which new orders staff have to accept, and how staff learn of them: by sound, notice and screen reader.

/** The customer types whose orders a device may accept automatically. */
const AUTO_ACCEPTABLE: readonly string[] = [CUSTOMER_TYPE.DELIVERY, CUSTOMER_TYPE.PICKUP, CUSTOMER_TYPE.CLOUD_KITCHEN];

export type NewOrder = OrderIds & {
  /** Who accepts the order, by the shop's setting. After the server has refused an automatic acceptance, "staff". */
  acceptedBy: 'device' | 'server' | 'staff';
  customerType?: string;
  /** The text of the push message's notification. */
  text?: string;
};

/** True if neither a device nor the server accepts the order. */
export function mustStaffAccept({orderId, acceptedBy, customerType = ''}: Omit<NewOrder, 'businessId'>): boolean {
  if (acceptedBy === 'staff') return true;
  if (acceptedBy === 'device' && !AUTO_ACCEPTABLE.includes(customerType)) return true;
  // After the server has refused an automatic acceptance, `alertStaff` notes until when staff have to accept the order.
  return knownOrder(orderId).acceptBefore !== undefined;
}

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

function addNotice(order: NewOrder) {
  const {businessId, orderId, text = ''} = order;
  const {dispatch} = getStore();
  dispatch(actionsNotification.setShowNotification(true));
  dispatch(
    actionsNotification.addLocalNotification({
      text,
      data: {restaurantId: businessId, orderId, isAutoAccept: !mustStaffAccept(order)},
      onPress: () => openOrder({businessId, orderId}),
    }),
  );
}

async function addNoticeUnlessOtherTerminal(order: NewOrder) {
  if (!(await hasOtherTerminal(order.businessId)) && !knownOrder(order.orderId).isOver) addNotice(order);
}

/**
 * Shows the notice of a new order. A terminal with a built-in printer only shows it if neither this terminal nor
 * another one of the shop prints the order. Otherwise the ticket tells staff of the order.
 */
export function showOrderNotice(order: NewOrder) {
  const {businessId, acceptedBy} = order;
  screenReader.say(t('notification.order.incoming.title', {count: 1}));
  if (!PrinterFactory.hasPrinter()) {
    addNotice(order);
    return;
  }
  const isLeftToKitchen = acceptedBy === 'server' && !shouldPrintServerAccepted(businessId);
  const isMissingInLists = businessSelectors.isOfOtherMode(getStore().getState(), businessId);
  if (isLeftToKitchen || isMissingInLists) fireAndForget(addNoticeUnlessOtherTerminal(order));
}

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
    // to ring: after the source "event", `noteIfNew` lets it.
    note({businessId, orderId}, {addedItems: 'event', ringing});
    for (const notice of notices) dispatch(actionsNotification.addLocalNotification(notice));
    resumeRinging();
  };
}

type PressedOrder = OrderIds & {
  /** True if the notification says that the order is accepted. The device may not know that yet. */
  isAccepted?: boolean;
};

/** Returns which branch the order list shows. True: all. False: the managed shop. Undefined: the same as before. */
function getResetBranch(businessId: number): boolean | undefined {
  const isManaged = getStore().getState().restaurant.value?.id === businessId;
  if (isManaged) return false;
  // A terminal prints the tickets of the branch in its list, so a notice must not change that branch.
  return hasPrinter() ? undefined : true;
}

/** Opens an order after a press on its notice or notification. The order list opens below it, for the way back. */
export function openOrder({businessId, orderId, isAccepted = false}: PressedOrder) {
  userLog.record('OMX TOAST', `press order toast ORDER ID=${orderId}`);
  const areAccepted = isAccepted || knownOrder(orderId).isAccepted;
  const resetBranch = getResetBranch(businessId);
  runWithUnsavedCheck(
    () => openTodaysOrders({areAccepted, resetBranch}),
    () => navigate('orderDetail', {businessId, orderId, showsCancelled: true}),
  );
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
