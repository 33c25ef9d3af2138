/**
 * The test orders that this device has made. Cancelling them must not close the shop, or change its menu. The account's
 * test mode doesn't tell which orders are tests: another device may end it, and then real orders come, too.
 */
export const ownTestOrderIds = new Set<number>();
