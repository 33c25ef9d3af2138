/** Only Chrome needs this. */
export const forceRepaint = () => {};
