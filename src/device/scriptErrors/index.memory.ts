import type {ScriptErrors} from './types';

let listener: ((error: Error) => void) | undefined;

/** Lets the script fail, outside every component. */
export const fail = (error: Error) => listener?.(error);

export const scriptErrors: ScriptErrors = {
  onFatal: next => {
    listener = next;
    return () => {
      listener = undefined;
    };
  },
};
