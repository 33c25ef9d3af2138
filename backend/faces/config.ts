/*
 * Builds the configuration that the app loads from the backend, and serves the PNG pictures that
 * pages and records link to. The web addresses in it are derived from the backend's own base
 * address, so the app stays on this server when it opens them. One configuration can serve all
 * callers: for browsers, a changed copy with another MQTT address is made per call. Pictures come
 * from two places, a fixed table of names and the folder of the world's pictures.
 */
import {existsSync, readFileSync} from 'node:fs';
import {basename, join} from 'node:path';
import {Refusal} from '../answers/types';
import {type Call, Reply} from '../server/call';
import {picture, SET_PICTURE} from '../world/picture';

/** One of the two records in the response to "omx/config". */
export type ConfigHalf = Record<string, unknown>;

export interface ServerConfig {
  /**
   * Holds the addresses, contact data and version limits. The MQTT address is in this half, so
   * configFor copies this half as well as the outer object. A change in place would give the
   * web-socket address to all later callers.
   */
  omxConfig: ConfigHalf;
  /**
   * Holds switches and limits. Values keep the type that they are written with: omxCaptchaEnabled
   * is the text "false", which JavaScript treats as true in a plain condition.
   */
  dpqConfig: ConfigHalf;
}

/**
 * Where this backend can be reached. The values are passed in, so nothing below depends on a fixed
 * host or port.
 */
interface Addresses {
  /** Ends in "/". */
  url: string;
  /**
   * For clients that connect to MQTT directly. Calls with an Origin header get a different address
   * from configFor.
   */
  mqttServer: string;
  mqttBaseTopic: string;
}

/** Returns the response to "omx/config". Addresses of the platform's web sites lead to stand-ins at "web/<name>". */
export function serverConfig({url, mqttServer, mqttBaseTopic}: Addresses): ServerConfig {
  // Only joins text, so the base address must bring its final slash and the path must not begin
  // with one: "help/1" becomes the base address followed by "web/help/1".
  const page = (path: string) => `${url}web/${path}`;
  // A complete tel: URI, because the field contactUri takes a link and not a bare number.
  const phone = 'tel:+6621059000';

  // The base address is also used without its last character, as the one entry of
  // omxWebviewDomains. This removes the final slash, and without that slash it would cut into the
  // host or port. Units differ between fields: orderAcceptDurationSecond is in seconds, so 315 is
  // 5 minutes and 15 seconds, while maxServiceChargeRatio is a fraction, so 0.1 is 10 percent.
  return {
    omxConfig: {
      contactUri: phone,
      contactEmail: 'support@merchant.example',
      contactSubject: 'DPQ%20Support',
      contactBody: 'Sent%20with%20DPQ',
      versionCurrentIos: '11.20240826.1',
      versionCurrentAndroid: '11.20240826.1',
      versionAllowedIos: '>=11.20230815.1',
      versionAllowedAndroid: '>=11.20230815.1',
      orderAcceptDurationSecond: 315,
      mqttServer,
      mqttBaseTopic,
      mqttKeepAlive: 240,
      omxLocalizedUrl: `${url}translations`,
      omxWebviewDomains: [url.slice(0, -1)],
      dayOfDisableCSatSurvey: 7,
      loanToastDismissMaximumCount: 3,
      loanToastDismissDateInterval: 2,
      martPharmacyId: 5022,
      martPharmacyMenuForm: page('pharmacy-menu'),
      defaultProductPhotoRestrictCategoryEnable: true,
      defaultProductPhotoAllowedCategoryIds: [
        '51',
        '5002',
        '5001',
        '5008',
        '5022',
        '5012',
        '5004',
        '5019',
        '5017',
        '5014',
        '5003',
        '5016',
      ],

      register: page('sign-up'),
      ePaymentContract: page('contract'),
      tutorialVdoUrl: page('tutorial/videos'),
      tutorialPdfUrl: page('tutorial/slides'),
      webviewSmartMenuUrl: page('merchant/smartmenu/menu'),
      webviewPosSubscriptionUrl: page('merchant/pos-subscription/description'),
      webviewPosSubscriptionRegistrationUrl: page('merchant/pos-subscription/registration'),
      webviewPosSubscriptionChangeSwPackageUrl: page('merchant/pos-subscription/change-sw-package'),
      webviewPosSubscriptionDetailUrl: page('merchant/pos-subscription/detail'),
      webviewPosContractUrl: page('merchant/pos-subscription/contract'),
      omxManagerSaleReport: page('manager/report/sales'),
      omxManagerUrl: page('manager'),
      zendeskSupportUrl: page('help'),
      zendeskFaq1LabelTh: 'หาร้านไม่เจอบนแอป Roamly',
      zendeskFaq1LabelEn: "Why can't I find my restaurant on Roamly app",
      zendeskFaq1ArticleUrl: page('help/1'),
      zendeskFaq2LabelTh: 'วิธีจัดการข้อมูลร้าน',
      zendeskFaq2LabelEn: 'How can I manage my restaurant information such as menu, profile, promotion, etc.',
      zendeskFaq2ArticleUrl: page('help/2'),
      zendeskFaq3LabelTh: 'วงเงิน Roamly ให้ยืม',
      zendeskFaq3LabelEn: 'วงเงิน Roamly ให้ยืม',
      zendeskFaq3ArticleUrl: page('help/3'),
      zendeskOtherFaqArticleUrl: page('help/other'),
      advertisementReportUrl: page('ads/merchant/business/'),
      adManagerUrl: page('ads/merchant/ad-manager/'),
      foodImageUrl: page('guide/food-photos'),
      zelReportUrl: page('chat/report'),
      gpConsentUrl: page('contract/gp/contract-consent'),
      governmentCampaignWarning: page('images/government-campaign-warning.png'),
      governmentCampaignYCYD: page('images/government-campaign-ycyd.png'),
      governmentCampaignKLK: page('images/government-campaign-klk.png'),
      salesForcePreChatUrl: page('chat/prechat'),
      salesForcePostChatUrl: page('chat/postchat'),
      restaurantCrmCampaignUrl: page('help/crm'),
      restaurantUserChoiceUrl: page('guide/user-choice'),
      qxDeliveryTermsConditionsUrl: page('delivery/terms'),
      posSaleReportUrl: page('manager/report-pos'),
      omxSaleReportUrl: page('manager/report'),
      minPurchasePromotionUrl: page('help/minimum-purchase'),
      financeUrl: page('finance'),
      loanDeepLinkUrl: page('loan/status'),
      loanBannerImageUrl: picture('💰'),
      colendingUrl: page('colending'),
      kelvraPosManagerUrl: page('pos-manager'),
      marketplaceUrl: page('marketplace'),
      roamlyDealUrl: page('roamly'),
      corvipayMerchantWebUrl: page('corvipay'),
      corvipayKymUrl: page('corvipay/omx/kym'),
      pdpaUrl: page('privacy'),
      personalDataUrlTh: page('consent/personal-data-th'),
      personalDataUrlEn: page('consent/personal-data-en'),
      trustedPartnerUrlTh: page('consent/trusted-partner-th'),
      trustedPartnerUrlEn: page('consent/trusted-partner-en'),
    },
    dpqConfig: {
      cancelAfterManualAcceptEnabled: true,
      customOrderNotificationSoundEnabled: true,
      maxServiceChargeRatio: 0.1,
      reportVerifyTime: 1641402000000,
      // The backend accepts any key for the feature flags, but without a key the app doesn't load them.
      unleashProxyClientKey: 'any-key-will-do',
      userDeletionDayPeriod: 90,
      omxCaptchaEnabled: 'false',
      // First app versions that may use two server features, for the list in the developer tools. This app may use the
      // first feature, but not yet the second.
      omxMigrateFeatureFlag: {
        getOrderByIdAllowedVersion: '10.20221107.0',
        updateOrderAllowedVersion: '99.20300101.0',
      },
    },
  };
}

/** Browsers can't connect to MQTT over TLS, so they get the web-socket address. Only browsers send an Origin header. */
export const configFor = (config: ServerConfig, call: Call, webSocketUrl: string): ServerConfig =>
  call.request.headers.origin ? {...config, omxConfig: {...config.omxConfig, mqttServer: webSocketUrl}} : config;

/**
 * Relative to the folder of this module, since webPicture joins it with __dirname. If the module
 * moves, this path and those in the table must change with it.
 */
const PRINTED = '../../assets/printing';

/** Pictures at "web/images/<name>". The pictures for tickets of government campaigns come from the app's assets. */
const sitePictures: Record<string, string> = {
  'government-campaign-warning.png': `${PRINTED}/YCYD_WARNING.png`,
  'government-campaign-ycyd.png': `${PRINTED}/YCYD_LOGO.png`,
  'government-campaign-klk.png': `${PRINTED}/KLK_LOGO.png`,
  'role-permissions.png': '../world/pictures/role-permissions.png',
  'role-permissions-pos.png': '../world/pictures/role-permissions-pos.png',
  'menu-bundle.png': `../world/pictures/${SET_PICTURE}`,
};

export function webPicture({params}: Call) {
  // The requested name is a key of the table and doesn't become part of the path. So the public
  // name can differ from the file's: "menu-bundle.png" reads the file that SET_PICTURE names.
  const file = sitePictures[params.name ?? ''];
  if (!file) {
    throw new Refusal(404, `No picture "${params.name}"`);
  }
  // The file is read at each request, so a replaced picture appears without a restart. Each entry
  // of the table must point to an existing file, or the read throws.
  return new Reply(200, readFileSync(join(__dirname, file)), {'Content-Type': 'image/png'});
}

/**
 * Serves the world's pictures by file name, without a table: a new PNG in the folder is available
 * at once.
 */
export function worldPicture({params}: Call) {
  // Keeps only the last part of the name, so "a/b/cat.png" becomes "cat.png" and the read stays in
  // the pictures folder.
  const file = join(__dirname, '../world/pictures', basename(params.name ?? ''));
  // Without a name, the path is the folder itself. It has no ".png" at its end, so this gives a
  // 404 and not a failed read. The ending also has to match because the response always says
  // image/png.
  if (!file.endsWith('.png') || !existsSync(file)) {
    throw new Refusal(404, `No picture "${params.name}"`);
  }
  return new Reply(200, readFileSync(file), {'Content-Type': 'image/png'});
}
