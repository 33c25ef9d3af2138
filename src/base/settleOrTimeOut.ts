import {execPromise} from './execPromise';
import {withinTime} from './withinTime';

/** For what is loaded before or after a change, but not at any price: the kitchen waits too. Never fails. */
export const settleOrTimeOut = <Loaded>(loading: Promise<Loaded>) =>
  execPromise(withinTime(loading, 5000, 'The reload takes too long'));
