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
import type {AnswerPart} from '@/store/answerPart';
import {baseApi} from '@/store/baseApi';
import {getStore} from '@/store/current';
import {useUserId} from '@/store/currentReaders';
import {outcome} from '@/store/outcome';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {RootState} from '@/store/types';

import {bundleList, suggestionList} from './bundleLists';
import {type PromotionStatus, SMPSubtype} from './kinds';
import {actionsPromotionBundle} from './operations/promotionBundle';
import {menuDiscountsSchema} from './restRecords';
import type {RestPromotion} from './state/promotion';

/** Items that customers often order together. */
export type SuggestedBundle = AnswerPart<GetBundleSuggestionQuery, ['my', 'bundleSuggestion', 'bundles', number]>;

/** By what the suggestions are cached. */
const suggestionVariables = (state: RootState, businessId: number | undefined) => ({
  userId: selectUserId(state) ?? 0,
  businessId: businessId ?? 0,
});

/** Takes a suggestion off the cached list; the returned function puts it back, and nothing else. */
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

/** The form tells a failure: the set may be there all the same. */
const silent = {showDefaultAlert: false};

/** Bundles: sets of menu items that are sold as one, at a discount. */
export const promotionBundleApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getPromotionBundles: build.query<RestPromotion[], {restaurantId: number; status: PromotionStatus}>({
      queryFn: ({restaurantId, status}) =>
        outcome(async () => {
          const response = await api.getSMPPromotion(restaurantId, status, SMPSubtype.MENU_BUNDLE);
          return read(menuDiscountsSchema, response).data ?? [];
        }),
      providesTags: [bundleList],
    }),

    getSuggestedPromotionBundles: build.query<SuggestedBundle[], {userId: number; businessId: number}>({
      queryFn: variables =>
        outcome(async () => {
          const {my} = await getGraphqlSdk().getBundleSuggestion(variables);
          return my.bundleSuggestion?.bundles ?? [];
        }),
      providesTags: [suggestionList],
    }),

    /** From a suggestion. Gives the id of the new menu item. */
    createPromotionBundle: build.mutation<string, {in: CreateMenuBundlePromotionItemInput}>({
      queryFn: variables =>
        outcome(async () => {
          const response = await getGraphqlSdk().createBundlePromotion(variables, silent);
          return required(response.menuItemBundlePromotionCreate?.menuItem).id;
        }),
      onQueryStarted: async (variables, {queryFulfilled}) => {
        const putBack = removeSuggestion(variables.in);
        const [, error] = await execPromise(queryFulfilled);
        if (error) putBack();
        else getStore().dispatch(actionsPromotionBundle.invalidateBundleGroup());
      },
      invalidatesTags: [bundleList, suggestionList],
    }),

    /** From items that the restaurant has chosen. */
    createPromotionBundleManually: build.mutation<string, {in: CreateMenuBundlePromotionItemWithInitialMenusInput}>({
      queryFn: variables =>
        outcome(async () => {
          const response = await getGraphqlSdk().createBundleFromInitialMenus(variables, silent);
          return required(response.menuItemBundlePromotionWithInitialMenusCreate?.menuItem).id;
        }),
      invalidatesTags: [bundleList],
    }),
  }),
});

export const {
  useGetPromotionBundlesQuery,
  useGetSuggestedPromotionBundlesQuery,
  useCreatePromotionBundleMutation,
  useCreatePromotionBundleManuallyMutation,
} = promotionBundleApi;

/** What the platform suggests to the shop, loaded when it isn't there yet. */
export function useSuggestedPromotionBundles(businessId: number | undefined) {
  const userId = useUserId() ?? 0;
  return useGetSuggestedPromotionBundlesQuery(businessId ? {userId, businessId} : skipToken);
}

/** The same as far as it is loaded, for code that asks for nothing. */
export const selectSuggestedPromotionBundles = (state: RootState) =>
  promotionBundleApi.endpoints.getSuggestedPromotionBundles.select(
    suggestionVariables(state, state.restaurant.value?.id),
  )(state);
