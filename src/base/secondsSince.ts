/** Returns the full seconds since a time in milliseconds. */
export const secondsSince = (time: number) => Math.trunc((Date.now() - time) / 1000);
