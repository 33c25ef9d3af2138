import * as v from '@badrap/valita';

import {number} from '@/base/shape';

import {setting, texts, thaiEnglish} from './setting';

const outage = () => v.object({message: thaiEnglish(), down: v.boolean()});

const apology = {
  en: 'We are working to resolve the issue ASAP, sorry for any inconvenience.',
  th: 'เรียนผู้ใช้งาน Kelvra Merchant App (OMX) ขณะนี้ระบบขัดข้องชั่วคราว ทีมงานกำลังเร่งแก้ไขโดยด่วน ขออภัยในความไม่สะดวกและขอบคุณค่ะ',
};

/** In lower case, as `startTracking.ts` compares them. So `startadsButton` and `newOrder` have no effect. */
const attributionEvents = [
  'clickfloatinggpbutton',
  'clickbannergpsignup',
  'clickgpsignupbutton',
  'clickgpsighupfinishbutton',
  'clickonboardinggpsignupbutton',
  'floatinggpbutton',
  'floatinggpbuttonfinish',
  'floatinggpbuttonimp',
  'bannergpsignup',
  'gpsignupbutton',
  'gpsighupfinishbutton',
  'onboardinggpsignupbutton',
  'onboardinggpsignupbuttonfinish',
  'deeplinkgpimp',
  'deeplinkgpsuccess',
  'gpsignupsuccess',
  'gpsignupsuccessfood',
  'gpsignupsuccessmart',
  'foodbizselect',
  'martbizselect',
  'gpsignupstart',
  'onboardingendnongpclickgp',
  'selectpackage',
  'posbanner',
  'viewpackagelist',
  'viewpackagefrompromotionsection',
  'viewpackagefromtestimonialsection',
  'viewpackagefromfeaturesection',
  'viewpackagefromconditionsection',
  'mainlanding',
  'checkoutnext',
  'checkoutconfirm',
  'depositqr',
  'successviewstatus',
  'zel',
  'editrestaurantphotos',
  'impressionannouncement',
  'clickannouncement',
  'selfmenupromotionbutton',
  'minimumpurchasepromotionbutton',
  'campaignbutton',
  'editworkinghours',
  'addmenubutton',
  'editmenuitem',
  'menuswitchbutton',
  'editmenugroup',
  'taboption',
  'notificationsoundsetting',
  'autocallsetting',
  'opendelivery',
  'allcontract',
  'editaddress',
  'setholiday',
  'editholiday',
  'editdeliveryhours',
  'bankaccountinfo',
  'helpcenter',
  'startadsButton',
  'copylinkdelivery',
  'copylinkkelvra',
  'enablerewardcard',
  'qrmenusettings',
  'metricdashboard',
  'newOrder',
  'impressionorderhistory',
  'submitquickmenubutton',
  'createcokeprofinish',
  'addamentities',
  'editamentities',
  'impression_order',
  'loginstartregister',
  'impression_home',
  'installmentbutton',
  'paymentbutton',
  'impressfinancereport',
];

/** Remote settings for error reports, tracking, logs, outages and the support chat. */
export const appKeys = {
  /** Range of app versions that report errors. */
  sentryMinVersion: setting(v.string, '>=11.20230424.0'),
  /** Analytics events that also go to the attribution service. */
  allowedAppsflyerTracking: setting(texts, attributionEvents),
  /** The activity log writes to its file after this many entries. */
  userAction: setting(number, 50),
  /** If off, terminals load the gateway's configuration every minute. */
  refreshConfigDisable: setting(v.boolean, true),
  /** If off, the app calls support by phone instead of opening the chat. */
  isSalesforceChat: setting(v.boolean, true),
  serverDownConfig: setting(() => outage().extend({food: outage(), mart: outage()}), {
    down: false,
    message: apology,
    food: {down: false, message: apology},
    mart: {down: false, message: apology},
  }),
};
