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
// its menu: the terminal stays where it is, and its kitchen still waits for its tickets. So it stands in the branch whose
// lists it has shown as its last orders came.

/**
 * Nobody just looks at another branch while so many orders come, but at noon, and never for so long, but at night, when a list was
 * left open. So it takes both.
 */
const MANY = 10;
const LONG = 15 * 60_000;

/** Until it has a place, one branch needs no more than so many. */
const FEW = 3;

/** The lists that have been open at each order of late, how many that were, and since when. */
let latest = {shown: '', orders: 0, since: 0};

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
function findPlace(mode: BusinessMode = ''): number | undefined {
  const id = getStore().getState().storage.terminalPlace?.stays[mode]?.id;
  return id === undefined || (id !== ALL_BRANCHES && isForeign(id)) ? undefined : id;
}

/** Whether this device stands in that shop: in one branch of the app's mode, or in all. A new one is where staff look. */
export const standsIn = (businessId: number) =>
  isIn(findPlace(modeOf()) ?? getStore().getState().branch.id, businessId);

/**
 * Whether it prints what the server accepts for that shop. Each terminal does, for all branches: none can learn there of
 * another one. But a kitchen prints its own.
 */
export const printsForServer = (businessId: number) =>
  standsIn(businessId) || (isOfMode(businessId) && !isCloudKitchenBusiness(businessOf(businessId)));

/** To be told of each new order, before anything follows from it. */
export function followPlace() {
  const {dispatch, getState} = getStore();
  const {branch, businessType: mode, storage} = getState();
  const shown = areListsOpen() ? `${mode} ${branch.id}` : '';
  if (shown !== latest.shown) latest = {shown, orders: 0, since: performance.now()};
  latest.orders++;
  if (!mode) return;
  const before = findPlace(mode);
  const isFirst = before === undefined && branch.id !== ALL_BRANCHES && latest.orders >= FEW;
  const isLong = latest.orders >= MANY && performance.now() - latest.since >= LONG;
  const id = shown && (isFirst || isLong) ? branch.id : before;
  if (id === before && mode === storage.terminalPlace?.mode) return;
  const place = {key: 'terminalPlace', value: {mode, stays: {...storage.terminalPlace?.stays, [mode]: {id}}}} as const;
  dispatch(eventStorage.updateStorage(place));
  fireAndForget(saveStorage(place.key, place.value));
}
