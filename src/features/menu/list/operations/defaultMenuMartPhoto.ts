/** Operations that will default photos of grocery items, with paging. */
export const actionsDefaultMenuMartPhoto = {};
