/** Operations that will partners and their menus. */
export const actionsPartnerMenu = {};
