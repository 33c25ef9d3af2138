import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

const HOME = 'supportCenterHome';

/** `layer`: the sheet that has opened above the help centre. */
export const trackSupportCenterHomeImpress = (layer?: string) =>
  customTrackEvent({cd: HOME, ec: HOME, ea: EVENT_ACTION.impress, c: layer ? {layer} : undefined});

export const trackSupportCenterPress = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: HOME});

/** For the help page of the settings, whose events don't name their screen. */
export const trackSettingsHelpPress = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: ec});

export const trackHelpAssistantClick = (ec: string) => customTrackEvent({cd: HOME, ec, ea: EVENT_ACTION.click});
