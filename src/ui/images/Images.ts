import {BasicChecklist, FundamentalBackground, RestaurantMissions} from './checklists';
import {
  ProgressbarCompleteFourStep,
  ProgressbarCompleteThreeStep,
  ProgressbarOneFourthStep,
  ProgressbarOneThirdStep,
  ProgressbarStartingPoint,
  ProgressbarThreeFourthStep,
  ProgressbarTwoFourthStep,
  ProgressbarTwoThirdStep,
} from './ProgressBar';
import {ChangePin, ChecklistSuccess, LockedBear} from './scenes';

/**
 * The illustrations of the checklist for new shops, and some others. Set `width` and `height`, and for progress bars
 * also `color`.
 */
export const Images = {
  BasicChecklist,
  ChangePin,
  ChecklistSuccess,
  FundamentalBackground,
  LockedBear,
  ProgressbarCompleteFourStep,
  ProgressbarCompleteThreeStep,
  ProgressbarOneFourthStep,
  ProgressbarOneThirdStep,
  ProgressbarStartingPoint,
  ProgressbarThreeFourthStep,
  ProgressbarTwoFourthStep,
  ProgressbarTwoThirdStep,
  RestaurantMissions,
};
