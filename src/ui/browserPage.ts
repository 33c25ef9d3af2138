/** Phones keep the app's screens. */
export const holdPage = () => () => {};

/** Only a page can begin anew. */
export const reloadPage = () => {};
