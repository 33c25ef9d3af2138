import {execPromise} from './execPromise';

/** For what nobody waits for, and whose failure changes nothing here. */
export const fireAndForget = (result: Promise<unknown>) => void execPromise(result);
