/** Operations that will e-payment status, GP contract version, addendum check. */
export const actionsEpayment = {};
