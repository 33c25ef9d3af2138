import {facts} from '@/device/facts';

import {settings} from '../settings';

const {storePages, support} = settings;
const isIos = facts.os === 'ios';
const playStorePage = 'https://play.google.com/store/apps/details?id=';

/** Begins the address of an app in the app store. */
export const STORE_URL = isIos ? 'itms-apps://apps.apple.com/us/app' : playStorePage;

export const RATE_APP_URL = isIos ? `${storePages.ios}?ls=1&mt=8` : playStorePage + facts.appId;
export const ROAMLY_APP_URL = isIos ? storePages.deliveryAppIos : storePages.deliveryAppAndroid;
/** Store page of the platform's app for points of sale. */
export const MIXONI_MANAGER_APP_URL = isIos ? storePages.managerAppIos : storePages.managerAppAndroid;

/** The government's wallet app for merchants. */
export const TUNG_NGERN_HOME_DEEPLINK = 'tungngern://home';
export const TUNG_NGERN_APP_URL = isIos
  ? 'https://apps.apple.com/th/app/id1360191902'
  : `${playStorePage}com.ktb.merchant.tungngern`;

/** Link that calls support. Used if the gateway's configuration has none. */
export const CONTACT = {NUMBER: `tel:${support.phoneNumber}`} as const;
