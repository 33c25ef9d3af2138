import {fireAndForget} from '@/base/fireAndForget';
import type {BusinessMode} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {saveStorage} from '@/store/deviceStorage';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {ALL_BRANCHES} from '@/store/state/branch';
import {areSettingsRead, eventStorage} from '@/store/state/storage';
import type {RootState} from '@/store/types';
import {businessOf, isForeign, isSignedIn} from './businessOfOrder';

// In which branch this device stands, and what staff look at there. They look how busy another branch is, or help it with
// its menu: the terminal stays where it is, and its kitchen still waits for its tickets. So only order lists that show
// another branch, or all of them, for as long as nobody just looks move it.

/** Milliseconds. What staff do between two looks at the lists only pauses them. */
const TO_MOVE = 15 * 60_000;

/** What the lists show or have shown last, and for how long. `countedAt`: by `performance.now()`. */
let stay = {mode: '', branchId: 0, isOpen: false, shownFor: 0, countedAt: 0};

const areListsOpen = ({orders}: RootState) => Object.values(orders).some(({isLookedAt}) => isLookedAt);

const modeOf = ({businessType, storage}: RootState) => businessType || storage.terminalPlace?.mode || '';

/** Missing until somebody has looked at one of its branches. Another user may have no such shop. */
function branchOf({storage}: RootState, mode: BusinessMode): number | undefined {
  const branchId = mode && storage.terminalPlace?.branches[mode];
  return branchId && (branchId === ALL_BRANCHES || !isForeign(branchId)) ? branchId : undefined;
}

/** Whether the app's mode has the shop. Where nobody has ever chosen one, it has all of them. */
export function isOfMode(businessId: number): boolean {
  const mode = modeOf(getStore().getState());
  const business = businessOf(businessId);
  return !mode || !business || filterBusinessesByType(mode, [business]).length > 0;
}

const isIn = (branchId: number, businessId: number) =>
  branchId === ALL_BRANCHES ? isOfMode(businessId) : branchId === businessId;

/** Whether this device stands in that shop: in one branch of the app's mode, or in all of them. */
export function standsIn(businessId: number): boolean {
  const state = getStore().getState();
  return isIn(branchOf(state, modeOf(state)) ?? state.branch.id, businessId);
}

/** Whether staff look at its orders. */
export function areListsOf(businessId: number): boolean {
  const state = getStore().getState();
  return areListsOpen(state) && isIn(state.branch.id, businessId);
}

/** Whether staff look at another branch, be it at its orders or at its home. */
export function isAnotherShown(businessId: number): boolean {
  const {id} = getStore().getState().branch;
  return id !== ALL_BRANCHES && id !== businessId;
}

/** Counts for how long the lists have shown the same. Gives whether staff have just come to look at it. */
function followLists(state: RootState): boolean {
  const {branch, businessType: mode} = state;
  const isOpen = areListsOpen(state);
  const isSame = stay.mode === mode && stay.branchId === branch.id;
  const areBack = isOpen && !(isSame && stay.isOpen);
  const countedAt = performance.now();
  if (isOpen && !isSame) stay = {mode, branchId: branch.id, isOpen, shownFor: 0, countedAt};
  else stay = {...stay, isOpen, shownFor: stay.shownFor + (stay.isOpen ? countedAt - stay.countedAt : 0), countedAt};
  return areBack;
}

/** To be run whenever the store has changed. Gives whether staff have just come to look at other orders. */
export function followPlace(): boolean {
  const {dispatch, getState} = getStore();
  const state = getState();
  const {branch, businessType: mode, storage} = state;
  if (!mode || !isSignedIn() || !areSettingsRead(state)) return false;
  const isOne = branch.id !== ALL_BRANCHES;
  // The mode changes a moment before its branch.
  if (isOne && !businessSelectors.businessList(state).some(({id}) => id === branch.id)) return false;

  const areBack = followLists(state);
  const hasMoved = stay.isOpen && stay.shownFor >= TO_MOVE;
  // The first branch counts at once: staff may never open the lists.
  const branchId = hasMoved ? branch.id : (branchOf(state, mode) ?? (isOne ? branch.id : undefined));
  const before = storage.terminalPlace;
  if (before?.mode === mode && before.branches[mode] === branchId) return areBack;
  const place = {key: 'terminalPlace', value: {mode, branches: {...before?.branches, [mode]: branchId}}} as const;
  // At once: this runs again before the device has stored it.
  dispatch(eventStorage.updateStorage(place));
  fireAndForget(saveStorage(place.key, place.value));
  return areBack;
}
