import {useCallback, useEffect, useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {selectShownList, selectTabOrderState} from '@/features/orders/order/useOrderList';
import {getStore} from '@/store/current';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
import {renewUserSettings} from '@/store/operations/userSettings';
import {ALL_BRANCHES} from '@/store/state/branch';
import {loadCurrentOrderLists, lookAtList, reloadRegularly} from '../../currentLists';

/**
 * Loads the lists of the current tab now, and again whenever another one is looked at or time has passed. `refresh` fails
 * when they don't come, and so does `retry`, which leaves the list as long as it is.
 */
export function useOrderLoads() {
  const shownState = useAppSelector(selectTabOrderState);
  useEffect(lookAtList, [shownState]);
  const branchId = useAppSelector(state => state.branch.id);
  const tab = useAppSelector(state => state.statusOrderList.status);
  const filter = useAppSelector(state => state.statusDeliveryFilter.status);
  const isTestMode = useIsTestMode();
  const [hasFailed, setHasFailed] = useState(false);
  const newestLoad = useRef<symbol>(undefined);

  const load = useCallback(async (keepsLength = false) => {
    // The server lists other orders in test mode, which another device with this login may have begun or ended.
    fireAndForget(getStore().dispatch(renewUserSettings()));
    const loading = loadCurrentOrderLists(keepsLength);
    if (!loading) return;
    // An empty list comes back while it is loaded anew. Under orders nothing moves before the answer.
    const hasOrders = selectShownList(getStore().getState()).items.length > 0;
    if (!keepsLength || !hasOrders) setHasFailed(false);
    const current = Symbol();
    newestLoad.current = current;
    const [, failure] = await execPromise(loading);
    // A late failure says nothing of the list that is looked at by now.
    if (newestLoad.current !== current) return;
    setHasFailed(failure !== undefined);
    if (failure) throw failure;
  }, []);
  const update = useCallback(() => fireAndForget(load()), [load]);
  const retry = useCallback(() => load(true), [load]);

  /** Others may have closed the branch. A chain's answer is large: of all branches the app asks by itself, now and then. */
  const renewBranch = useCallback(() => {
    if (branchId !== ALL_BRANCHES) fireAndForget(getStore().dispatch(refreshBusiness(branchId)));
  }, [branchId]);
  useEffect(renewBranch, [renewBranch]);

  const refresh = useCallback(() => {
    renewBranch();
    return load();
  }, [renewBranch, load]);

  // oxlint-disable-next-line react/set-state-in-effect -- each of these names another list, and the error was that of the former one
  useEffect(() => update(), [update, branchId, tab, filter, isTestMode]);

  // Somebody may be far down in the list, with a finger over a ready button: it may not jump.
  useEffect(() => reloadRegularly(() => fireAndForget(retry())), [retry, branchId, tab]);

  return {update, refresh, retry, hasFailed};
}
