import {PixelRatio} from 'react-native';

import {facts} from '@/device/facts';
import type {Business} from '@/store/business';
import type {UserSettings} from '@/store/state/userSettings';

import {pageBridgeScript} from './pageScript';

/** What a page of the platform may ask for. */
export type PageContext = {
  token: string;
  /** The business for which the page was opened. */
  restaurant?: Business;
  userSettings?: UserSettings;
  reportFilters: {reportDate: object; endDate: Date; businessIds: string[]};
  /** Of the buy-now-pay-later offer. */
  candidateId: string;
  /** The parameters of the screen that shows the page. */
  deeplinkParams?: object;
  insets: {top: number; right: number; bottom: number; left: number};
  deviceId: string;
  isRooted: boolean;
};

/** What the getters of the page's `api` answer, by their names. */
export const pageAnswers = (context: PageContext) => ({
  getAppName: 'omx',
  getPlatform: facts.os,
  getAppVersion: facts.appVersion,
  getDeviceId: context.deviceId,
  getApiVersion: '1.19.0',
  getToken: context.token,
  getBusinessPublicId: context.restaurant?.businessInformation?.publicId ?? '',
  // A text, unlike the others.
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

/** JSON is a literal of the page's language too, but for two line ends that older web views take as a text's end. */
export const literal = (value: unknown) =>
  JSON.stringify(value).replace(/[\u2028\u2029]/g, end => `\\u${end.charCodeAt(0).toString(16)}`);

const receiver = facts.os === 'android' ? 'document' : 'window';

/** The script that gives a page its `api`. It holds the session: only for pages of the platform. */
export const buildPageBridgeScript = (context: PageContext) =>
  `(${pageBridgeScript})(${literal(pageAnswers(context))}, text => window.ReactNativeWebView.postMessage(text), ${receiver});
true;`;

/**
 * The script that gives a page a newer token, also in the address of one that got the first there: what its user has
 * written so far stays. It holds the session too.
 */
export const updateGetTokenWindowApi = (
  token: string,
) => `if (window.api) window.api.getToken = () => ${literal(token)};
if (location.hash.startsWith('#rtoken=')) history.replaceState(history.state, '', ${literal(`#rtoken=${token}`)});
true;`;
