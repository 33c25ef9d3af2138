/** Phones carry all of their code. */
export const followReleases = () => {};
