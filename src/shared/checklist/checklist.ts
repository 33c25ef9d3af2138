import type {RootState} from '@/store/types';

/** The checklists of a business: what every shop needs first, and what lets it grow. */
export const BusinessChecklistType = {
  GrowthMission: 'GROWTH',
  Fundamental: 'FUNDAMENTAL',
  Unspecified: 'UNSPECIFIED_CHECKLIST_GROUP',
} as const;
export type BusinessChecklistType = (typeof BusinessChecklistType)[keyof typeof BusinessChecklistType];

/** Whether the user has put away the congratulations on a checklist that was done. */
export const isPutAway = ({storage, restaurant}: RootState) =>
  storage.onboardingChecklistBanner[restaurant.value?.id ?? 0] === false;
