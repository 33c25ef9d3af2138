import {RECEIPT_TYPE} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {isCutleryRefusal} from '@/shared/orders/customerWishes';
import {knownOrder} from '@/shared/orders/knownOrders';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {
  getChangesSinceTicket,
  isOnlyAdditionUnknown,
  isPrintedTicketCurrent,
  noteUnprintedChanges,
  rememberAddition,
  rememberTicket,
} from './lastTickets';
import {getAddedItemsLabel, getChangedOrderLabel} from './missingTicketAlert';
import {PrintBy} from './orderPrinter';
import {printByReceiptType} from './printByReceiptType';
import {FIRST_TICKET, isPrintedOrder} from './printedOrders';
import {hasPrinter} from './printers/PrinterFactory';
import {findBusiness, reportPrint, runPrintJob} from './printJob';
import {getChosenReceiptType} from './receiptType';

type FurtherTicketOptions = {
  /** False if the first ticket is still to come. It will show the present order, so no further ticket is needed. */
  isFirstTicketOut: () => Promise<boolean>;
  print: (business: Business) => Promise<boolean>;
  remember: (order: OrderDetail, isPrinted: boolean) => void;
};

/** Prints another ticket if the order differs from its last one. */
async function printFurtherTicket(
  order: OrderDetail,
  {isFirstTicketOut, print, remember}: FurtherTicketOptions,
): Promise<void> {
  if (!hasPrinter()) return;
  const ids = idsOf(order);
  const isPrinted = await runPrintJob(async () => {
    const business = findBusiness(ids);
    // While this job was waiting, a print of an older state by hand may have deleted the note of this change.
    noteUnprintedChanges(order);
    if (!business || isPrintedTicketCurrent(order) || !(await isFirstTicketOut())) return false;
    let isOut = false;
    try {
      isOut = await print(business);
      return isOut;
    } finally {
      // Also after a failure, since an alert tells staff then. Not before the print: if the app ends meanwhile, the
      // next start has to see that the kitchen doesn't know the change.
      remember(order, isOut);
    }
  });
  if (isPrinted) fireAndForget(reportPrint(ids));
}

/** Prints a ticket of the last addition alone. */
function printAddedRows(order: OrderDetail, business: Business): Promise<boolean> {
  const {latestAddedItems: items, latestStructuredOrderItems: structuredOrderItems} = order;
  const cutleryRefusal = order.additionalItems.filter(({name}) => isCutleryRefusal(name));
  const added = mapOrderDetailToBff({
    ...order,
    items,
    structuredOrderItems,
    oldestItems: [],
    oldestStructuredOrderItems: [],
    promotionItems: [],
    additionalItems: cutleryRefusal,
  });
  return printByReceiptType(added, business, RECEIPT_TYPE.ORDER, PrintBy.Auto, getAddedItemsLabel(order));
}

/** Prints only the last addition if the kitchen knows all other dishes. Otherwise prints the whole order once more. */
async function printUnknownDishes(order: OrderDetail, business: Business): Promise<boolean> {
  if (isOnlyAdditionUnknown(order)) return printAddedRows(order, business);
  const type = await getChosenReceiptType();
  const changed = {...mapOrderDetailToBff(order), changedDishes: getChangesSinceTicket(order)};
  return printByReceiptType(changed, business, type, PrintBy.Edit, getChangedOrderLabel(order));
}

/** For a device that has the order's ticket: prints what has changed since. */
export const printChange = (order: OrderDetail): Promise<void> =>
  printFurtherTicket(order, {
    isFirstTicketOut: () => isPrintedOrder(order.id, FIRST_TICKET),
    print: business => printUnknownDishes(order, business),
    remember: rememberTicket,
  });

/** For a device without the order's ticket: prints only what a table has ordered later. */
export const printAdded = (order: OrderDetail): Promise<void> =>
  printFurtherTicket(order, {
    isFirstTicketOut: async () => {
      const isTicketPending = Boolean(knownOrder(order.id).tickets?.length);
      // Without a pending ticket here, the first one is out, maybe on another device. A pending ticket may be out, too,
      // while its job is still ending.
      return !isTicketPending || isPrintedOrder(order.id, FIRST_TICKET);
    },
    print: business => printAddedRows(order, business),
    remember: rememberAddition,
  });
