import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {
  branchIncludes,
  getTerminalBranch,
  isKitchenTerminalOf,
  isLookedAt,
  isTerminalAt,
  isTerminalBranchKnown,
} from './terminalPlace';

// If the devices of a shop accept its new orders automatically, the device that accepts also prints the ticket. So each
// device leaves a new order for a while to the devices that are nearer to the order's kitchen.

/** In milliseconds. `isOtherTerminalKnown`: the shop has a terminal besides this device. */
function getAcceptDelays(isOtherTerminalKnown: boolean) {
  // If the shop has a terminal, phones wait a minute, since the terminal may be restarting.
  const phone = isOtherTerminalKnown ? 60_000 : 10_000;
  return {
    ownTerminalInUse: 0,
    // The shop's own terminal, while staff look at another shop on it. They may have carried the terminal to that shop.
    // Also a terminal that prints only kitchen tickets, so that the one at the counter accepts and prints the receipt.
    ownTerminal: 1500,
    // A terminal next door, or one on which staff look at this shop.
    nearbyTerminal: phone / 3,
    otherTerminal: phone - 2000,
    phone,
  };
}

/** Only a shop's own terminal accepts an order so fast: other devices wait longer, and people read the order first. */
export const MAX_TERMINAL_DELAY_MS = 3000;

/**
 * An order that is accepted later than this has no ticket yet. If the shop has a terminal, the devices that print wait
 * 20 seconds at most, and those that don't print wait 58 seconds at least.
 */
export const MAX_DELAY_WITH_TICKET_MS = 0.9 * getAcceptDelays(true).phone;

/** Returns how long this device waits before it accepts a new order of the shop automatically. */
export function acceptDelayMs(businessId: number, isOtherTerminalKnown: boolean): number {
  const delays = getAcceptDelays(isOtherTerminalKnown);
  if (!hasPrinter()) return delays.phone;
  const isShopInView = isLookedAt(businessId);
  // Don't use `isTerminalAt` here: it is also true for a terminal next door, which has to wait longer.
  const isOwnShop = branchIncludes(getTerminalBranch(), businessId);
  if (isOwnShop && isShopInView) {
    return isKitchenTerminalOf(businessId) ? delays.ownTerminal : delays.ownTerminalInUse;
  }
  // On a new terminal, `isOwnShop` only says that staff have the shop's branch open.
  if (isOwnShop && isTerminalBranchKnown()) return delays.ownTerminal;
  return isShopInView || isTerminalAt(businessId) ? delays.nearbyTerminal : delays.otherTerminal;
}
