import {useCallback, useEffect, useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {selectShownList, selectTabListState} from '@/features/orders/order/useOrderList';
import {getStore} from '@/store/current';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {renewUserSettings} from '@/store/operations/userSettings';
import {ALL_BRANCHES} from '@/store/state/branch';
import {loadCurrentOrderLists, markListOpen, reloadRegularly} from '../../currentLists';

/**
 * Reloads the chosen branch when the list opens and after a change of the branch: another device may have closed it.
 * All branches would be a large response, so only `useRenewal` reloads them. Returns a function that reloads it again.
 */
function useReloadBranch(branchId: number) {
  const reloadBranch = useCallback(() => {
    if (branchId !== ALL_BRANCHES) fireAndForget(getStore().dispatch(reloadBusiness(branchId)));
  }, [branchId]);
  useEffect(reloadBranch, [reloadBranch]);
  return reloadBranch;
}

/**
 * Loads the lists of the current tab at once, after a change of the tab, filter, branch or test mode, and regularly.
 * - `reload`: loads the lists again. If that fails, `hasFailed` becomes true, and the caller learns nothing.
 * - `refresh`: loads the lists and the branch again. Fails if a list fails.
 * - `reloadInPlace`: loads as many orders as the lists have now. Fails if a list fails.
 */
export function useOrderLoads() {
  const tabState = useAppSelector(selectTabListState);
  useEffect(markListOpen, [tabState]);
  const branchId = useAppSelector(state => state.branch.id);
  const tab = useAppSelector(state => state.statusOrderList.status);
  const filter = useAppSelector(state => state.statusDeliveryFilter.status);
  const isTestMode = useIsTestMode();
  const [hasFailed, setHasFailed] = useState(false);
  const newestLoad = useRef<symbol>(undefined);

  const load = useCallback(async (inPlace = false) => {
    // In test mode, the server lists other orders. The user may have switched the test mode on another device.
    fireAndForget(getStore().dispatch(renewUserSettings()));
    const loading = loadCurrentOrderLists(inPlace);
    if (!loading) return;
    // Hide the failure of an earlier load, unless this would move the rows that staff are using.
    const hasOrders = selectShownList(getStore().getState()).items.length > 0;
    const mustKeepRowsStill = inPlace && hasOrders;
    if (!mustKeepRowsStill) setHasFailed(false);
    const thisLoad = Symbol();
    newestLoad.current = thisLoad;
    const [, failure] = await execPromise(loading);
    const isStale = newestLoad.current !== thisLoad;
    if (isStale) return;
    setHasFailed(failure !== undefined);
    if (failure) throw failure;
  }, []);
  const reload = useCallback(() => fireAndForget(load()), [load]);
  const reloadInPlace = useCallback(() => load(true), [load]);

  const reloadBranch = useReloadBranch(branchId);
  const refresh = useCallback(() => {
    reloadBranch();
    return load();
  }, [reloadBranch, load]);

  // oxlint-disable-next-line react/set-state-in-effect -- when one of these changes, the error of the old list has to go
  useEffect(() => reload(), [reload, branchId, tab, filter, isTestMode]);

  // In place: staff may be far down in the list, and about to press a ready button.
  useEffect(() => reloadRegularly(() => fireAndForget(reloadInPlace())), [reloadInPlace, branchId, tab]);

  return {reload, refresh, reloadInPlace, hasFailed};
}
