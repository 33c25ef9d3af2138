/*
 * Holds the thunks that load a shop's campaign data over GraphQL and put it into the campaign
 * state. A loading thunk takes the user and the shop from the store, may stop early if the shop
 * doesn't qualify or a switch is off, and dispatches the answer of a single request. The user can
 * change shops while a request runs, so answers are tied to the shop: by failIfShopChanges, or in
 * getMyApprovedCampaigns by isManagedShop. The shop has to be in the store first.
 */
import type {ConfigType} from 'dayjs';

import {execPromise} from '@/base/execPromise';
import {getUnleashVariant, setUnleashContext} from '@/config/flagClient';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {TGenCampaignBusinessRelationType} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {ReportCampaignListQuery, ReportCampaignListQueryVariables} from '@/services/graphql/types.generated';
import {failIfShopChanges, isManagedShop} from '@/store/failIfShopChanges';
import {actionsStorage} from '@/store/operations/storage';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {isInvitedToCampaigns, isRestaurantWithFees} from '../eligibility';
import {eventCampaign} from '../state/campaign';
import {toMyCampaigns} from '../toMyCampaigns';

type ReportedCampaigns = ResponsePart<ReportCampaignListQuery, ['my', 'reportCampaignList']>;

/**
 * Throws without a shop, so callers can go on with a plain number. An id of 0 counts as missing,
 * too.
 */
function requireShopId(state: RootState, errorWithoutShop: string): number {
  const id = state.restaurant.value?.id;
  if (!id) throw new Error(errorWithoutShop);
  return id;
}

/** Returns the campaigns in which the shops had sales in a period. */
export async function getCampaignReportList(variables: ReportCampaignListQueryVariables) {
  // Doesn't touch the store and takes the variables as they are, so it can also report on several
  // shops at once.
  const {my} = await getGraphqlSdk().reportCampaignList(variables);
  return my.reportCampaignList;
}

export const actionsCampaign = {
  /** Loads the campaigns whose new terms the shop has to accept. */
  getPendingCampaigns: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    // Comes before the ids are required, so while the notice is off, a missing shop causes no
    // error.
    if (!getRemoteConfigValue('pendingCampaignsToastEnabled')) return;
    const userId = requireUserId(getState());
    const businessId = requireShopId(getState(), 'restaurantId is not found');
    const {my} = await whileFetching(dispatch, eventCampaign.isFetching, () =>
      failIfShopChanges(() => getGraphqlSdk().pendingCampaigns({userId, businessId})),
    );
    // Only the campaign of each consent is kept. An answer without consents empties the list.
    const campaigns = my.newCampaignConsents?.entities.map(({parentCampaign}) => parentCampaign);
    dispatch(eventCampaign.setPendingCampaigns(campaigns ?? []));
  },

  /** Hides the shop's notices about campaigns for some days. */
  markSeenPendingCampaigns: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const id = requireShopId(getState(), 'restaurantId is not found');
    const {seenPendingCampaigns} = getState().storage;
    // The map has one time per shop, in milliseconds, and the spread keeps those of other shops:
    // for shop 1001, {2001: 5} becomes {1001: now, 2001: 5}.
    await dispatch(actionsStorage.set('seenPendingCampaigns', {...seenPendingCampaigns, [id]: Date.now()}));
  },

  /** Loads the campaigns that the shop is invited to. */
  getParentCampaigns: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const businessId = requireShopId(getState(), 'restaurant is not found');
    // Shops that aren't invited send no request, and the stored list stays as it is.
    if (!isInvitedToCampaigns(getState().restaurant.value)) return;
    const userId = requireUserId(getState());
    const {my} = await whileFetching(dispatch, eventCampaign.isFetching, () =>
      failIfShopChanges(() => getGraphqlSdk().parentCampaigns({userId, businessId})),
    );
    dispatch(eventCampaign.setParentCampaigns(my.parentCampaigns?.entities ?? []));
  },

  resetCampaign: (): AppThunk => dispatch => {
    dispatch(eventCampaign.resetCampaign());
  },

  /**
   * Loads the shop's active and upcoming campaigns. Only the invitation to a hidden campaign needs them, so this does
   * nothing while the invitation is switched off.
   */
  getMyApprovedCampaigns: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const businessId = requireShopId(getState(), 'restaurant is not found');
    // The variant is looked up for this context, so it has to be set first. The shop's id goes in
    // as `userId`, which makes the variant depend on the shop and not on the person.
    await execPromise(setUnleashContext({userId: String(businessId)}));
    const invitationVariant = getUnleashVariant('dpq.omx-app.register-hidden-campaign-toast.enabled');
    // The shop may have changed during the wait above, and the variant would then belong to the
    // earlier one.
    if (!invitationVariant || !isManagedShop(businessId)) return;
    // Looser than the invitation: strategic partners and shops without cash collection pass, but
    // marts and shops that pay no fees don't.
    if (!isRestaurantWithFees(getState().restaurant.value)) return;

    const userId = requireUserId(getState());
    const {CampaignBusinessRelationTypeActive, CampaignBusinessRelationTypeComingSoon} =
      TGenCampaignBusinessRelationType;
    // useMyCampaigns asks for all types; here, campaigns that have ended or that the shop has left
    // don't matter.
    const type = [CampaignBusinessRelationTypeActive, CampaignBusinessRelationTypeComingSoon];
    // execPromise returns an array with the response first. After a failure, the response is
    // undefined and the code goes on.
    const [response] = await whileFetching(dispatch, eventCampaign.isFetching, () =>
      execPromise(
        getGraphqlSdk().myApprovedCampaigns({userId, in: {businessId, type, isIncludedHiddenCampaign: true}}),
      ),
    );
    // Failures don't stop this thunk, so the shop needs its own check. Otherwise, an answer for
    // the earlier shop would overwrite the list of the current one.
    if (!isManagedShop(businessId)) return;
    // A failure counts as an empty list: the invitation may show.
    dispatch(eventCampaign.setMyCampaigns(toMyCampaigns(response?.my)));
    // Comes after the list, so whoever sees the flag finds the list in place. The early returns
    // leave the flag alone.
    dispatch(eventCampaign.setMyCampaignsLoaded(true));
  },

  getHighlightedParentCampaign: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const userId = requireUserId(getState());
    const businessId = requireShopId(getState(), 'restaurant is not found');
    const {my} = await whileFetching(dispatch, eventCampaign.isFetching, () =>
      failIfShopChanges(() => getGraphqlSdk().getHighlightedParentCampaign({userId, businessId})),
    );
    // If no campaign is highlighted, this clears the one stored before.
    dispatch(eventCampaign.setHighlightedCampaign(my.highlightedParentCampaign ?? undefined));
  },

  // Stores the report of the managed shop and also returns it, so callers can use the list
  // directly. Unlike the other loading thunks, it doesn't set `isFetching`.
  getCampaignReportList:
    (startDate: ConfigType, endDate: ConfigType): AppThunk<Promise<ReportedCampaigns>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'userId is not found.');
      const businessId = requireShopId(getState(), 'restaurant is not found');
      // The period goes out as strings of milliseconds since 1970: a start of 1700000000000 is
      // sent as '1700000000000'.
      const list = await failIfShopChanges(() =>
        getCampaignReportList({
          userId,
          businessIds: [businessId],
          startDate: String(dateLib(startDate).valueOf()),
          endDate: String(dateLib(endDate).valueOf()),
        }),
      );
      // A missing list keeps the stored report, though the caller gets an empty list. An empty
      // list from the server is stored.
      if (list) dispatch(eventCampaign.setCampaignReportList(list));
      return list ?? [];
    },

  /** Loads the recommended campaigns, and the shop's experiment group. */
  getRecommendedCampaigns: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    // Stands before requireShopId, so without a shop this returns quietly, where
    // getParentCampaigns throws.
    if (!isInvitedToCampaigns(getState().restaurant.value)) return;
    const userId = requireUserId(getState());
    const businessId = requireShopId(getState(), 'restaurant is not found');
    const {my} = await whileFetching(dispatch, eventCampaign.isFetching, () =>
      failIfShopChanges(() => getGraphqlSdk().recommendedCampaigns({userId, businessId})),
    );
    const {group, recommendedEntities} = my.parentCampaigns ?? {};
    // Campaigns and group are stored together or not at all, so without a group the
    // recommendations are dropped as well.
    if (!group) return;
    // The server's list may have gaps, which are removed here.
    dispatch(eventCampaign.setRecommendedCampaigns((recommendedEntities ?? []).filter(Boolean)));
    dispatch(eventCampaign.setCampaignGroup(group));
  },
};
