import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {GrowthMissionPath} from '@/shared/checklist/growthMission';
import type {BusinessChecklist} from '@/shared/checklist/state/onboardingChecklist';

type Done = number | null | undefined;

const pressed = (ec: string) => (done: Done) =>
  customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'actionChecklistPage', ev: String(done ?? 0)});

export const trackChecklistBasicInfo = pressed('actionChecklistBasicInfoButton');
export const trackChecklistMenuCount = pressed('actionChecklistMenuCountButton');
export const trackChecklistStorePhoto = pressed('actionChecklistStorePhotoButton');
export const trackChecklistMenuPhoto = pressed('actionChecklistMenuPhotoButton');

export const trackMissionProgressPage = (
  checklist: BusinessChecklist | undefined,
  whitelistStatus: GrowthMissionPath,
) => {
  const missionComplete = (checklist?.details ?? []).filter(({checked}) => checked).map(({type}) => type);
  customTrackEvent({
    ec: 'actionCheckList',
    ea: EVENT_ACTION.impress,
    el: 'actionChecklistPage',
    ev: String(checklist?.currentChecked ?? 0),
    c: {whitelistStatus, missionComplete},
  });
};

export const trackClickStartMission = (done: Done, whitelistStatus: GrowthMissionPath) =>
  customTrackEvent({
    ec: 'growthMissionButton',
    ea: EVENT_ACTION.click,
    el: 'growthMission',
    ev: String(done ?? 0),
    c: {whitelistStatus},
  });
