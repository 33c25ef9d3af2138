import {subscribeDeeplinkNavigation} from '@/base/deepLinks';
import {closeRoute} from '@/base/navigate';
import {parseUrlWithNumbersBooleans} from '@/base/url';
import {findUserBusiness, learnOfShop} from '@/features/orders/order/businessOfOrder';
import {consentReady, createStillWantedCheck} from '@/store/consentReady';
import {getStore} from '@/store/current';
import {actionsRestaurant} from '@/store/operations/restaurant';

const SCHEME = 'dpq://';

type About = {
  /** The business that the notification names. Without one the page is about that being managed. */
  restaurantId?: number;
  /** Whether the press still counts, where something was waited for since. */
  isWanted?: () => boolean;
};

/** Opens what a notification is about, with its business as the managed one. Fails where the user has no such business. */
export async function openOfBusiness(
  pageName: string,
  {restaurantId, isWanted = createStillWantedCheck()}: About,
  open: () => unknown,
): Promise<void> {
  if (restaurantId) await learnOfShop(restaurantId);
  if (!(await consentReady(isWanted))) return;
  if (restaurantId) {
    const {dispatch, getState} = getStore();
    const business = findUserBusiness(restaurantId);
    if (!business) throw new Error('Restaurant is not found in current account');
    // A page that is open for another business would stay with that one.
    if (getState().restaurant.value?.id !== restaurantId) closeRoute(pageName);
    await dispatch(actionsRestaurant.set(business));
  }
  if (isWanted()) open();
}

/** Opens the page that a notification's link names, with the business that it is about. */
export async function navigateToDeeplink(link: string, about: About = {}): Promise<void> {
  if (!link.startsWith(SCHEME)) throw new Error('URL is not a OMX deeplink');
  const {url, query} = parseUrlWithNumbersBooleans(decodeURIComponent(link));
  const pageName = url.slice(SCHEME.length);
  await openOfBusiness(pageName, about, () => subscribeDeeplinkNavigation({pageName, otherProps: query}));
}
