import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {reuseParts} from '@/base/reuseParts';
import {sharedAnswer} from '@/base/sharedAnswer';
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
import {actionsAlert} from './alert';
import {switchToBusiness} from './switchToBusiness';

const MINUTE = 60_000;

type Choice = {businessId?: number; branchId: number};

/** What the user manages and looks at. A change takes it when it begins: its reload may come after the next choice. */
export const selectChoice = ({restaurant, branch}: RootState): Choice => ({
  businessId: restaurant.value?.id,
  branchId: branch.id,
});

/** The right counts in the requested business's own namespace; only one that isn't in the list goes by the current business. */
function hasFinancePermission(state: RootState, businessId: number): boolean {
  const business = businessSelectors.allBusinessList(state).find(({id}) => id === businessId);
  return business
    ? hasPermissionByNamespaceId(state, 'FINANCE_FINANCE', business.namespace?.id)
    : hasPermissionInNamespace(state, 'FINANCE_FINANCE');
}

export const getBusiness = sharedAnswer((userId: number, restaurantId: number, hasFinancePermission: boolean) =>
  getGraphqlSdk().getBusiness({userId, restaurantId, hasFinancePermission}),
);

/** Lists a business as it is now. */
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

/** By business: the question whose answer is shown. */
const shown = new Map<number, number>();
let questions = 0;

/**
 * Loads one business and makes it the one being managed, unless the user has chosen something else since: a late
 * answer must not change the shop under their hands, nor bring back what was before a change.
 */
export const reloadBusiness =
  (restaurantId: number, choiceBefore?: Choice): AppThunk<Promise<Business | undefined>> =>
  async (dispatch, getState) => {
    const before = choiceBefore ?? selectChoice(getState());
    const userId = requireUserId(getState(), 'User id not found');
    const question = ++questions;
    const {my} = await getBusiness(userId, restaurantId, hasFinancePermission(getState(), restaurantId));
    const business = my?.business;
    if (!business) return;
    const hasMoved = () => {
      const now = selectChoice(getState());
      return (['businessId', 'branchId'] as const).some(key => now[key] !== before[key] && now[key] !== restaurantId);
    };
    const isOvertaken = question < (shown.get(restaurantId) ?? 0);
    if (isOvertaken && (hasMoved() || getState().restaurant.value?.id === restaurantId)) return business;
    shown.set(restaurantId, question);
    if (getState().restaurant.value?.id === restaurantId) dispatch(eventRestaurant.setRestaurant(business));
    // Not awaited: the caller needs the business, not the permissions that are fetched for it.
    if (!hasMoved()) fireAndForget(dispatch(switchToBusiness(business, hasMoved)));
    dispatch(updateBusinessInChain(business));
    return business;
  };

/** Loads a business as it is now. Whoever manages another one, or looks at all branches, goes on doing so. */
export const refreshBusiness = (id: number) => reloadBusiness(id, {businessId: id, branchId: id});

/**
 * Says that no orders come any more, if the user was taken off the shop's staff. One answer may be wrong: the server is asked
 * for the shop itself, too.
 */
const tellIfRemoved =
  (shop: Business): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isStillSignedIn = createSameUserCheck();
    const userId = requireUserId(getState());
    const {businessId} = selectChoice(getState());
    const [answer, failure] = await execPromise(
      getBusiness(userId, shop.id, hasFinancePermission(getState(), shop.id)),
    );
    const isRemoved = failure ? isRefused(failure) : !answer?.my?.business;
    // Who has gone on to another shop gets that one's orders.
    if (!isRemoved || !isStillSignedIn() || selectChoice(getState()).businessId !== businessId) return;
    // The next renewal says it again. Over a popup the system's own alerts would pile up.
    if (isPopupInFront(getState())) return;
    const message = t('notification.removed.message', {shop: getShopName(getState(), shop)});
    dispatch(actionsAlert.setCustomAlert(t('notification.removed.title'), message));
  };

/**
 * Loads all businesses as they are now, in one question, and lists those that the user was given since. Nobody's choice
 * moves. None is taken off the list: one wrong answer would silence a terminal.
 */
export const renewBusinesses = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const userId = selectUserId(getState());
  const before = getState().chain.value;
  // The first load has more to do: it opens the only one.
  if (!userId || !before) return;
  const question = ++questions;
  const {my} = await getGraphqlSdk().getBusinesses({userId, businessPage: {size: 300}});
  const {branch, chain, restaurant} = getState();
  if (!my?.businesses || !chain.value) return;
  const newest = new Map(
    my.businesses.data.filter(({id}) => question > (shown.get(id) ?? 0)).map(business => [business.id, business]),
  );
  for (const id of newest.keys()) shown.set(id, question);
  // Only the question for a single one brings its fees.
  const renew = (business: Business) => reuseParts(business, {...business, ...newest.get(business.id)});
  // What was on the list when this was asked, and isn't any more, the user has left.
  const known = new Set([...before.data, ...chain.value.data].map(({id}) => id));
  const added = [...newest.values()].filter(({id}) => !known.has(id));
  const data = [...chain.value.data.map(renew), ...added];
  dispatch(eventChain.setChain(reuseParts(chain.value, {...chain.value, data})));
  if (restaurant.value) dispatch(eventRestaurant.setRestaurant(renew(restaurant.value)));
  // Whoever looks at all branches has the orders of those that are left.
  const hasOthers = branch.id === ALL_BRANCHES && my.businesses.data.length > 0;
  const own = hasOthers ? undefined : (restaurant.value ?? data[0]);
  if (own && !my.businesses.data.some(({id}) => id === own.id)) fireAndForget(dispatch(tellIfRemoved(own)));
};

/**
 * Loads a business until an answer comes, or nobody wants one any more: what the app showed in its place would pass for
 * somebody else's. Whoever waits, waits for the first try only.
 */
const refreshSurely =
  (id: number, isWanted: () => boolean, pause = 1000): AppThunk<Promise<void>> =>
  async dispatch => {
    const [, failure] = await execPromise(dispatch(refreshBusiness(id)));
    if (!failure || isRefused(failure)) return;
    const again = async () => {
      await wait(pause);
      if (isWanted()) await dispatch(refreshSurely(id, isWanted, Math.min(2 * pause, MINUTE)));
    };
    fireAndForget(again());
  };

/**
 * Changes a business and loads it anew from the server, also after a failure: the change may have worked all the same.
 * One of the loading doesn't undo the change. The shop that is managed stays so: a form may save to one that was left
 * meanwhile.
 */
export const updateAndReloadBusiness =
  <Answer>(id: number, change: () => Promise<Answer>): AppThunk<Promise<Answer>> =>
  async dispatch => {
    const isStillSignedIn = createSameUserCheck();
    const refresh = () => {
      const before = questions;
      return dispatch(refreshSurely(id, () => isStillSignedIn() && (shown.get(id) ?? 0) <= before));
    };
    try {
      const answer = await change();
      await refresh();
      return answer;
    } catch (failure) {
      void refresh();
      throw failure;
    }
  };
