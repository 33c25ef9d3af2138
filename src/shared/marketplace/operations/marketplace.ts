/*
 * Holds the thunk that connects the marketplace query with the marketplace slice. It takes the
 * user and the shop from the store, so both must be loaded before it is dispatched.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';

import {eventMarketplace} from '../state/marketplace';

export const actionsMarketplace = {
  /** Loads whether the managed shop can use the marketplace, and returns it. */
  showMarketplace: (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    const userId = selectUserId(getState());
    const publicId = getState().restaurant.value?.businessInformation.publicId;
    // Comes before the permission check, so missing ids reject the promise even for users without
    // the permission.
    if (!userId || !publicId) throw new Error('cannot get user id or restaurant is empty');
    // Nothing is dispatched here: the caller gets false, but the slice keeps its value.
    if (!hasPermissionInNamespace(getState(), 'MARKETPLACE_MARKETPLACE')) return false;
    const {my} = await failIfShopChanges(() => getGraphqlSdk().shouldShowMarketplace({userId, businessId: publicId}));
    const {shouldShowMarketplace, needNotify} = required(my?.shouldShowMarketplace);
    dispatch(
      eventMarketplace.setShowMarketplace({
        shouldShowMarketplace: shouldShowMarketplace ?? false,
        needNotify: needNotify ?? false,
      }),
    );
    // The store already holds false for a missing flag at this point, while the caller's value
    // goes through `required` without that default.
    return required(shouldShowMarketplace);
  },
};
