import {execPromise} from './execPromise';
import {withinTime} from './withinTime';

/**
 * For data that is reloaded before or after a change. Waits for it, but only 5 seconds, so that a slow reload can't
 * block the change. Never fails, and returns [data, undefined] or [undefined, failure].
 */
export const settleOrTimeOut = <Loaded>(loading: Promise<Loaded>) =>
  execPromise(withinTime(loading, 5000, 'The reload takes too long'));
