import type {PayloadAction} from '@reduxjs/toolkit';

/**
 * Reducers for a slice whose actions mostly replace one field.
 * `set` takes the payload as it comes, an absent one too; `setIfGiven` leaves the field alone when there is none.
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
