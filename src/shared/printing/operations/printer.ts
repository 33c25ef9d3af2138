import {facts} from '@/device/facts';
import type {OrderIds, Ticket} from '@/shared/orders/knownOrders';
import type {AppThunk} from '@/store/types';
import {autoPrintServerAutoAcceptOrderMutex, deletePrintedOrderMutex} from '../locks';
import {PrintBy} from '../orderPrinter';
import {printByHand} from '../printByHand';
import type {ReceiptType} from '../printByReceiptType';
import {forgetPrintedOrder, isPrintedOrder, type TicketKind} from '../printedOrders';
import {hasPrinter} from '../printers/PrinterFactory';
import {connectStarPrinter} from '../printers/waitForPrinter';
import {markAsPrint} from '../printJob';
import {printTicketOnce} from '../printTicketOnce';
import {eventPrinter} from '../state/printer';

async function forgetIfPrinted(orderId: number, kind: TicketKind) {
  if (!(await isPrintedOrder(orderId, kind))) throw new Error('Order has not been printed');
  await forgetPrintedOrder(orderId, kind);
}

/**
 * Unused. Thunks that connect printers, print, and delete records of automatic prints. The app itself calls
 * `printTicketOnce` and `printByHand`.
 */
export const actionsPrinter = {
  setPrintingStatus: (isPrinting: boolean) => eventPrinter.setPrintingStatus(isPrinting),

  connectStarPrinter: (): AppThunk<Promise<boolean>> => connectStarPrinter,

  setSunmiHasPrinter:
    (isPresent: boolean): AppThunk<Promise<boolean>> =>
    async dispatch => {
      if (facts.os === 'ios') return false;
      dispatch(eventPrinter.setSunmiPrinterState(isPresent));
      return isPresent;
    },

  markAsPrint:
    (id: number): AppThunk<Promise<number>> =>
    () =>
      markAsPrint(id),

  printReceipt:
    (
      target: OrderIds,
      {receiptType, printBy}: {receiptType?: ReceiptType; printBy?: PrintBy} = {},
    ): AppThunk<Promise<boolean>> =>
    () =>
      printBy === PrintBy.Manual ? printByHand({...target, receiptType}) : printTicketOnce({...target, receiptType}),

  // The device records each order whose automatic ticket is printed. `lockedAutoPrintOrder` stores a key for each
  // order, `autoPrintOrder` adds the order to one list.

  autoPrintOrder:
    (ticket: Ticket): AppThunk<Promise<boolean>> =>
    () =>
      printTicketOnce(ticket, 'list'),

  lockedAutoPrintOrder:
    (ticket: Ticket): AppThunk<Promise<boolean>> =>
    () =>
      printTicketOnce(ticket, 'key'),

  /** Call this only for finished orders: a further event of the order would print its ticket again. */
  deletePrintedOrder:
    (orderId: number, kind: TicketKind = {}): AppThunk<Promise<void>> =>
    async () => {
      if (hasPrinter()) await deletePrintedOrderMutex.runExclusive(() => forgetIfPrinted(orderId, kind));
    },

  lockedDeletePrintedOrder:
    (orderId: number, kind: TicketKind = {}): AppThunk<Promise<void>> =>
    async () => {
      if (hasPrinter()) await autoPrintServerAutoAcceptOrderMutex.runExclusive(() => forgetIfPrinted(orderId, kind));
    },
};
