import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {getIsGovernmentCampaignEnabled, isAutoPrintReceiptClientEnabled} from '@/config/flags';
import {getTicketHold} from '@/features/orders/order/editedTickets';
import {isTerminalAt} from '@/features/orders/order/terminalPlace';
import {isTicketPrintedOrQueued, printTicketIfDue} from '@/features/orders/order/ticketDue';
import {knownOrder, note} from '@/shared/orders/knownOrders';
import {forgetPrintedOrder} from '@/shared/printing/printedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {printTicketOnce} from '@/shared/printing/printTicketOnce';
import type {OrderEvent} from './orderEvent';

/**
 * Which events ask for a ticket, with a screen or without one: the server has accepted the order, its kitchen begins,
 * or the restaurant has confirmed it with the government's campaign, which brings a ticket of its own. Forgets the
 * tickets of what is finished. Never fails.
 */
export async function handleTicketEvent(event: OrderEvent): Promise<void> {
  const {businessId, orderId, status, acceptedBy, isCampaignConfirmed} = event;
  const isRestaurantConfirmedGovernmentOrder = isCampaignConfirmed && getIsGovernmentCampaignEnabled();
  const isOfServer = acceptedBy === 'server' || isRestaurantConfirmedGovernmentOrder;
  const isOfDevice = acceptedBy === 'device' && isAutoPrintReceiptClientEnabled();
  // That ticket belongs where the first one has come out, whatever staff look at by then.
  const isConfirmedHere =
    isRestaurantConfirmedGovernmentOrder && (isTerminalAt(businessId) || (await isTicketPrintedOrQueued(orderId)));

  if (status === ORDER_STATUS.CK_IN_PROGRESS) {
    // Staff here may be about to accept it and change it: this comes before the answer to them.
    await printTicketIfDue('its kitchen', {businessId, orderId, edit: getTicketHold(orderId)});
  } else if (status === ORDER_STATUS.IN_PROGRESS && isConfirmedHere) {
    await execPromise(printTicketOnce({businessId, orderId, isRestaurantConfirmedGovernmentOrder}));
  } else if (status === ORDER_STATUS.IN_PROGRESS && isOfServer) {
    await printTicketIfDue(acceptedBy === 'server' ? 'the server' : 'nobody knows', event);
  } else if (status === ORDER_STATUS.IN_PROGRESS && !knownOrder(orderId).acceptance) {
    note(event, {silence: 'accepted by others'});
  } else if (status === ORDER_STATUS.FINISH && (isOfServer || isOfDevice) && hasPrinter()) {
    await execPromise(forgetPrintedOrder(orderId, {isRestaurantConfirmedGovernmentOrder}));
  }
}
