import {subscribeDeeplinkNavigation} from '@/base/deepLinks';
import {closeRoute} from '@/base/navigate';
import {parseUrlWithNumbersBooleans} from '@/base/url';
import {businessSelectors} from '@/store/businessSelectors';
import {consentReady} from '@/store/consentReady';
import {getStore} from '@/store/current';
import {actionsRestaurant} from '@/store/operations/restaurant';

const SCHEME = 'dpq://';

/** Opens the page that a notification's link names, with the business that it is about. */
export async function navigateToDeeplink(link: string, {restaurantId}: {restaurantId?: number} = {}): Promise<void> {
  if (!(await consentReady())) return;
  if (!link.startsWith(SCHEME)) throw new Error('URL is not a OMX deeplink');
  const {url, query} = parseUrlWithNumbersBooleans(decodeURIComponent(link));
  const pageName = url.slice(SCHEME.length);
  if (restaurantId) {
    const {dispatch, getState} = getStore();
    const business = businessSelectors.allBusinessList(getState()).find(({id}) => id === restaurantId);
    if (!business) throw new Error('Restaurant is not found in current account');
    // A page that is open for another business would stay with that one.
    if (getState().restaurant.value?.id !== restaurantId) closeRoute(pageName);
    await dispatch(actionsRestaurant.set(business));
  }
  void subscribeDeeplinkNavigation({pageName, otherProps: query});
}
