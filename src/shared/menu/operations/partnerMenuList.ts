/*
 * Fetches the items that a shop made from one partner's presets, and stores them together with the
 * partner's id so that the state tells whose they are.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {ComboItemsWithGroupFragment} from '@/services/graphql/types.generated';
import {isManagedShop} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventPartnerMenuList} from '../state/partnerMenuList';
import {missingUserMessage} from './missingUserMessage';

export const actionsPartnerMenuList = {
  /** Loads the shop's items that were created from the quick menus of a partner brand, by menu group. */
  getPartnerMenuGroup:
    (partnerId: string, businessId: number): AppThunk<Promise<ComboItemsWithGroupFragment[]>> =>
    async (dispatch, getState) => {
      // Checked outside `whileFetching`, so a throw here leaves the fetching flag alone.
      const userId = requireUserId(getState(), missingUserMessage);
      return whileFetching(dispatch, eventPartnerMenuList.isFetching, async () => {
        const {my} = await getGraphqlSdk().getPartnerMenuItemWithGroup({businessId, partnerId, userId});
        const groups = required(my.menu?.comboItemsWithGroups);
        // The user may have switched shops during the request. The answer then goes only to the
        // caller and the stored list stays.
        if (isManagedShop(businessId)) dispatch(eventPartnerMenuList.setPartnerMenuList({partnerId, value: groups}));
        return groups;
      });
    },
};
