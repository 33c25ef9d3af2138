import {withinTime} from '@/base/withinTime';

const TIMEOUT = 30_000;
const MESSAGE = 'The printer does not complete a command';

/** Fails if the printer doesn't complete the command in 30 seconds, so that the next print job can begin. */
export const withPrinterTimeout = <Result>(command: Promise<Result> | Result) =>
  withinTime(Promise.resolve(command), TIMEOUT, MESSAGE);

/**
 * True if the printer has not responded in time. It may still print the document then. After any other failure, it does
 * not.
 */
export const isPrinterTimeout = (failure: unknown) => failure instanceof Error && failure.message === MESSAGE;
