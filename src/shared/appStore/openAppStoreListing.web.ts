import {reloadPage} from '@/ui/browserPage';

/** A page has its newest version on its own site. */
export const openAppStoreListing = async () => reloadPage();
