import {useSyncExternalStore} from 'react';

/** Follows whether there is any of what comes and goes in several places, such as dialogs. */
export function followPresent() {
  const present = new Set<symbol>();
  const listeners = new Set<() => void>();
  const tell = () => {
    for (const listener of listeners) listener();
  };
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  return {
    /** Gives what ends it. */
    begin() {
      const one = Symbol();
      present.add(one);
      tell();
      return () => {
        present.delete(one);
        tell();
      };
    },
    useIsAny: () => useSyncExternalStore(subscribe, () => present.size > 0),
  };
}
