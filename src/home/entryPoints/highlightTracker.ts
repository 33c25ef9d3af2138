import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

const customData = (badge?: string, extra?: object) => ({newDesign: true, ...(badge && {badge}), ...extra});

/** Tracks that a card has come into view. `badge`: the text or name of its badge. */
export const trackImpressHighlightEntryPoint = (category: string, badge?: string, extra?: object) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.impress, cd: 'manageBranch', c: customData(badge, extra)});

export const trackClickHighlightEntryPoint = (category: string, badge?: string, extra?: object) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, c: customData(badge, extra)});
