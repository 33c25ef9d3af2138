import {Lock} from '@/services/api/lock';

function createMutex() {
  const lock = new Lock();
  return {
    /** Runs one task at a time. Never call this inside a task of the same mutex: both would wait for ever. */
    runExclusive: <Result>(task: () => Promise<Result>): Promise<Result> => lock.run(task),
  };
}

/**
 * Held during a print job, so that two orders aren't mixed up on one paper. `printByReceiptType` doesn't take this lock:
 * its callers have to.
 */
export const printMutex = createMutex();

// The device records which orders have their automatic ticket: see `printedOrders.ts`. The other two locks are for the
// deletion of these records. None of the locks prevents that a ticket is printed twice: `reserveTicket` does.

/**
 * Held while old records are deleted, and by `lockedDeletePrintedOrder`. In spite of its name, no automatic print takes
 * this lock.
 */
export const autoPrintServerAutoAcceptOrderMutex = createMutex();

/** Held by `deletePrintedOrder`. */
export const deletePrintedOrderMutex = createMutex();
