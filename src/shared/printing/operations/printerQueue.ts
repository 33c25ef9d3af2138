import {execPromise} from '@/base/execPromise';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import type {AppThunk} from '@/store/types';
import {printTicketOnce} from '../printTicketOnce';
import {eventPrinterQueue} from '../state/printerQueue';

/** The tickets of cloud kitchens, printed as their orders go into preparation. */
export const actionsPrinterQueue = {
  /**
   * Resolves when the order has left the queue. `businessId`: whose it is, when no list may hold it yet. `edit`: its ticket
   * waits for that.
   */
  print:
    (orderId: string | number, businessId?: number, edit?: Promise<unknown>): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const id = Number(orderId);
      const owner = businessId ?? findOrderInLists(getState().orders, id)?.business?.id;
      if (!owner) return;
      dispatch(eventPrinterQueue.printMenu(id));
      await execPromise(printTicketOnce({businessId: owner, orderId: id, edit}));
      dispatch(eventPrinterQueue.removeQueue(id));
    },

  /** Unused. */
  printFinish: () => eventPrinterQueue.removeQueue(),
};
