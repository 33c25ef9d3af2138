/*
 * Keeps the copied text in a variable, so `paste` returns the latest copy.
 */
import type {Clipboard} from './types';

let copied = '';

export const clipboard: Clipboard = {
  copy: async text => void (copied = text),
  paste: async () => copied,
};
