import type {Attribution} from './types';

/** Browsers don't need the service: a link is part of the page's address. */
export const attribution: Attribution = {
  start: async () => {},
  onLink: async () => {},
  logEvent: async () => {},
  setStopped: async () => {},
};
