import {fireAndForget} from '@/base/fireAndForget';
import {getStore} from '@/store/current';
import {saveStorage} from '@/store/deviceStorage';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {ALL_BRANCHES, isBranchChosen} from '@/store/state/branch';
import {areSettingsRead, eventStorage} from '@/store/state/storage';
import {businessOf, isForeign, isSignedIn} from './businessOfOrder';

// Where staff at this device work: in the mode and the branch that its lists show. After a power cut nobody may be there to
// choose them: until somebody does, it is where they were before.

function current() {
  const {branch, businessType, storage} = getStore().getState();
  const last = storage.shownOrders;
  const mode = businessType || last?.mode;
  const isStillLast = last && mode === last.mode && !isBranchChosen(branch) && !isForeign(last.branchId);
  return {mode, branchId: isStillLast ? last.branchId : branch.id};
}

/** To be run whenever the store has changed. */
export function keepShownBranch() {
  const {dispatch, getState} = getStore();
  const state = getState();
  const {mode, branchId} = current();
  const last = state.storage.shownOrders;
  const isKnown = mode === last?.mode && branchId === last?.branchId;
  if (mode && !isKnown && isSignedIn() && areSettingsRead(state)) {
    const shown = {key: 'shownOrders', value: {mode, branchId}} as const;
    // At once: this runs again before the device has stored it.
    dispatch(eventStorage.updateStorage(shown));
    fireAndForget(saveStorage(shown.key, shown.value));
  }
}

/** Whether staff here work in that branch. Where nobody has ever chosen a mode, they work in all of them. */
export function isShown(businessId: number): boolean {
  const {mode, branchId} = current();
  if (branchId !== ALL_BRANCHES) return branchId === businessId;
  const business = businessOf(businessId);
  return !mode || !business || filterBusinessesByType(mode, [business]).length > 0;
}
