import type {PayloadAction} from '@reduxjs/toolkit';

/**
 * Reducers that replace one field: `reducers: {setName: set('name')}`. `set` also stores `undefined` and `null`, and
 * `setIfGiven` ignores them.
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
