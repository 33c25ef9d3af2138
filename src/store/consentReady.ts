import {isLoginConsentOpen, isRouteOpen} from '@/base/navigate';
import {createLatestLinkCheck} from './createLatestLinkCheck';
import {whenState} from './whenState';

const homeRoutes = ['selectedMode', 'chainRestaurant', 'homepage'];

/**
 * Waits until a home is open, and the consent screens after the login are answered. A page above a consent screen would
 * let the user skip the consent. Returns whether the page is still wanted.
 */
export async function consentReady(isWanted = createLatestLinkCheck()): Promise<boolean> {
  // `whenState` checks the condition after each action. Every change of the open screens dispatches one.
  await whenState(() => homeRoutes.some(isRouteOpen) && !isLoginConsentOpen());
  return isWanted();
}
