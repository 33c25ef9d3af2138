import type {Attribution} from './types';

/** Browsers come by their address: there is nothing to find out. */
export const attribution: Attribution = {
  start: async () => {},
  onLink: async () => {},
  logEvent: async () => {},
  setStopped: async () => {},
};
