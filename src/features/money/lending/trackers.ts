import {customTrackEvent, EVENT_ACTION, type TrackingEvent} from '@/base/tracking';

const trackImpress = (more?: Partial<TrackingEvent>) =>
  customTrackEvent({ec: 'colendingOnboarding', ea: EVENT_ACTION.impress, ...more});
const trackClick = (el: string, ec = 'colendingOnboarding') => customTrackEvent({ec, ea: EVENT_ACTION.click, el});

const bannerTracker = (label: string, clickCategory?: string) => ({
  impress: () => trackImpress({el: label}),
  click: () => trackClick(label, clickCategory),
});

export const trackApplyColendingPopup = bannerTracker('applyColendingPopup');
/** Unused. */
export const trackApplyColendingQTBanner = bannerTracker('applyColendingPopupQT');
export const trackWaitingDataSharingPopup = bannerTracker('waitingDataSharingPopup', 'colendingOnboardingClick');
export const trackFinalApplyPopup = bannerTracker('finalApplyColendingPopup', 'colendingOnboardingClick');

/** For the banner inside the loan's description, which can't be pressed. */
export const trackImpressWaitDataSharingPopup = {
  impress: (ev: string) => trackImpress({el: 'waitingDataSharingPopup', ev}),
};
export const trackImpressFinalApplyPopup = {impress: (ev: string) => trackImpress({el: 'readyToApplyPopup', ev})};

export const trackApproxLoanValue = {impress: (ev: string) => trackImpress({ev})};
export const trackClickingInColendingPage = (label: string) => trackClick(label);

// Pages have no impression label, since each event contains the route.
export const trackPartnerSelectionScreen = {impress: () => trackImpress(), click: trackClickingInColendingPage};
export const trackColendingDataSharingPage = {impress: () => trackImpress(), click: trackClickingInColendingPage};
export const trackDataSharingConsentAcceptedPage = {click: trackClickingInColendingPage};
export const trackImpressDataSharingContractDetail = {impress: () => trackImpress()};
export const trackClickingAcceptInSharingContractDetail = {click: trackClickingInColendingPage};
export const trackImpressInOnboardingTOS = {impress: () => trackImpress()};
export const trackClickingAcceptInOnboardingTOS = {click: trackClickingInColendingPage};
