/** Only Chrome needs this. */
export const repaint = () => {};
