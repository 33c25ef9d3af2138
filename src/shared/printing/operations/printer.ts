import {facts} from '@/device/facts';
import type {OrderIds, Ticket} from '@/shared/orders/knownOrders';
import type {AppThunk} from '@/store/types';
import {autoPrintServerAutoAcceptOrderMutex, deletePrintedOrderMutex} from '../locks';
import {PrintBy} from '../orderPrinter';
import type {ReceiptType} from '../printByReceiptType';
import {forgetPrintedOrder, isPrintedOrder, type RecordSet} from '../printedOrders';
import {hasPrinter} from '../printers/PrinterFactory';
import {connectStarPrinter} from '../printers/waitForPrinter';
import {markAsPrint, printByHand, printTicketOnce} from '../printTicketOnce';
import {eventPrinter} from '../state/printer';

async function forgetOnce(orderId: number, set: RecordSet) {
  if (!(await isPrintedOrder(orderId, set))) throw new Error('Order has not been printed');
  await forgetPrintedOrder(orderId, set);
}

/** Printers, printing, and the records of what was printed without being asked. */
export const actionsPrinter = {
  /** Unused. */
  setPrintingStatus: (isPrinting: boolean) => eventPrinter.setPrintingStatus(isPrinting),

  /** Unused. */
  connectStarPrinter: (): AppThunk<Promise<boolean>> => connectStarPrinter,

  /** Unused. */
  setSunmiHasPrinter:
    (isPresent: boolean): AppThunk<Promise<boolean>> =>
    async dispatch => {
      if (facts.os === 'ios') return false;
      dispatch(eventPrinter.setSunmiPrinterState(isPresent));
      return isPresent;
    },

  /** Unused. */
  markAsPrint:
    (id: number): AppThunk<Promise<number>> =>
    () =>
      markAsPrint(id),

  /** Unused. */
  printReceipt:
    (
      target: OrderIds,
      {receiptType, printBy}: {receiptType?: ReceiptType; printBy?: PrintBy} = {},
    ): AppThunk<Promise<boolean>> =>
    () =>
      (printBy === PrintBy.Manual ? printByHand : printTicketOnce)({...target, receiptType}),

  // The same ticket, remembered in one list or under a key of its own.

  /** Unused. */
  autoPrintOrder:
    (ticket: Ticket): AppThunk<Promise<boolean>> =>
    () =>
      printTicketOnce(ticket, 'list'),

  /** Unused. */
  lockedAutoPrintOrder:
    (ticket: Ticket): AppThunk<Promise<boolean>> =>
    () =>
      printTicketOnce(ticket, 'key'),

  /** Unused. For an order that is over: it will not be announced again. */
  deletePrintedOrder:
    (orderId: number, set: RecordSet = {}): AppThunk<Promise<void>> =>
    async () => {
      if (hasPrinter()) await deletePrintedOrderMutex.runExclusive(() => forgetOnce(orderId, set));
    },

  /** Unused. */
  lockedDeletePrintedOrder:
    (orderId: number, set: RecordSet = {}): AppThunk<Promise<void>> =>
    async () => {
      if (hasPrinter()) await autoPrintServerAutoAcceptOrderMutex.runExclusive(() => forgetOnce(orderId, set));
    },
};
