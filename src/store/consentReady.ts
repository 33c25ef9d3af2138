import {isLoginConsentOpen, isRouteOpen, navigationRef} from '@/base/navigate';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {selectAccessToken} from '@/services/api/state/apiToken';

import {getStore} from './current';
import {whenState} from './whenState';

const homeRoutes = ['selectedMode', 'chainRestaurant', 'homepage'];

let pressCount = 0;

/**
 * Call this when staff press a link whose page can't open at once. Returns a function that is true while they still
 * want this page: the same user is signed in, and has pressed no other link and opened no order since.
 */
export function createStillWantedCheck(): () => boolean {
  const press = ++pressCount;
  const isSignedIn = () => Boolean(selectAccessToken(getStore().getState()));
  // If nobody is signed in, the link is for the next user who signs in.
  const isRightUser = isSignedIn() ? createSameUserCheck() : isSignedIn;
  const getRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);
  const routeBefore = getRoute();
  return () => {
    const route = getRoute();
    const hasOpenedOrder = route?.name === 'orderDetail' && route.key !== routeBefore?.key;
    const isNewestPress = press === pressCount;
    return isNewestPress && isRightUser() && !hasOpenedOrder;
  };
}

/**
 * Waits until a home is open, and the consent screens after the login are answered. A page above a consent screen would
 * let the user skip the consent. Returns whether the page is still wanted.
 */
export async function consentReady(isWanted = createStillWantedCheck()): Promise<boolean> {
  // `whenState` checks the condition after each action. Every change of the open screens dispatches one.
  await whenState(() => homeRoutes.some(isRouteOpen) && !isLoginConsentOpen());
  return isWanted();
}
