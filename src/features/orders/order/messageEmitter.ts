import {userLog} from '@/base/userLog';

import type {IncomingMessage} from '@/features/orders/alerts/orderEvent';

type Listener = (message: IncomingMessage) => void;

const listeners = new Set<Listener>();

/** Passes each event of an order to the open pages that listen. */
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
  /** Returns the function that ends the subscription. */
  on(listener: Listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
