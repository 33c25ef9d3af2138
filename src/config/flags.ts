import * as v from '@badrap/valita';
import gte from 'semver/functions/gte';
import valid from 'semver/functions/valid';

import {isE2E} from '@/base/build';
import {tryRead} from '@/base/shape';
import {isVersionAllowed} from '@/base/version';
import {facts} from '@/device/facts';

import {getUnleashToggle, getUnleashVariant} from './flagClient';
import {useFlags} from './flagHooks';
import type {KillableFeature, KillSwitch, VersionFeature, VersionFlag} from './flagNames';

// Read a flag whenever you need it, and don't keep its value: it is off until the flags are loaded, and can change at
// any time.

/** True if this version of the app may use the feature. False if the flag has no valid version. */
export function isFeatureFlagEnabled(flag: VersionFlag): boolean {
  const minVersion = getUnleashVariant(flag);
  return typeof minVersion === 'string' && valid(minVersion) !== null && gte(facts.appVersion, minVersion);
}

export const useFeatureFlagEnabled = (flag: VersionFlag) => useFlags(() => isFeatureFlagEnabled(flag));

/** True if the kill switch is on, so that the feature is off. */
export const getFeatureDisabled = (flag: KillSwitch): boolean => getUnleashToggle(flag);

export const useFeatureDisabled = (flag: KillSwitch) => useFlags(() => getFeatureDisabled(flag));

/** Returns `[getValue, useValue]`: a function for code outside components, and a hook. */
const readers = (read: () => boolean) => [read, () => useFlags(read)] as const;

const versionFlag = (feature: VersionFeature) =>
  readers(() => isFeatureFlagEnabled(`dpq.omx-app.${feature}.allowed-version`));

const notKilled = (feature: KillableFeature) => readers(() => !getFeatureDisabled(`dpq.omx-app.${feature}.disabled`));

const killableVersionFlag = (feature: KillableFeature & VersionFeature) =>
  readers(
    () =>
      isFeatureFlagEnabled(`dpq.omx-app.${feature}.allowed-version`) &&
      !getFeatureDisabled(`dpq.omx-app.${feature}.disabled`),
  );

/** Protection against screenshots. Off in end-to-end tests, which take screenshots. */
const captureProtection = (feature: VersionFeature) =>
  readers(() => !isE2E() && isFeatureFlagEnabled(`dpq.omx-app.${feature}.allowed-version`));

export const [, useBadgeTotalMenuAllowed] = versionFlag('badge-total-menu-in-group');
export const [getCampaignPenetrationEnabled, useCampaignPenetrationEnabled] = versionFlag('campaign-penetration');
/** The hook is unused. */
export const [getCokeComboCorrectPrefixEnabled, useCokeComboCorrectPrefixEnabled] =
  versionFlag('coke-combo-correct-prefix');
export const [getComboPromotionMultichannelEnabled, useComboPromotionMultichannelEnabled] = versionFlag(
  'combo-promotion-multichannel-price',
);
/** The hook is unused. */
export const [getComplainsOptimizeEnabled, useComplainsOptimizeEnabled] = versionFlag('complains-optimize');
export const [, useDefaultAllowsInlineMediaPlaybackAsEnabled] = versionFlag('default-allows-inlines-media-playback');
export const [, useDigitalWalletBannerEnabled] = versionFlag('digital-wallet-banner');
export const [, useDisputableTooltipEnabled] = versionFlag('disputable-tooltip');
export const [getDriverArrivedVisibleEnabled, useDriverArrivedVisibleEnabled] =
  versionFlag('driver-arrival-time-visible');
export const [, useIsFilterPartnerGroup] = versionFlag('filter-partner-menu-group');
/** The hook is unused. */
export const [getFixCreateMenuItemDeprecatedEnabled, useFixCreateMenuItemDeprecatedEnabled] = versionFlag(
  'fix-create-menu-item-deprecated-field',
);
/** Decides whether the print records of orders that a device has accepted are deleted when the orders end. */
export const [isAutoPrintReceiptClientEnabled] = versionFlag('fix-duplicate-print-auto-accept-client');
/** Only the hook is used. */
export const [getFixTooltipOverflowEnabled, useFixTooltipOverflowEnabled] = versionFlag('fix-tooltip-overflow');
export const [getForceShowNotificationEnabled] = versionFlag('force-show-notification');
export const [getIsGovernmentCampaignEnabled, useGovernmentCampaignEnabled] = versionFlag('government-campaign');
export const [getIsImproveRestaurantLogoLoadingEnabled] = versionFlag('improve-restaurant-logo-loading');
export const [getIsLockPrintQueueStorageEnabled] = versionFlag('lock-print-queue-storage');
/** Rules for items whose required option is sold out. */
export const [getUnavailableOptionEnabled, useManageRequiredOptionEnabled] = versionFlag(
  'manage-unavailable-required-option',
);
/** The hook is unused. */
export const [getMenuBundleCorrectPrefixEnabled, useMenuBundleCorrectPrefixEnabled] =
  versionFlag('menu-bundle-correct-prefix');
export const [, useMerchantRankUpdateEnabled] = versionFlag('merchant-rank-update');
/** Only the hook is used. */
export const [getIsNewCustomerBadgeEnabled, useIsNewCustomerBadgeEnabled] = versionFlag('new-customer-badge');
export const [, useIsNoRushBadgeEnabled] = versionFlag('no-rush-badge');
/** Opens new versions of the GP contract. */
export const [, useGPContractNovateEnabled] = versionFlag('novate-gp-contract');
export const [getOpenDeeplinkFromNotificationEnabled] = versionFlag('open-deeplink-from-notification');
export const [getPrintRTPQrCodeEnabled] = versionFlag('print-rtp-qr-code');
export const [, useQRBoxAdsToastEnabled] = versionFlag('qr-box-ads');
/** The hook is unused. */
export const [getReduceOrderReadCallEnabled, useReduceOrderReadCallEnabled] = versionFlag('reduce-order-read-call');
export const [, useRefactorMqttSubscriptionConnectionEnabled] = versionFlag('refactor-mqtt-subscription-connection');
/**
 * Despite its name, decides what pages show until their data is loaded, and whether failed permissions count as an
 * error of the start page.
 */
export const [getRefactorShowErrorPopupLogicEnabled, useRefactorShowErrorPopupLogicEnabled] = versionFlag(
  'refactor-show-error-popup-logic',
);
export const [getRemoveCancelOrderLimitEnabled, useRemoveCancelOrderLimitEnabled] = versionFlag(
  'remove-cancel-quota-time-limit',
);
/** The hook is unused. */
export const [getRemoveCancelQuotaToastEnabled, useRemoveCancelQuotaToastEnabled] =
  versionFlag('remove-cancel-quota-toast');
/** Only the hook is used. */
export const [getRevampHomePageEnabled, useRevampHomePageEnabled] = versionFlag('revamp-home-page');
export const [, useRevampShareEnabled] = versionFlag('revamp-share');
export const [, useReviseAppealComplain] = versionFlag('revise-appeal-complain');
export const [, useReviseOrderDetailEnabled] = versionFlag('revise-order-detail-page');
export const [, useRevisedOrderItemEnabled] = versionFlag('revised-order-item');
export const [, useReadyToPickupConfirmationPopupEnabled] = versionFlag('rtp-confirmation-popup');
/** The hook is unused. */
export const [getSalesforceMessagingInAppEnabled, useSalesforceMessagingInAppEnabled] =
  versionFlag('salesforce-messaging-in-app');
/** Only the hook is used. */
export const [isBadgeMerchantUiEnabled, useBadgeMerchantUiEnabled] = versionFlag('update-badge-to-merchant-ui');
export const [getNetinfoInternetReachable, useNetinfoInternetReachable] = versionFlag(
  'update-netinfo-state-to-internet-reachable',
);

export const [, useChineseLanguageEnabled] = notKilled('chinese-language');
export const [, useGPContractBackHiddenEnabled] = notKilled('gp-contract-back-hidden');
/** The home shows a spinner while it looks for a new GP contract. */
export const [, useWhitelistNovateLoadingEnabled] = notKilled('loading-novate');
export const [, useTodaySalesEnabled] = notKilled('revamp-today-sales');

export const [, useHomeBannerEnabled] = killableVersionFlag('revamp-homepage-banner');
export const [, useSearchLocalFeatureEnabled] = killableVersionFlag('search-menu-local');

export const [, useCorvipayDigitalWalletEnabled] = captureProtection('corvipay-digitalwallet-screen-secure');
export const [, useCorvipayMerchantSecureScreenEnabled] = captureProtection('corvipay-merchant-secure-screen');
export const [, useLoginSecureEnabled] = captureProtection('login-screen-secure');

export const [, useAdsStatusEnabled] = readers(
  () => isE2E() || !getFeatureDisabled('dpq.omx-app.revamp-ads-status.disabled'),
);

/** True on Android 12 if the flag is on: animated tooltips don't work there. */
export const [, useHideTooltipAnimation] = readers(
  () =>
    facts.os === 'android' &&
    Number.parseInt(facts.osVersion, 10) === 12 &&
    isFeatureFlagEnabled('dpq.omx-app.hide-tooltip-animation-android-12.allowed-version'),
);

/** Also on if the flag has no valid version. */
export const [, useRecommendCampaignEnabled] = readers(() => {
  const minVersion = getUnleashVariant('dpq.omx-app.recommend-campaign.allowed-version');
  return typeof minVersion !== 'string' || isVersionAllowed(minVersion);
});

const ReportRevamp = v.object({allowedVersion: v.string()});

/** Also on if the flag has no valid version. */
export const [, useReportRevampEnabled] = readers(() => {
  const config = tryRead(ReportRevamp, getUnleashVariant('dpq.omx-app.mkt-tool-report-revamp.config-json'));
  return isVersionAllowed(config?.allowedVersion);
});

export type HighlightedEntryPointType = 'ICON' | 'BANNER';

/** The home shows campaigns and advertisements as small cards (ICON) or tall ones (BANNER). */
export const useHighlightEntryPoint = (): HighlightedEntryPointType =>
  useFlags(() => ((getUnleashVariant('dpq.omx-app.highlighted-entry-point') ?? 'ICON') === 'ICON' ? 'ICON' : 'BANNER'));
