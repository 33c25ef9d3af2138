/** Operations that will load the buy-now-pay-later offer. */
export const actionsBNPL = {};
