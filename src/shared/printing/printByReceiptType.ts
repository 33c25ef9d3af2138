import {RECEIPT_TYPE} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';

import {starReceipt, starTicket} from './layouts/starDocuments';
import {askStaffAboutTicket, tellReceiptMissing, tellTicketMissing} from './missingTicketAlert';
import {PrintBy} from './orderPrinter';
import {hasPrinter, PrinterFactory} from './printers/PrinterFactory';
import {isPrinterTimeout} from './printers/printerTimeout';
import {checkPort, sendToPort} from './printers/starPrinter';
import type {OrderToPrint} from './printOrder';
import {tellNotPrinted} from './tellNotPrinted';

export type ReceiptType = keyof typeof RECEIPT_TYPE;

/** "ORDER" is the kitchen's ticket, "RECEIPT" the customer's receipt. */
type Document = 'ORDER' | 'RECEIPT';

type Content = {order: OrderToPrint; business: Business; printBy: PrintBy};

/** Called before the first command of each document. The printer waits for the result. */
type OnSend = () => Promise<void>;

/** Returns the documents to print. The kitchen's ticket comes first. */
function getDocuments(receiptType: ReceiptType | undefined): Document[] {
  if (receiptType === RECEIPT_TYPE.ALL) return [RECEIPT_TYPE.ORDER, RECEIPT_TYPE.RECEIPT];
  return receiptType === RECEIPT_TYPE.ORDER || receiptType === RECEIPT_TYPE.RECEIPT ? [receiptType] : [];
}

async function printOnBuiltInPrinter(document: Document, content: Content, onSend: OnSend): Promise<boolean> {
  const {order, business, printBy} = content;
  const printer = await PrinterFactory.getOrderPrinter();
  if (!printer) return false;
  await onSend();
  if (document === RECEIPT_TYPE.ORDER) await printer.printOrderWithText(order, business, printBy);
  else await printer.printReceiptWithText(order, business, printBy);
  return true;
}

async function printOnStarPrinter(document: Document, content: Content, onSend: OnSend): Promise<boolean> {
  const {order, business, printBy} = content;
  // Looked up for each document, since the printer may have been unplugged meanwhile.
  const port = await checkPort();
  if (!port) return false;
  const commands =
    document === RECEIPT_TYPE.ORDER ? starTicket(order, printBy) : await starReceipt(order, business, printBy);
  await onSend();
  return sendToPort(port, commands);
}

/**
 * Prints on the terminal's built-in printer, or else on the one on USB. Returns for each document whether it is
 * printed. Fails if the printer fails before any document is printed. Run this inside `printMutex`.
 */
export async function printDocuments(
  order: OrderToPrint,
  business: Business,
  receiptType: ReceiptType | undefined,
  printBy: PrintBy,
  onSend: OnSend = async () => {},
): Promise<boolean[]> {
  // Unlike `hasPrinter`, `PrinterFactory.hasPrinter` doesn't count printers on USB.
  const print = PrinterFactory.hasPrinter() ? printOnBuiltInPrinter : printOnStarPrinter;
  const results: boolean[] = [];
  for (const document of getDocuments(receiptType)) {
    // The kitchen only goes by a receipt if there is no ticket. Beside a ticket, the receipt is for the customer.
    const isForCustomer = results.length > 0;
    const content = {order: isForCustomer ? {...order, changedDishes: []} : order, business, printBy};
    const [isPrinted = false, failure] = await execPromise(print(document, content, onSend));
    if (failure && !results.includes(true)) throw failure;
    results.push(isPrinted);
  }
  return results;
}

/** True if the kitchen's ticket is printed, but the receipt isn't. `results`: from `printDocuments`. */
export const isOnlyReceiptMissing = ([isTicketPrinted, isReceiptPrinted]: boolean[]) =>
  isTicketPrinted === true && isReceiptPrinted === false;

type MissingDocument = {order: OrderToPrint; name: string; printBy: PrintBy; isOnlyReceipt: boolean; failure: unknown};

function alertAboutMissing({order, name, printBy, isOnlyReceipt, failure}: MissingDocument) {
  // If the printer has stopped responding, the ticket may have come out, so ask staff to check. Don't ask after
  // an edit: staff would find the ticket from before the edit, and believe that nothing is missing.
  const mayStillComeOut = printBy === PrintBy.Auto && isPrinterTimeout(failure);
  if (mayStillComeOut) askStaffAboutTicket(order, name);
  else if (printBy === PrintBy.Manual) tellNotPrinted();
  else if (isOnlyReceipt) tellReceiptMissing(name, order.id);
  else tellTicketMissing(name, order.id);
}

/**
 * Prints like `printDocuments`, and shows staff an alert if a document is missing. Returns true if any document is
 * printed.
 * `name`: the name of the order in the alert.
 */
export async function printByReceiptType(
  order: OrderToPrint,
  business: Business,
  receiptType: ReceiptType | undefined,
  printBy: PrintBy = PrintBy.Auto,
  name = getOrderName(order),
): Promise<boolean> {
  if (!hasPrinter()) return false;
  const [results = [], failure] = await execPromise(printDocuments(order, business, receiptType, printBy));
  const isAnyMissing = results.length === 0 || results.includes(false);
  if (isAnyMissing) alertAboutMissing({order, name, printBy, isOnlyReceipt: isOnlyReceiptMissing(results), failure});
  if (failure) throw failure;
  return results.includes(true);
}

/** Unused. Returns the value if the terminal has a built-in printer, else false. */
export const ifBuiltInPrinter = <Value>(value: Value): Value | false => PrinterFactory.hasPrinter() && value;
