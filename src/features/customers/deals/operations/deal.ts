/** Operations that will deal history, statistics, redemption. */
export const actionsDeal = {};
