import {useCallback, useEffect, useRef, useState} from 'react';

import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {useLineBack} from '@/base/useLineBack';
import {useRefactorMqttSubscriptionConnectionEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {eventOrders} from '@/features/orders/order/state/orders';
import {selectCurrentOrderState, selectOrdersByStatus} from '@/features/orders/order/useOrderList';
import type {TGenOrderState} from '@/services/graphql/enums';
import {getStore} from '@/store/current';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {RootState} from '@/store/types';

const BUSINESS_REFRESH_INTERVAL = 300_000;

/** The lists behind the current tab, each with the business that it is loaded for; without one it is for all. */
function listsToLoad(state: RootState): [state: TGenOrderState, businessId?: number][] {
  const shown = selectCurrentOrderState(state);
  if (!shown) return [];
  const {branch, businessType} = state;
  const businessId = branch.id === ALL_BRANCHES ? undefined : branch.id;
  const lists: [TGenOrderState, number?][] = [[shown, businessId]];
  if (shown === 'CREATED') lists.push(['WAITING_PAYMENT']);
  if (shown === 'DELIVER_TO_CUSTOMER' && businessType === BUSINESS_TYPE.CLOUD_KITCHEN) {
    lists.push(['FINDING_DRIVER', businessId], ['DRIVER_MATCHED', businessId], ['DELIVER_TO_CUSTOMER', businessId]);
  }
  return lists;
}

/** Also while one of its orders lies over it: staff come back to their place. */
function useLookedAt() {
  const shown = useAppSelector(selectCurrentOrderState);
  useEffect(() => {
    if (!shown) return undefined;
    const {dispatch} = getStore();
    dispatch(eventOrders.lookAt({status: shown, isLookedAt: true}));
    return () => void dispatch(eventOrders.lookAt({status: shown, isLookedAt: false}));
  }, [shown]);
}

/**
 * Loads the lists of the current tab now, and again whenever another one is looked at or time has passed. `refresh` fails
 * when they don't come.
 */
export function useOrderLoads() {
  useLookedAt();
  const branchId = useAppSelector(state => state.branch.id);
  const tab = useAppSelector(state => state.statusOrderList.status);
  const filter = useAppSelector(state => state.statusDeliveryFilter.status);
  const isTestMode = useIsTestMode();
  const refreshesBusiness = useRefactorMqttSubscriptionConnectionEnabled() && branchId !== ALL_BRANCHES;
  const [hasFailed, setHasFailed] = useState(false);
  const newest = useRef<symbol>(undefined);

  const load = useCallback(async (keepsLength = false) => {
    const {dispatch, getState} = getStore();
    const lists = listsToLoad(getState());
    if (lists.length === 0) return;
    const loads = lists.map(([state, businessId]) => {
      const length = keepsLength ? selectOrdersByStatus(getState(), state)?.items.length : undefined;
      return dispatch(actionsOrder.getOrderList(state, businessId, length));
    });
    // The list comes back while it is loaded anew.
    setHasFailed(false);
    const current = Symbol();
    newest.current = current;
    const results = await Promise.all(loads.map(answer => execPromise(answer)));
    // A late failure says nothing of the list that is looked at by now.
    if (newest.current !== current) return;
    const failed = results.find(([, failure]) => failure !== undefined);
    setHasFailed(failed !== undefined);
    if (failed) throw failed[1];
  }, []);
  const update = useCallback(() => fireAndForget(load()), [load]);
  useLineBack(() => fireAndForget(load(true)), hasFailed);

  const getBusiness = useCallback(async () => {
    if (refreshesBusiness) await execPromise(getStore().dispatch(actionsChain.getBusinessById(branchId)));
  }, [refreshesBusiness, branchId]);

  const refresh = useCallback(async () => {
    await getBusiness();
    await load();
  }, [getBusiness, load]);

  // oxlint-disable-next-line react/set-state-in-effect -- each of these names another list, and the error was that of the former one
  useEffect(() => update(), [update, branchId, tab, filter, isTestMode]);

  useEffect(() => {
    // Somebody may be far down in the list, with a finger over a ready button: it may not jump.
    const reload = () => fireAndForget(load(true));
    const timer = setInterval(reload, getRemoteConfigValue('timeToRefreshOrders'));
    return () => clearInterval(timer);
    // Another list has the whole time before it.
  }, [load, branchId, tab]);

  useEffect(() => {
    if (!refreshesBusiness) return undefined;
    const timer = setInterval(getBusiness, BUSINESS_REFRESH_INTERVAL);
    return () => clearInterval(timer);
  }, [refreshesBusiness, getBusiness]);

  return {update, refresh, hasFailed};
}
