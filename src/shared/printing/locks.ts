import {Lock} from '@/services/api/lock';

function createMutex() {
  const lock = new Lock();
  return {
    /** Runs one task at a time. Never call this inside a task of the same mutex: both would wait for ever. */
    runExclusive: <Result>(task: () => Promise<Result>): Promise<Result> => lock.run(task),
  };
}

/**
 * Held during a print job, so that two orders aren't mixed up on one paper. `printByReceiptType` doesn't take this
 * lock: its callers have to.
 */
export const printMutex = createMutex();

// The device records which orders have their automatic ticket. The next two locks are only for the deletion of these
// records, whatever their names say: prints don't take them. `reserveTicket` keeps a ticket from being printed twice.

/** Held during the hourly deletion of old records, and by `lockedDeletePrintedOrder`. */
export const autoPrintServerAutoAcceptOrderMutex = createMutex();

/** Held by `deletePrintedOrder`. */
export const deletePrintedOrderMutex = createMutex();
