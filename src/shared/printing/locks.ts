import {Lock} from '@/services/api/lock';

function createMutex() {
  const lock = new Lock();
  return {
    /** Runs one task at a time. Never call this inside a task of the same mutex: both would wait for ever. */
    runExclusive: <Result>(task: () => Promise<Result>): Promise<Result> => lock.run(task),
  };
}

// These locks don't prevent that a ticket is printed twice: `reserveTicket` of `knownOrders.ts` does.

/** Held while old records of printed orders are deleted, if each order has a key of its own. */
export const autoPrintServerAutoAcceptOrderMutex = createMutex();

/** Held while an order is deleted from the list of printed orders. */
export const deletePrintedOrderMutex = createMutex();

/** Held during a print job. `printByReceiptType` doesn't take this lock: its callers have to. */
export const printMutex = createMutex();
