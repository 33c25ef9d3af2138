import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

const HOME = 'supportCenterHome';

/** Somebody sees the help centre, or what lies over it. */
export const trackSupportCenterHomeImpress = (layer?: string) =>
  customTrackEvent({cd: HOME, ec: HOME, ea: EVENT_ACTION.impress, c: layer ? {layer} : undefined});

export const trackSupportCenterPress = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: HOME});

/** The older screen names itself in no event. */
export const trackOldSupportCenterPress = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: ec});

export const trackHelpAssistantClick = (ec: string) => customTrackEvent({cd: HOME, ec, ea: EVENT_ACTION.click});
