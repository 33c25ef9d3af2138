import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailureWithTitle} from '@/base/showFailure';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {knownOrder, mayBeTooNewForServer, note, type OrderIds, owedAcceptances} from '@/shared/orders/knownOrders';
import type {AnyOrder} from '@/shared/orders/orderRecord';
import {runWithSavedProgress} from '@/shared/orders/savedProgress';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {type Accepted, accept, getProgressText, isStillOwed, settle, withAccepter} from './acceptance';
import {closeAcceptLaterAlert} from './acceptLaterAlert';
import {alertStaff} from './alertStaff';
import {changeAutomatically, isChanging} from './changeOrderUnlessBusy';
import {getFailureTitle} from './getFailureTitle';
import {loadOrder, loadOrderWithRetry} from './loadOrder';
import {mustStaffAccept, type NewOrder} from './mustStaffAccept';
import {getDevicePlace, printTicketIfDue} from './ticketDue';
import {waitForOtherDevices} from './waitForOtherDevices';

// Accepts orders without staff: new orders, if the shop leaves that to its devices, and orders for which staff have
// pressed "Accept" without a response from the server. Their acceptance is noted as "owed": see `knownOrders.ts`. Then
// `acceptIfOwed` waits for devices that are closer to the kitchen, asks the server, and prints the ticket.

type Place = ReturnType<typeof getDevicePlace>;

/** Notes that this device has to accept the order, if the shop lets its devices do that. */
export function markForAutoAccept(event: NewOrder) {
  if (event.acceptedBy !== 'device' || mustStaffAccept(event)) return;
  if (!knownOrder(event.orderId).acceptance) note(event, {acceptance: 'owed'});
}

/** Loads an order that another device has accepted, with retries, and prints its ticket if that is due here. */
async function printOnceLoaded(ids: OrderIds) {
  const isStillSignedIn = createSameUserCheck();
  const order = await loadOrderWithRetry(ids);
  if (!isStillSignedIn()) return;
  const {accepter = 'nobody knows'} = order ? await withAccepter(ids, order) : {};
  await printTicketIfDue(accepter, ids, order);
}

/**
 * If the server has refused the acceptance, alerts staff, since they have to accept the order now. Without a response,
 * only alerts staff if they believe that the order is accepted: this device tries again.
 */
function handleFailedAcceptance(ids: OrderIds, order: AnyOrder, failure: unknown, isFirstTry: boolean) {
  const {isAccepted, isOver, isAlerted, ringing} = knownOrder(ids.orderId);
  const alertAnew = (acceptedBy: NewOrder['acceptedBy']) => {
    getStore().dispatch(actionsNotification.removeLocalNotificationByOrderId(ids.orderId));
    alertStaff({...ids, customerType: order.customerType, acceptedBy}, 'anew');
  };
  if (isOver) return;
  if (isStillOwed(ids)) {
    const wasSeenDuringFirstTry = isFirstTry && !ringing;
    const wasSeenBeforeRestart = !isAlerted && !ringing;
    if (wasSeenDuringFirstTry || wasSeenBeforeRestart) alertAnew('device');
  } else if (isAccepted) {
    // Somebody else has accepted the order meanwhile. Its ticket may still be due here.
    fireAndForget(printOnceLoaded(ids));
  } else {
    alertAnew('staff');
    showFailureWithTitle(getFailureTitle('accept', order), failure);
  }
}

/** Accepts the order without staff. Returns undefined if that fails, or while staff are changing the order. */
async function acceptWithoutStaff(ids: OrderIds, order: AnyOrder): Promise<Accepted | undefined> {
  const isStillSignedIn = createSameUserCheck();
  const isFirstTry = !knownOrder(ids.orderId).unanswered;
  const result = await changeAutomatically(ids.orderId, () => execPromise(accept(ids)));
  if (!result) return undefined;
  const [accepted, failure] = result;
  if (failure && isStillSignedIn()) handleFailedAcceptance(ids, order, failure, isFirstTry);
  return accepted;
}

/**
 * Accepts the order, unless it is accepted already, and handles its ticket.
 * `placeBeforeWait`: the place of this device before the wait, which decides about the ticket if this device accepts
 * the order. If staff only open the shop's orders during the wait, the shop's own terminal may already print the
 * ticket.
 */
async function acceptAndPrint(ids: OrderIds, order: AnyOrder, mustAskServer: boolean, placeBeforeWait: Place) {
  // Staff are just accepting or cancelling the order.
  if (isChanging(ids.orderId)) {
    note(ids, {acceptance: 'owed'});
    return;
  }
  const accepted = await (mustAskServer ? acceptWithoutStaff(ids, order) : withAccepter(ids, order));
  if (!mustAskServer) settle(ids);
  const accepter = accepted?.accepter;
  if (!accepter) return;
  const place = accepter === 'this device' ? placeBeforeWait : undefined;
  await printTicketIfDue(accepter, ids, accepted.order ?? order, place);
}

/**
 * Accepts the order if that is owed, and handles its ticket. First leaves a new order to other devices for a while.
 * `newest`: the newest state of the order.
 */
export async function acceptIfOwed(ids: OrderIds, newest: AnyOrder) {
  const {acceptance} = knownOrder(ids.orderId);
  // The server had said that it would accept the order later. By now it has, or the order is cancelled.
  const isTakenAndNotNew = acceptance === 'taken' && newest.orderStatus !== ORDER_STATUS.CREATED;
  if (acceptance !== 'owed' && !isTakenAndNotNew) return;

  const isStillSignedIn = createSameUserCheck();
  note(ids, {acceptance: 'under way'});
  const placeBeforeWait = getDevicePlace(ids.businessId, 'this device');
  const order = await waitForOtherDevices(ids, newest);
  if (!isStillSignedIn()) return;
  const {acceptance: acceptanceNow, isPressed, unanswered} = knownOrder(ids.orderId);
  // Staff have pressed the button meanwhile.
  if (acceptanceNow !== 'under way') return;

  // After a press, ask the server even if the order is accepted: its response tells whether staff here were first.
  const mustAskServer = isPressed || order.orderStatus === ORDER_STATUS.CREATED;
  const work = () => acceptAndPrint(ids, order, mustAskServer, placeBeforeWait);
  // The saved progress says that this device has asked the server to accept the order. Save none if it never does.
  const mustSaveProgress = mustAskServer || unanswered;
  await (mustSaveProgress ? runWithSavedProgress(ids, work, getProgressText(ids, isPressed)) : work());
}

/** Accepts all orders whose acceptance is owed. `listed`: new orders that the caller has loaded. */
export function acceptAllOwed(listed: readonly ListedOrder[]) {
  for (const ids of owedAcceptances()) {
    const order = listed.find(({id}) => id === ids.orderId);
    fireAndForget(findAndAccept(ids, order));
  }
}

/** Call this when an order's status has changed: others may have accepted an order that is owed here. */
export function checkOwedAcceptance({orderId}: OrderIds) {
  for (const ids of owedAcceptances()) if (ids.orderId === orderId) fireAndForget(findAndAccept(ids));
}

/**
 * Accepts the order if that is owed.
 * `listed`: the order from a list. If it is missing there, the order is loaded, since it may be newer than the list.
 */
async function findAndAccept(ids: OrderIds, listed?: ListedOrder) {
  const isStillSignedIn = createSameUserCheck();
  const [order, failure] = await execPromise(listed ? Promise.resolve(listed) : loadOrder(ids));
  // After a sign-out, the result says nothing. The saved progress counts at the next sign-in.
  if (!isStillSignedIn()) return;
  if (order) {
    await acceptIfOwed(ids, order);
    return;
  }
  const isGone = failure ? isRefused(failure) : !mayBeTooNewForServer(ids.orderId);
  if (!isGone) return;
  // `runWithSavedProgress` also deletes the progress that an earlier run of the app has saved.
  await runWithSavedProgress(ids, async () => note(ids, {acceptance: undefined}));
  getStore().dispatch(closeAcceptLaterAlert(ids.orderId));
}
