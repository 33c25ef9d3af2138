/** Operations that will menu search with paging. */
export const actionsSearchMenuItems = {};
