/*
 * Builds the events for the checklist page: its impression, a click on each kind of task, and a
 * click on the button to the growth missions. Each event carries the number of finished tasks as a
 * string, with '0' for an unknown number.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {GrowthMissionPath} from '@/shared/checklist/growthMission';
import type {BusinessChecklist} from '@/shared/checklist/state/onboardingChecklist';

type DoneCount = number | null | undefined;

/**
 * Takes the category first and the count at the time of the press. `trackChecklistBasicInfo(2)`
 * thus sends the value '2'.
 */
const taskClickTracker = (category: string) => (doneCount: DoneCount) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: 'actionChecklistPage', ev: String(doneCount ?? 0)});

export const trackChecklistBasicInfo = taskClickTracker('actionChecklistBasicInfoButton');
export const trackChecklistMenuCount = taskClickTracker('actionChecklistMenuCountButton');
export const trackChecklistStorePhoto = taskClickTracker('actionChecklistStorePhotoButton');
export const trackChecklistMenuPhoto = taskClickTracker('actionChecklistMenuPhotoButton');

/**
 * Also works before the checklist is loaded: it then sends '0' and an empty list of finished
 * types.
 */
export const trackMissionProgressPage = (
  checklist: BusinessChecklist | undefined,
  growthMissionPath: GrowthMissionPath,
) => {
  const finishedTypes = (checklist?.details ?? []).filter(({checked}) => checked).map(({type}) => type);
  customTrackEvent({
    ec: 'actionCheckList',
    ea: EVENT_ACTION.impress,
    el: 'actionChecklistPage',
    ev: String(checklist?.currentChecked ?? 0),
    c: {whitelistStatus: growthMissionPath, missionComplete: finishedTypes},
  });
};

export const trackClickStartMission = (doneCount: DoneCount, growthMissionPath: GrowthMissionPath) =>
  customTrackEvent({
    ec: 'growthMissionButton',
    ea: EVENT_ACTION.click,
    el: 'growthMission',
    ev: String(doneCount ?? 0),
    c: {whitelistStatus: growthMissionPath},
  });
