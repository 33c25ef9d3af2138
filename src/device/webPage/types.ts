import type {ComponentType, Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** Controls the page that is shown. Scripts and messages reach it only if it belongs to the site of `siteUrl`. */
export type PageHandle = {
  /** Runs a script in the page. Does nothing in browsers, which don't allow that. */
  run: (script: string, siteUrl: string) => void;
  /** Sends a text, which the page gets as a "message" event: on Android on its document, elsewhere on its window. */
  post: (text: string, siteUrl: string) => void;
  /** Opens another address, as a link in the page would. */
  load: (url: string) => void;
  goBack: () => void;
};

/**
 * The page that is shown or loading. Browsers hide its address: there, `url` is the origin of the page once it has sent
 * a message, and "" before.
 */
export type PageState = {url: string; canGoBack: boolean; isLoading: boolean};

export type PageError = {description: string; url: string; code: number};

/** The scroll position, in points. */
export type ScrollPosition = {offset: number; visibleHeight: number; contentHeight: number; zoomScale: number};

type Props = {
  ref?: Ref<PageHandle>;
  /** The page's address. If `canShow` is false for it, nothing loads. */
  url: string;
  /**
   * Called with a text that a page has sent by `window.ReactNativeWebView.postMessage`, or in browsers to its parent
   * window. `from`: address or origin of that page. On phones, it may also be a page in a frame.
   */
  onMessage?: (text: string, from: string) => void;
  onState?: (state: PageState) => void;
  /**
   * The origins of the sites that may use the camera and the position. Inside a page of these sites, a frame from
   * another site may not use them. iPhones ignore the list and ask the user for each site.
   */
  deviceSites?: string[];
  /** The title that screen readers read. */
  title?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
} & PhoneProps;

/** Browsers ignore these props, and never call these functions. */
type PhoneProps = {
  /** The headers of the first request. */
  headers?: Record<string, string>;
  /**
   * Returns the script for the page at this address. The script runs before the page's content loads, and again after
   * that. Called for each address, so that secrets go only to pages that may know them.
   */
  scriptFor?: (url: string) => string | undefined;
  /** Runs in every page after it has loaded, on any site, so it must contain no secrets. */
  script?: string;
  /** Returns false to keep the page from opening this address. */
  mayLoad?: (request: {url: string; canGoBack: boolean}) => boolean;
  onError?: (error: PageError) => void;
  onScroll?: (place: ScrollPosition) => void;
  /** Replaces the system's user agent. */
  userAgent?: string;
  /** Added to the end of the system's user agent. */
  applicationNameForUserAgent?: string;
  allowsInlineMediaPlayback?: boolean;
  cacheEnabled?: boolean;
  javaScriptCanOpenWindowsAutomatically?: boolean;
  minimumFontSize?: number;
  scrollEnabled?: boolean;
  webviewDebuggingEnabled?: boolean;
};

export type WebPageView = ComponentType<Props>;

/** Fails if there is no page at this address. Only browsers need this check: phones call `onError` instead. */
export type FailIfPageMissing = (url: string) => Promise<void>;

/** True for complete web addresses. In browsers, false for the app's own site: the app would open inside itself. */
export type CanShow = (url: string) => boolean;
