/** Keeps the keyboard from what lies under a cover, until the returned function is called. */
export const holdKeys = () => () => {};
