/** Phones draw what comes back to the front. */
export const forceRepaint = () => {};
