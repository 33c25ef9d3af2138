import {execPromise} from '@/base/execPromise';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import type {AppThunk} from '@/store/types';
import {printTicketOnce} from '../printTicketOnce';
import {eventPrinterQueue} from '../state/printerQueue';

/** Prints the tickets of cloud kitchens. Until a ticket is printed, the store lists its order in `printerQueue`. */
export const actionsPrinterQueue = {
  /**
   * Prints the ticket of an order. Resolves when the order has left the queue. Never fails.
   * - `businessId`: needed if the order may be in no list yet.
   * - `edit`: the ticket waits for this promise, since staff are still editing the order.
   */
  print:
    (orderId: string | number, businessId?: number, edit?: Promise<unknown>): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const id = Number(orderId);
      const orderBusinessId = businessId ?? findOrderInLists(getState().orders, id)?.business?.id;
      if (!orderBusinessId) return;
      // This only adds the order to the queue.
      dispatch(eventPrinterQueue.printMenu(id));
      await execPromise(printTicketOnce({businessId: orderBusinessId, orderId: id, edit}));
      dispatch(eventPrinterQueue.removeQueue(id));
    },

  /** Unused. */
  printFinish: () => eventPrinterQueue.removeQueue(),
};
