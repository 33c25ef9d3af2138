import {execPromise} from './execPromise';
import {withinTime} from './withinTime';

/**
 * Waits up to 5 seconds for data that is reloaded before or after a change, so that the change isn't held up. Never
 * fails, and returns [data, undefined] or [undefined, failure].
 */
export const settleOrTimeOut = <Loaded>(loading: Promise<Loaded>) =>
  execPromise(withinTime(loading, 5000, 'The reload takes too long'));
