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
 * Prints the ticket that belongs to an event, if one does, while the app is open or in the background. Never fails. A
 * ticket belongs to:
 * - an acceptance by the server.
 * - the start of work in a cloud kitchen.
 * - the shop's confirmation of an order with the government's campaign. This is a second ticket.
 */
export async function handleTicketEvent(event: OrderEvent): Promise<void> {
  const {businessId, orderId, status, acceptedBy, isCampaignConfirmed} = event;
  const isRestaurantConfirmedGovernmentOrder = isCampaignConfirmed && getIsGovernmentCampaignEnabled();
  const isPrintedForServer = acceptedBy === 'server' || isRestaurantConfirmedGovernmentOrder;
  const isPrintedForDevice = acceptedBy === 'device' && isAutoPrintReceiptClientEnabled();
  // The second ticket comes out where the first one has, even if staff look at another branch by now.
  const isConfirmedHere =
    isRestaurantConfirmedGovernmentOrder && (isTerminalAt(businessId) || (await isTicketPrintedOrQueued(orderId)));

  if (status === ORDER_STATUS.CK_IN_PROGRESS) {
    // If staff here accept the order in order to edit it, the ticket waits for the edit. This event may come before the
    // response to their request.
    await printTicketIfDue('its kitchen', {businessId, orderId, edit: getTicketHold(orderId)});
  } else if (status === ORDER_STATUS.IN_PROGRESS && isConfirmedHere) {
    await execPromise(printTicketOnce({businessId, orderId, isRestaurantConfirmedGovernmentOrder}));
  } else if (status === ORDER_STATUS.IN_PROGRESS && isPrintedForServer) {
    await printTicketIfDue(acceptedBy === 'server' ? 'the server' : 'nobody knows', event);
  } else if (status === ORDER_STATUS.IN_PROGRESS && !knownOrder(orderId).acceptance) {
    note(event, {silence: 'accepted by others'});
  } else if (status === ORDER_STATUS.FINISH && (isPrintedForServer || isPrintedForDevice) && hasPrinter()) {
    await execPromise(forgetPrintedOrder(orderId, {isRestaurantConfirmedGovernmentOrder}));
  }
}
