import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailureWithTitle} from '@/base/showFailure';
import {wait} from '@/base/wait';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isServerUnavailable} from '@/services/graphql/errors';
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
import {alertStaff, mustStaffAccept, type NewOrder} from './alertStaff';
import {changeAutomatically, isChanging} from './changeOrderUnlessBusy';
import {getFailureTitle} from './getFailureTitle';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from './loadOrder';
import {closeAcceptLaterAlert} from './operations/orderStatus';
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
  // Look for a printer that starts later than the app. Without a printer, a terminal waits as long as a phone, so two
  // terminals that restart would wait for each other.
  if (!hasPrinter()) fireAndForget(waitForPrinter());
  const isOtherTerminalKnown = await hasOtherTerminal(businessId);
  // The delay changes if staff open or leave the shop's orders, or if a printer is found. It ends if the acceptance is
  // settled meanwhile, such as by a press on the button.
  const getDelay = () =>
    knownOrder(orderId).acceptance === 'under way' ? acceptDelayMs(businessId, isOtherTerminalKnown) : 0;
  const getTimeLeft = () => startedAt + getDelay() - performance.now();
  while (getTimeLeft() > 0) {
    const delay = getDelay();
    await Promise.race([wait(getTimeLeft()), whenState(() => getDelay() !== delay || getTimeLeft() <= 0)]);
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
 * Accepts the order without staff. If the server refuses that, staff read why, and have to accept the order themselves.
 * Without a response the acceptance stays owed. Returns undefined in both cases.
 */
async function acceptWithoutStaff(ids: OrderIds, order: AnyOrder): Promise<Accepted | undefined> {
  const {dispatch} = getStore();
  const isStillSignedIn = createSameUserCheck();
  const isFirstTry = !knownOrder(ids.orderId).unanswered;
  const result = await changeAutomatically(ids.orderId, () => execPromise(accept(ids)));
  if (!result) return undefined;
  const [accepted, failure] = result;
  if (!failure || !isStillSignedIn()) return accepted;

  const isRefused = !isStillOwed(ids);
  const {isAccepted, isOver, isAlerted, ringing} = knownOrder(ids.orderId);
  if (isOver) return undefined;
  if (isRefused && isAccepted) {
    // Somebody else has accepted the order meanwhile. Its ticket may still be due here.
    fireAndForget(printOnceLoaded(ids));
    return undefined;
  }
  // Staff have seen the order during the first try, or before a restart, and believe that it is accepted.
  const isBelievedAccepted = (isFirstTry || !isAlerted) && !ringing;
  if (isRefused || isBelievedAccepted) {
    dispatch(actionsNotification.removeLocalNotificationByOrderId(ids.orderId));
    alertStaff({...ids, customerType: order.customerType, acceptedBy: isRefused ? 'staff' : 'device'}, 'anew');
  }
  if (isRefused) showFailureWithTitle(getFailureTitle('accept', order), failure);
  return undefined;
}

/** Accepts the order if that is owed, and handles its ticket. `listed`: the newest state of the order. */
export async function acceptIfOwed(ids: OrderIds, listed: AnyOrder) {
  const {acceptance} = knownOrder(ids.orderId);
  // The server had said that it would accept the order later, and has done so now.
  const isApplied = acceptance === 'taken' && listed.orderStatus !== ORDER_STATUS.CREATED;
  if (acceptance !== 'owed' && !isApplied) return;
  const isStillSignedIn = createSameUserCheck();
  note(ids, {acceptance: 'under way'});
  // Read this device's place before the wait. If staff only open the shop's orders during the wait, the shop's own
  // terminal may already print the ticket.
  const place = getDevicePlace(ids.businessId, 'this device');
  const order = await waitForOtherDevices(ids, listed);
  if (!isStillSignedIn()) return;
  // Staff have pressed the button meanwhile.
  if (knownOrder(ids.orderId).acceptance !== 'under way') return;
  const {isPressed, unanswered} = knownOrder(ids.orderId);
  // After a press, ask the server even if the order is accepted: its response tells whether staff here were first.
  const mustAsk = isPressed || order.orderStatus === ORDER_STATUS.CREATED;
  const work = async () => {
    // Staff are just accepting or cancelling the order.
    if (isChanging(ids.orderId)) return note(ids, {acceptance: 'owed'});
    const accepted = await (mustAsk ? acceptWithoutStaff(ids, order) : withAccepter(ids, order));
    if (!mustAsk) settle(ids);
    const accepter = accepted?.accepter;
    if (!accepter) return;
    await printTicketIfDue(accepter, ids, accepted.order ?? order, accepter === 'this device' ? place : undefined);
  };
  // If this device has sent no request, save no progress: after a restart, it would believe that it had.
  const isOwnWork = mustAsk || unanswered;
  await (isOwnWork ? runWithSavedProgress(ids, work, getProgressText(ids, isPressed)) : work());
}

/** Accepts all orders whose acceptance is owed. `listed`: new orders that the caller has loaded. */
export function acceptAllOwed(listed: readonly ListedOrder[]) {
  for (const ids of owedAcceptances()) {
    const order = listed.find(({id}) => id === ids.orderId);
    fireAndForget(findAndAccept(ids, order));
  }
}

/** For an order that is accepted by now: finds out whether an earlier request of this device has accepted it. */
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
  const isGone = failure ? !isServerUnavailable(failure) : !mayBeTooNewForServer(ids.orderId);
  if (!isGone) return;
  // This also deletes the progress that an earlier run of the app has saved.
  await runWithSavedProgress(ids, async () => note(ids, {acceptance: undefined}));
  getStore().dispatch(closeAcceptLaterAlert(ids.orderId));
}
