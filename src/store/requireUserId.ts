import {selectUserId} from './selectUserId';
import type {RootState} from './types';

/** For operations that can't go on without the user's id. */
export function requireUserId(state: RootState, complaint = 'cannot get user id'): number {
  const userId = selectUserId(state);
  if (!userId) throw new Error(complaint);
  return userId;
}
