import {fireAndForget} from '@/base/fireAndForget';
import {getStore} from '@/store/current';
import {saveStorage} from '@/store/deviceStorage';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {ALL_BRANCHES} from '@/store/state/branch';
import {areSettingsRead, eventStorage} from '@/store/state/storage';
import type {RootState} from '@/store/types';
import {businessOf, isForeign, isSignedIn} from './businessOfOrder';

// Where staff at this device work: in the mode and the branch that its order lists show, or have shown last. A report
// may be about another branch, and an app that has just started shows all of them until somebody chooses: after a power
// cut nobody may be there.

const areListsOpen = ({orders}: RootState) => Object.values(orders).some(({isLookedAt}) => isLookedAt);

/** Milliseconds. Whoever works in one branch chooses it by then. */
const TO_CHOOSE = 60_000;

/** Since when the lists have shown all branches, by `performance.now()`. They open so, whatever staff had chosen. */
let allSince: number | undefined;

function areAllJustShown({branch}: RootState) {
  if (branch.id !== ALL_BRANCHES) allSince = undefined;
  else allSince ??= performance.now();
  return allSince !== undefined && performance.now() - allSince < TO_CHOOSE;
}

function findShown(state: RootState) {
  const {branch, businessType, storage} = state;
  const last = storage.shownOrders;
  const mode = businessType || last?.mode;
  const isOwn = last && (last.branchId === ALL_BRANCHES || !isForeign(last.branchId));
  const isStillThere = isOwn && last.mode === mode && (!areListsOpen(state) || areAllJustShown(state));
  return {mode, branchId: isStillThere ? last.branchId : branch.id};
}

/** To be run whenever the store has changed. Gives whether staff have gone elsewhere. */
export function followShown(): boolean {
  const {dispatch, getState} = getStore();
  const state = getState();
  const {mode, branchId} = findShown(state);
  const last = state.storage.shownOrders;
  if (!mode || !isSignedIn() || !areSettingsRead(state)) return false;
  if (mode === last?.mode && branchId === last.branchId) return false;
  const shown = {key: 'shownOrders', value: {mode, branchId}} as const;
  // At once: this runs again before the device has stored it.
  dispatch(eventStorage.updateStorage(shown));
  fireAndForget(saveStorage(shown.key, shown.value));
  return true;
}

/** Whether staff here work in that branch. Where nobody has ever chosen a mode, they work in all of them. */
export function isShown(businessId: number): boolean {
  const {mode, branchId} = findShown(getStore().getState());
  if (branchId !== ALL_BRANCHES) return branchId === businessId;
  const business = businessOf(businessId);
  return !mode || !business || filterBusinessesByType(mode, [business]).length > 0;
}
