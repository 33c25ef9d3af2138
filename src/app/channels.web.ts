/** Browsers have no notification channels. */
export function createChannels() {}
