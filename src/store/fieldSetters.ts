import type {PayloadAction} from '@reduxjs/toolkit';

/**
 * Returns makers of reducers that replace one field by the payload: `reducers: {setName: set('name')}`. If the payload is
 * `undefined` or `null`, `set` stores it all the same, and `setIfGiven` keeps the old value.
 */
export function fieldSetters<State>() {
  return {
    set:
      <Key extends keyof State>(key: Key) =>
      (state: State, {payload}: PayloadAction<State[Key]>) => {
        state[key] = payload;
      },
    setIfGiven:
      <Key extends keyof State>(key: Key) =>
      (state: State, {payload}: PayloadAction<State[Key] | null | undefined>) => {
        if (payload !== undefined && payload !== null) state[key] = payload;
      },
  };
}
