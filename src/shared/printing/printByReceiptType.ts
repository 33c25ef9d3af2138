import {RECEIPT_TYPE} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';

import {starReceipt, starTicket} from './layouts/starDocuments';
import {PrintBy} from './orderPrinter';
import {isPrinterTimeout} from './printers/completed';
import {hasPrinter, PrinterFactory} from './printers/PrinterFactory';
import {checkPort, sendToPort} from './printers/starPrinter';
import type {PrintOrder} from './printOrder';
import {askStaffAboutTicket, tellNoTicket, tellNotPrinted} from './tellNotPrinted';

export type ReceiptType = keyof typeof RECEIPT_TYPE;

type Document = 'ORDER' | 'RECEIPT';

/** Called before the first command of a document leaves for a printer, which waits for it. */
export type OnSend = () => Promise<void>;

type Print = (document: Document, onSend: OnSend) => Promise<boolean>;

/** The kitchen gets its ticket first. */
function documentsOf(receiptType: ReceiptType | undefined): Document[] {
  if (receiptType === RECEIPT_TYPE.ALL) return [RECEIPT_TYPE.ORDER, RECEIPT_TYPE.RECEIPT];
  return receiptType === RECEIPT_TYPE.ORDER || receiptType === RECEIPT_TYPE.RECEIPT ? [receiptType] : [];
}

const onBuiltInPrinter =
  (order: PrintOrder, business: Business, printBy: PrintBy): Print =>
  async (document, onSend) => {
    const printer = await PrinterFactory.getOrderPrinter();
    if (!printer) return false;
    await onSend();
    if (document === RECEIPT_TYPE.ORDER) await printer.printOrderWithText(order, business, printBy);
    else await printer.printReceiptWithText(order, business, printBy);
    return true;
  };

const onStarPrinter =
  (order: PrintOrder, business: Business, printBy: PrintBy): Print =>
  async (document, onSend) => {
    // Looked up for each document: the printer may have been unplugged since the app started.
    const port = await checkPort();
    if (!port) return false;
    const commands =
      document === RECEIPT_TYPE.ORDER ? starTicket(order, printBy) : await starReceipt(order, business, printBy);
    await onSend();
    return sendToPort(port, commands);
  };

/**
 * Prints an order on the terminal's own printer, or else on the one on USB. Gives for each document whether it is on paper,
 * and fails when the printer breaks off before there is any. Run it inside `printMutex`.
 */
export async function printDocuments(
  order: PrintOrder,
  business: Business,
  receiptType: ReceiptType | undefined,
  printBy: PrintBy,
  onSend: OnSend = async () => {},
): Promise<boolean[]> {
  const print = (PrinterFactory.hasPrinter() ? onBuiltInPrinter : onStarPrinter)(order, business, printBy);
  const results: boolean[] = [];
  for (const document of documentsOf(receiptType)) {
    const [isPrinted = false, failure] = await execPromise(print(document, onSend));
    if (failure && !results.includes(true)) throw failure;
    results.push(isPrinted);
  }
  return results;
}

/** The same with staff being told of each document that is missing, by that name. Gives whether there is any paper. */
export async function printByReceiptType(
  order: PrintOrder,
  business: Business,
  receiptType: ReceiptType | undefined,
  printBy: PrintBy = PrintBy.Auto,
  name = getOrderName(order),
): Promise<boolean> {
  if (!hasPrinter()) return false;
  const [results = [], failure] = await execPromise(printDocuments(order, business, receiptType, printBy));
  // Whoever is asked about a changed order finds the ticket from before.
  const mayCome = printBy === PrintBy.Auto && isPrinterTimeout(failure);
  const tell = () => (printBy === PrintBy.Manual ? tellNotPrinted() : tellNoTicket(name, order.id));
  if (mayCome) askStaffAboutTicket(order, name);
  else if (results.length === 0 || results.includes(false)) tell();
  if (failure) throw failure;
  return results.includes(true);
}

/** Unused. The value where the terminal has a printer of its own, else false. */
export const ifBuiltInPrinter = <Value>(value: Value): Value | false => PrinterFactory.hasPrinter() && value;
