import {CUSTOMER_TYPE, ORDER_STATUS, RECEIPT_TYPE} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {knownOrder} from '@/shared/orders/knownOrders';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {isAcceptedByStaff} from '@/shared/orders/orderKinds';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {isTicketFromHere, rememberTicket} from './lastTickets';
import {PrintBy} from './orderPrinter';
import {printByReceiptType, type ReceiptType} from './printByReceiptType';
import {FIRST_TICKET, recordPrintedOrder} from './printedOrders';
import {areStaffTicketsAutomatic, hasPrinter} from './printers/PrinterFactory';
import {findBusiness, loadOrder, type PrintRequest, reportPrint, runPrintJob, setPrinting} from './printJob';
import {getChosenReceiptType} from './receiptType';

/** Prints each time that staff ask for it. If nothing comes out, an alert says so. */
export async function printByHand({
  order,
  receiptType,
  printBy = PrintBy.Manual,
  ...ids
}: PrintRequest & {printBy?: PrintBy}): Promise<boolean> {
  if (!hasPrinter()) return false;
  // Show the print buttons as busy at once, even if another job is still printing.
  setPrinting(true);
  const isPrinted = await runPrintJob(async () => {
    const business = findBusiness(ids);
    if (!business) throw new Error('not enough infomation to print');
    const found = order ?? (await loadOrder(ids));
    if (!found) throw new Error(`There is no order ${ids.orderId}`);
    const type = receiptType ?? (await getChosenReceiptType());
    if (!(await printByReceiptType(mapOrderDetailToBff(found), business, type, printBy))) return false;
    await recordPrintByHand(found, type);
    return true;
  });
  if (isPrinted) fireAndForget(reportPrint(ids));
  return isPrinted;
}

/**
 * Records a print by hand as the order's ticket, so that no automatic ticket follows. A print only counts if it is for
 * the kitchen, or has the type that the merchant has chosen for automatic prints.
 */
async function recordPrintByHand(order: OrderDetail, type: ReceiptType) {
  const {tickets = []} = knownOrder(order.id);
  const isForKitchen = type === RECEIPT_TYPE.ALL || type === RECEIPT_TYPE.ORDER;
  if (!isForKitchen && type !== (await getChosenReceiptType())) return;

  const isTicketPending = tickets.length > 0;
  // If tickets aren't automatic, the kitchen goes by what staff have printed last. In small shops, that is a receipt.
  const isTicketAutomatic = !isAcceptedByStaff(order) || areStaffTicketsAutomatic();
  // If nothing has come out, the kitchen also goes by a receipt. A table's receipt is the guests' bill.
  const isForTable = order.customerType === CUSTOMER_TYPE.DINE_IN;
  const isFirstTicket = (isForKitchen || !isForTable) && !isTicketFromHere(order.id);
  // Where tickets are automatic, an edit gets its ticket once the customer has paid for it.
  const isTicket = !isTicketAutomatic || (isFirstTicket && !order.updatePending);
  const hasAddition = order.orderStatus === ORDER_STATUS.PENDING_ADD;
  // A receipt never replaces the ticket of an addition: it may be the bill of another guest at the table.
  const replacesTicket = hasAddition ? isForKitchen : isTicketPending || isTicket;
  // Notes the dishes that the kitchen now knows. The records below only prevent an automatic ticket.
  if (replacesTicket) rememberTicket(order);
  const printedTickets = isTicketPending ? tickets : [FIRST_TICKET];
  for (const ticket of printedTickets) await recordPrintedOrder(order.id, ticket);
}
