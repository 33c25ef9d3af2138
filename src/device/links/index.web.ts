import type {Links} from './types';

const protocolOf = (url: string) => (URL.canParse(url) ? new URL(url).protocol : '');
const isPage = (url: string) => ['http:', 'https:'].includes(protocolOf(url));
const isMailOrCall = (url: string) => ['mailto:', 'tel:'].includes(protocolOf(url));

/**
 * In Safari, "mailto:" and "tel:" links open in the app's own tab, since a new tab would stay empty in front of the
 * app. Other browsers may open a mail service for such a link, so there it gets a new tab.
 */
const isSafari = navigator.vendor.startsWith('Apple');

/**
 * Returns the link to the app that the page's address contains:
 * - "?link=dpq://order": the link "dpq://order", which browsers can't open by themselves
 * - "?page=order": the whole address, which phones open, too
 */
function findLinkIn(address: string) {
  const {searchParams} = new URL(address);
  return searchParams.get('link') ?? (searchParams.has('page') ? address : null);
}

/** Read when this module loads, since the navigation soon replaces the address by that of the first screen. */
const initialLink = findLinkIn(location.href);

export const links: Links = {
  canOpen: async url => isPage(url) || isMailOrCall(url),
  open: async url => {
    if (!(await links.canOpen(url))) throw new Error('The browser has no app for this link');
    if (isSafari && isMailOrCall(url)) location.href = url;
    else window.open(url, '_blank', 'noopener');
  },
  openWhenLoaded: async address => {
    const tab = window.open('', '_blank');
    if (!tab) throw new Error('The browser opens no tab');
    const url = await address.catch(() => undefined);
    // Otherwise the new page could navigate this one to another address.
    tab.opener = null;
    if (!url || !isPage(url)) {
      tab.close();
      throw new Error('There is no page to open');
    }
    tab.location.replace(url);
  },
  // A page can't open the browser's settings. Users open them from the address bar.
  openSettings: async () => {},
  initial: async () => initialLink,
  subscribe: listener => {
    const onAddressChange = () => {
      const link = findLinkIn(location.href);
      if (!link) return;
      // Remove the link from the address. Otherwise the back button would open it again.
      history.replaceState(history.state, '', location.pathname);
      listener(link);
    };
    window.addEventListener('popstate', onAddressChange);
    return () => window.removeEventListener('popstate', onAddressChange);
  },
};
