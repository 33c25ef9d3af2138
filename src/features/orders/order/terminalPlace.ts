import {fireAndForget} from '@/base/fireAndForget';
import type {BusinessMode} from '@/store/business';
import {getStore} from '@/store/current';
import {saveStorage} from '@/store/deviceStorage';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventStorage} from '@/store/state/storage';
import {findUserBusiness, isOtherUsersShop} from './businessOfOrder';
import {isCloudKitchenBusiness} from './cloudKitchen';

// In which branch this device stands, and what staff look at there. They look how busy another branch is, or help it with
// its menu: the terminal stays where it is, and its kitchen still waits for its tickets. So it stands where most minutes
// with orders speak for it. One kitchen may cook for several names: of the shops at its address, it stands in those that
// staff look at, too.

/** So many minutes may speak for a place. As many with another branch's lists move any terminal. */
const MOST = 20;

/** With more than half of them it is sure: staff only visit another branch's home, and are back at the list of shops. */
const isSure = (stay?: Stay) => stay !== undefined && stay.minutes > MOST / 2;

/** In degrees, some hundred metres: people set pins by hand. */
const NEAR = 0.001;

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

export const isIn = (branchId: number, businessId: number) =>
  branchId === ALL_BRANCHES ? isOfMode(businessId) : branchId === businessId;

export const areListsOpen = () => Object.values(getStore().getState().orders).some(({isLookedAt}) => isLookedAt);

/** Whether staff look at that shop: at its home, or at its orders. The list of shops shows none. */
export function isLookedAt(businessId: number): boolean {
  const {id} = getStore().getState().branch;
  return isIn(id, businessId) && (id !== ALL_BRANCHES || areListsOpen());
}

/** Missing on a new device, and where another user has no such shop. */
function findPlace(mode: BusinessMode = '') {
  const {id, minutes = MOST} = getStore().getState().storage.terminalPlace?.stays?.[mode] ?? {};
  return id === undefined || (id !== ALL_BRANCHES && isOtherUsersShop(id)) ? undefined : {id, minutes};
}

export const isTerminalBranchKnown = () => findPlace(modeOf()) !== undefined;

/** The branch, or -1 for all of the app's mode. A new device is where staff look. */
export const getTerminalBranch = () => (findPlace(modeOf()) ?? getStore().getState().branch).id;

const pinOf = (businessId: number) => findUserBusiness(businessId)?.businessInformation.contact?.address?.coordinate;

/** A shop without a pin has no neighbours. */
function areNeighbours(oneId: number, otherId: number): boolean {
  const [one, other] = [pinOf(oneId), pinOf(otherId)];
  const isNear = (here?: number | null, there?: number | null) => here && there && Math.abs(here - there) <= NEAR;
  return Boolean(isNear(one?.latitude, other?.latitude) && isNear(one?.longitude, other?.longitude));
}

export function isTerminalAt(businessId: number): boolean {
  const place = getTerminalBranch();
  const isShown = () => isIn(getStore().getState().branch.id, businessId);
  return isIn(place, businessId) || (areNeighbours(place, businessId) && isShown());
}

/**
 * Whether it prints what the server accepts for that shop. Each terminal does, for all branches: none can learn there of
 * another one. But a kitchen prints its own.
 */
export const shouldPrintServerAccepted = (businessId: number) =>
  isTerminalAt(businessId) || (isOfMode(businessId) && !isCloudKitchenBusiness(findUserBusiness(businessId)));

type Stay = {id: number; minutes: number};

/** After one more minute, in which staff looked at a branch: at its lists, or only at its home. */
function countMinute(stay: Stay, shown: number, areLists: boolean): Stay {
  const {id, minutes} = stay;
  if (shown === id || (shown === ALL_BRANCHES && !areLists)) return {id, minutes: Math.min(minutes + 1, MOST)};
  if (!areLists && isSure(stay)) return stay;
  return minutes > 1 ? {id, minutes: minutes - 1} : {id: shown, minutes: 1};
}

/** To be told of each new order, before anything follows from it. */
export function updateTerminalBranch() {
  const {dispatch, getState} = getStore();
  const {branch, businessType: mode, storage} = getState();
  if (!mode) return;
  const before = findPlace(mode);
  let stay = before;
  const now = performance.now();
  const areLists = areListsOpen();
  // The list of shops speaks for a place that is sure, and for no other.
  if (now - countedAt >= 60_000 && (areLists || branch.id !== ALL_BRANCHES || isSure(before))) {
    countedAt = now;
    stay = countMinute(before ?? {id: branch.id, minutes: 0}, branch.id, areLists);
  }
  const isSame = stay?.id === before?.id && stay?.minutes === before?.minutes;
  if (isSame && mode === storage.terminalPlace?.mode) return;
  const place = {key: 'terminalPlace', value: {mode, stays: {...storage.terminalPlace?.stays, [mode]: stay}}} as const;
  dispatch(eventStorage.updateStorage(place));
  fireAndForget(saveStorage(place.key, place.value));
}
