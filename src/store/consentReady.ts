import {isLoginConsentOpen, isRouteOpen, navigationRef} from '@/base/navigate';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {selectAccessToken} from '@/services/api/state/apiToken';

import {getStore} from './current';
import {whenState} from './whenState';

const homes = ['selectedMode', 'chainRestaurant', 'homepage'];

let newest: object | undefined;

/**
 * For a press that may have to wait. Gives whether it is still wanted: by the same user, who has pressed nothing else of
 * the kind since, and hasn't opened an order meanwhile.
 */
export function createStillWantedCheck(): () => boolean {
  const own = {};
  // Pressed at the login, it is for whoever signs in: the session of who was here before may just have ended.
  const isSignedIn = () => Boolean(selectAccessToken(getStore().getState()));
  const isSameUser = isSignedIn() ? createSameUserCheck() : isSignedIn;
  const getPage = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);
  const before = getPage();
  newest = own;
  return () => {
    const page = getPage();
    const isReadingAnother = page?.name === 'orderDetail' && page.key !== before?.key;
    return newest === own && isSameUser() && !isReadingAnother;
  };
}

/**
 * Waits until there is a home to go back to, which opens behind the questions that are due, and none of those is open. What
 * opened over one would be a way around it. Gives whether what was pressed is still wanted then.
 */
export async function consentReady(isWanted = createStillWantedCheck()): Promise<boolean> {
  // The store hears of each change of the screens.
  await whenState(() => homes.some(isRouteOpen) && !isLoginConsentOpen());
  return isWanted();
}
