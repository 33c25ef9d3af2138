import {userLog} from '@/base/userLog';

import type {IncomingMessage} from '@/features/orders/alerts/orderEvent';

type Listener = (message: IncomingMessage) => void;

const listeners = new Set<Listener>();

/** Passes messages about changed orders to the open pages of orders. */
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
