import {fireAndForget} from './fireAndForget';
import {navigate, openLinkedRoute} from './navigate';
import {type LinkParams, parseUrlWithNumbersBooleans} from './url';

// Opens pages by links such as "dpq://order?id=1". These functions wait until the app can show the page: until the user
// is signed in, has answered the consents and, if needed, has chosen a shop.
// - `openAppLink` takes a link, `handleDeepLink` its page and parameters.
// - `subscribeDeeplinkNavigation` takes the name and params of a screen.
//
// `openAppLinkNow` and `openTextLink` don't wait.

/** A request by a link, a push message or a web page to open a screen. */
export type PageRequest = {
  pageName?: string;
  /** True (default) if the user must have chosen a shop first. */
  isRequireRestaurant?: boolean;
  /** The screen's params. */
  otherProps?: object;
  /** True if the app itself opens the screen. For links from outside, the screen checks the user's permission. */
  isOwn?: boolean;
  /** Called right before the screen opens, which may be long after the request. */
  callback?: () => void;
};

/** Functions of the navigation, described at the exports of this file. */
export type LinkHandlers = {
  handleDeepLink: (page: string, params: LinkParams, mustStore?: boolean) => Promise<void>;
  subscribeDeeplinkNavigation: (request: PageRequest) => Promise<void>;
  resetDeeplink: () => void;
};

let handlers: LinkHandlers = {
  handleDeepLink: async () => {},
  subscribeDeeplinkNavigation: async () => {},
  resetDeeplink: () => {},
};

/** Called at the start of the app. This layer can't import the navigation. */
export function registerDeepLinks(next: LinkHandlers) {
  handlers = next;
}

/** Opens the page of a link. `mustStore`: also puts the link into the store, for later analytics events. */
export const handleDeepLink: LinkHandlers['handleDeepLink'] = (page, params, mustStore) =>
  handlers.handleDeepLink(page, params, mustStore);

const SCHEME = 'dpq://';

/** Returns the link unchanged if it can't be decoded, such as with a single "%". */
function decode(link: string) {
  try {
    return decodeURIComponent(link);
  } catch {
    return link;
  }
}

/** Returns the address and parameters of a link, which may be percent-encoded as a whole. */
export const readLink = (link: string) => parseUrlWithNumbersBooleans(decode(link));

export const isAppLink = (link: string) => link.startsWith(SCHEME);

export function openAppLink(link: string, mustStore?: boolean) {
  const {url, query} = readLink(link);
  const page = url.slice(SCHEME.length);
  if (page) fireAndForget(handleDeepLink(page, query, mustStore));
}

export function openAppLinkNow(link: string) {
  const {url, query} = readLink(link);
  openLinkedRoute(url.slice(SCHEME.length).replace(/\/+$/, ''), query);
}

/** Opens a link from the text of a document: a screen of the app, or a web page inside the app. */
export const openTextLink = (link: string) =>
  isAppLink(link) ? openAppLinkNow(link) : navigate('webview', {url: link});

/** Opens one screen, as soon as the app can show it. A newer request replaces one that still waits. */
export const subscribeDeeplinkNavigation: LinkHandlers['subscribeDeeplinkNavigation'] = request =>
  handlers.subscribeDeeplinkNavigation(request);

/** Removes the link that `handleDeepLink` has put into the store. */
export const resetDeeplink = () => handlers.resetDeeplink();
