import {isQuestionOpen, isRouteOpen} from '@/base/navigate';
import {rememberUser} from '@/services/api/sessionEnd';

import {whenState} from './whenState';

const homes = ['selectedMode', 'chainRestaurant', 'homepage'];

/**
 * Waits until there is a home to go back to, which opens behind the questions that are due, and none of those is open. What
 * opened over one would be a way around it. Gives whether it is still the home of whoever has begun to wait.
 */
export async function consentReady(): Promise<boolean> {
  const isSameUser = rememberUser();
  // The store hears of each change of the screens.
  await whenState(() => homes.some(isRouteOpen) && !isQuestionOpen());
  return isSameUser();
}
