/*
 * Simulates the device's volumes in memory. Each change goes through `turn`, which updates the
 * shared state before it tells the listeners.
 */
import type {Volume, Volumes} from './types';

const listeners = new Set<(changed: Partial<Volumes>) => void>();
let current: Volumes = {media: 1, notification: 1};

/** Changes the volume, as the user would. */
export function turn(changed: Partial<Volumes>) {
  // Makes a new object, so results of earlier reads keep their values. From media 1 and
  // notification 1, `turn({media: 0})` leaves notification at 1, and listeners get only `{media:
  // 0}`.
  current = {...current, ...changed};
  for (const listener of listeners) listener(changed);
}

export const volume: Volume = {
  read: async () => current,
  subscribe: listener => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  turnUp: async () => turn({media: 1, notification: 1}),
  openSettings: async () => {},
  ringerMode: async () => 'NORMAL',
  subscribeSilentSwitch: listener => {
    // Reports "not silent" once, at subscription; no later change follows.
    listener(false);
    return () => {};
  },
};
