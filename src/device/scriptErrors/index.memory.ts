import type {ScriptErrors} from './types';

let listener: ((error: unknown) => void) | undefined;

/** Lets the script fail, outside every component. */
export const fail = (error: unknown) => listener?.(error);

export const scriptErrors: ScriptErrors = {
  onFatal: next => {
    listener = next;
    return () => {
      listener = undefined;
    };
  },
};
