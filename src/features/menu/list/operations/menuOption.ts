/** Operations that will menu options: load, page, create, update, delete, stock. */
export const actionsMenuOption = {};
