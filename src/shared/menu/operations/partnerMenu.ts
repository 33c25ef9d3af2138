/*
 * Loads partner brands into the store and fills in the quick menus of a brand by its id. Both
 * thunks share one fetching flag. They store an answer only if its shop is still the managed one,
 * but return it to the caller either way.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetAvailablePartnersQuery,
  GetAvailablePartnersQueryVariables,
  GetItemsByPartnerIdQueryVariables,
} from '@/services/graphql/types.generated';
import {isManagedShop} from '@/store/failIfShopChanges';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventPartnerMenu, type PartnerItem} from '../state/partnerMenu';

/** Load partner brands and their quick menus: items prepared for the menus of shops. */
export const actionsPartnerMenu = {
  /** If there is only one partner brand, also loads its quick menus. */
  getPartners:
    (variables: GetAvailablePartnersQueryVariables): AppThunk<Promise<GetAvailablePartnersQuery>> =>
    dispatch =>
      whileFetching(dispatch, eventPartnerMenu.isFetching, async () => {
        const response = await getGraphqlSdk().getAvailablePartners(variables);
        const partners = response.my.menu?.availablePartners;
        if (!partners || !isManagedShop(variables.businessId)) return response;
        // Has to come before the menus are loaded, because `getPartnerMenu` looks up the partner
        // in the stored list.
        dispatch(eventPartnerMenu.setPartners(partners));
        const [first, ...others] = partners;
        if (first && others.length === 0) {
          // Awaited, so a failure here also rejects `getPartners`, although the partners are
          // already stored.
          await dispatch(actionsPartnerMenu.getPartnerMenu({...variables, partnerId: first.id}));
        }
        return response;
      }),

  getPartnerMenu:
    (variables: GetItemsByPartnerIdQueryVariables): AppThunk<Promise<PartnerItem[]>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventPartnerMenu.isFetching, async () => {
        const {my} = await getGraphqlSdk().getItemsByPartnerId(variables);
        const data = required(my.menu?.itemsByPartner);
        // Looked up after the request, since the list may have changed meanwhile. An id that isn't
        // in the list gives -1, which is passed on as it is.
        const index = getState().partnerMenu.value.findIndex(({id}) => id === variables.partnerId);
        if (isManagedShop(variables.businessId)) dispatch(eventPartnerMenu.setPartnerMenu({index, data}));
        return data;
      }),
};
