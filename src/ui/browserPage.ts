/** Does nothing: only browsers can close or reload the app's page. */
export const confirmBeforeUnload = () => () => {};

export const reloadPage = () => {};
