import type {RootState} from '@/store/types';

/** `Fundamental`: what a new shop sets up. `GrowthMission`: tasks to sell more. */
export const BusinessChecklistType = {
  GrowthMission: 'GROWTH',
  Fundamental: 'FUNDAMENTAL',
  Unspecified: 'UNSPECIFIED_CHECKLIST_GROUP',
} as const;
export type BusinessChecklistType = (typeof BusinessChecklistType)[keyof typeof BusinessChecklistType];

/** How much of a whole checklist is done. */
export const ChecklistStepStatus = {
  Beginning: 'Beginning',
  Intermediate: 'Intermediate',
  Excellent: 'Excellent',
} as const;
export type ChecklistStepStatus = (typeof ChecklistStepStatus)[keyof typeof ChecklistStepStatus];

/** Unused. For the fundamental checklist. */
export function getChecklistStatus({onboardingChecklist: {value}}: RootState): ChecklistStepStatus {
  const done = value?.currentChecked ?? 0;
  if (!done) return ChecklistStepStatus.Beginning;
  return done < (value?.totalChecklist ?? 0) ? ChecklistStepStatus.Intermediate : ChecklistStepStatus.Excellent;
}

/** True if the user has closed the congratulations on the finished checklist. */
export function selectIsChecklistDismissed({storage, restaurant}: RootState): boolean {
  const showsCongratulations = storage.onboardingChecklistBanner[restaurant.value?.id ?? 0] ?? true;
  return !showsCongratulations;
}
