/** What pages and the app say to each other: JSON texts {action, payload}. */
export const MESSAGE = {
  CLOSE: 'CLOSE',
  DOWNLOAD_FILE: 'DOWNLOAD_FILE',
  /** Reserved: nobody acts on it. */
  DOWNLOADING: 'DOWNLOADING',
  DEEPLINK: 'DEEPLINK',
  CHANGE_TITLE: 'CHANGE_TITLE',
  SEND_MESSAGE: 'SEND_MESSAGE',
  TRACK_EVENT: 'TRACK_EVENT',
  SHARE_NATIVE: 'SHARE_NATIVE',
  UPDATE_TOKEN: 'UPDATE_TOKEN',
  OPEN_EXTERNAL_URL: 'OPEN_EXTERNAL_URL',
  SET_CUSTOM_CLOSE: 'SET_CUSTOM_CLOSE',
  CUSTOM_CLOSE_CALLBACK: 'CUSTOM_CLOSE_CALLBACK',
  SET_HEADER_VISIBLE: 'SET_HEADER_VISIBLE',
  OPEN_ROAMLY_URL: 'OPEN_ROAMLY_URL',
  REQUEST_APP_PERMISSION: 'REQUEST_APP_PERMISSION',
  REQUEST_ARTISEL_TOKEN: 'REQUEST_ARTISEL_TOKEN',
} as const;

export const BACK_INTERCEPTOR_MESSAGE = {
  SET_SHOULD_INTERCEPT_BACK: 'SET_SHOULD_INTERCEPT_BACK',
  INVALIDATE: 'INVALIDATE',
  FORCE_BACK: 'FORCE_BACK',
} as const;

/** What a page in a browser asks for, where no script of the app can reach it: the answers of its `api`. */
export const GET_CONTEXT = 'GET_CONTEXT';

/** What a page is doing, which decides what the user is asked before it closes. */
export const CLOSE_WEBVIEW_STATUS = {
  DEFAULT: 'DEFAULT',
  DOWNLOAD: 'DOWNLOAD',
  CHANGE: 'CHANGE',
  FORCE_CLOSE: 'FORCE_CLOSE',
} as const;

/** What the button can do that a page puts into the header. */
export const CUSTOM_ACTION = {OPEN_WEBVIEW_URL: 'OPEN_WEBVIEW_URL'} as const;

/** The places in the app that a page names without a link. */
export const DEEPLINK = {
  DINE_IN_SERVICE: 'DINE_IN_SERVICE',
  POS_SUBSCRIPTION_STATUS: 'POS_SUBSCRIPTION_STATUS',
  CONTACT_SUPPORT: 'CONTACT_SUPPORT',
} as const;

/** What the sign-up page says at its end, the one message that is no JSON. */
export const SUCCESS = 'success';

/** A message of a page, read. What is no JSON has neither. */
export type PageMessage = {action?: string; payload?: unknown};

/** Whether a page says that what the user came for is done: a contract signed, a package changed. */
export const isFlowDone = (message: PageMessage | typeof SUCCESS) =>
  message !== SUCCESS && message.action === MESSAGE.SEND_MESSAGE && message.payload === 'SUCCESS';
