import {customTrackEvent, EVENT_ACTION, trackEvent} from '@/base/tracking';
import {getStore} from '@/store/current';
import {getMetricPenaltyTrackingCustom, selectCanceledOrderPenalty} from './metrics/penalties';

/**
 * Tracks that the home has come into view. `delivery`: true if the shop's menu is approved. `alertNotice`: keys of the
 * notices in view, separated by "|".
 */
export function trackImpressHome(delivery: boolean, newDesign: boolean, alertNotice?: string) {
  trackEvent('impression_home', {delivery});
  customTrackEvent({ec: 'mainMenu', ea: EVENT_ACTION.impress, c: {newDesign, ...(alertNotice && {alertNotice})}});
}

/** The app asks staff whether the shop opens today. */
export const trackCheckManualOpen = () =>
  customTrackEvent({ec: 'manualOpenPopup', ea: EVENT_ACTION.impress, el: 'manualOpen'});

/** Tracks a press on the shop's logo. */
export const trackPressBackButton = () =>
  customTrackEvent({ec: 'backButton', ea: EVENT_ACTION.click, c: {newDesign: true}});

/** Tracks the hint that points to the sales report. */
export const trackToolTipImpression = () =>
  customTrackEvent({
    ec: 'impressReportTooltip',
    ea: EVENT_ACTION.impress,
    el: 'reportButton',
    cd: 'manageBranch',
  });

/** A press on the banner of the government's campaign. */
export const trackOfficialHalfHalf = () =>
  customTrackEvent({ec: 'officialHalfHalfButton', ea: EVENT_ACTION.click, el: 'officialHalfHalf'});

export const trackImpressDigitalWalletBanner = (banner: object) =>
  customTrackEvent({ec: 'digitalWalletBanner', ea: EVENT_ACTION.impress, cd: 'manageBranch', c: {...banner}});

export const trackPressDigitalWalletBanner = (banner: object) =>
  customTrackEvent({ec: 'digitalWalletBanner', ea: EVENT_ACTION.click, cd: 'manageBranch', c: {...banner}});

const trackPinPress = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'manageBranch'});

// Events of the home's pins.

export const trackOnRewardCard = () => trackPinPress('rewardCardButton');
export const trackOnReport = () => trackPinPress('reportButton');
export const trackOnPromotion = () => trackPinPress('promotionButton');
export const trackOnDeal = () => trackPinPress('dealButton');
export const trackPOSSignUp = () => trackPinPress('posSignupButton');
export const trackOnHelpCenter = () => trackPinPress('helpCenterButton');
export const trackPressQrBox = () => trackPinPress('qrBoxButton');

export const trackOnServiceFee = () => customTrackEvent({ec: 'financeButton', ea: 'openPage', el: 'gpBilling'});

export const trackPressMarketplace = () => customTrackEvent({ec: 'marketplaceButton', ea: EVENT_ACTION.click});

export function trackMetricsPin(sourceScreen: string) {
  const penalty = getMetricPenaltyTrackingCustom(selectCanceledOrderPenalty(getStore().getState()));
  customTrackEvent({
    ec: 'metricDashboardButton',
    ea: EVENT_ACTION.click,
    el: 'metricDashboard',
    c: {sourceScreen, clickSource: 'metricDashboardButton', ...penalty},
  });
}

export const trackImpressLoanButtonBadge = (badge: string) =>
  customTrackEvent({ec: 'colendingOnboarding', ea: EVENT_ACTION.impress, el: 'manageBranch', c: {badge}});

export const trackClickLoanButtonBadge = (badge: string) =>
  customTrackEvent({ec: 'loanButton', ea: EVENT_ACTION.click, el: 'manageBranch', c: {badge}});
