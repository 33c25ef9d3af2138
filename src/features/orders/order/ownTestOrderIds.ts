/**
 * The test orders that this device has made. Cancelling them must not close the shop, or change its menu. The test mode
 * can't tell them from real orders: another device may have ended it, and real orders come meanwhile.
 */
export const ownTestOrderIds = new Set<number>();
