import {execPromise} from './execPromise';

/** Ignores the result and the failure of a promise. */
export const fireAndForget = (result: Promise<unknown>) => void execPromise(result);
