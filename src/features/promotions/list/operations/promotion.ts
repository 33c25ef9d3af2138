/** Operations that will promotions of every kind: load, create, update, delete, status. */
export const actionsPromotion = {};
