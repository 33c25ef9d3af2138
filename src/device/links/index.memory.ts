/*
 * Stands in for the system's links: `opened` records each opened address in order, and `arrive`
 * hands a link to the current subscribers.
 */
import type {Links} from './types';

export const opened: string[] = [];
export const incoming: {initial: string | null} = {initial: null};
const listeners = new Set<(url: string) => void>();

export function arrive(url: string) {
  for (const listener of listeners) listener(url);
}

export const links: Links = {
  canOpen: async () => true,
  open: async url => void opened.push(url),
  openWhenLoaded: async address => {
    const url = await address;
    // An empty string fails like null does, and nothing is recorded then.
    if (!url) throw new Error('There is no page to open');
    opened.push(url);
  },
  openSettings: async () => void opened.push('settings:'),
  initial: async () => incoming.initial,
  subscribe: listener => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
