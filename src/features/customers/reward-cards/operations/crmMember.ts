/** Operations that will reward-card members and their history, with paging. */
export const actionsCRMMember = {};
