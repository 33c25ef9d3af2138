import type {Action} from '@reduxjs/toolkit';

type SetAction<Value> = {type: string; payload: Value; error?: undefined} | {type: string; error: Error};

/** Unused: nothing sends "SET_…" actions. An error becomes their `error`, any other value their `payload`. */
export const createSetAction =
  <Value>(name: string) =>
  (value: Value | Error): SetAction<Value> =>
    value instanceof Error ? {type: `SET_${name}`, error: value} : {type: `SET_${name}`, payload: value};

/**
 * Stores the payload of the "SET_…" actions with this name. An error keeps the old value. Since nothing sends these
 * actions, the value is always `initialValue`.
 */
export function createSetReducer<Value>(name: string, initialValue: Value) {
  const isOurs = (action: Action): action is SetAction<Value> => action.type === `SET_${name}`;

  return (state: Value | undefined = initialValue, action: Action): Value => {
    if (!isOurs(action)) return state;
    if (action.error) return state || initialValue;
    return Object.freeze(action.payload);
  };
}
