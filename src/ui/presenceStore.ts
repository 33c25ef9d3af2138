import {useSyncExternalStore} from 'react';

/**
 * Creates a store of what is on screen at the moment, such as open dialogs. Each component adds an entry while it is
 * there, and any other component can read whether there are entries. An entry may have a value.
 */
export function createPresenceStore<Value = void>() {
  const entries = new Map<symbol, Value>();
  const listeners = new Set<() => void>();
  const notify = () => {
    for (const listener of listeners) listener();
  };
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  return {
    /** Adds an entry, and returns the function that removes it. */
    add(value: Value) {
      const key = Symbol();
      entries.set(key, value);
      notify();
      return () => {
        entries.delete(key);
        notify();
      };
    },
    useIsAny: () => useSyncExternalStore(subscribe, () => entries.size > 0),
    /** Returns what `combine` makes of all values, such as the highest. Only a number or a text, so that React can compare. */
    useCombined: <Result extends number | string>(combine: (values: Value[]) => Result) =>
      useSyncExternalStore(subscribe, () => combine([...entries.values()])),
  };
}
