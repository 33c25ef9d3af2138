import type {ScriptErrors} from './types';

/** A page lives on after an error that nobody caught. */
export const scriptErrors: ScriptErrors = {onFatal: () => () => {}};
