/*
 * Replaces the push service by memory that tests control. Listeners registered through `push` land
 * in two sets, which `pushService` calls synchronously. The other results are read at each call,
 * so a test can change them at any time.
 */
import type {Push, PushMessage} from './types';

type Listener = (message: PushMessage) => void;

const foregroundListeners = new Set<Listener>();
const pressListeners = new Set<Listener>();

function subscribe(listeners: Set<Listener>, listener: Listener) {
  listeners.add(listener);
  // A set holds a listener once, even if it subscribes twice; the first unsubscribing then removes
  // it.
  return () => void listeners.delete(listener);
}

/** The push service as tests control it: its results, and the messages that they deliver or press. */
export const pushService = {
  isSupported: true,
  token: 'push-token',
  launchMessage: undefined as PushMessage | undefined,
  deliver: (message: PushMessage) => foregroundListeners.forEach(listener => listener(message)),
  press: (message: PushMessage) => pressListeners.forEach(listener => listener(message)),
};

export const push: Push = {
  isSupported: async () => pushService.isSupported,
  requestPermission: async () => {},
  getToken: async () => pushService.token,
  getPlatformToken: async () => pushService.token,
  takeLaunchMessage: async () => {
    const message = pushService.launchMessage;
    // Cleared so that a second call returns undefined.
    pushService.launchMessage = undefined;
    return message;
  },
  onMessage: listener => subscribe(foregroundListeners, listener),
  onOpened: listener => subscribe(pressListeners, listener),
  systemRings: true,
};
