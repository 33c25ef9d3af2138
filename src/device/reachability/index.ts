import {addEventListener, fetch as readNetwork} from '@react-native-community/netinfo';

import type {Reachability} from './types';

// `isConnected` is null while the device doesn't know its state. That counts as connected, so that requests are tried.
export const reachability: Reachability = {
  isConnected: async () => (await readNetwork()).isConnected !== false,
  subscribe: listener => addEventListener(state => listener(state.isConnected !== false)),
  read: () => readNetwork(),
  watch: listener => addEventListener(listener),
};
