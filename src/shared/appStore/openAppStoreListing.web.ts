/** A page has its newest version on its own site. */
export const openAppStoreListing = async () => window.location.reload();
