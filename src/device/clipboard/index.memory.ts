import type {Clipboard} from './types';

let held = '';

export const clipboard: Clipboard = {
  copy: async text => void (held = text),
  paste: async () => held,
};
