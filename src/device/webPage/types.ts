import type {ComponentType, Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** What the app does with the page shown. `url` names whom it is meant for: a page of another site never gets it. */
export type PageHandle = {
  /** Browsers let no script into another page: there it never runs. */
  run: (script: string, url: string) => void;
  /** Arrives as a "message" event, on the document under Android and on the window elsewhere. */
  post: (text: string, url: string) => void;
  /** Goes on to another address, as a link in the page would. */
  load: (url: string) => void;
  goBack: () => void;
};

/**
 * The page shown, or about to be. Browsers keep its address to themselves: there it is the origin of a page that has
 * spoken, and "" for one that hasn't yet.
 */
export type PageState = {url: string; canGoBack: boolean; isLoading: boolean};

export type PageError = {description: string; url: string; code: number};

/** How far the reader has come, in points. */
export type ReadingPlace = {offset: number; visibleHeight: number; contentHeight: number; zoomScale: number};

type Props = {
  ref?: Ref<PageHandle>;
  /** Nothing loads from an address that `canShow` refuses. */
  url: string;
  /** Go out with the first load. Browsers send none. */
  headers?: Record<string, string>;
  /**
   * The script for the page at this address, which runs there before its content and again after it. Asked for each
   * address that loads, so that a page only gets what it may know. Never runs in browsers.
   */
  scriptFor?: (url: string) => string | undefined;
  /** Runs in every page once it has loaded: put nothing into it that some page mustn't know. Never runs in browsers. */
  script?: string;
  /**
   * A text that a page sent by `window.ReactNativeWebView.postMessage`, in browsers to its parent, with the address or
   * origin of that page. On phones it may be one that lies in a frame of the page shown.
   */
  onMessage?: (text: string, from: string) => void;
  /** Whether the page may go on to this address. Browsers don't ask. */
  mayLoad?: (request: {url: string; canGoBack: boolean}) => boolean;
  onState?: (state: PageState) => void;
  onError?: (error: PageError) => void;
  /** Browsers keep it to themselves. */
  onScroll?: (place: ReadingPlace) => void;

  /** Takes the place of the system's own user agent. Browsers always send theirs. */
  userAgent?: string;
  /** Stands behind the system's own user agent. */
  applicationNameForUserAgent?: string;
  allowsInlineMediaPlayback?: boolean;
  cacheEnabled?: boolean;
  /**
   * The sites, as origins, whose pages may ask for the camera and the position. Nobody else may, be it in a frame of
   * theirs. iPhones ask the user for each site.
   */
  deviceSites?: string[];
  javaScriptCanOpenWindowsAutomatically?: boolean;
  minimumFontSize?: number;
  scrollEnabled?: boolean;
  webviewDebuggingEnabled?: boolean;

  /** Read out in place of the page's own title. */
  title?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A web page inside a screen. */
export type WebPageView = ComponentType<Props>;

/** Fails where there is no page. Phones learn that from the page itself (`onError`), browsers have to ask. */
export type LookFor = (url: string) => Promise<void>;

/** Only whole web addresses, and in browsers none of the app's own: it would lie inside itself. */
export type CanShow = (url: string) => boolean;
