import type {Reachability} from './types';

const listeners = new Set<(isConnected: boolean) => void>();
let connected = true;

export function setConnected(next: boolean) {
  connected = next;
  for (const listener of listeners) listener(next);
}

export const reachability: Reachability = {
  isConnected: async () => connected,
  subscribe: listener => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
