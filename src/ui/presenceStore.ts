import {useSyncExternalStore} from 'react';

/** Creates a store of what is on screen now, such as open dialogs. Visible components have an entry each. */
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
    /** Returns the result of `combine` for all values, such as the highest value. */
    useCombined: <Result extends number | string>(combine: (values: Value[]) => Result) =>
      useSyncExternalStore(subscribe, () => combine([...entries.values()])),
  };
}
