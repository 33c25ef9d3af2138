/*
 * Returns the user's id, or throws if it is missing or 0.
 */
import {selectUserId} from './selectUserId';
import type {RootState} from './types';

export function requireUserId(state: RootState, errorMessage = 'cannot get user id'): number {
  const userId = selectUserId(state);
  if (!userId) throw new Error(errorMessage);
  return userId;
}
