import {customTrackEvent, EVENT_ACTION, type TrackingEvent} from '@/base/tracking';

const see = (more?: Partial<TrackingEvent>) =>
  customTrackEvent({ec: 'colendingOnboarding', ea: EVENT_ACTION.impress, ...more});
const press = (el: string, ec = 'colendingOnboarding') => customTrackEvent({ec, ea: EVENT_ACTION.click, el});

const banner = (label: string, clicks?: string) => ({
  impress: () => see({el: label}),
  click: () => press(label, clicks),
});

export const trackApplyColendingPopup = banner('applyColendingPopup');
/** Unused. */
export const trackApplyColendingQTBanner = banner('applyColendingPopupQT');
export const trackWaitingDataSharingPopup = banner('waitingDataSharingPopup', 'colendingOnboardingClick');
export const trackFinalApplyPopup = banner('finalApplyColendingPopup', 'colendingOnboardingClick');

/** The banner inside the description of the loan, which can't be pressed. */
export const trackImpressWaitDataSharingPopup = {impress: (ev: string) => see({el: 'waitingDataSharingPopup', ev})};
export const trackImpressFinalApplyPopup = {impress: (ev: string) => see({el: 'readyToApplyPopup', ev})};

export const trackApproxLoanValue = {impress: (ev: string) => see({ev})};
export const trackClickingInColendingPage = (label: string) => press(label);

// The pages: each is known by its route, which every event carries.
export const trackPartnerSelectionScreen = {impress: () => see(), click: trackClickingInColendingPage};
export const trackColendingDataSharingPage = {impress: () => see(), click: trackClickingInColendingPage};
export const trackDataSharingConsentAcceptedPage = {click: trackClickingInColendingPage};
export const trackImpressDataSharingContractDetail = {impress: () => see()};
export const trackClickingAcceptInSharingContractDetail = {click: trackClickingInColendingPage};
export const trackImpressInOnboardingTOS = {impress: () => see()};
export const trackClickingAcceptInOnboardingTOS = {click: trackClickingInColendingPage};
