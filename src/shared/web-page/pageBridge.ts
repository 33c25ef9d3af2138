import {PixelRatio} from 'react-native';

import {facts} from '@/device/facts';
import type {Business} from '@/store/business';
import type {UserSettings} from '@/store/state/userSettings';

import {pageBridgeScript} from './pageScript';

/** Data that a page of the platform can read through `window.api`. */
export type PageContext = {
  token: string;
  /** The business for which the page was opened. */
  restaurant?: Business;
  userSettings?: UserSettings;
  reportFilters: {reportDate: object; endDate: Date; businessIds: string[]};
  /** Id of the shop's buy-now-pay-later offer. */
  candidateId: string;
  /** Route params of the screen that shows the page. */
  deeplinkParams?: object;
  insets: {top: number; right: number; bottom: number; left: number};
  deviceId: string;
  isRooted: boolean;
};

/** Returns the results of the getters in the page's `window.api`, by their names. */
export const getApiValues = (context: PageContext) => ({
  getAppName: 'omx',
  getPlatform: facts.os,
  getAppVersion: facts.appVersion,
  getDeviceId: context.deviceId,
  getApiVersion: '1.19.0',
  getToken: context.token,
  getBusinessPublicId: context.restaurant?.businessInformation?.publicId ?? '',
  // Pages expect a JSON text here, but an object from the other getters.
  getUserSettings: JSON.stringify({email: context.userSettings?.email, id: context.userSettings?.id}),
  getReportFilters: context.reportFilters,
  getDeviceModel: facts.model,
  getSystemVersion: facts.osVersion,
  getDeeplinkParams: context.deeplinkParams ?? null,
  getCandidateId: context.candidateId,
  getSafeAreaInsets: context.insets,
  getFontScale: PixelRatio.getFontScale(),
  getRootStatus: String(context.isRooted),
});

/** Returns a value as JavaScript code. JSON is valid code, except for two line separators that end a string in old web views. */
export const literal = (value: unknown) =>
  JSON.stringify(value).replace(/[\u2028\u2029]/g, end => `\\u${end.charCodeAt(0).toString(16)}`);

const receiver = facts.os === 'android' ? 'document' : 'window';

/** Returns the script that creates `window.api` in a page. It contains the session's token: only for pages of the platform. */
export const buildPageBridgeScript = (context: PageContext) =>
  `(${pageBridgeScript})(${literal(getApiValues(context))}, text => window.ReactNativeWebView.postMessage(text), ${receiver});
true;`;

/**
 * Returns the script that updates the token of a loaded page, so that the page needn't reload and keeps the user's input. The
 * token may also be in the page's address. Only for pages of the platform.
 */
export const updateGetTokenWindowApi = (
  token: string,
) => `if (window.api) window.api.getToken = () => ${literal(token)};
if (location.hash.startsWith('#rtoken=')) history.replaceState(history.state, '', ${literal(`#rtoken=${token}`)});
true;`;
