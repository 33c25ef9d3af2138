import {reloadPage} from '@/ui/browserPage';

/** Reloads the page. In browsers, that updates the app. */
export const openAppStoreListing = async () => reloadPage();
