import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {shareRequests} from '@/base/shareRequests';
import {wait} from '@/base/wait';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import type {Business} from '../business';
import {businessSelectors} from '../businessSelectors';
import {hasPermissionByNamespaceId, hasPermissionInNamespace} from '../permissionSelectors';
import {requireUserId} from '../requireUserId';
import {eventChain} from '../state/chain';
import {eventRestaurant} from '../state/restaurant';
import type {AppThunk, RootState} from '../types';
import {latestOf} from '../useRestaurant';
import {countRequest, createLoadedCheck, isOlderThanStored, markStored} from './businessRequests';
import {switchToBusiness} from './switchToBusiness';

// The store has the record of a shop in two places: in the list of the user's shops (`chain`), and as the managed shop
// (`restaurant`). A reload updates both. To open a shop means to make it the managed shop.

/** The longest pause between two tries to reload a shop. */
const MAX_PAUSE_MS = 60_000;

/** What staff have opened: the managed shop, and the branch whose orders they look at. */
type Choice = {businessId?: number; branchId: number};

export const selectChoice = ({restaurant, branch}: RootState): Choice => ({
  businessId: restaurant.value?.id,
  branchId: branch.id,
});

/** For a shop that isn't in the list, the permission in the managed shop counts. */
export function maySeeFinance(state: RootState, businessId: number): boolean {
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
    const requestNumber = countRequest();
    const {my} = await getBusiness(userId, restaurantId, maySeeFinance(getState(), restaurantId));
    const business = my?.business;
    if (!business) return;

    // Not awaited: the caller doesn't need the permissions, which `switchToBusiness` loads.
    const open = (record: Business) => fireAndForget(dispatch(switchToBusiness(record, () => !mayOpen())));
    const isManaged = getState().restaurant.value?.id === restaurantId;
    if (isOlderThanStored(restaurantId, requestNumber)) {
      if (isManaged || !mayOpen()) return business;
      // The shop still has to open, but with the newer record from the list. That record may lack `gpSummary`.
      const newest = {...business, ...latestOf(getState(), business)};
      open(newest);
      dispatch(updateBusinessInChain(newest));
      return business;
    }

    markStored(restaurantId, requestNumber);
    if (isManaged) dispatch(eventRestaurant.setRestaurant(business));
    if (mayOpen()) open(business);
    dispatch(updateBusinessInChain(business));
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

/**
 * Reloads a shop. The managed shop and the chosen branch stay the same. If this shop is open, it opens again, which
 * renews the name and the permissions of the branch.
 */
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
      const isLoadedSince = createLoadedCheck(id);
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
