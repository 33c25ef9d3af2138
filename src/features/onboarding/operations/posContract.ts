/** Operations that will load the point-of-sale contract. */
export const actionsPosContract = {};
