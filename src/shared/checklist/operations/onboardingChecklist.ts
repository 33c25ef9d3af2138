/*
 * Loads one of the shop's checklists and stores it in the slice that belongs to its group. The
 * shop and the user are checked first, then the request runs with that slice's loading flag, and
 * the answer is both stored and returned.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {BusinessChecklistType} from '../checklist';
import {eventGrowthMissionChecklist} from '../state/growthMissionChecklist';
import {type BusinessChecklist, eventOnboardingChecklist} from '../state/onboardingChecklist';

/** Growth missions have their own slice. */
const storeActionsOf = (checklistGroup: BusinessChecklistType) =>
  checklistGroup === BusinessChecklistType.GrowthMission
    ? {setFetching: eventGrowthMissionChecklist.isFetching, setChecklist: eventGrowthMissionChecklist.setGrowthMission}
    : {setFetching: eventOnboardingChecklist.isFetching, setChecklist: eventOnboardingChecklist.setOnboardingChecklist};

export const actionsOnboardingChecklist = {
  /** Loads a checklist of the managed shop. */
  getOnboardingChecklist:
    (
      checklistGroup: BusinessChecklistType = BusinessChecklistType.Fundamental,
    ): AppThunk<Promise<BusinessChecklist | null | undefined>> =>
    async (dispatch, getState) => {
      const business = getState().restaurant.value;
      // Rejects instead of returning null, so callers can tell a missing shop from a missing
      // checklist.
      if (!business) throw new Error('restaurant not found');
      const userId = requireUserId(getState());
      const {checker} = business.businessInformation;
      const {setFetching, setChecklist} = storeActionsOf(checklistGroup);
      // `failIfShopChanges` runs inside `whileFetching`, so the loading flag spans the check too.
      // A rejection skips the dispatch below, and the stored checklist stays.
      const {my} = await whileFetching(dispatch, setFetching, () =>
        failIfShopChanges(() =>
          getGraphqlSdk().getBusinessChecklist({userId, businessId: business.id, checklistGroup, checker}),
        ),
      );
      dispatch(setChecklist(my.checklist));
      // Returned as the server sent it, so it can be null or undefined.
      return my.checklist;
    },
};
