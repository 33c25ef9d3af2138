import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {reuseParts} from '@/base/reuseParts';
import {shareRequests} from '@/base/shareRequests';
import {wait} from '@/base/wait';
import {t} from '@/i18n/i18n';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {getShopName} from '../branchOfBusiness';
import type {Business} from '../business';
import {businessSelectors} from '../businessSelectors';
import {hasPermissionByNamespaceId, hasPermissionInNamespace} from '../permissionSelectors';
import {requireUserId} from '../requireUserId';
import {selectUserId} from '../selectUserId';
import {ALL_BRANCHES} from '../state/branch';
import {eventChain} from '../state/chain';
import {isPopupInFront} from '../state/popup';
import {eventRestaurant} from '../state/restaurant';
import type {AppThunk, RootState} from '../types';
import {latestOf} from '../useRestaurant';
import {actionsAlert} from './alert';
import {switchToBusiness} from './switchToBusiness';

// The store has the record of a shop in two places: in the list of the user's shops (`chain`), and as the managed shop
// (`restaurant`). A reload updates both. To open a shop means to make it the managed shop. Requests are numbered, since
// the response to an earlier request may come later.

/** The longest pause between two tries to reload a shop. */
const MAX_PAUSE_MS = 60_000;

/** What staff have opened: the managed shop, and the branch whose orders they look at. */
type Choice = {businessId?: number; branchId: number};

export const selectChoice = ({restaurant, branch}: RootState): Choice => ({
  businessId: restaurant.value?.id,
  branchId: branch.id,
});

/** For a shop that isn't in the list, the permission in the managed shop counts. */
function hasFinancePermission(state: RootState, businessId: number): boolean {
  const business = businessSelectors.allBusinessList(state).find(({id}) => id === businessId);
  return business
    ? hasPermissionByNamespaceId(state, 'FINANCE_FINANCE', business.namespace?.id)
    : hasPermissionInNamespace(state, 'FINANCE_FINANCE');
}

export const getBusiness = shareRequests((userId: number, restaurantId: number, hasFinancePermission: boolean) =>
  getGraphqlSdk().getBusiness({userId, restaurantId, hasFinancePermission}),
);

/** Updates a shop in the list of the user's shops. */
export const updateBusinessInChain =
  (business: Business): AppThunk =>
  (dispatch, getState) => {
    const page = getState().chain.value;
    if (page?.data.some(({id}) => id === business.id)) {
      const data = page.data.map(entry => (entry.id === business.id ? business : entry));
      dispatch(eventChain.setChain({...page, data}));
    }
    dispatch(eventChain.isFetching(false));
  };

let requestCount = 0;
/** By shop: number of the newest request whose response is in the store. Responses to earlier requests are stale. */
const newestInStore = new Map<number, number>();
const isStale = (businessId: number, requestNumber: number) => requestNumber < (newestInStore.get(businessId) ?? 0);

/**
 * True if the user has chosen another shop or branch since `before`. A change to the shop `businessId` doesn't count.
 */
function hasChosenAnother(state: RootState, before: Choice, businessId: number): boolean {
  const now = selectChoice(state);
  const isOtherShop = now.businessId !== before.businessId && now.businessId !== businessId;
  const isOtherBranch = now.branchId !== before.branchId && now.branchId !== businessId;
  return isOtherShop || isOtherBranch;
}

/** Reloads the record of a shop in the store. Then makes the shop the managed shop, if `mayOpen` returns true. */
const reloadRecord =
  (restaurantId: number, mayOpen: () => boolean): AppThunk<Promise<Business | undefined>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    const requestNumber = ++requestCount;
    const {my} = await getBusiness(userId, restaurantId, hasFinancePermission(getState(), restaurantId));
    const business = my?.business;
    if (!business) return;

    const isManaged = getState().restaurant.value?.id === restaurantId;
    const hasNewerRecord = isStale(restaurantId, requestNumber);
    if (hasNewerRecord && (isManaged || !mayOpen())) return business;

    // A stale response still opens the shop, but with the newer record from the list. That record may lack `gpSummary`.
    const newest = hasNewerRecord ? {...business, ...latestOf(getState(), business)} : business;
    if (!hasNewerRecord) newestInStore.set(restaurantId, requestNumber);
    if (isManaged) dispatch(eventRestaurant.setRestaurant(newest));
    // Not awaited: the caller doesn't need the permissions, which `switchToBusiness` loads.
    if (mayOpen()) fireAndForget(dispatch(switchToBusiness(newest, () => !mayOpen())));
    dispatch(updateBusinessInChain(newest));
    return business;
  };

/**
 * Reloads a shop, and makes it the managed shop, unless the user has chosen another shop or branch meanwhile.
 * `choiceBefore`: the user's choice when this began, by default the present one.
 */
export const reloadAndOpenBusiness =
  (restaurantId: number, choiceBefore?: Choice): AppThunk<Promise<Business | undefined>> =>
  (dispatch, getState) => {
    const before = choiceBefore ?? selectChoice(getState());
    return dispatch(reloadRecord(restaurantId, () => !hasChosenAnother(getState(), before, restaurantId)));
  };

/** Reloads a shop, and doesn't open it: the managed shop and the chosen branch stay the same. */
export const reloadBusiness =
  (id: number): AppThunk<Promise<Business | undefined>> =>
  (dispatch, getState) => {
    const isOpen = () => {
      const {businessId, branchId} = selectChoice(getState());
      return businessId === id && branchId === id;
    };
    return dispatch(reloadRecord(id, isOpen));
  };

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
    const [response, failure] = await execPromise(
      getBusiness(userId, shop.id, hasFinancePermission(getState(), shop.id)),
    );
    const isRemoved = failure ? isRefused(failure) : !response?.my?.business;
    const hasSwitchedShop = selectChoice(getState()).businessId !== businessId;
    if (!isRemoved || !isSameUser() || hasSwitchedShop) return;
    // While a popup is in front, the phone's own alerts appear, and would pile up: the list reloads again and again. So
    // wait for a reload without a popup.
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
  const requestNumber = ++requestCount;
  const {my} = await getGraphqlSdk().getBusinesses({userId, businessPage: {size: 300}});
  const {branch, chain, restaurant} = getState();
  if (!my?.businesses || !chain.value) return;

  const loaded = my.businesses.data;
  const newest = new Map(loaded.filter(({id}) => !isStale(id, requestNumber)).map(business => [business.id, business]));
  for (const id of newest.keys()) newestInStore.set(id, requestNumber);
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

/**
 * Reloads a shop. Resolves after the first try, and never throws. If the try fails, retries in the background, until
 * the server refuses or `isWanted` returns false. `pause`: milliseconds before the first retry.
 */
const refreshWithRetry =
  (id: number, isWanted: () => boolean, pause = 1000): AppThunk<Promise<void>> =>
  async dispatch => {
    const [, failure] = await execPromise(dispatch(reloadBusiness(id)));
    if (!failure || isRefused(failure)) return;
    const retry = async () => {
      await wait(pause);
      if (isWanted()) await dispatch(refreshWithRetry(id, isWanted, Math.min(2 * pause, MAX_PAUSE_MS)));
    };
    fireAndForget(retry());
  };

/**
 * Calls `change`, which changes a shop on the server, and then reloads the shop. Also reloads it if `change` fails,
 * since the server may have made the change anyway. The managed shop stays the same.
 */
export const updateAndReloadBusiness =
  <Result>(id: number, change: () => Promise<Result>): AppThunk<Promise<Result>> =>
  async dispatch => {
    const isSameUser = createSameUserCheck();
    const reloadShop = () => {
      const requestsBefore = requestCount;
      const isLoadedSince = () => (newestInStore.get(id) ?? 0) > requestsBefore;
      return dispatch(refreshWithRetry(id, () => isSameUser() && !isLoadedSince()));
    };
    try {
      const result = await change();
      await reloadShop();
      return result;
    } catch (failure) {
      void reloadShop();
      throw failure;
    }
  };
