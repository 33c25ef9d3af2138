import {addEventListener, fetch as readNetwork} from '@react-native-community/netinfo';

import type {Reachability} from './types';

export const reachability: Reachability = {
  read: () => readNetwork(),
  watch: listener => addEventListener(listener),
};
