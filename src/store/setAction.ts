import type {Action} from '@reduxjs/toolkit';

type SetAction<Value> = {type: string; payload: Value; error?: undefined} | {type: string; error: Error};

/** Unused. Makes "SET_…" actions, with an error as `error` and any other value as `payload`. */
export const createSetAction =
  <Value>(name: string) =>
  (value: Value | Error): SetAction<Value> =>
    value instanceof Error ? {type: `SET_${name}`, error: value} : {type: `SET_${name}`, payload: value};

/** Stores the payload of the "SET_…" actions with this name. An error keeps the old value. */
export function createSetReducer<Value>(name: string, initialValue: Value) {
  const isOurs = (action: Action): action is SetAction<Value> => action.type === `SET_${name}`;

  return (state: Value | undefined = initialValue, action: Action): Value => {
    if (!isOurs(action)) return state;
    if (action.error) return state || initialValue;
    return Object.freeze(action.payload);
  };
}
