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

/** The illustrations by name. Give them a `width` and a `height`; progress bars also take a `color`. */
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
