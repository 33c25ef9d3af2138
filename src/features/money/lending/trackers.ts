/*
 * Builds the analytics events for the lending banners, popups and pages. The exports all go
 * through `trackImpress` or `trackClick`, which set the action and a default category, so callers
 * pass at most a label or a loan value.
 */
import {customTrackEvent, EVENT_ACTION, type TrackingEvent} from '@/base/tracking';

/**
 * `more` is spread last, so its fields win over the defaults. Without it the event has no label at
 * all.
 */
const trackImpress = (more?: Partial<TrackingEvent>) =>
  customTrackEvent({ec: 'colendingOnboarding', ea: EVENT_ACTION.impress, ...more});
const trackClick = (label: string, category = 'colendingOnboarding') =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: label});

/**
 * Without `clickCategory`, `undefined` reaches `trackClick` and its default applies. So a click on
 * `trackApplyColendingPopup` has the category 'colendingOnboarding', and one on
 * `trackFinalApplyPopup` has 'colendingOnboardingClick'. Impressions have 'colendingOnboarding' in
 * both cases.
 */
const bannerTracker = (label: string, clickCategory?: string) => ({
  impress: () => trackImpress({el: label}),
  click: () => trackClick(label, clickCategory),
});

export const trackApplyColendingPopup = bannerTracker('applyColendingPopup');
/** Unused. */
export const trackApplyColendingQTBanner = bannerTracker('applyColendingPopupQT');
export const trackWaitingDataSharingPopup = bannerTracker('waitingDataSharingPopup', 'colendingOnboardingClick');
export const trackFinalApplyPopup = bannerTracker('finalApplyColendingPopup', 'colendingOnboardingClick');

// For the banner inside the loan's description, which can't be pressed.
export const trackImpressWaitDataSharingPopup = {
  impress: (loanValue: string) => trackImpress({el: 'waitingDataSharingPopup', ev: loanValue}),
};
/**
 * The label differs from that of `trackFinalApplyPopup`, so the impressions of the two can be told
 * apart by label.
 */
export const trackImpressFinalApplyPopup = {
  impress: (loanValue: string) => trackImpress({el: 'readyToApplyPopup', ev: loanValue}),
};

/**
 * Has no label, so only the loan value tells this event from the impression of a page.
 */
export const trackApproxLoanValue = {impress: (loanValue: string) => trackImpress({ev: loanValue})};
export const trackClickingInColendingPage = (label: string) => trackClick(label);

// Pages have no impression label, since each event contains the route.
export const trackPartnerSelectionScreen = {impress: () => trackImpress(), click: trackClickingInColendingPage};
export const trackColendingDataSharingPage = {impress: () => trackImpress(), click: trackClickingInColendingPage};
export const trackDataSharingConsentAcceptedPage = {click: trackClickingInColendingPage};
// For `ColendingApproved`.
export const trackImpressDataSharingContractDetail = {impress: () => trackImpress()};
export const trackClickingAcceptInSharingContractDetail = {click: trackClickingInColendingPage};
// For `ColendingTermandCond`.
export const trackImpressInOnboardingTOS = {impress: () => trackImpress()};
export const trackClickingAcceptInOnboardingTOS = {click: trackClickingInColendingPage};
