/*
 * Holds the fixed data of the mission page: a kind of checklist leads to a list of steps, and each
 * step leads to its icon and texts. The order in a list is the order on the page.
 */
import {BusinessChecklistType} from '@/shared/checklist/checklist';

/** The steps that the page explains. */
export const ListTypes = {
  CompleteMission: 'COMPLETE_MISSION',
  GetReward: 'GET_REWARD',
  GetReady: 'GET_READY',
  LevelUpStore: 'LEVEL_UP_STORE',
} as const;

const {CompleteMission, GetReward, GetReady, LevelUpStore} = ListTypes;

/** Which steps the page explains, by the shop's kind of checklist. */
export const stepsByChecklist = new Map<unknown, (typeof ListTypes)[keyof typeof ListTypes][]>([
  [BusinessChecklistType.Fundamental, [CompleteMission, GetReward, GetReady]],
  [BusinessChecklistType.GrowthMission, [LevelUpStore, CompleteMission, GetReward]],
]);

/**
 * `texts` is the start of two keys: the page adds `.title` and `.subTitle`, as in
 * `growthMission.getReward.title`.
 */
export const iconsAndTexts = {
  [LevelUpStore]: {icon: 'BarChart', texts: 'growthMission.levelUpStore'},
  [CompleteMission]: {icon: 'Mountain', texts: 'growthMission.completeMission'},
  [GetReward]: {icon: 'Gift', texts: 'growthMission.getReward'},
  [GetReady]: {icon: 'Apple', texts: 'growthMission.getReady'},
} as const;
