/** Phones start the registered component themselves. */
export const renderApp = (_name: string) => {};
