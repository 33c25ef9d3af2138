/** Operations that will partner menu groups. */
export const actionsPartnerMenuList = {};
