import {fireAndForget} from '@/base/fireAndForget';
import {appState} from '@/device/appState';
import type {BusinessMode} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {saveStorage} from '@/store/deviceStorage';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {ALL_BRANCHES} from '@/store/state/branch';
import {areSettingsRead, eventStorage} from '@/store/state/storage';
import type {Stay} from '@/store/storageState';
import type {RootState} from '@/store/types';
import {businessOf, isForeign, isSignedIn} from './businessOfOrder';
import {isCloudKitchenBusiness} from './cloudKitchen';

// In which branch this device stands, and what staff look at there. They look how busy another branch is, or help it with
// its menu: the terminal stays where it is, and its kitchen still waits for its tickets. So it stands in the branch whose
// orders it has shown for long, until its lists have shown another one, or all of them, for as long.

const MINUTE = 60_000;

/** Nobody just looks at another branch for longer. */
const LONGEST = 15 * MINUTE;

/** Until it has stood somewhere for so long, homes count as well: lists may have been opened by mistake, and never again. */
const SURE = 5 * MINUTE;

/** What staff look at, and since when that isn't counted yet. */
type Shown = {mode: BusinessMode; id: number; areLists: boolean; since: number};
let shown: Shown | undefined;

/** What else they have looked at last, and for how much longer since then than at the branch in which it stands. */
let rival = {mode: '', id: 0, shownFor: 0};

const areListsOpen = ({orders}: RootState) => Object.values(orders).some(({isLookedAt}) => isLookedAt);

const modeOf = ({businessType, storage}: RootState) => businessType || storage.terminalPlace?.mode || '';

/** Whether the app's mode has the shop. Where nobody has ever chosen one, it has all of them. */
function isOfMode(businessId: number): boolean {
  const mode = modeOf(getStore().getState());
  const business = businessOf(businessId);
  return !mode || !business || filterBusinessesByType(mode, [business]).length > 0;
}

const isIn = (branchId: number, businessId: number) =>
  branchId === ALL_BRANCHES ? isOfMode(businessId) : branchId === businessId;

/** Missing on a new device, and where another user has no such shop. */
function findStay({storage}: RootState, mode: BusinessMode): Stay | undefined {
  const stay = storage.terminalPlace?.stays[mode];
  return stay && (stay.id === ALL_BRANCHES || !isForeign(stay.id)) ? stay : undefined;
}

/**
 * Whether this device stands in that shop: in one branch of the app's mode, or in all of them. Until that is known, it stands
 * where staff look.
 */
export function standsIn(businessId: number): boolean {
  const state = getStore().getState();
  return isIn(findStay(state, modeOf(state))?.id ?? state.branch.id, businessId);
}

/**
 * Whether it prints what the server accepts for that shop. Each terminal does, for all branches: none can learn there of
 * another one. But a kitchen prints its own.
 */
export const printsForServer = (businessId: number) =>
  isCloudKitchenBusiness(businessOf(businessId)) ? standsIn(businessId) : isOfMode(businessId);

/** Whether staff look at its orders. */
export function areListsOf(businessId: number): boolean {
  const state = getStore().getState();
  return areListsOpen(state) && isIn(state.branch.id, businessId);
}

/** Whether staff here see to its orders, be it only now. */
export const isAtHand = (businessId: number) => standsIn(businessId) || areListsOf(businessId);

/** Whether staff look at this very branch, be it at its orders or at its home. */
export const isShown = (businessId: number) => getStore().getState().branch.id === businessId;

/** Whether staff look at another branch, be it at its orders or at its home. */
export function isAnotherShown(businessId: number): boolean {
  const {id} = getStore().getState().branch;
  return id !== ALL_BRANCHES && id !== businessId;
}

/** Missing while nobody looks. */
function findShown(state: RootState): Shown | undefined {
  const {branch, businessType: mode} = state;
  const areLists = areListsOpen(state);
  if (!mode || !isSignedIn() || !areSettingsRead(state) || appState.current() !== 'active') return undefined;
  // The mode changes a moment before its branch.
  const isOfItsMode = businessSelectors.businessList(state).some(({id}) => id === branch.id);
  if (branch.id !== ALL_BRANCHES && !isOfItsMode) return undefined;
  return {mode, id: branch.id, areLists, since: performance.now()};
}

/** How long staff have to look at something else until the device stands there. */
function timeToMove(stay: Stay | undefined, {id, areLists}: Shown): number {
  // The list of shops says nothing of it.
  if (id === ALL_BRANCHES && !areLists) return Number.POSITIVE_INFINITY;
  // A first home may only be visited.
  if (!stay) return areLists ? 0 : LONGEST;
  // They may look for longer than they have worked here yet.
  return areLists || stay.shownFor < SURE ? stay.shownFor + MINUTE : Number.POSITIVE_INFINITY;
}

/** Where it stands after staff have looked at that for some time more. */
function goOn(stay: Stay | undefined, looked: Shown, time: number): Stay | undefined {
  const {mode, id} = looked;
  if (id === stay?.id) {
    rival.shownFor = Math.max(rival.shownFor - time, 0);
    return stay.shownFor === LONGEST ? stay : {id, shownFor: Math.min(stay.shownFor + time, LONGEST)};
  }
  const needed = timeToMove(stay, looked);
  if (stay && needed === Number.POSITIVE_INFINITY) return stay;
  const isSame = rival.mode === mode && rival.id === id;
  rival = {mode, id, shownFor: time + (isSame ? rival.shownFor : 0)};
  if (rival.shownFor < needed) return stay;
  return {id, shownFor: Math.min(rival.shownFor - (stay?.shownFor ?? 0), LONGEST)};
}

function count(looked: Shown, time: number) {
  const {dispatch, getState} = getStore();
  const state = getState();
  const {terminalPlace} = state.storage;
  const {mode} = looked;
  const before = findStay(state, mode);
  const stay = goOn(before, looked, time);
  if (stay === before && mode === terminalPlace?.mode) return;
  const place = {key: 'terminalPlace', value: {mode, stays: {...terminalPlace?.stays, [mode]: stay}}} as const;
  dispatch(eventStorage.updateStorage(place));
  const keyOf = (one?: Stay) => one && `${one.id} ${Math.ceil(one.shownFor / MINUTE)}`;
  const isKept = mode === terminalPlace?.mode && keyOf(stay) === keyOf(before);
  if (!isKept) fireAndForget(saveStorage(place.key, place.value));
}

/** To be run whenever the store has changed. Gives whether staff have just come to look at other orders. */
export function followPlace(): boolean {
  const before = shown;
  const state = getStore().getState();
  const now = findShown(state);
  const isSame = now?.mode === before?.mode && now?.id === before?.id && now?.areLists === before?.areLists;
  const time = before ? performance.now() - before.since : 0;
  if (isSame && time < 1000) return false;
  // At once: this runs again when that is stored.
  shown = now;
  // Whoever has signed out has taken the settings along: what the device keeps stays as it is.
  if (before && areSettingsRead(state)) count(before, time);
  return Boolean(now?.areLists) && !isSame;
}
