/** Only browsers load code from the server. */
export const followReleases = () => {};
