import {subscribeDeeplinkNavigation} from '@/base/deepLinks';
import {fireAndForget} from '@/base/fireAndForget';
import {closeRoute} from '@/base/navigate';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import {parseUrlWithNumbersBooleans} from '@/base/url';
import {findUserBusiness, reloadShopsIfUnknown} from '@/features/orders/order/businessOfOrder';
import {minimizeSupportChat} from '@/shared/support/supportChat';
import {consentReady} from '@/store/consentReady';
import {createLatestLinkCheck} from '@/store/createLatestLinkCheck';
import {getStore} from '@/store/current';
import {actionsRestaurant} from '@/store/operations/restaurant';

const SCHEME = 'dpq://';

type Target = {
  /** The business that the notification names. By default, the page opens for the managed one. */
  restaurantId?: number;
  /**
   * Returns false once the user has pressed something else. By default, only presses after the call count. So if the
   * caller has awaited something since the user's press, it passes a check from before that.
   */
  isWanted?: () => boolean;
};

/**
 * Closes the page if it is open. If the page has unsaved input, waits until staff agree to leave it, and for ever if they
 * stay. Resolves with false if staff have pressed something else meanwhile.
 */
const closePage = (pageName: string, isWanted: () => boolean) =>
  new Promise<boolean>(resolve => {
    let canClose = false;
    runWithUnsavedCheck(
      () => {
        canClose = isWanted();
        if (canClose) closeRoute(pageName);
      },
      () => resolve(canClose),
    );
  });

/**
 * Makes the notification's business the managed one, then calls `open`. Fails if the user doesn't have that business.
 */
export async function openForBusiness(
  pageName: string,
  {restaurantId, isWanted = createLatestLinkCheck()}: Target,
  open: () => unknown,
): Promise<void> {
  if (restaurantId) await reloadShopsIfUnknown(restaurantId);
  if (!(await consentReady(isWanted))) return;
  fireAndForget(minimizeSupportChat());
  if (!restaurantId) {
    open();
    return;
  }
  const {dispatch, getState} = getStore();
  const business = findUserBusiness(restaurantId);
  if (!business) throw new Error('Restaurant is not found in current account');
  // If the page is open for another business, it would keep that one.
  if (getState().restaurant.value?.id !== restaurantId && !(await closePage(pageName, isWanted))) return;
  // An order that lay below the closed page may be in front now. `isWanted` would take it for an order that the user has
  // opened since the press.
  const isStillWanted = createLatestLinkCheck();
  await dispatch(actionsRestaurant.set(business));
  if (isStillWanted()) open();
}

/** Opens the page that a notification's link names, for the business that the notification names. */
export async function navigateToDeeplink(link: string, target: Target = {}): Promise<void> {
  if (!link.startsWith(SCHEME)) throw new Error('URL is not a OMX deeplink');
  const {url, query} = parseUrlWithNumbersBooleans(decodeURIComponent(link));
  const pageName = url.slice(SCHEME.length);
  await openForBusiness(pageName, target, () => subscribeDeeplinkNavigation({pageName, otherProps: query}));
}
