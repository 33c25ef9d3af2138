/** Notifications have channels on phones only. */
export function createChannels() {}
