/*
 * Acts as the only window: work runs at once, without a lock.
 */
import type {OtherWindows} from './types';

export const otherWindows: OtherWindows = {
  exist: async () => false,
  tell: () => {},
  listen: () => {},
  takeTurns: (_name, work) => work(),
};
