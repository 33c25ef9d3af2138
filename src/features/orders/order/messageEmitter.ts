import {userLog} from '@/base/userLog';

import type {IncomingMessage} from '@/features/orders/alerts/orderEvent';

type Listener = (message: IncomingMessage) => void;

const listeners = new Set<Listener>();

/** Passes the status messages on to the screens that want them. Each comes once. */
export const messageEmitter = {
  emit(message: IncomingMessage) {
    for (const listener of listeners) {
      try {
        listener(message);
      } catch (error) {
        userLog.record('onMessage', `A screen failed: ${error}`);
      }
    }
  },
  /** Returns what ends it. */
  on(listener: Listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
