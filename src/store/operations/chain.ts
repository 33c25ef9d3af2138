import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, reset} from '@/base/navigate';
import {getRefactorShowErrorPopupLogicEnabled, isFeatureFlagEnabled} from '@/config/flags';
import {execAsyncAction} from '@/services/graphql/execAsyncAction';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  BusinessSettingUpdateMutation,
  RestaurantInformationUpdateMutation,
  RestaurantSettingUpdateMutation,
} from '@/services/graphql/types.generated';

import type {AnswerPart} from '../answerPart';
import {branchOfBusiness} from '../branchOfBusiness';
import type {Business, BusinessMode, BusinessPage} from '../business';
import {businessSelectors} from '../businessSelectors';
import {filterBusinessesByType} from '../filterBusinesses';
import {omitEmptyDeep} from '../omitEmptyDeep';
import {hasPermissionByNamespaceId, hasPermissionInNamespace} from '../permissionSelectors';
import {requireUserId} from '../requireUserId';
import {selectUserId} from '../selectUserId';
import {required} from '../serverAnswer';
import {eventBusinessType} from '../state/businessType';
import {eventChain} from '../state/chain';
import {eventRestaurant} from '../state/restaurant';
import type {AppThunk, RootState} from '../types';
import {whileFetching} from '../whileFetching';
import {actionsBranch} from './branch';
import {actionsRestaurant} from './restaurant';

/** What a change of a business carries beside its id is between the screen and the server. */
type Change<Id extends string> = {[field in Id]: number} & {[field: string]: unknown};

/** The right counts in the requested business's own namespace; only one that isn't in the list goes by the current business. */
function hasFinancePermission(state: RootState, businessId: number): boolean {
  const business = businessSelectors.allBusinessList(state).find(({id}) => id === businessId);
  return business
    ? hasPermissionByNamespaceId(state, 'FINANCE_FINANCE', business.namespace?.id)
    : hasPermissionInNamespace(state, 'FINANCE_FINANCE');
}

type Choice = {businessId?: number; branchId: number};

/** What the user manages and looks at. A change takes it when it begins: its reload may come after the next choice. */
export const selectChoice = ({restaurant, branch}: RootState): Choice => ({
  businessId: restaurant.value?.id,
  branchId: branch.id,
});

/** The mode to run in and the business to open, where the user's businesses leave no choice. */
function onlyChoice(businesses: Business[]): {type?: BusinessMode; business?: Business} {
  const food = filterBusinessesByType('FOOD', businesses);
  const kitchens = filterBusinessesByType('CLOUD_KITCHEN', businesses);
  if (food.length > 0 === kitchens.length > 0) return {};
  const ofMode = food.length > 0 ? food : kitchens;
  return {type: food.length > 0 ? 'FOOD' : 'CLOUD_KITCHEN', business: ofMode.length === 1 ? ofMode[0] : undefined};
}

export const actionsChain = {
  /** Loads the user's businesses and opens the only one. Resolves with nothing when there is no answer. */
  update: (): AppThunk<Promise<BusinessPage | undefined>> => async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) {
      dispatch(eventChain.isFetching(false));
      return;
    }
    return whileFetching(dispatch, eventChain.isFetching, async () => {
      const [answer, error] = await execPromise(
        getGraphqlSdk().getBusinesses(
          {userId, businessPage: {size: 300}},
          {showDefaultAlert: !getRefactorShowErrorPopupLogicEnabled()},
        ),
      );
      if (error && isFeatureFlagEnabled('dpq.omx-app.mainmenu-api-error-ui.allowed-version')) throw error;
      const businesses = answer?.my?.businesses;
      if (!businesses) return;
      const value = {data: businesses.data, nextPage: businesses.nextPage};
      dispatch(eventChain.setChain(value));
      await execPromise(dispatch(actionsChain.checkBusiness(value)));
      return value;
    });
  },

  /** Chooses the mode, the branch and the business to manage, as far as the user has no choice anyway. */
  checkBusiness:
    ({data}: BusinessPage): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {type, business} = onlyChoice(data);
      if (type) dispatch(eventBusinessType.setBusinessType(type));
      if (business) {
        dispatch(actionsBranch.update(branchOfBusiness(business)));
        if (business.namespace) {
          await dispatch(actionsRestaurant.setRestaurantNamespacePermission(business.namespace.id));
        }
        await dispatch(actionsChain.getBusinessById(business.id));
      } else {
        dispatch(actionsBranch.reset());
      }
      // With one branch left there is no branch list to be on.
      if (getCurrentRoute() === 'chainRestaurant' && !businessSelectors.isChain(getState())) {
        reset({index: 0, routes: [{name: 'mainMenu'}]});
      }
    },

  /**
   * Loads one business and makes it the one being managed, unless the user has chosen something else since: a late
   * answer must not change the shop under their hands.
   */
  getBusinessById:
    (restaurantId: number, choiceBefore?: Choice): AppThunk<Promise<Business | undefined>> =>
    async (dispatch, getState) => {
      const before = choiceBefore ?? selectChoice(getState());
      const userId = requireUserId(getState(), 'User id not found');
      const {my} = await getGraphqlSdk().getBusiness(
        {userId, restaurantId, hasFinancePermission: hasFinancePermission(getState(), restaurantId)},
        {showDefaultAlert: !getRefactorShowErrorPopupLogicEnabled()},
      );
      const business = my?.business;
      if (!business) return;
      const hasMoved = () => {
        const now = selectChoice(getState());
        return (['businessId', 'branchId'] as const).some(key => now[key] !== before[key] && now[key] !== restaurantId);
      };
      // Not awaited: the caller needs the business, not the permissions that are fetched for it.
      if (!hasMoved()) execPromise(dispatch(actionsRestaurant.set(business, hasMoved)));
      else if (getState().restaurant.value?.id === restaurantId) dispatch(eventRestaurant.setRestaurant(business));
      dispatch(actionsChain.updateBusinessInChain(business));
      return business;
    },

  /** Loads one business without opening it. */
  getBusinessDataById:
    (restaurantId: number, namespaceId: string): AppThunk<Promise<Business | undefined>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      const hasFinancePermission = hasPermissionByNamespaceId(getState(), 'FINANCE_FINANCE', namespaceId);
      const {my} = await getGraphqlSdk().getBusiness({userId, restaurantId, hasFinancePermission});
      return my?.business ?? undefined;
    },

  updateBusinessInChain:
    (business: Business): AppThunk =>
    (dispatch, getState) => {
      const page = getState().chain.value;
      if (page?.data.some(({id}) => id === business.id)) {
        const data = page.data.map(entry => (entry.id === business.id ? business : entry));
        dispatch(eventChain.setChain({...page, data}));
      }
      dispatch(eventChain.isFetching(false));
    },

  updateBusinessType:
    (type: BusinessMode): AppThunk =>
    dispatch => {
      dispatch(eventBusinessType.setBusinessType(type));
    },

  // The changes below load the business anew from the server. A failure of that doesn't undo the change, so it is
  // only reported.

  savePartial:
    (business: Business): AppThunk<Promise<Business | undefined>> =>
    (dispatch, getState, {api}) =>
      whileFetching(dispatch, eventChain.isFetching, async () => {
        const choice = selectChoice(getState());
        await api.saveRestaurant(business);
        const [reloaded, error] = await execAsyncAction(dispatch(actionsChain.getBusinessById(business.id, choice)));
        if (error) throw error;
        return reloaded ?? undefined;
      }),

  /** Makes an uploaded photo the business's picture in the customers' app. */
  bindStorePhotoRoamly:
    ({
      type,
      restaurantId,
      photoId,
    }: {
      type: string;
      restaurantId: number;
      photoId: string;
    }): AppThunk<Promise<unknown>> =>
    async (dispatch, getState, {api}) => {
      const choice = selectChoice(getState());
      const form = new FormData();
      form.append('type', type);
      form.append('restaurantId', String(restaurantId));
      form.append('photoId', photoId);
      const answer = await api.bindStorePhotoRoamly(form);
      await execAsyncAction(dispatch(actionsChain.getBusinessById(restaurantId, choice)));
      return answer;
    },

  restaurantSettingUpdate:
    (
      input: Change<'restaurantId'>,
    ): AppThunk<Promise<AnswerPart<RestaurantSettingUpdateMutation, ['restaurantSettingUpdate']>>> =>
    async (dispatch, getState) => {
      const choice = selectChoice(getState());
      const result = required((await getGraphqlSdk().restaurantSettingUpdate({in: input})).restaurantSettingUpdate);
      await execAsyncAction(dispatch(actionsChain.getBusinessById(input.restaurantId, choice)));
      return result;
    },

  businessSettingUpdate:
    (input: Change<'id'>): AppThunk<Promise<BusinessSettingUpdateMutation>> =>
    async (dispatch, getState) => {
      const choice = selectChoice(getState());
      const answer = await getGraphqlSdk().businessSettingUpdate({in: input});
      await execAsyncAction(dispatch(actionsChain.getBusinessById(input.id, choice)));
      return answer;
    },

  /** Shows no alert on a failure: the profile editor tells it in its own words. */
  restaurantInformationUpdate:
    (input: Change<'id'>): AppThunk<Promise<RestaurantInformationUpdateMutation>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventChain.isFetching, async () => {
        const choice = selectChoice(getState());
        const answer = await getGraphqlSdk().restaurantInformationUpdate(
          {in: {restaurantInformation: omitEmptyDeep(input)}},
          {showDefaultAlert: false},
        );
        await execAsyncAction(dispatch(actionsChain.getBusinessById(input.id, choice)));
        return answer;
      }),
};
