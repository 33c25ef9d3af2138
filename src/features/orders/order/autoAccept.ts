import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailureWithTitle} from '@/base/showFailure';
import {wait} from '@/base/wait';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {hasOtherTerminal} from '@/shared/orders/acceptedOrders';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {knownOrder, mayBeTooNewForServer, note, type OrderIds, owedAcceptances} from '@/shared/orders/knownOrders';
import type {AnyOrder} from '@/shared/orders/orderRecord';
import {runWithSavedProgress} from '@/shared/orders/savedProgress';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {whenState} from '@/store/whenState';
import {type Accepted, accept, getProgressText, isStillOwed, settle, withAccepter} from './acceptance';
import {acceptDelayMs} from './acceptDelay';
import {closeAcceptLaterAlert} from './acceptLaterAlert';
import {alertStaff, mustStaffAccept, type NewOrder} from './alertStaff';
import {changeAutomatically, isChanging} from './changeOrderUnlessBusy';
import {getFailureTitle} from './getFailureTitle';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from './loadOrder';
import {getDevicePlace, printTicketIfDue} from './ticketDue';

// Accepts orders without staff: new orders, if the shop leaves that to its devices, and orders for which staff have
// pressed "Accept" without a response from the server. Their acceptance is noted as "owed": see `knownOrders.ts`.

/** Notes that this device has to accept the order, if the shop lets its devices do that. */
export function markForAutoAccept(event: NewOrder) {
  if (event.acceptedBy !== 'device' || mustStaffAccept(event)) return;
  if (!knownOrder(event.orderId).acceptance) note(event, {acceptance: 'owed'});
}

/** Leaves a new order to devices that are closer to its kitchen for a while. Returns the order as it is then. */
async function waitForOtherDevices(ids: OrderIds, order: AnyOrder): Promise<AnyOrder> {
  const {businessId, orderId} = ids;
  const isNew = order.orderStatus === ORDER_STATUS.CREATED;
  if (!isNew || knownOrder(orderId).isPressed || acceptDelayMs(businessId, false) === 0) return order;
  const startedAt = performance.now();
  // Until its printer is found, a terminal waits as long as a phone. So look for the printer now, or two terminals that
  // have just restarted wait for each other.
  if (!hasPrinter()) fireAndForget(waitForPrinter());
  const isOtherTerminalKnown = await hasOtherTerminal(businessId);
  // The delay changes if staff open or leave the shop's orders, or if a printer is found. It ends if the acceptance is
  // settled meanwhile, such as by a press on the button.
  const getDelay = () =>
    knownOrder(orderId).acceptance === 'under way' ? acceptDelayMs(businessId, isOtherTerminalKnown) : 0;
  const getTimeLeft = () => startedAt + getDelay() - performance.now();
  while (getTimeLeft() > 0) {
    const delay = getDelay();
    const mustCheckAgain = () => getDelay() !== delay || getTimeLeft() <= 0;
    await Promise.race([wait(getTimeLeft()), whenState(mustCheckAgain)]);
  }
  const [loaded] = await execPromise(withOrderTimeout(loadOrder(ids)));
  // If the order can't be loaded, an event may still have brought its list up to date.
  return loaded ?? findOrderInLists(getStore().getState().orders, orderId) ?? order;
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
    // Staff have seen the order during the first try, or before a restart.
    const isBelievedAccepted = (isFirstTry || !isAlerted) && !ringing;
    if (isBelievedAccepted) alertAnew('device');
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

/** Accepts the order if that is owed, and handles its ticket. `newest`: the newest state of the order. */
export async function acceptIfOwed(ids: OrderIds, newest: AnyOrder) {
  const {acceptance} = knownOrder(ids.orderId);
  // The server had said that it would accept the order later, and has done so now.
  const isAcceptedByNow = acceptance === 'taken' && newest.orderStatus !== ORDER_STATUS.CREATED;
  if (acceptance !== 'owed' && !isAcceptedByNow) return;
  const isStillSignedIn = createSameUserCheck();
  note(ids, {acceptance: 'under way'});
  // This place decides about the ticket. If staff only open the shop's orders during the wait, the shop's own terminal
  // may already print the ticket.
  const placeBeforeWait = getDevicePlace(ids.businessId, 'this device');
  const order = await waitForOtherDevices(ids, newest);
  if (!isStillSignedIn()) return;
  // Staff have pressed the button meanwhile.
  if (knownOrder(ids.orderId).acceptance !== 'under way') return;
  const {isPressed, unanswered} = knownOrder(ids.orderId);
  // After a press, ask the server even if the order is accepted: its response tells whether staff here were first.
  const mustAskServer = isPressed || order.orderStatus === ORDER_STATUS.CREATED;
  const acceptAndPrint = async () => {
    // Staff are just accepting or cancelling the order.
    if (isChanging(ids.orderId)) return note(ids, {acceptance: 'owed'});
    const accepted = await (mustAskServer ? acceptWithoutStaff(ids, order) : withAccepter(ids, order));
    if (!mustAskServer) settle(ids);
    const accepter = accepted?.accepter;
    if (!accepter) return;
    const place = accepter === 'this device' ? placeBeforeWait : undefined;
    await printTicketIfDue(accepter, ids, accepted.order ?? order, place);
  };
  // The saved progress says that this device has asked the server to accept the order. Save none if it never does.
  const mustSaveProgress = mustAskServer || unanswered;
  await (mustSaveProgress
    ? runWithSavedProgress(ids, acceptAndPrint, getProgressText(ids, isPressed))
    : acceptAndPrint());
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
