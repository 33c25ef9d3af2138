import {useSyncExternalStore} from 'react';

/** Follows what comes and goes in several places, such as dialogs. Each may have a value. */
export function createPresenceStore<Value = void>() {
  const present = new Map<symbol, Value>();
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
    begin(value: Value) {
      const one = Symbol();
      present.set(one, value);
      tell();
      return () => {
        present.delete(one);
        tell();
      };
    },
    useIsAny: () => useSyncExternalStore(subscribe, () => present.size > 0),
    /** What `sum` makes of all values: a number, or a text. */
    useSum: <Sum extends number | string>(sum: (values: Value[]) => Sum) =>
      useSyncExternalStore(subscribe, () => sum([...present.values()])),
  };
}
