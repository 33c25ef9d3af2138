/** Operations that will load menu statistics. */
export const actionsMenuStatistics = {};
