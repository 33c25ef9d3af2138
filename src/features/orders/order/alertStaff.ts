import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate, runWithUnsavedCheck} from '@/base/navigate';
import {userLog} from '@/base/userLog';
import {screenReader} from '@/device/screenReader';
import {t} from '@/i18n/i18n';
import {hasServerEndedSession} from '@/services/api/sessionEnd';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {dontRingFor, noteRinging, pauseRinging, playCreateOrderSound, resumeRinging} from '@/shared/alerts/orderSounds';
import {knownOrder, note, type OrderIds} from '@/shared/orders/knownOrders';
import {hasOtherTerminal} from '@/shared/orders/seenOrders';
import {hasPrinter, PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {selectAcceptSeconds} from './acceptSeconds';
import {isVoiceContinuous} from './businessOfOrder';
import {shouldPrintServerAccepted} from './terminalPlace';
import {openTodaysOrders} from './todaysOrders';

// For which orders staff have to come, and how they learn of them: by sound, notice and screen reader.

const ACCEPTED_HERE: readonly string[] = [CUSTOMER_TYPE.DELIVERY, CUSTOMER_TYPE.PICKUP, CUSTOMER_TYPE.CLOUD_KITCHEN];

export type NewOrder = OrderIds & {
  acceptedBy: 'device' | 'server' | 'staff';
  customerType?: string;
  /** What the system shows of a push message. */
  text?: string;
};

/** Whether nobody else accepts the order. Some kinds wait for staff in every shop; so does what a device was refused. */
export const mustStaffAccept = ({orderId, acceptedBy, customerType = ''}: Omit<NewOrder, 'businessId'>) =>
  acceptedBy === 'staff' ||
  (acceptedBy === 'device' && !ACCEPTED_HERE.includes(customerType)) ||
  knownOrder(orderId).acceptBefore !== undefined;

/**
 * Until when staff have to accept a new order, counted from now: no event may tell that its time is over. A guest at a table
 * waits all day. Nothing where nobody has to.
 */
function acceptBefore(order: NewOrder): number | undefined {
  if (!mustStaffAccept(order)) return undefined;
  const seconds = order.customerType === CUSTOMER_TYPE.DINE_IN ? 86_400 : selectAcceptSeconds(getStore().getState());
  return performance.now() + seconds * 1000;
}

/** What holds from the call on: nobody has come for it yet. */
export const initialAlertState = (order: NewOrder) => ({
  acceptBefore: acceptBefore(order),
  isAccepted: order.acceptedBy === 'server' || knownOrder(order.orderId).isAccepted,
  isAttended: false,
});

export function showToast(order: NewOrder) {
  const {businessId, orderId, acceptedBy, text = ''} = order;
  screenReader.say(t('notification.order.incoming.title', {count: 1}));
  const {dispatch, getState} = getStore();
  const add = () => {
    dispatch(actionsNotification.setShowNotification(true));
    dispatch(
      actionsNotification.addLocalNotification({
        text,
        data: {restaurantId: businessId, orderId, isAutoAccept: !mustStaffAccept(order)},
        onPress: () => openOrder({businessId, orderId}),
      }),
    );
  };
  if (!PrinterFactory.hasPrinter()) return add();
  // On terminals with a printer the ticket tells. There is none here of what the server accepts for another kitchen, nor
  // of shops of the app's other mode; but they may have a terminal of their own.
  const addIfAlone = async () => {
    if (!(await hasOtherTerminal(businessId)) && !knownOrder(orderId).isOver) add();
  };
  const hasNone = acceptedBy === 'server' && !shouldPrintServerAccepted(businessId);
  if (hasNone || businessSelectors.isOfOtherMode(getState(), businessId)) fireAndForget(addIfAlone());
}

/**
 * For whoever accepts what a table has added: forgets it, with its ringing and its notice, since what the table adds from now
 * on is news. Gives what brings all of it back.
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
    // The table has added more meanwhile.
    if (knownOrder(orderId).addedItems) return;
    // Who knows: it may be accepted all the same, and the next event tells of more.
    note({businessId, orderId}, {addedItems: 'event', ringing});
    for (const notice of notices) dispatch(actionsNotification.addLocalNotification(notice));
    resumeRinging();
  };
}

type Told = OrderIds & {
  /** What the device may not know yet. */
  isAccepted?: boolean;
};

/** For a press on its notice. It counts as read when its page has shown it. */
export function openOrder({businessId, orderId, isAccepted = false}: Told) {
  userLog.record('OMX TOAST', `press order toast ORDER ID=${orderId}`);
  const areAccepted = isAccepted || knownOrder(orderId).isAccepted;
  const isOwn = getStore().getState().restaurant.value?.id === businessId;
  // A terminal stands where its list is: it won't print for other branches because of a notice.
  const resetBranch = isOwn || !hasPrinter() ? !isOwn : undefined;
  runWithUnsavedCheck(
    // Whoever goes back without an answer finds it in the list, which may be open for another branch.
    () => openTodaysOrders({areAccepted, resetBranch}),
    () => navigate('orderDetail', {businessId, orderId, showsCancelled: true}),
  );
}

/**
 * For an order that can't be loaded since the server has ended the session. A quiet device may not show that, and there may
 * be no other one. Whoever has signed out hears nothing.
 */
export function ringIfServerEndedSession() {
  if (hasServerEndedSession()) playCreateOrderSound();
}

/** For a new order. "once": it needs no more than to be heard. "anew": staff may have seen it, and taken it for accepted. */
export function alertStaff(order: NewOrder, how?: 'once' | 'anew') {
  const {businessId, orderId, acceptedBy} = order;
  note(order, {isAlerted: true, ...initialAlertState(order)});
  showToast(order);
  const ringsOn = how !== 'once' && (isVoiceContinuous(businessId) || acceptedBy === 'server');
  const {awaitedId, value} = getStore().getState().orderDetail;
  const isOpen = awaitedId === orderId;
  // Staff have opened it already, as after a press on its notification. They may go without having seen it.
  const isSeen = how !== 'anew' && (knownOrder(orderId).ringing === false || (isOpen && value?.id === orderId));
  if (isSeen) return note(order, {ringing: false});
  if (!isOpen) return playCreateOrderSound({numberOfloop: ringsOn ? -1 : 0, order});
  noteRinging(order, ringsOn);
  pauseRinging();
}
