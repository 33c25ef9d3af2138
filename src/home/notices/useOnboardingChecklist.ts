import {NoticeKey} from '@/config/homeItems';
import {selectIsChecklistDismissed} from '@/shared/checklist/checklist';
import {GrowthMissionPath, useGrowthMissionFlow} from '@/shared/checklist/growthMission';
import {actionsOnboardingChecklist} from '@/shared/checklist/operations/onboardingChecklist';
import type {BusinessChecklist} from '@/shared/checklist/state/onboardingChecklist';
import {isSpTcTier} from '@/shared/shop/businessTier';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';

import {useRefetchOnFocus} from '../useRefetchOnFocus';
import type {ChecklistNotice} from './notice';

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

/** True if the user may work on the checklist. For strategic partners and top chains, the platform does this work. */
const mayUseChecklist = (state: RootState) =>
  hasPermissionInNamespace(state, 'BIZINFO_MANAGE') && !isSpTcTier(state.restaurant.value);

/** Returns the notice about the onboarding checklist. Once all steps are done, staff can hide it for good. */
export function useOnboardingChecklist(): ChecklistNotice | undefined {
  const dispatch = useAppDispatch();
  const shopId = useRestaurantId();
  const {value: flow} = useGrowthMissionFlow();
  const checklist = useAppSelector(state => state.onboardingChecklist.value);
  const missions = useAppSelector(state => state.growthMissionChecklist.value);
  const isDone = checklist?.currentChecked === checklist?.totalChecklist;
  const isShown = useAppSelector(state => mayUseChecklist(state) && !(isDone && selectIsChecklistDismissed(state)));
  const isFundamental =
    getGrowthMissionChecklistBanner(checklist, missions, flow) === GrowthMissionBannerState.Fundamental;
  const mayUse = useAppSelector(mayUseChecklist);
  useRefetchOnFocus(
    async () => mayUse && dispatch(actionsOnboardingChecklist.getOnboardingChecklist()),
    [shopId, mayUse],
  );
  return isShown && checklist?.details && isFundamental ? {key: NoticeKey.Checklist} : undefined;
}

/** True during the first load of the checklist. The home shows a placeholder for the notice meanwhile. */
export const useIsChecklistLoading = () =>
  useAppSelector(state => {
    const {value, isFetching} = state.onboardingChecklist;
    return !value && isFetching && mayUseChecklist(state) && !selectIsChecklistDismissed(state);
  });
