import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {getIsGovernmentCampaignEnabled, isAutoPrintReceiptClientEnabled} from '@/config/flags';
import {getTicketHold} from '@/features/orders/order/editedTickets';
import {loadOrder, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {mustStaffAccept} from '@/features/orders/order/mustStaffAccept';
import {isKitchenTerminalOf, isTerminalAt} from '@/features/orders/order/terminalPlace';
import {isTicketPrintedOrQueued, printTicketIfDue} from '@/features/orders/order/ticketDue';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {knownOrder, note} from '@/shared/orders/knownOrders';
import {forgetPrintedOrder} from '@/shared/printing/printedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {printTicketOnce} from '@/shared/printing/printTicketOnce';
import type {OrderEvent} from './orderEvent';

/**
 * Prints an order that others have accepted, on the kitchen's terminal. Does nothing if this terminal didn't know the
 * order before: the event may tell of an old order, such as a table that pays after an outage.
 */
async function printForKitchen(event: OrderEvent) {
  const {arrival, verdict} = knownOrder(event.orderId);
  if (verdict) return;
  if (!arrival) return note(event, {silence: 'accepted by others'});
  const isStillSignedIn = createSameUserCheck();
  const [order] = await execPromise(withOrderTimeout(loadOrder(event)));
  if (!isStillSignedIn()) return;
  // If staff here were about to accept the order with a change, the ticket waits for the change.
  const edit = getTicketHold(event.orderId);
  const accepter = mustStaffAccept(event) ? 'staff elsewhere' : 'others';
  await printTicketIfDue(accepter, {...event, edit, order: edit ? undefined : order}, order);
}

/**
 * Prints the ticket that belongs to an event, if one does, while the app is open or in the background. Never fails. A
 * ticket belongs to:
 * - an acceptance by the server.
 * - the start of work in a cloud kitchen.
 * - an acceptance by others, if this is the kitchen's terminal.
 * - the shop's confirmation of an order with the government's campaign. This is a second ticket.
 */
export async function handleTicketEvent(event: OrderEvent): Promise<void> {
  const {businessId, orderId, status, acceptedBy} = event;
  const isCampaignConfirmed = event.isCampaignConfirmed && getIsGovernmentCampaignEnabled();
  // The second ticket comes out where the first one has, even if staff look at another branch by now.
  const isSecondTicketDue =
    isCampaignConfirmed && (isTerminalAt(businessId) || (await isTicketPrintedOrQueued(orderId)));

  if (status === ORDER_STATUS.CK_IN_PROGRESS) {
    // Staff here may have accepted the order to edit it. The ticket waits for the edit then, even if this event comes
    // before the response to their request.
    await printTicketIfDue('its kitchen', {businessId, orderId, edit: getTicketHold(orderId)});
  } else if (status === ORDER_STATUS.IN_PROGRESS) {
    if (isSecondTicketDue) {
      await execPromise(printTicketOnce({businessId, orderId, isRestaurantConfirmedGovernmentOrder: true}));
    } else if (acceptedBy === 'server') {
      await printTicketIfDue('the server', event);
    } else if (isCampaignConfirmed) {
      // The confirmation doesn't say whether staff or a device have accepted the order before.
      await printTicketIfDue('nobody knows', event);
    } else if (isKitchenTerminalOf(businessId)) {
      const {acceptance = 'settled'} = knownOrder(orderId);
      if (acceptance === 'settled') await printForKitchen(event);
    } else if (!knownOrder(orderId).acceptance) {
      note(event, {silence: 'accepted by others'});
    }
  } else if (status === ORDER_STATUS.FINISH && hasPrinter()) {
    // Delete the record of an automatic ticket, since the order won't be printed again. Other records go after a day.
    const isAutomatic =
      acceptedBy === 'server' || isCampaignConfirmed || (acceptedBy === 'device' && isAutoPrintReceiptClientEnabled());
    const kind = {isRestaurantConfirmedGovernmentOrder: isCampaignConfirmed};
    if (isAutomatic) await execPromise(forgetPrintedOrder(orderId, kind));
  }
}
