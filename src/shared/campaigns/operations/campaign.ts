import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';

/** The platform's marketing campaigns. */
export const actionsCampaign = {
  /** Keeps the notices of campaigns away from the business being managed for some days. */
  markSeenPendingCampaigns: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const {restaurant, storage} = getState();
    const id = restaurant.value?.id;
    if (!id) throw new Error('restaurantId is not found');
    await dispatch(actionsStorage.set('seenPendingCampaigns', {...storage.seenPendingCampaigns, [id]: Date.now()}));
  },
};
