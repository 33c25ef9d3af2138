import {withinTime} from '@/base/withinTime';

const LIMIT = 30_000;

/** Fails when a printer doesn't complete a command: nothing after it may be sent, and others want to print. */
export const completed = <Result>(command: Promise<Result> | Result) =>
  withinTime(Promise.resolve(command), LIMIT, 'The printer does not complete a command');
