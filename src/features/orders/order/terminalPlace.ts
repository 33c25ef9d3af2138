import {RECEIPT_TYPE} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import type {BusinessMode} from '@/store/business';
import {getStore} from '@/store/current';
import {saveStorage} from '@/store/deviceStorage';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventStorage} from '@/store/state/storage';
import {findUserBusiness, isOtherUsersShop} from './businessOfOrder';
import {isCloudKitchenBusiness} from './cloudKitchen';

// Finds out to which branch this terminal belongs, since its kitchen waits for the tickets there. Staff also look at
// other branches on it, so the app counts minutes with new orders: the terminal belongs to the branch that was open in
// most of them. While staff look at another shop at the same address, the terminal also belongs to that shop, since one
// kitchen may cook for both.

/**
 * The branch to which the terminal belongs. Stored on the device. `minutes` says how certain that is: it goes up while
 * staff look at this branch, and down while they look at another one.
 */
type TerminalBranch = {id: number; minutes: number};

/**
 * The highest value of `minutes`. If a terminal moves, it belongs to its new branch after at most so many minutes with
 * new orders in the lists of that branch.
 */
const MAX_MINUTES = 20;

const isCertain = ({minutes}: TerminalBranch) => minutes > MAX_MINUTES / 2;

const addMinute = ({id, minutes}: TerminalBranch) => ({id, minutes: Math.min(minutes + 1, MAX_MINUTES)});

/** In degrees, about a hundred metres: people set the pins of their shops by hand. */
const NEAR = 0.001;

/** When a minute was counted last, by `performance.now()`. */
let countedAt = Number.NEGATIVE_INFINITY;

const getMode = () => {
  const {businessType, storage} = getStore().getState();
  return businessType || storage.terminalPlace?.mode;
};

/** True if the app's mode shows the shop. Before anybody has chosen a mode, all shops count. */
function isOfMode(businessId: number): boolean {
  const mode = getMode();
  return !mode || filterBusinessesByType(mode).some(({id}) => id === businessId);
}

/** True if the branch is this shop. `ALL_BRANCHES` stands for all shops of the app's mode. */
export const branchIncludes = (branchId: number, businessId: number) =>
  branchId === ALL_BRANCHES ? isOfMode(businessId) : branchId === businessId;

/** True while an order list is open, maybe below other pages. */
export const areListsOpen = () => Object.values(getStore().getState().orders).some(({isLookedAt}) => isLookedAt);

/** True if staff look at the shop's home or at its orders. The list of all shops doesn't count. */
export function isLookedAt(businessId: number): boolean {
  const {id} = getStore().getState().branch;
  return branchIncludes(id, businessId) && (id !== ALL_BRANCHES || areListsOpen());
}

/** Returns the stored branch of the terminal. Undefined on a new device, or if the user doesn't have that shop. */
function findStoredBranch(mode: BusinessMode = ''): TerminalBranch | undefined {
  const {id, minutes = MAX_MINUTES} = getStore().getState().storage.terminalPlace?.stays?.[mode] ?? {};
  if (id === undefined) return undefined;
  return id !== ALL_BRANCHES && isOtherUsersShop(id) ? undefined : {id, minutes};
}

export const isTerminalBranchKnown = () => findStoredBranch(getMode()) !== undefined;

/** Returns the terminal's branch, or -1 for all of the app's mode. On a new device, the branch that staff have open. */
export const getTerminalBranch = () => (findStoredBranch(getMode()) ?? getStore().getState().branch).id;

const getPin = (businessId: number) => findUserBusiness(businessId)?.businessInformation.contact?.address?.coordinate;

/** True if both shops have about the same address. A shop without a pin has no neighbours. */
function areNeighbours(oneId: number, otherId: number): boolean {
  const one = getPin(oneId);
  const other = getPin(otherId);
  const isNear = (here?: number | null, there?: number | null) => here && there && Math.abs(here - there) <= NEAR;
  return Boolean(isNear(one?.latitude, other?.latitude) && isNear(one?.longitude, other?.longitude));
}

/**
 * True if this terminal belongs to this very shop, and prints only kitchen tickets. The terminal that accepts the shop's
 * orders may print only receipts then. A terminal of all branches doesn't count: the shop next door has its own kitchen.
 */
export const isKitchenTerminalOf = (businessId: number) =>
  getStore().getState().storage.receiptType === RECEIPT_TYPE.ORDER && getTerminalBranch() === businessId;

/** True if the terminal belongs to the shop, or to a shop at the same address while staff look at this one. */
export function isTerminalAt(businessId: number): boolean {
  const terminalBranch = getTerminalBranch();
  if (branchIncludes(terminalBranch, businessId)) return true;
  return areNeighbours(terminalBranch, businessId) && branchIncludes(getStore().getState().branch.id, businessId);
}

/**
 * True if this terminal prints what the server accepts for the shop. Each terminal prints for all branches, since it
 * can't know whether another one is on. Only orders of a cloud kitchen are left to its own terminal.
 */
export const shouldPrintServerAccepted = (businessId: number) =>
  isTerminalAt(businessId) || (isOfMode(businessId) && !isCloudKitchenBusiness(findUserBusiness(businessId)));

/**
 * Counts one more minute with a new order. Undefined if the minute tells nothing about the terminal's branch. `minutes`
 * goes up while staff look at that branch, and down while they look at another one. At 0, that one takes its place.
 */
function countMinute(
  before: TerminalBranch | undefined,
  openBranchId: number,
  isOrderListOpen: boolean,
): TerminalBranch | undefined {
  // The page with all shops doesn't show where the terminal is, since staff open it on their way between branches. It
  // only counts for a branch that is certain already.
  const isListOfShops = openBranchId === ALL_BRANCHES && !isOrderListOpen;
  if (isListOfShops) return before && isCertain(before) ? addMinute(before) : undefined;
  if (!before) return {id: openBranchId, minutes: 1};
  if (openBranchId === before.id) return addMinute(before);
  // Staff look at another branch's home, but not at its orders. This doesn't move a terminal whose branch is certain.
  if (!isOrderListOpen && isCertain(before)) return before;
  const isLastMinute = before.minutes <= 1;
  return isLastMinute ? {id: openBranchId, minutes: 1} : {...before, minutes: before.minutes - 1};
}

/** Updates the terminal's branch. Call this for each new order, before the order is accepted or printed. */
export function updateTerminalBranch() {
  const {dispatch, getState} = getStore();
  const {branch, businessType: mode, storage} = getState();
  if (!mode) return;
  const before = findStoredBranch(mode);
  const now = performance.now();
  const isNextMinute = now - countedAt >= 60_000;
  const counted = isNextMinute ? countMinute(before, branch.id, areListsOpen()) : undefined;
  if (counted) countedAt = now;
  const after = counted ?? before;
  const isSame = after?.id === before?.id && after?.minutes === before?.minutes;
  if (isSame && mode === storage.terminalPlace?.mode) return;
  const value = {mode, stays: {...storage.terminalPlace?.stays, [mode]: after}};
  dispatch(eventStorage.updateStorage({key: 'terminalPlace', value}));
  fireAndForget(saveStorage('terminalPlace', value));
}
