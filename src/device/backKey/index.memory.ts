import type {BackKey} from './types';

const listeners: (() => boolean)[] = [];
export const left = {times: 0};

export function press(): boolean {
  return listeners.toReversed().some(listener => listener());
}

export const backKey: BackKey = {
  subscribe: listener => {
    listeners.push(listener);
    return () => void listeners.splice(listeners.indexOf(listener), 1);
  },
  exitApp: () => void left.times++,
};
