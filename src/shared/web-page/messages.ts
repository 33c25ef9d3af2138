/** Actions of messages between web pages and the app: JSON texts of {action, payload}. */
export const MESSAGE = {
  /** Closes the page. On `OMXWebviewScreen`, this depends on the page's status, see `CLOSE_WEBVIEW_STATUS`. */
  CLOSE: 'CLOSE',
  DOWNLOAD_FILE: 'DOWNLOAD_FILE',
  /** Reserved. The app ignores it. */
  DOWNLOADING: 'DOWNLOADING',
  DEEPLINK: 'DEEPLINK',
  CHANGE_TITLE: 'CHANGE_TITLE',
  /** Any message to the screen around the page, see `isFlowDone`. */
  SEND_MESSAGE: 'SEND_MESSAGE',
  TRACK_EVENT: 'TRACK_EVENT',
  SHARE_NATIVE: 'SHARE_NATIVE',
  UPDATE_TOKEN: 'UPDATE_TOKEN',
  OPEN_EXTERNAL_URL: 'OPEN_EXTERNAL_URL',
  /** From the page: whether it wants to decide what the close button does. */
  SET_CUSTOM_CLOSE: 'SET_CUSTOM_CLOSE',
  /** To the page: the user has pressed the close button. */
  CUSTOM_CLOSE_CALLBACK: 'CUSTOM_CLOSE_CALLBACK',
  SET_HEADER_VISIBLE: 'SET_HEADER_VISIBLE',
  OPEN_ROAMLY_URL: 'OPEN_ROAMLY_URL',
  REQUEST_APP_PERMISSION: 'REQUEST_APP_PERMISSION',
  /** Asks the app to sign a request. The response has the headers that the page adds to the request. */
  REQUEST_ARTISEL_TOKEN: 'REQUEST_ARTISEL_TOKEN',
} as const;

/** For pages that decide what the back button does. */
export const BACK_INTERCEPTOR_MESSAGE = {
  /** From the page: whether it wants to decide what the back button does. */
  SET_SHOULD_INTERCEPT_BACK: 'SET_SHOULD_INTERCEPT_BACK',
  /** To the page: the user has pressed back. */
  INVALIDATE: 'INVALIDATE',
  /** From the page: go back now. */
  FORCE_BACK: 'FORCE_BACK',
} as const;

/** Requests the data for `window.api`. Only from pages in browsers, where the app can't run scripts. */
export const GET_CONTEXT = 'GET_CONTEXT';

/**
 * A page sends its status with `CLOSE`. `FORCE_CLOSE` closes the page at once. The others decide what the user is asked
 * before it closes.
 */
export const CLOSE_WEBVIEW_STATUS = {
  DEFAULT: 'DEFAULT',
  DOWNLOAD: 'DOWNLOAD',
  CHANGE: 'CHANGE',
  FORCE_CLOSE: 'FORCE_CLOSE',
} as const;

/** Actions of the button that a page can add to the header. */
export const CUSTOM_ACTION = {OPEN_WEBVIEW_URL: 'OPEN_WEBVIEW_URL'} as const;

/** Other payloads of `MESSAGE.DEEPLINK` than links: places in the app. Only `OMXWebviewScreen` opens the first two. */
export const DEEPLINK = {
  DINE_IN_SERVICE: 'DINE_IN_SERVICE',
  POS_SUBSCRIPTION_STATUS: 'POS_SUBSCRIPTION_STATUS',
  CONTACT_SUPPORT: 'CONTACT_SUPPORT',
} as const;

/** Sent at the end of the sign-up. The only message that isn't JSON. */
export const SUCCESS = 'success';

/** Empty if the text was no JSON. */
export type PageMessage = {action?: string; payload?: unknown};

/** True if the page reports that the user has finished, such as with signing a contract. */
export const isFlowDone = (message: PageMessage | typeof SUCCESS) =>
  message !== SUCCESS && message.action === MESSAGE.SEND_MESSAGE && message.payload === 'SUCCESS';
