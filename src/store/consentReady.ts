import {isLoginConsentOpen, isRouteOpen, navigationRef} from '@/base/navigate';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {selectAccessToken} from '@/services/api/state/apiToken';

import {getStore} from './current';
import {whenState} from './whenState';

const homes = ['selectedMode', 'chainRestaurant', 'homepage'];

let newestPress: object | undefined;

/**
 * Call this when staff press a link or a notification whose page can't open at once. Returns a function that is true while
 * staff still want this page: the same user is signed in, has pressed no other link, and has opened no order since.
 */
export function createStillWantedCheck(): () => boolean {
  const press = {};
  const isSignedIn = () => Boolean(selectAccessToken(getStore().getState()));
  // A link that was pressed while nobody was signed in is for the next user who signs in.
  const isRightUser = isSignedIn() ? createSameUserCheck() : isSignedIn;
  const getRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);
  const routeBefore = getRoute();
  newestPress = press;
  return () => {
    const route = getRoute();
    const hasOpenedOrder = route?.name === 'orderDetail' && route.key !== routeBefore?.key;
    return newestPress === press && isRightUser() && !hasOpenedOrder;
  };
}

/**
 * Waits until a home is open, and the user has answered all consent screens that follow the login. A page that opened above
 * a consent screen would let the user skip the consent. Returns whether staff still want the page then.
 */
export async function consentReady(isWanted = createStillWantedCheck()): Promise<boolean> {
  // `whenState` also notices changes of the open screens, since each of them changes `state.navigationStore`.
  await whenState(() => homes.some(isRouteOpen) && !isLoginConsentOpen());
  return isWanted();
}
