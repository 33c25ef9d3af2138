import type {Links} from './types';

const pageProtocols = new Set(['http:', 'https:']);
const programProtocols = new Set(['mailto:', 'tel:']);

/** A program may be a page, as mail services are: it gets its own tab. Safari would leave that empty, over the app. */
const isSafari = navigator.vendor.startsWith('Apple');

const protocolOf = (url: string) => (URL.canParse(url) ? new URL(url).protocol : '');

/**
 * The app's own links can't reach a browser tab, so the page's address carries them: "?link=dpq://order". With "?page=order"
 * it is such a link itself, as phones open it.
 */
function findLinkIn(address: string) {
  const {searchParams} = new URL(address);
  return searchParams.get('link') ?? (searchParams.has('page') ? address : null);
}

/** Read at once: the navigation soon puts the screen's own address there. */
const initialLink = findLinkIn(location.href);

export const links: Links = {
  canOpen: async url => pageProtocols.has(protocolOf(url)) || programProtocols.has(protocolOf(url)),
  open: async url => {
    if (!(await links.canOpen(url))) throw new Error('The browser has no app for this link');
    if (isSafari && programProtocols.has(protocolOf(url))) location.href = url;
    else window.open(url, '_blank', 'noopener');
  },
  openLater: async address => {
    const tab = window.open('', '_blank');
    if (!tab) throw new Error('The browser opens no tab');
    const url = await address.catch(() => undefined);
    // The page there must not lead this one elsewhere.
    tab.opener = null;
    if (url && pageProtocols.has(protocolOf(url))) tab.location.replace(url);
    else {
      tab.close();
      throw new Error('There is no page to open');
    }
  },
  // A page can't open the browser's settings: the lock in its address bar does.
  openSettings: async () => {},
  initial: async () => initialLink,
  subscribe: listener => {
    const onAddressChange = () => {
      const link = findLinkIn(location.href);
      if (!link) return;
      // Or the way back would open it again.
      history.replaceState(history.state, '', location.pathname);
      listener(link);
    };
    window.addEventListener('popstate', onAddressChange);
    return () => window.removeEventListener('popstate', onAddressChange);
  },
};
