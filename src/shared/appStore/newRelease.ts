/** Call this if the server names a newer version. On phones always true, since that version is in the app store. */
export const hasNewRelease = async () => true;

/** Does nothing: only browsers reload to get a new version. */
export const reloadOncePerRelease = () => {};
