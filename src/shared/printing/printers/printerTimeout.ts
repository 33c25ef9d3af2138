import {withinTime} from '@/base/withinTime';

const TIMEOUT = 30_000;
const MESSAGE = 'The printer does not complete a command';

/** Fails if the printer doesn't complete the command in 30 seconds, so that the next print job can begin. */
export const withPrinterTimeout = <Result>(command: Promise<Result> | Result) =>
  withinTime(Promise.resolve(command), TIMEOUT, MESSAGE);

/** After a timeout, the printer may still print the document. A document that it has refused is not printed. */
export const isPrinterTimeout = (failure: unknown) => failure instanceof Error && failure.message === MESSAGE;
