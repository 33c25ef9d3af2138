import {facts} from '@/device/facts';

import {settings} from '../settings';

const {storePages, support} = settings;
const isIos = facts.os === 'ios';
const playStorePage = 'https://play.google.com/store/apps/details?id=';

/** Begins the address of an app in the app store. The app's own part must follow. */
export const STORE_URL = isIos ? 'itms-apps://apps.apple.com/us/app' : playStorePage;

export const RATE_APP_URL = isIos ? `${storePages.ios}?ls=1&mt=8` : playStorePage + facts.appId;
export const ROAMLY_APP_URL = isIos ? storePages.deliveryAppIos : storePages.deliveryAppAndroid;
export const MIXONI_MANAGER_APP_URL = isIos ? storePages.managerAppIos : storePages.managerAppAndroid;

/** Opens the government's wallet app for merchants. `TUNG_NGERN_APP_URL` is its page in the app store. */
export const TUNG_NGERN_HOME_DEEPLINK = 'tungngern://home';
export const TUNG_NGERN_APP_URL = isIos
  ? 'https://apps.apple.com/th/app/id1360191902'
  : `${playStorePage}com.ktb.merchant.tungngern`;

/** Phone number of support. Used if the gateway's configuration has none. */
export const CONTACT = {NUMBER: `tel:${support.phoneNumber}`} as const;
