/** Phones start the registered component themselves. */
export const run = (_name: string) => {};
