/** On phones always true: the server only names versions that are in the app store. */
export const hasNewRelease = async () => true;

/** Does nothing: only browsers reload to get a new version. */
export const reloadOncePerRelease = () => {};
