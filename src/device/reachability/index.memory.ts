import type {Network, Reachability} from './types';

const listeners = new Set<(network: Network) => void>();
let network: Network = {type: 'wifi', isConnected: true, isInternetReachable: true};

export function setNetwork(next: Partial<Network>) {
  network = {...network, ...next};
  for (const listener of listeners) listener(network);
}

export const setConnected = (next: boolean) => setNetwork({isConnected: next, isInternetReachable: next});

export const reachability: Reachability = {
  read: async () => network,
  watch: listener => {
    listener(network);
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
