import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {reuseParts} from '@/base/reuseParts';
import {t} from '@/i18n/i18n';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {getShopName} from '../branchOfBusiness';
import type {Business} from '../business';
import {requireUserId} from '../requireUserId';
import {selectUserId} from '../selectUserId';
import {ALL_BRANCHES} from '../state/branch';
import {eventChain} from '../state/chain';
import {isPopupInFront} from '../state/popup';
import {eventRestaurant} from '../state/restaurant';
import type {AppThunk} from '../types';
import {actionsAlert} from './alert';
import {countRequest, isOlderThanStored, markStored} from './businessRequests';
import {getBusiness, maySeeFinance, selectChoice} from './reloadBusiness';

/**
 * Tells users if they were removed from the shop's staff, and so get no more orders. The list of shops may have been
 * wrong, so this first requests the shop itself.
 */
const tellIfRemoved =
  (shop: Business): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isSameUser = createSameUserCheck();
    const userId = requireUserId(getState());
    const {businessId} = selectChoice(getState());
    const [response, failure] = await execPromise(getBusiness(userId, shop.id, maySeeFinance(getState(), shop.id)));
    const isRemoved = failure ? isRefused(failure) : !response?.my?.business;
    const hasSwitchedShop = selectChoice(getState()).businessId !== businessId;
    if (!isRemoved || !isSameUser() || hasSwitchedShop) return;
    // If a popup is in front, `setCustomAlert` opens an alert of the phone. Each reload of the list would open another
    // one, so wait for a reload without a popup.
    if (isPopupInFront(getState())) return;
    const message = t('notification.removed.message', {shop: getShopName(getState(), shop)});
    dispatch(actionsAlert.setCustomAlert(t('notification.removed.title'), message));
  };

/**
 * Reloads the list of the user's shops, and adds new shops. The managed shop and the chosen branch stay the same. Shops
 * that the response lacks stay in the list: otherwise, one wrong response would silence a terminal.
 */
export const renewBusinesses = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const userId = selectUserId(getState());
  const chainBefore = getState().chain.value;
  // `actionsChain.load` does the first load.
  if (!userId || !chainBefore) return;
  const requestNumber = countRequest();
  const {my} = await getGraphqlSdk().getBusinesses({userId, businessPage: {size: 300}});
  const {branch, chain, restaurant} = getState();
  if (!my?.businesses || !chain.value) return;

  const loaded = my.businesses.data;
  const newest = new Map(
    loaded.filter(({id}) => !isOlderThanStored(id, requestNumber)).map(business => [business.id, business]),
  );
  for (const id of newest.keys()) markStored(id, requestNumber);
  // Only the query `getBusiness` returns `gpSummary`, so this keeps the old value.
  const renew = (business: Business) => reuseParts(business, {...business, ...newest.get(business.id)});
  // A shop that was removed from the list during the request isn't new, so it isn't added again.
  const knownIds = new Set([...chainBefore.data, ...chain.value.data].map(({id}) => id));
  const added = [...newest.values()].filter(({id}) => !knownIds.has(id));
  const data = [...chain.value.data.map(renew), ...added];
  dispatch(eventChain.setChain(reuseParts(chain.value, {...chain.value, data})));
  if (restaurant.value) dispatch(eventRestaurant.setRestaurant(renew(restaurant.value)));

  // If the user's shop is missing in the response, the user may have been removed from its staff.
  const shop = restaurant.value ?? data[0];
  const isListed = loaded.some(({id}) => id === shop?.id);
  // With all branches chosen, staff still get the orders of their other shops.
  const getsOtherOrders = branch.id === ALL_BRANCHES && loaded.length > 0;
  if (shop && !isListed && !getsOtherOrders) fireAndForget(dispatch(tellIfRemoved(shop)));
};
