import {BusinessChecklistType} from '@/shared/checklist/checklist';

/** What the way through the missions consists of. */
export const ListTypes = {
  CompleteMission: 'COMPLETE_MISSION',
  GetReward: 'GET_REWARD',
  GetReady: 'GET_READY',
  LevelUpStore: 'LEVEL_UP_STORE',
} as const;

const {CompleteMission, GetReward, GetReady, LevelUpStore} = ListTypes;

/** By the checklist that the page is about. */
export const stepsByGroup = new Map<unknown, (typeof ListTypes)[keyof typeof ListTypes][]>([
  [BusinessChecklistType.Fundamental, [CompleteMission, GetReward, GetReady]],
  [BusinessChecklistType.GrowthMission, [LevelUpStore, CompleteMission, GetReward]],
]);

export const looks = {
  [LevelUpStore]: {icon: 'BarChart', texts: 'growthMission.levelUpStore'},
  [CompleteMission]: {icon: 'Mountain', texts: 'growthMission.completeMission'},
  [GetReward]: {icon: 'Gift', texts: 'growthMission.getReward'},
  [GetReady]: {icon: 'Apple', texts: 'growthMission.getReady'},
} as const;
