import {customTrackEvent, EVENT_ACTION, type TrackingEvent} from '@/base/tracking';

/** Whether a shop gets the growth missions: tasks to sell more. */
export const GrowthMissionPath = {
  GROWTH_MISSION: 'GROWTH_WHITELIST',
  NOT_GROWTH_MISSION: 'NOT_GROWTH_WHITELIST',
} as const;
export type GrowthMissionPath = (typeof GrowthMissionPath)[keyof typeof GrowthMissionPath];

/** Always no: at present, no shop gets the growth missions. */
export const useGrowthMissionFlow = (): {value: GrowthMissionPath} => ({value: GrowthMissionPath.NOT_GROWTH_MISSION});

export const trackClickChecklistBanner = (event: Omit<TrackingEvent, 'ea'>) =>
  customTrackEvent({...event, ea: EVENT_ACTION.click});
