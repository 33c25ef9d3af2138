import {Lock} from '@/services/api/lock';

function createMutex() {
  const lock = new Lock();
  return {
    /** Waits for its turn, runs the task and lets the next one in, also when the task fails. Never ask again inside. */
    runExclusive: <Result>(task: () => Promise<Result>): Promise<Result> => lock.run(task),
  };
}

// Whoever needs both takes the record lock first, then the print lock.

/** Held around the check and the record of an automatic print. */
export const autoPrintServerAutoAcceptOrderMutex = createMutex();

/** Held around a deletion from the list of printed orders. */
export const deletePrintedOrderMutex = createMutex();

/** One print job at a time. `printByReceiptType` leaves it to its callers. */
export const printMutex = createMutex();
