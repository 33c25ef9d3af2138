import {facts} from '@/device/facts';

import {settings} from '../settings';

const {storePages, support} = settings;
const isIos = facts.os === 'ios';
const playStorePage = 'https://play.google.com/store/apps/details?id=';

/** Put an app's own path behind it. */
export const STORE_URL = isIos ? 'itms-apps://apps.apple.com/us/app' : playStorePage;

export const RATE_APP_URL = isIos ? `${storePages.ios}?ls=1&mt=8` : playStorePage + facts.appId;
export const ROAMLY_APP_URL = isIos ? storePages.deliveryAppIos : storePages.deliveryAppAndroid;
export const MIXONI_MANAGER_APP_URL = isIos ? storePages.managerAppIos : storePages.managerAppAndroid;

/** The government's wallet app for merchants, and its page for devices that don't have it. */
export const TUNG_NGERN_HOME_DEEPLINK = 'tungngern://home';
export const TUNG_NGERN_APP_URL = isIos
  ? 'https://apps.apple.com/th/app/id1360191902'
  : `${playStorePage}com.ktb.merchant.tungngern`;

/** The call to support while the server's configuration names no other. */
export const CONTACT = {NUMBER: `tel:${support.phoneNumber}`} as const;
