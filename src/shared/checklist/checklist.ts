import type {RootState} from '@/store/types';

/** The checklists of a business: what every shop needs first, and what lets it grow. */
export const BusinessChecklistType = {
  GrowthMission: 'GROWTH',
  Fundamental: 'FUNDAMENTAL',
  Unspecified: 'UNSPECIFIED_CHECKLIST_GROUP',
} as const;
export type BusinessChecklistType = (typeof BusinessChecklistType)[keyof typeof BusinessChecklistType];

export const ChecklistStepStatus = {
  Beginning: 'Beginning',
  Intermediate: 'Intermediate',
  Excellent: 'Excellent',
} as const;
export type ChecklistStepStatus = (typeof ChecklistStepStatus)[keyof typeof ChecklistStepStatus];

/** Unused. How far the shop has come with what it needs first. */
export function getChecklistStatus({onboardingChecklist: {value}}: RootState): ChecklistStepStatus {
  const done = value?.currentChecked ?? 0;
  if (!done) return ChecklistStepStatus.Beginning;
  return done < (value?.totalChecklist ?? 0) ? ChecklistStepStatus.Intermediate : ChecklistStepStatus.Excellent;
}

/** Whether the user has put away the congratulations on a checklist that was done. */
export const selectIsChecklistDismissed = ({storage, restaurant}: RootState) =>
  storage.onboardingChecklistBanner[restaurant.value?.id ?? 0] === false;
