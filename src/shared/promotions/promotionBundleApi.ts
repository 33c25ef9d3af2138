import {skipToken} from '@reduxjs/toolkit/query';
import {execPromise} from '@/base/execPromise';
import {read} from '@/base/shape';
import {api} from '@/services/api/client';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CreateMenuBundlePromotionItemInput,
  CreateMenuBundlePromotionItemWithInitialMenusInput,
  GetBundleSuggestionQuery,
} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {getStore} from '@/store/current';
import {useUserId} from '@/store/currentReaders';
import type {ResponsePart} from '@/store/responsePart';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {toQueryResult} from '@/store/toQueryResult';
import type {RootState} from '@/store/types';

import {bundleListTag, suggestionListTag} from './bundleLists';
import {type PromotionStatus, SMPSubtype} from './kinds';
import {actionsPromotionBundle} from './operations/promotionBundle';
import {menuDiscountsSchema} from './restRecords';
import type {RestPromotion} from './state/promotion';

/** Items that customers often order together. */
export type SuggestedBundle = ResponsePart<GetBundleSuggestionQuery, ['my', 'bundleSuggestion', 'bundles', number]>;

/** The variables of the request for suggested bundles. They are also its key in the cache. */
const suggestionVariables = (state: RootState, businessId: number | undefined) => ({
  userId: selectUserId(state) ?? 0,
  businessId: businessId ?? 0,
});

/** Removes a suggestion from the cached list. The returned function puts it back. */
function removeSuggestion({restaurantId, bundleId}: CreateMenuBundlePromotionItemInput) {
  const {dispatch, getState} = getStore();
  const variables = suggestionVariables(getState(), restaurantId);
  const {data = []} = promotionBundleApi.endpoints.getSuggestedPromotionBundles.select(variables)(getState());
  const index = data.findIndex(bundle => bundle.bundleId === bundleId);
  const bundle = data[index];
  if (!bundle) return () => {};

  const updateCache = (update: (bundles: SuggestedBundle[]) => void) =>
    dispatch(promotionBundleApi.util.updateQueryData('getSuggestedPromotionBundles', variables, update));
  updateCache(bundles => void bundles.splice(index, 1));
  return () => updateCache(bundles => void bundles.splice(index, 0, bundle));
}

/** No error popup: after a failure, the form first checks whether the bundle was created all the same. */
const silent = {showDefaultAlert: false};

/** Bundles are several menu items that are sold as one, at a discount. */
export const promotionBundleApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getPromotionBundles: build.query<RestPromotion[], {restaurantId: number; status: PromotionStatus}>({
      queryFn: ({restaurantId, status}) =>
        toQueryResult(async () => {
          const response = await api.getSMPPromotion(restaurantId, status, SMPSubtype.MENU_BUNDLE);
          return read(menuDiscountsSchema, response).data ?? [];
        }),
      providesTags: [bundleListTag],
    }),

    getSuggestedPromotionBundles: build.query<SuggestedBundle[], {userId: number; businessId: number}>({
      queryFn: variables =>
        toQueryResult(async () => {
          const {my} = await getGraphqlSdk().getBundleSuggestion(variables);
          return my.bundleSuggestion?.bundles ?? [];
        }),
      providesTags: [suggestionListTag],
    }),

    /** Creates a bundle from a suggestion. Returns the id of the new menu item. */
    createPromotionBundle: build.mutation<string, {in: CreateMenuBundlePromotionItemInput}>({
      queryFn: variables =>
        toQueryResult(async () => {
          const response = await getGraphqlSdk().createBundlePromotion(variables, silent);
          return required(response.menuItemBundlePromotionCreate?.menuItem).id;
        }),
      onQueryStarted: async (variables, {queryFulfilled}) => {
        const putBack = removeSuggestion(variables.in);
        const [, error] = await execPromise(queryFulfilled);
        if (error) putBack();
        else getStore().dispatch(actionsPromotionBundle.invalidateBundleGroup());
      },
      invalidatesTags: [bundleListTag, suggestionListTag],
    }),

    /** Creates a bundle of chosen items. Returns the id of the new menu item. */
    createPromotionBundleManually: build.mutation<string, {in: CreateMenuBundlePromotionItemWithInitialMenusInput}>({
      queryFn: variables =>
        toQueryResult(async () => {
          const response = await getGraphqlSdk().createBundleFromInitialMenus(variables, silent);
          return required(response.menuItemBundlePromotionWithInitialMenusCreate?.menuItem).id;
        }),
      invalidatesTags: [bundleListTag],
    }),
  }),
});

export const {
  useGetPromotionBundlesQuery,
  useGetSuggestedPromotionBundlesQuery,
  useCreatePromotionBundleMutation,
  useCreatePromotionBundleManuallyMutation,
} = promotionBundleApi;

export function useSuggestedPromotionBundles(businessId: number | undefined) {
  const userId = useUserId() ?? 0;
  return useGetSuggestedPromotionBundlesQuery(businessId ? {userId, businessId} : skipToken);
}

/** Reads the cache for the managed shop. Loads nothing. */
export const selectSuggestedPromotionBundles = (state: RootState) =>
  promotionBundleApi.endpoints.getSuggestedPromotionBundles.select(
    suggestionVariables(state, state.restaurant.value?.id),
  )(state);
