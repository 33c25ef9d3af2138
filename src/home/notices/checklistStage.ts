import {GrowthMissionPath} from '@/shared/checklist/growthMission';
import type {BusinessChecklist} from '@/shared/checklist/state/onboardingChecklist';

/** What the checklist notice is about: the onboarding checklist, or the growth missions that follow it. */
export const GrowthMissionBannerState = {
  /** The onboarding checklist. */
  Fundamental: 'FUNDAMENTAL',
  /** The growth missions: none has a reward to claim now. */
  CompleteFundamental: 'COMPLEATE_FUNDA',
  /** A growth mission is done, and the shop can claim its reward. */
  UnclaimReward: 'UNCLAIM_REWARD',
  /** The shop has claimed the rewards of all growth missions. */
  RewardClaimed: 'REWARD_CLAIMED',
} as const;
export type GrowthMissionBannerState = (typeof GrowthMissionBannerState)[keyof typeof GrowthMissionBannerState];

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
