import {Lock} from '@/services/api/lock';

function createMutex() {
  const lock = new Lock();
  return {
    /** Waits for its turn, runs the task and lets the next one in, also when the task fails. Never ask again inside. */
    runExclusive: <Result>(task: () => Promise<Result>): Promise<Result> => lock.run(task),
  };
}

// None of them keeps an order from being printed twice: `startTicket` does, which claims each ticket before the first wait.

/** Held while records of printed orders under keys of their own are dropped. */
export const autoPrintServerAutoAcceptOrderMutex = createMutex();

/** Held while an order is dropped from the list of printed orders. */
export const deletePrintedOrderMutex = createMutex();

/** One print job at a time. `printByReceiptType` leaves it to its callers. */
export const printMutex = createMutex();
