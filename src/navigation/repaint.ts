/** Works around a fault of Chrome. */
export const repaint = () => {};
