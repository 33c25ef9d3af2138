import {addEventListener, fetch as readNetwork} from '@react-native-community/netinfo';

import type {Reachability} from './types';

// While the device doesn't know yet, requests may try their luck.
export const reachability: Reachability = {
  isConnected: async () => (await readNetwork()).isConnected !== false,
  subscribe: listener => addEventListener(state => listener(state.isConnected !== false)),
  read: () => readNetwork(),
  watch: listener => addEventListener(listener),
};
