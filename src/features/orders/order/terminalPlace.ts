import {fireAndForget} from '@/base/fireAndForget';
import type {BusinessMode} from '@/store/business';
import {getStore} from '@/store/current';
import {saveStorage} from '@/store/deviceStorage';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventStorage} from '@/store/state/storage';
import {businessOf, isForeign} from './businessOfOrder';
import {isCloudKitchenBusiness} from './cloudKitchen';

// In which branch this device stands, and what staff look at there. They look how busy another branch is, or help it with
// its menu: the terminal stays where it is, and its kitchen still waits for its tickets. So it stands where most minutes
// with orders speak for it.

/** So many minutes with another branch's lists move any terminal, and as many with its own bring it back. */
const MOST = 15;

/** Until so many speak for its place, the home of another branch speaks against it, as its lists do. */
const SURE = 5;

/** Each minute counts once. */
let countedAt = Number.NEGATIVE_INFINITY;

const modeOf = () => {
  const {businessType, storage} = getStore().getState();
  return businessType || storage.terminalPlace?.mode;
};

/** Whether the app's mode has the shop. Where nobody has ever chosen one, it has all of them. */
function isOfMode(businessId: number): boolean {
  const mode = modeOf();
  return !mode || filterBusinessesByType(mode).some(({id}) => id === businessId);
}

const isIn = (branchId: number, businessId: number) =>
  branchId === ALL_BRANCHES ? isOfMode(businessId) : branchId === businessId;

export const areListsOpen = () => Object.values(getStore().getState().orders).some(({isLookedAt}) => isLookedAt);

/** Whether staff look at that shop: at its home, or at its orders. The list of shops shows none. */
export function isLookedAt(businessId: number): boolean {
  const {id} = getStore().getState().branch;
  return isIn(id, businessId) && (id !== ALL_BRANCHES || areListsOpen());
}

/** Missing on a new device, and where another user has no such shop. */
function findPlace(mode: BusinessMode = '') {
  const {id, minutes = MOST} = getStore().getState().storage.terminalPlace?.stays[mode] ?? {};
  return id === undefined || (id !== ALL_BRANCHES && isForeign(id)) ? undefined : {id, minutes};
}

export const hasPlace = () => findPlace(modeOf()) !== undefined;

/** The branch, or -1 for all of the app's mode. A new device is where staff look. */
export const standsWhere = () => (findPlace(modeOf()) ?? getStore().getState().branch).id;

export const standsIn = (businessId: number) => isIn(standsWhere(), businessId);

/**
 * Whether it prints what the server accepts for that shop. Each terminal does, for all branches: none can learn there of
 * another one. But a kitchen prints its own.
 */
export const printsForServer = (businessId: number) =>
  standsIn(businessId) || (isOfMode(businessId) && !isCloudKitchenBusiness(businessOf(businessId)));

type Stay = {id: number; minutes: number};

/** After one more minute, in which staff looked at a branch: at its lists, or only at its home. */
function countMinute({id, minutes}: Stay, shown: number, areLists: boolean): Stay {
  if (shown === id) return {id, minutes: Math.min(minutes + 1, MOST)};
  if (!areLists && minutes >= SURE) return {id, minutes};
  return minutes > 1 ? {id, minutes: minutes - 1} : {id: shown, minutes: 0};
}

/** To be told of each new order, before anything follows from it. */
export function followPlace() {
  const {dispatch, getState} = getStore();
  const {branch, businessType: mode, storage} = getState();
  if (!mode) return;
  const before = findPlace(mode);
  let stay = before;
  const now = performance.now();
  const areLists = areListsOpen();
  // The list of shops says nothing.
  if (now - countedAt >= 60_000 && (areLists || branch.id !== ALL_BRANCHES)) {
    countedAt = now;
    stay = countMinute(before ?? {id: branch.id, minutes: 0}, branch.id, areLists);
  }
  const isSame = stay?.id === before?.id && stay?.minutes === before?.minutes;
  if (isSame && mode === storage.terminalPlace?.mode) return;
  const place = {key: 'terminalPlace', value: {mode, stays: {...storage.terminalPlace?.stays, [mode]: stay}}} as const;
  dispatch(eventStorage.updateStorage(place));
  fireAndForget(saveStorage(place.key, place.value));
}
