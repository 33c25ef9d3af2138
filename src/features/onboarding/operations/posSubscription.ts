/** Operations that will point-of-sale subscription status and registration. */
export const actionsPosSubscription = {};
