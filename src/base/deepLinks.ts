import {fireAndForget} from './fireAndForget';
import {navigate, openLinkedRoute} from './navigate';
import {type LinkParams, parseUrlWithNumbersBooleans} from './url';

/** A screen that something outside the app asks for: a link, a push message, a web page. */
export type PageRequest = {
  /** The screen's route name. */
  pageName?: string;
  /** Whether the user must have chosen a business first. True when absent. */
  isRequireRestaurant?: boolean;
  /** The screen's parameters. */
  otherProps?: object;
  /** The app itself leads there, not a link from outside: the user needs no right for the page. */
  isOwn?: boolean;
  /** Called when the request's turn has come, just before its screen opens. */
  callback?: () => void;
};

export type Intake = {
  handleDeepLink: (page: string, params: LinkParams, store?: boolean) => Promise<void>;
  subscribeDeeplinkNavigation: (request: PageRequest) => Promise<void>;
  resetDeeplink: () => void;
};

let handlers: Intake = {
  handleDeepLink: async () => {},
  subscribeDeeplinkNavigation: async () => {},
  resetDeeplink: () => {},
};

/** Called by the navigation at the start of the app, so that lower layers can open links without importing it. */
export function registerDeepLinks(next: Intake) {
  handlers = next;
}

/** Opens a link's page once the app can show it. With `store`, the link is kept for the tracking of its page. */
export const handleDeepLink: Intake['handleDeepLink'] = (page, params, store) =>
  handlers.handleDeepLink(page, params, store);

const SCHEME = 'dpq://';

/** A stray percent sign is part of the link. */
function decode(link: string) {
  try {
    return decodeURIComponent(link);
  } catch {
    return link;
  }
}

/** A link's address and parameters, whether it came whole or percent-encoded. */
export const readLink = (link: string) => parseUrlWithNumbersBooleans(decode(link));

export const isAppLink = (link: string) => link.startsWith(SCHEME);

/** Opens the page that a link of the app names, such as "dpq://order?id=1". */
export function openAppLink(link: string, store?: boolean) {
  const {url, query} = readLink(link);
  const page = url.slice(SCHEME.length);
  if (page) fireAndForget(handleDeepLink(page, query, store));
}

/** The same for a page that waits for nothing: it opens at once, over the screen in front. */
export function openLinkedScreen(link: string) {
  const {url, query} = readLink(link);
  openLinkedRoute(url.slice(SCHEME.length).replace(/\/+$/, ''), query);
}

/** For links in the texts of documents: they open inside the app. */
export const openTextLink = (link: string) =>
  isAppLink(link) ? openLinkedScreen(link) : navigate('webview', {url: link});

/** Opens a known page as soon as there is a session, settled consents and, where it takes one, a business. */
export const subscribeDeeplinkNavigation: Intake['subscribeDeeplinkNavigation'] = request =>
  handlers.subscribeDeeplinkNavigation(request);

/** Forgets the link that was kept. */
export const resetDeeplink = () => handlers.resetDeeplink();
