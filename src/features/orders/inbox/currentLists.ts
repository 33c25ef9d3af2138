import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {execPromise} from '@/base/execPromise';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {eventOrders} from '@/features/orders/order/state/orders';
import {selectOrdersByStatus, selectTabListState} from '@/features/orders/order/useOrderList';
import type {TGenOrderState} from '@/services/graphql/enums';
import {getStore} from '@/store/current';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {RootState} from '@/store/types';

// Loads the lists of the current tab. Functions that begin something return a function that ends it.

/** Returns the lists of the current tab. `businessId`: the business whose orders to load, or undefined for all. */
function getListsToLoad(state: RootState): [list: TGenOrderState, businessId?: number][] {
  const tabList = selectTabListState(state);
  if (!tabList) return [];
  const {branch, businessType} = state;
  const businessId = branch.id === ALL_BRANCHES ? undefined : branch.id;
  const lists: [TGenOrderState, number?][] = [[tabList, businessId]];
  if (tabList === 'CREATED') lists.push(['WAITING_PAYMENT']);
  if (tabList === 'DELIVER_TO_CUSTOMER' && businessType === BUSINESS_TYPE.CLOUD_KITCHEN) {
    // The last request is superfluous, but harmless: it repeats the one for the tab's own list.
    lists.push(['FINDING_DRIVER', businessId], ['DRIVER_MATCHED', businessId], ['DELIVER_TO_CUSTOMER', businessId]);
  }
  return lists;
}

async function waitForAll(loads: Promise<unknown>[]) {
  const results = await Promise.all(loads.map(load => execPromise(load)));
  const failed = results.find(([, failure]) => failure !== undefined);
  if (failed) throw failed[1];
}

/**
 * Loads the lists of the current tab. Fails if one of them fails.
 * `inPlace`: loads as many orders as the lists have now, not only the first page.
 */
export function loadCurrentOrderLists(inPlace = false): Promise<void> | undefined {
  const {dispatch, getState} = getStore();
  const lists = getListsToLoad(getState());
  if (lists.length === 0) return undefined;
  const loads = lists.map(([list, businessId]) => {
    const length = inPlace ? selectOrdersByStatus(getState(), list)?.items.length : undefined;
    return dispatch(actionsOrder.getOrderList(list, businessId, length));
  });
  return waitForAll(loads);
}

/**
 * Marks the current tab's list as open, also while it is below an order's page: the app cuts closed lists of finished
 * orders to one page. An open list also shows that staff look at the orders of its branch.
 */
export function markListOpen() {
  const {dispatch, getState} = getStore();
  const status = selectTabListState(getState());
  if (!status) return undefined;
  dispatch(eventOrders.lookAt({status, isLookedAt: true}));
  return () => void dispatch(eventOrders.lookAt({status, isLookedAt: false}));
}

/**
 * Calls `reload` at regular intervals. Restart this when another list is shown, since that list has just been loaded.
 */
export function reloadRegularly(reload: () => void) {
  const timer = setInterval(reload, getRemoteConfigValue('timeToRefreshOrders'));
  return () => clearInterval(timer);
}
