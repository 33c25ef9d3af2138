/**
 * Those that this device has made. What follows a cancellation spares the shop and its menu there: both are real. The test mode
 * doesn't tell which they are: another device may have ended it, and real orders come meanwhile.
 */
export const ownTestOrderIds = new Set<number>();
