import type {BackKey} from './types';

const listeners: (() => boolean)[] = [];

/** Presses the back key. Returns true if the app has handled the press. */
export function press(): boolean {
  return listeners.toReversed().some(listener => listener());
}

export const backKey: BackKey = {
  subscribe: listener => {
    listeners.push(listener);
    return () => void listeners.splice(listeners.indexOf(listener), 1);
  },
  exitApp: () => {},
};
