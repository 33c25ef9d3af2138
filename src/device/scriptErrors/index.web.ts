import type {ScriptErrors} from './types';

/** Browsers keep a page running after an uncaught error. */
export const scriptErrors: ScriptErrors = {onFatal: () => () => {}};
