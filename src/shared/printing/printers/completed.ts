import {withinTime} from '@/base/withinTime';

const LIMIT = 30_000;
const COMPLAINT = 'The printer does not complete a command';

/** Fails when a printer doesn't complete a command: nothing after it may be sent, and others want to print. */
export const completed = <Result>(command: Promise<Result> | Result) =>
  withinTime(Promise.resolve(command), LIMIT, COMPLAINT);

/** It may go on printing. What it refuses is not on paper. */
export const isPrinterTimeout = (failure: unknown) => failure instanceof Error && failure.message === COMPLAINT;
