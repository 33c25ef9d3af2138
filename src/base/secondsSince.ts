/** The whole seconds since a time in milliseconds: the running one doesn't count yet. */
export const secondsSince = (time: number) => Math.trunc((Date.now() - time) / 1000);
