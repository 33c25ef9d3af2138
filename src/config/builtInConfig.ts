/*
 * Assembles one constant of default values when the module is first imported, from the app's
 * settings, the environment of the build and the addresses that `siteUrl` makes. The constants at
 * the top hold what several fields share, so that one edit reaches them all. Nothing is computed
 * again later: a change of the settings at run time wouldn't show in the fields copied here.
 * Readers find values by field name, as `UnleashProvider` does with `unleashProxyClientKey` in the
 * store, so a renamed field must be renamed there too. Units differ from field to field, such as
 * seconds, days, milliseconds and ratios, so look at the name before you change a number.
 */
import {appEnvironment} from '@/base/build';
import {settings} from '@/base/settings';

import {siteUrl} from './sites';

/**
 * These three are the same in every environment, unlike the broker and the key of the feature
 * flags. One value can feed several fields: `support.phoneNumber` ends up in `contactUri` with
 * `tel:` in front, in `contactFallbackMessage` within a sentence, and in `supportPhoneNumber` as
 * it is. So it has to be written in a form that suits both a dialler link and a text that people
 * read.
 */
const {support, attribution, captchaSiteKey} = settings;
/**
 * Each environment needs its own entry in `settings.broker`. If one were missing, `broker.server`
 * below would throw during the import, and no module that imports `CONFIG` could load. A missing
 * key for the feature flags is milder: the field would be undefined, and `UnleashProvider` doesn't
 * pass an empty key on. So add the broker entry first when you add an environment.
 */
const broker = settings.broker[appEnvironment];
/**
 * Must stay without a query, because `feedback` appends its own, starting with `?subject=`, while
 * `supportUnavailableFallback` uses the link as it is. Text in such a query has to be
 * percent-encoded: `DPQ%20Support` arrives as "DPQ Support", and a bare `&` within the subject
 * would start the next field. `contactSubject` and `contactBody` hold the same encoded texts, so
 * change them together with `feedback`.
 */
const mailToSupport = `mailto:${support.email}`;
/**
 * A single version, used for both iOS and Android. Semver compares its parts as numbers from left
 * to right, so the middle part decides between two versions that both start with 11. Keep three
 * parts without leading zeros, or semver no longer accepts the text as a version.
 */
const updatedVersion = '11.20240826.1';
/**
 * A semver range, not a version, because of the `>=`. 11.20240826.1 is within it, as 20240826 is
 * above 20230815, but 11.20230814.9 is not: the last part counts only if the middle ones are
 * equal. Don't pass this text to `isVersionAllowed`. That function takes a plain version and
 * returns true for a text that is none, so every app would pass. Keep `updatedVersion` within the
 * range when you raise it.
 */
const allowedVersions = '>=11.20230815.1';
/**
 * The folder of four pages: two documents, each in Thai and English. It starts with a slash, like
 * the other paths given to `siteUrl`, and ends without one, because each field adds `/` and the
 * file name. If the folder moves, all four addresses follow, so the files must be there under the
 * same names.
 */
const consentDocuments = '/non-prod/omx-consent-documents/omx-sensitive-information-collecting';

/**
 * The fallback for the gateway's configuration: replaces `omxConfig` or `dpqConfig` if that one is missing there. Both
 * names mean this app.
 */
export const CONFIG = {
  omxConfig: {
    // Versions of the app
    versionCurrentIos: updatedVersion,
    versionCurrentAndroid: updatedVersion,
    versionAllowedIos: allowedVersions,
    versionAllowedAndroid: allowedVersions,

    // Orders
    orderAcceptDurationSecond: 315,
    mqttServer: broker.server,
    mqttBaseTopic: broker.baseTopic,
    mqttKeepAlive: 240,

    // Sign-up and contracts
    register: siteUrl('signUp', '/business/form?ref=dpq-app&delivery=true&dpq=true'),
    ePaymentContract: siteUrl('contract'),
    gpConsentUrl: siteUrl('contract', '/gp/contract-consent'),
    qxDeliveryTermsConditionsUrl: siteUrl('guide', '/delivery-terms'),
    corvipayKymUrl: siteUrl('wallet', '/omx/kym'),

    // Consents and captcha
    pdpaUrl: siteUrl('privacy'),
    personalDataUrlTh: siteUrl('documents', `${consentDocuments}/personal-data-th.html`),
    personalDataUrlEn: siteUrl('documents', `${consentDocuments}/personal-data-en.html`),
    trustedPartnerUrlTh: siteUrl('documents', `${consentDocuments}/trusted-partner-th.html`),
    trustedPartnerUrlEn: siteUrl('documents', `${consentDocuments}/trusted-partner-en.html`),
    captchaSiteKeyWeb: captchaSiteKey,
    captchaBaseUrl: siteUrl('auth'),

    // Points of sale and reports
    webviewPosSubscriptionUrl: siteUrl('merchant', '/merchant/pos-subscription/description'),
    webviewPosSubscriptionRegistrationUrl: siteUrl('merchant', '/merchant/pos-subscription/registration'),
    webviewPosSubscriptionChangeSwPackageUrl: siteUrl('merchant', '/merchant/pos-subscription/change-sw-package'),
    webviewPosSubscriptionDetailUrl: siteUrl('merchant', '/merchant/pos-subscription/detail'),
    webviewPosContractUrl: siteUrl('merchant', '/merchant/pos-subscription/contract'),
    kelvraPosManagerUrl: siteUrl('posManagerApp'),
    posSaleReportUrl: siteUrl('manager', '/report-pos'),
    omxSaleReportUrl: siteUrl('manager', '/report'),
    omxManagerSaleReport: siteUrl('manager', '/report/sales'),
    omxManagerUrl: siteUrl('manager'),
    /** Chat that sends the daily sales report. */
    zelReportUrl: siteUrl('chatAccount', '?ref=OMX-report'),

    // Loans and finance
    financeUrl: siteUrl('finance'),
    colendingUrl: siteUrl('coLending'),
    loanDeepLinkUrl: siteUrl('loan'),
    loanBannerImageUrl: siteUrl('images', '/loan-banner.png'),
    loanToastDismissMaximumCount: 3,
    loanToastDismissDateInterval: 2,

    // Promotions and advertising
    minPurchasePromotionUrl: siteUrl('merchantHelp', '/article/bill-promotions'),
    restaurantCrmCampaignUrl: siteUrl('merchantHelp', '/article/crm-campaigns'),
    restaurantUserChoiceUrl: siteUrl('guide', '/user-choice'),
    advertisementReportUrl: siteUrl('ads', '/merchant/business/'),
    adManagerUrl: siteUrl('ads', '/merchant/ad-manager/'),
    governmentCampaignWarning: siteUrl('images', '/government-campaign-warning.png'),
    governmentCampaignYCYD: siteUrl('images', '/government-campaign-ycyd.png'),
    governmentCampaignKLK: siteUrl('images', '/government-campaign-klk.png'),
    marketplaceUrl: siteUrl('marketplace'),

    // Photos of menu items
    foodImageUrl: siteUrl('guide', '/food-photos'),
    defaultProductPhotoRestrictCategoryEnable: true,
    // The ids have a space in front, as in the gateway's configuration: trim them.
    defaultProductPhotoAllowedCategoryIds: '5002, 5001, 5008, 5022, 5012, 5004, 5019, 5017, 5014, 5003, 5016'.split(
      ',',
    ),

    // Support
    contactUri: `tel:${support.phoneNumber}`,
    contactType: 'CORVI',
    feedback: `${mailToSupport}?subject=DPQ%20Support&body=Sent%20with%20DPQ`,
    contactEmail: support.email,
    contactSubject: 'DPQ%20Support',
    contactBody: 'Sent%20with%20DPQ',
    salesForcePreChatUrl: support.preChatUrl,
    salesForcePostChatUrl: support.postChatUrl,
    salesForceOrgId: support.orgId,
    salesForceButtonId: support.buttonId,
    salesForceDeploymentId: support.deploymentId,
    salesForceLiveAgentPod: support.liveAgentPod,
    tutorialVdoUrl: siteUrl('tutorials', '/videos'),
    tutorialPdfUrl: siteUrl('tutorials', '/slides'),
    zendeskFaq1LabelTh: 'หาร้านไม่เจอบนแอป Roamly',
    zendeskFaq1LabelEn: "Why can't I find my restaurant on Roamly app",
    zendeskFaq1ArticleUrl: siteUrl('help', '/articles/find-my-restaurant'),
    zendeskFaq2LabelTh: 'วิธีจัดการข้อมูลร้าน',
    zendeskFaq2LabelEn: 'How can I manage my restaurant information such as menu, profile, promotion, etc.',
    zendeskFaq2ArticleUrl: siteUrl('help', '/articles/manage-my-restaurant'),
    zendeskFaq3LabelTh: 'วงเงิน Roamly ให้ยืม',
    zendeskFaq3LabelEn: 'วงเงิน Roamly ให้ยืม',
    zendeskFaq3ArticleUrl: siteUrl('help', '/sections/loans'),
    zendeskOtherFaqArticleUrl: siteUrl('help', '/articles'),
    dayOfDisableCSatSurvey: 7,

    // The app itself
    omxWebviewDomains: [
      siteUrl('contract'),
      siteUrl('merchant'),
      siteUrl('manager'),
      siteUrl('finance'),
      siteUrl('bnpl'),
      siteUrl('ads'),
      siteUrl('signUp'),
      siteUrl('wallet'),
      siteUrl('coLending'),
      siteUrl('marketplace'),
    ],
    omxLocalizedUrl: siteUrl('translations'),
    appsFlyerDevKey: attribution.key,
    iosAppId: attribution.iosAppId,

    // Unused, but web pages at these addresses count as the platform's.
    contactCorvi: siteUrl('chatAccount'),
    gpUrl: siteUrl('signUp', '/business/form?gp=true'),
    businessTvw: siteUrl('wallet', '/business'),
    gpProd: siteUrl('signUp', '/gp'),
    gpBeta: siteUrl('signUp', '/gp'),
    gpDev: siteUrl('signUp', '/gp'),
    supportCorviUrl: siteUrl('chatAccount'),
    ePaymentDescriptionUrl: siteUrl('help', '/e-payment'),
    ePaymentBenefitUrl: siteUrl('help', '/e-payment/benefits'),
    merchantAdUrl: siteUrl('ads'),
    merchantPosUrl: siteUrl('merchant'),
    webviewSmartMenuUrl: siteUrl('merchant', '/merchant/smartmenu/menu'),
    omxManagerMenuReport: siteUrl('manager', '/report/menus'),
    zendeskSupportUrl: siteUrl('help'),
    posSubscriptionFaq: siteUrl('help', '/articles/pos-subscription'),
    posSubscriptionFaqCorviUrl: siteUrl('chatAccount', '?ref=pos'),
    halfHalfUrl: siteUrl('guide', '/half-half'),
    posWebUrl: siteUrl('posWeb', '/th/menu'),
    financeFaqUrl: siteUrl('help', '/articles/finance'),
    reportDriverUrl: siteUrl(
      'help',
      '/report-driver?order=ORDERID&restaurant=RESTID&restaurantName=RESTNAME&driver=DRIVERNAME',
    ),

    // Unused.
    contactFallbackMessage: `กรุณาโทรติดต่อฝ่ายดูแลร้านค้าที่หมายเลข ${support.phoneNumber}`,
    supportUnavailableTimeFrom: '24.00',
    supportUnavailableTimeTo: '06.00',
    supportUnavailableFallback: mailToSupport,
    jFestival: false,
    supportCorvi: '',
    supportPhoneNumber: support.phoneNumber,
    googleAPIKey: '',
    searchPreviewSeqGroup: 'VelmoScore',
  },
  dpqConfig: {
    cancelAfterManualAcceptEnabled: true,
    customOrderNotificationSoundEnabled: true,
    maxServiceChargeRatio: 0.1,
    /** 6 January 2022, midnight in Thailand. */
    reportVerifyTime: 1641402000000,
    unleashProxyClientKey: settings.flags.clientKey[appEnvironment],
    /** In days. */
    userDeletionDayPeriod: 90,
    /** Only the text "true" turns the captcha on. */
    omxCaptchaEnabled: 'false',
    /** Only shown in the developer menu. */
    omxMigrateFeatureFlag: {
      acknowledgeNotificationAllowedVersion: '10.20221025.0',
      adDailyCreditAllowedVersion: '10.20230327.0',
      businessFeatureSettingAllowedVersion: '10.20240116.0',
      businessInformationAllowedVersion: '10.20240213.0',
      createTestOrderAllowedVersion: '10.20230227.0',
      getBusinessBannersAllowedVersion: '10.20230127.0',
      getDefaultPhotoAllowedVersion: '10.20230313.0',
      getOrderByIdAllowedVersion: '10.20221107.0',
      getOrderCompensationAllowedVersion: '10.20230313.0',
      getOrderCountAllowedVersion: '10.20221107.0',
      getRegionAddressAllowedVersion: '10.20230327.0',
      gpReportSummaryAllowedVersion: '10.20221107.0',
      inboxMessageAllowedVersion: '10.20230327.0',
      insightAlertAllowedVersion: '10.20221121.0',
      listOrdersAllowedVersion: '10.20221107.0',
      orderStateAllowedVersion: '10.20230313.0',
      posSubChangeSwPackageAllowedVersion: '10.20991231.0',
      reviewAllowedVersion: '10.20230213.0',
      updateFoodOrderItemAllowedVersion: '10.20230327.0',
      updateSelfMenuPromotionStatusAllowedVersion: '10.20230327.0',
      uploadPhotoAllowedVersion: '10.20230313.0',
      userCodeVerificationAllowedVersion: '10.20230313.0',
      userDeletionAllowedVersion: '10.20230227.0',
    },

    // Unused.
    autoAcceptEnabled: true,
    loanWhitelistedBusinesses: '',
    vatRatio: 0.07,
  },
};
