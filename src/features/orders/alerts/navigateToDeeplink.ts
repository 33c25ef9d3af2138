import {subscribeDeeplinkNavigation} from '@/base/deepLinks';
import {storeAppReady, storeMainMenuReady} from '@/base/readiness';
import {parseUrlWithNumbersBooleans} from '@/base/url';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {actionsRestaurant} from '@/store/operations/restaurant';

const SCHEME = 'dpq://';

/** Opens the page that a notification's link names, with the business that it is about. */
export async function navigateToDeeplink(link: string, {restaurantId}: {restaurantId?: number} = {}): Promise<void> {
  await storeAppReady;
  await storeMainMenuReady;
  if (!link.startsWith(SCHEME)) throw new Error('URL is not a OMX deeplink');
  const {url, query} = parseUrlWithNumbersBooleans(decodeURIComponent(link));
  if (restaurantId) {
    const {dispatch, getState} = getStore();
    const business = businessSelectors.allBusinessList(getState()).find(({id}) => id === restaurantId);
    if (!business) throw new Error('Restaurant is not found in current account');
    await dispatch(actionsRestaurant.set(business));
  }
  void subscribeDeeplinkNavigation({pageName: url.slice(SCHEME.length), otherProps: query});
}
