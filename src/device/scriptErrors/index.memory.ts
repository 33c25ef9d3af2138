import type {ScriptErrors} from './types';

let listener: ((error: Error) => void) | undefined;

/** Simulates an uncaught error outside of all components. */
export const fail = (error: Error) => listener?.(error);

export const scriptErrors: ScriptErrors = {
  onFatal: next => {
    listener = next;
    return () => {
      listener = undefined;
    };
  },
};
