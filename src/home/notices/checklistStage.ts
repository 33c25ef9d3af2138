import {GrowthMissionPath} from '@/shared/checklist/growthMission';
import type {BusinessChecklist} from '@/shared/checklist/state/onboardingChecklist';

/** How far a shop is with its tasks. Growth missions follow the onboarding. Only `Fundamental` has a notice. */
export const GrowthMissionBannerState = {
  /** The onboarding checklist isn't complete, or the shop gets no growth missions. */
  Fundamental: 'FUNDAMENTAL',
  /** The onboarding checklist is complete, and no growth mission has a reward to claim now. */
  CompleteFundamental: 'COMPLEATE_FUNDA',
  /** A growth mission is done, and the shop can claim its reward. */
  UnclaimReward: 'UNCLAIM_REWARD',
  /** The shop has claimed the rewards of all growth missions. */
  RewardClaimed: 'REWARD_CLAIMED',
} as const;
export type GrowthMissionBannerState = (typeof GrowthMissionBannerState)[keyof typeof GrowthMissionBannerState];

/** Returns `undefined` while the lists load. `flow`: whether the shop gets growth missions. */
export function getGrowthMissionChecklistBanner(
  checklist: BusinessChecklist | undefined,
  missions: BusinessChecklist | undefined,
  flow: GrowthMissionPath,
): GrowthMissionBannerState | undefined {
  const getsMissions = flow === GrowthMissionPath.GROWTH_MISSION;
  const isLoading = !checklist || (getsMissions && !missions);
  if (isLoading) return undefined;
  if (!getsMissions || !checklist.checked) return GrowthMissionBannerState.Fundamental;
  const details = missions?.details ?? [];
  if (details.every(({claimed}) => claimed)) return GrowthMissionBannerState.RewardClaimed;
  const hasReward = details.some(({checked, claimed}) => checked && !claimed);
  return hasReward ? GrowthMissionBannerState.UnclaimReward : GrowthMissionBannerState.CompleteFundamental;
}
