import {execPromise} from '@/base/execPromise';
import {wait} from '@/base/wait';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {hasEnded} from '@/shared/orders/orderEnd';
import type {ListedOrder} from '@/store/orderEvents';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';

import {fetchPrintOrder} from '../fetchPrintOrder';
import {printMutex} from '../locks';
import {PrintBy} from '../orderPrinter';
import {printByReceiptType} from '../printByReceiptType';
import {recordPrintedOrder} from '../printedOrders';
import type {PrintOrder} from '../printOrder';
import {chosenReceiptType} from '../receiptType';
import {eventPrinterQueue} from '../state/printerQueue';
import {actionsPrinter, checkPrinter, selectBusinesses} from './printer';

/** Between the end of a print and the start of the next. */
const PAUSE = 500;

/** Whose the queued orders are: by the time of the print the lists may show another branch. */
const businessIds = new Map<number, number>();

/** A list that was loaded anew holds the short form of its orders, without quantities and wishes. */
const isWhole = (order: ListedOrder): order is ListedOrder & PrintOrder => 'additionalItems' in order;

const printQueued =
  (orderId: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const listed = findOrderInLists(getState().orders, orderId);
    const businessId = listed?.business?.id ?? businessIds.get(orderId);
    if (!businessId) return;
    const record = () => recordPrintedOrder(orderId);

    const load = async () => fetchPrintOrder({userId: requireUserId(getState()), businessId, orderId});
    const [order] = listed && isWhole(listed) ? [listed] : await execPromise(load());
    const business = selectBusinesses(getState()).find(({id}) => id === businessId);
    const [, isNotReady] = await execPromise(printMutex.runExclusive(checkPrinter));
    if (!order || !business || isNotReady) {
      // This tries again, and the next order needn't wait for it.
      void execPromise(dispatch(actionsPrinter.printReceipt({businessId, orderId}, {onSend: record})));
      return;
    }
    const isPrinted = await printMutex.runExclusive(
      async () =>
        !hasEnded(order.orderStatus) &&
        printByReceiptType(order, business, await chosenReceiptType(), PrintBy.Auto, record),
    );
    if (isPrinted) dispatch(actionsPrinter.markAsPrint(orderId)).catch(() => {});
  };

let isRunning = false;

/** The orders of cloud kitchens, printed one after the other as they go into preparation. */
export const actionsPrinterQueue = {
  /** `businessId`: whose it is, when no list may hold it yet. */
  print:
    (orderId: string | number, businessId?: number): AppThunk =>
    (dispatch, getState) => {
      const owner = businessId ?? findOrderInLists(getState().orders, Number(orderId))?.business?.id;
      if (owner) businessIds.set(Number(orderId), owner);
      dispatch(eventPrinterQueue.printMenu(orderId));
    },
  printFinish: () => eventPrinterQueue.removeQueue(),

  /**
   * Prints until the queue is empty. An order that can't be printed leaves it too: the others must not wait for it, and
   * part of it may be on paper.
   */
  run: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    if (isRunning) return;
    isRunning = true;
    for (let [orderId] = getState().printerQueue; orderId !== undefined; [orderId] = getState().printerQueue) {
      await dispatch(printQueued(orderId)).catch(() => {});
      await wait(PAUSE);
      // Somebody who signed out meanwhile has emptied the queue, and others may have filled it again.
      if (getState().printerQueue[0] === orderId) dispatch(actionsPrinterQueue.printFinish());
    }
    isRunning = false;
  },
};
