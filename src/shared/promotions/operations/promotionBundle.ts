/*
 * Refreshes the menu items of the bundle group after something about bundles has changed. The
 * group is found by its name, using a keyword from the remote configuration.
 */
import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {AppThunk} from '@/store/types';

import {isBundleGroupName} from '../bundleNames';

export const actionsPromotionBundle = {
  /** Reloads the items in the menu group of bundles, if there is one. */
  invalidateBundleGroup: (): AppThunk => (dispatch, getState) => {
    const {restaurant, menu} = getState();
    const businessId = restaurant.value?.businessInformation?.id;
    const {keywordMenuGroup, primaryKeywordMenuGroupIndex: index} = getRemoteConfigValue('bundlePromotion');
    // `slice` keeps the array form and gives an empty array if the index is past the end.
    const onlyPrimaryKeyword = keywordMenuGroup.slice(index, index + 1);
    const group = menu.value.groups.find(({name}) => isBundleGroupName(name, onlyPrimaryKeyword));
    if (businessId && group) fireAndForget(dispatch(actionsMenu.getMenuItemByGroupId(businessId, group.id)));
  },
};
