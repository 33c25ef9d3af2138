import {PixelRatio} from 'react-native';

import {facts} from '@/device/facts';
import type {Business} from '@/store/business';
import type {UserSettings} from '@/store/state/userSettings';

import {pageBridgeScript} from './pageScript';

/** Data for a page of the platform. */
export type PageContext = {
  token: string;
  /** The shop for which the page was opened. */
  restaurant?: Business;
  userSettings?: UserSettings;
  reportFilters: {reportDate: object; endDate: Date; businessIds: string[]};
  /** Of the buy-now-pay-later offer. */
  candidateId: string;
  routeParams?: object;
  insets: {top: number; right: number; bottom: number; left: number};
  deviceId: string;
  isRooted: boolean;
};

/** Returns what the getters of `window.api` return, by their names. */
export const getApiValues = (context: PageContext) => ({
  getAppName: 'omx',
  getPlatform: facts.os,
  getAppVersion: facts.appVersion,
  getDeviceId: context.deviceId,
  getApiVersion: '1.19.0',
  getToken: context.token,
  getBusinessPublicId: context.restaurant?.businessInformation?.publicId ?? '',
  // Unlike the others, this getter returns JSON.
  getUserSettings: JSON.stringify({email: context.userSettings?.email, id: context.userSettings?.id}),
  getReportFilters: context.reportFilters,
  getDeviceModel: facts.model,
  getSystemVersion: facts.osVersion,
  getDeeplinkParams: context.routeParams ?? null,
  getCandidateId: context.candidateId,
  getSafeAreaInsets: context.insets,
  getFontScale: PixelRatio.getFontScale(),
  getRootStatus: String(context.isRooted),
});

/** Returns a value as JavaScript code: JSON, without two line separators that would end a string in old web views. */
export const toJavaScript = (value: unknown) =>
  JSON.stringify(value).replace(/[\u2028\u2029]/g, end => `\\u${end.charCodeAt(0).toString(16)}`);

/** The object on which the page gets the app's messages as events. */
const receiver = facts.os === 'android' ? 'document' : 'window';

/** Returns the script that creates `window.api`. It contains the session's token: only for the platform's pages. */
export const buildPageBridgeScript = (context: PageContext) =>
  `(${pageBridgeScript})(${toJavaScript(getApiValues(context))}, text => window.ReactNativeWebView.postMessage(text), ${receiver});
true;`;

/**
 * Returns the script that updates the token, also in the address, without reloading the page. Only for the platform's
 * pages.
 */
export function updateGetTokenWindowApi(token: string): string {
  const newHash = toJavaScript(`#rtoken=${token}`);
  return `if (window.api) window.api.getToken = () => ${toJavaScript(token)};
if (location.hash.startsWith('#rtoken=')) history.replaceState(history.state, '', ${newHash});
true;`;
}
