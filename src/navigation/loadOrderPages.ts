/** Phones have all code from the start. */
export const loadOrderPages = async () => {};
