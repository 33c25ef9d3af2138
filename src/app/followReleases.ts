/** Phones have the code of all screens, so a new release can't delete it. */
export const followReleases = () => {};
