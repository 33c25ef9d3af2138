import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {knownOrder, note} from '@/shared/orders/knownOrders';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import {isAcceptedByServer, isAcceptedByStaff} from '@/shared/orders/orderKinds';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {
  forgetTicket,
  hasRememberedTicket,
  isOnlyAdditionUnknown,
  isPrintedTicketCurrent,
  isTicketFromHere,
  rememberAddition,
  rememberTicket,
} from '@/shared/printing/lastTickets';
import {askStaffAboutTicket, getAddedItemsLabel, getChangedOrderLabel} from '@/shared/printing/missingTicketAlert';
import {isPrintedOrder} from '@/shared/printing/printedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
import {printAdded, printChange} from '@/shared/printing/printFurtherTicket';
import {getStaffAccepter} from './accepter';
import {isChanging} from './changeOrderUnlessBusy';
import {isTicketPrintedOrQueued, isTicketWanted, printTicketIfDue} from './ticketDue';

// Decides about the tickets that follow an order's first one: for an addition of the table, and for a changed order.

/**
 * Prints what a table has ordered later, after staff have pressed "Accept" for it here. If this device can't know
 * whether there is a ticket, it asks staff. Never fails.
 * `isAcceptedHere`: false if another device may have accepted the addition, and printed it.
 */
export async function printAddedDishes(order: OrderDetail, isAcceptedHere: boolean): Promise<void> {
  const isSameUser = createSameUserCheck();
  /** The accepter of the order's first dishes. */
  const firstAccepter = isAcceptedByServer(order) ? 'the server' : 'staff here';
  if (!isTicketWanted(firstAccepter)) {
    // Staff print the addition by hand. Remember that they know these dishes, so that no later check asks about them.
    if (isAcceptedHere && hasRememberedTicket(order.id)) rememberAddition(order);
    return;
  }
  const isPrinterReady = await waitForPrinter(firstAccepter === 'staff here');
  // Without a printer, only a terminal that has printed the first ticket counts: it may have lost its printer in a
  // power cut. Phones have never printed a ticket.
  const isPrintingDevice = isPrinterReady || (await isPrintedOrder(order.id, {}));
  if (!isPrintingDevice || !isSameUser()) return;
  const hasAddedDishes = order.latestAddedItems.length > 0 || order.latestStructuredOrderItems.length > 0;
  // If the server has accepted the order, its first ticket may still be missing here. Print it before the addition.
  if (firstAccepter === 'the server') await printTicketIfDue(firstAccepter, {...idsOf(order), order}, order);
  const isFromHere = isTicketFromHere(order.id) && (await isPrintedOrder(order.id, {}));
  if (isPrinterReady && isFromHere) {
    await printOrderChange(order);
  } else if (isPrinterReady && isAcceptedHere && hasAddedDishes) {
    await execPromise(printAdded(order));
  } else if (!isPrintedTicketCurrent(order)) {
    // Staff print the ticket by hand if there is none. Remember that they know these dishes, as above.
    rememberAddition(order);
    askStaffAboutTicket(order, getAddedItemsLabel(order));
  }
}

const SWITCHED_OFF = 'tickets are switched off';

/** True if staff print the tickets of this order by hand. */
const isPrintedByHand = (order: OrderDetail) => isAcceptedByStaff(order) && !isTicketWanted(getStaffAccepter(order));

/** Returns why the change never gets a ticket from this device. */
function findReasonAgainstTicket(order: OrderDetail): string | undefined {
  if (isPrintedByHand(order)) return SWITCHED_OFF;
  return hasLeftOrEnded(order.orderStatus) ? 'the order has left' : undefined;
}

/**
 * Prints a changed order once more, or only its new addition, if its first ticket came out here, automatically or by
 * hand. Never fails.
 */
export async function printOrderChange(order: OrderDetail): Promise<void> {
  const {id} = order;
  const noteReason = (reason: string) => {
    // While the ticket has to wait, each load of the order comes here again: log the reason once.
    if (reason !== knownOrder(id).change) note(idsOf(order), {change: reason});
  };
  // Staff have to accept the addition first.
  if (order.orderStatus === ORDER_STATUS.PENDING_ADD) return noteReason('guests have added something');
  const isFromElsewhere = hasRememberedTicket(id) && !isTicketFromHere(id);
  const isFromHere = !isFromElsewhere && (await isTicketPrintedOrQueued(id));
  const reasonAgainst = findReasonAgainstTicket(order) ?? (isFromHere ? undefined : 'its ticket is not from here');
  if (reasonAgainst) {
    noteReason(reasonAgainst);
    if (reasonAgainst === SWITCHED_OFF && isTicketFromHere(id)) {
      // The ticket that staff have printed by hand is still right: the customer hasn't paid for the edit, for example.
      if (isPrintedTicketCurrent(order)) return;
      // Staff here may just be accepting the addition. Then they know that they have to print it: see `printAddedDishes`.
      if (isChanging(id)) return;
      askStaffAboutTicket(
        order,
        isOnlyAdditionUnknown(order) ? getAddedItemsLabel(order) : getChangedOrderLabel(order),
      );
      rememberTicket(order, false);
      return;
    }
    // Without a remembered ticket, the device stops looking for changes of this order.
    forgetTicket(id);
    return;
  }
  if (!hasPrinter()) return noteReason('there is no printer');
  note(idsOf(order), {change: 'print'});
  await execPromise(printChange(order));
}
