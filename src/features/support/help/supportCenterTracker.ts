import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

const HOME = 'supportCenterHome';

/** `layer`: the sheet that has opened above the help centre. */
export const trackSupportCenterHomeImpress = (layer?: string) =>
  customTrackEvent({cd: HOME, ec: HOME, ea: EVENT_ACTION.impress, c: layer ? {layer} : undefined});

export const trackSupportCenterPress = (name: string) => customTrackEvent({ec: name, ea: EVENT_ACTION.click, el: HOME});

/** For the help page of the settings. The label repeats the name, in place of the screen. */
export const trackSettingsHelpPress = (name: string) => customTrackEvent({ec: name, ea: EVENT_ACTION.click, el: name});

export const trackHelpAssistantClick = (name: string) => customTrackEvent({cd: HOME, ec: name, ea: EVENT_ACTION.click});
