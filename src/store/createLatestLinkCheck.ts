import {navigationRef} from '@/base/navigate';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from './current';

let pressCount = 0;

/**
 * Call this when staff press a link whose page can't open at once. Returns a function that is true while they still
 * want this page: the same user is signed in, has pressed no other link since, and has no other order in front.
 */
export function createLatestLinkCheck(): () => boolean {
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
