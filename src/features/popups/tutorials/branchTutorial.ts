import {isE2E} from '@/base/build';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import type {RootState} from '@/store/types';

type Step = 'changeBranch' | 'setting';

/** Returns the steps that this device hasn't shown yet. Only users with several shops can change the branch. */
export function branchTutorialSteps(state: RootState): Step[] {
  const {visibleTutorialChangeBranch: hasSeenBranchStep, visibleTutorialSetting: hasSeenSettingStep} = state.storage;
  const steps: Step[] = [];
  if (!hasSeenBranchStep && selectHasOtherShops(state)) steps.push('changeBranch');
  if (!hasSeenSettingStep) steps.push('setting');
  return steps;
}

export const isBranchTutorialDue = (state: RootState) => !isE2E() && branchTutorialSteps(state).length > 0;
