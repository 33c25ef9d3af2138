import {NoticeKey} from '@/config/homeItems';
import {selectIsChecklistDismissed} from '@/shared/checklist/checklist';
import {useGrowthMissionFlow} from '@/shared/checklist/growthMission';
import {actionsOnboardingChecklist} from '@/shared/checklist/operations/onboardingChecklist';
import {isSpTcTier} from '@/shared/shop/businessTier';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';

import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {GrowthMissionBannerState, getGrowthMissionChecklistBanner} from './checklistStage';
import type {ChecklistNotice} from './notice';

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
  const mayUse = useAppSelector(mayUseChecklist);
  const isDismissed = useAppSelector(selectIsChecklistDismissed);
  useRefetchOnFocus(
    async () => mayUse && dispatch(actionsOnboardingChecklist.getOnboardingChecklist()),
    [shopId, mayUse],
  );

  const stage = getGrowthMissionChecklistBanner(checklist, missions, flow);
  if (!mayUse || !checklist?.details || stage !== GrowthMissionBannerState.Fundamental) return undefined;
  const isDone = checklist.currentChecked === checklist.totalChecklist;
  return isDone && isDismissed ? undefined : {key: NoticeKey.Checklist};
}

/** True during the first load of the checklist. The home shows a placeholder for the notice meanwhile. */
export const useIsChecklistLoading = () =>
  useAppSelector(state => {
    const {value, isFetching} = state.onboardingChecklist;
    return !value && isFetching && mayUseChecklist(state) && !selectIsChecklistDismissed(state);
  });
