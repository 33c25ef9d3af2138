import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {clearPendingTicket} from '@/shared/orders/acceptedOrders';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {type AlertButton, isAlertStillOpen} from '@/store/state/customAlert';

const texts = 'printer.alert';

// One alert names all orders without an automatic ticket. An alert for each order would cover the one before.

type MissingTicket = {
  orderNumber: string;
  /** This device prints the ticket later, so staff needn't print it. */
  isDelayed?: boolean;
  /** This device can't know whether there is a ticket, so the alert asks staff to check. */
  mayBePrinted?: boolean;
  /** The ticket is printed, and only the receipt is missing. */
  isReceipt?: boolean;
  onClosed?: () => void;
};

/** The orders in the alert, by id, until staff close the alert. */
const missingTickets = new Map<number, MissingTicket>();
let isStillSignedIn = () => true;
/** The buttons of the latest alert. The store identifies an alert by its buttons. */
let alertButtons: AlertButton[] = [];

/**
 * Deletes the pending tickets that the alert asked staff to check. Until staff close the alert, these tickets stay
 * stored, so that the app asks again after a restart, or when the next user signs in.
 */
function handleAlertClosed() {
  for (const [id, {mayBePrinted, onClosed}] of missingTickets) {
    if (mayBePrinted) fireAndForget(clearPendingTicket(id));
    onClosed?.();
  }
  missingTickets.clear();
}

const joinNames = (tickets: MissingTicket[]) => tickets.map(({orderNumber}) => orderNumber).join(', ');

function showAlert() {
  const {dispatch} = getStore();
  const tickets = [...missingTickets.values()];
  const orders = joinNames(tickets.filter(({isDelayed, isReceipt}) => !isDelayed && !isReceipt));
  const delayedOrders = joinNames(tickets.filter(({isDelayed}) => isDelayed));
  const ordersWithoutReceipt = joinNames(tickets.filter(({isReceipt}) => isReceipt));
  const isQuestion = tickets.some(({mayBePrinted}) => mayBePrinted);
  const ticketTitle = t(`${texts}.noTicket.${isQuestion ? 'questionTitle' : 'title'}`);
  const ticketText = t(`${texts}.noTicket.${isQuestion ? 'question' : 'description'}`, {orders});
  const delayedText = t(`${texts}.noTicket.delayed`, {orders: delayedOrders});
  const receiptText = t(`${texts}.noReceipt.description`, {orders: ordersWithoutReceipt});
  const title = orders || delayedOrders ? ticketTitle : t(`${texts}.noReceipt.title`);
  const sentences = [orders && ticketText, delayedOrders && delayedText, ordersWithoutReceipt && receiptText];
  const description = sentences.filter(Boolean).join('\n');
  dispatch(actionsAlert.closeCustomAlert(alertButtons));
  alertButtons = [{text: t('common.close'), onPress: handleAlertClosed}];
  dispatch(actionsAlert.setCustomAlert(title, description, alertButtons));
}

function addToAlert(id: number, ticket: MissingTicket) {
  // The orders in the alert belong to the previous user.
  if (!isStillSignedIn()) missingTickets.clear();
  isStillSignedIn = createSameUserCheck();
  // The order may have a second question, such as one about an addition.
  const onClosed = ticket.onClosed ?? missingTickets.get(id)?.onClosed;
  missingTickets.set(id, {...ticket, onClosed});
  showAlert();
}

/** Tells staff that they have to print a ticket. */
export const tellTicketMissing = (orderNumber: string, id: number) => addToAlert(id, {orderNumber});

/** Tells staff that this device will print a ticket later. */
export const tellTicketDelayed = (orderNumber: string, id: number) => addToAlert(id, {orderNumber, isDelayed: true});

/** Tells staff that an order has its ticket, but no receipt. */
export const tellReceiptMissing = (orderNumber: string, id: number) => addToAlert(id, {orderNumber, isReceipt: true});

type NamedOrder = Parameters<typeof getOrderName>[0];

/**
 * Asks staff to check for a ticket: another device may have printed it, or the printer has stopped responding.
 * `onClosed`: called when staff close the question.
 */
export const askStaffAboutTicket = (order: NamedOrder, orderNumber = getOrderName(order), onClosed?: () => void) =>
  addToAlert(order.id, {orderNumber, mayBePrinted: true, onClosed});

/**
 * Returns the name by which the alert lists dishes that a table has ordered later, such as "5005 (A7: Recent Items)".
 * If the alert already says that the order has no ticket, returns its name there. With the new name, staff would only
 * look for the later dishes, although the ticket of the whole order may be missing.
 */
export function getAddedItemsLabel(order: NamedOrder) {
  const listed = missingTickets.get(order.id);
  if (listed && !listed.isReceipt) return listed.orderNumber;
  const tableLabel = [order.tableLabel, t('order.header.recent')].filter(Boolean).join(': ');
  return getOrderName({...order, tableLabel});
}

/**
 * Returns the name by which the alert lists a changed order. With the order number alone, staff would find the first
 * ticket, and believe that nothing is missing.
 */
export const getChangedOrderLabel = (order: NamedOrder) =>
  `${getOrderName(order)} (${t('order.editOrder.changed.title')})`;

/** Removes an order from the alert, since its ticket has come out, or nobody cooks the order any more. */
export function removeFromMissingTicketAlert(orderId: number) {
  const {dispatch, getState} = getStore();
  const wasInAlert = missingTickets.delete(orderId);
  if (!wasInAlert || !isAlertStillOpen(getState().customAlert, alertButtons)) return;
  if (missingTickets.size > 0) showAlert();
  else dispatch(actionsAlert.closeCustomAlert(alertButtons));
}
