import {customTrackEvent, EVENT_ACTION, trackEvent} from '@/base/tracking';

/** The home came into view. `delivery`: the menu is approved. `alertNotice`: the notice in view. */
export function trackImpressHome(delivery: boolean, newDesign: boolean, alertNotice?: string) {
  trackEvent('impression_home', {delivery});
  customTrackEvent({ec: 'mainMenu', ea: EVENT_ACTION.impress, c: {newDesign, ...(alertNotice && {alertNotice})}});
}

export const trackCheckManualOpen = () =>
  customTrackEvent({ec: 'manualOpenPopup', ea: EVENT_ACTION.impress, el: 'manualOpen'});

/** The shop's logo, which leads to the user's other shops. */
export const trackPressBackButton = () =>
  customTrackEvent({ec: 'backButton', ea: EVENT_ACTION.click, c: {newDesign: true}});
