import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, reset} from '@/base/navigate';
import {isFeatureFlagEnabled} from '@/config/flags';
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
import {hasPermissionByNamespaceId} from '../permissionSelectors';
import {requireUserId} from '../requireUserId';
import {selectUserId} from '../selectUserId';
import {required} from '../serverAnswer';
import {eventBusinessType} from '../state/businessType';
import {eventChain} from '../state/chain';
import type {AppThunk} from '../types';
import {whileFetching} from '../whileFetching';
import {actionsBranch} from './branch';
import {reloadBusiness, selectChoice, updateAndReloadBusiness, updateBusinessInChain} from './reloadBusiness';
import {switchToBusiness} from './switchToBusiness';

/** What a change of a business carries beside its id is between the screen and the server. */
type Change<Id extends string> = {[field in Id]: number} & {[field: string]: unknown};

/** The mode to run in and the business to open, where the user's businesses leave no choice. */
function onlyChoice(businesses: Business[]): {type?: BusinessMode; business?: Business} {
  const food = filterBusinessesByType('FOOD', businesses);
  const kitchens = filterBusinessesByType('CLOUD_KITCHEN', businesses);
  if (food.length > 0 === kitchens.length > 0) return {};
  const ofMode = food.length > 0 ? food : kitchens;
  return {type: food.length > 0 ? 'FOOD' : 'CLOUD_KITCHEN', business: ofMode.length === 1 ? ofMode[0] : undefined};
}

/** The server keeps what is empty, but for the texts that `before` has: those are emptied. */
export async function sendBusinessInformation(input: Change<'id'>, before?: Business['businessInformation']) {
  const restaurantInformation = omitEmptyDeep(input, before);
  const answer = await getGraphqlSdk().restaurantInformationUpdate(
    {in: {restaurantInformation}},
    {showDefaultAlert: false},
  );
  return required(answer.restaurantInformationUpdate);
}

/** Chooses the mode and the branch, as far as the user has no choice anyway. */
const chooseOnly =
  ({data}: BusinessPage): AppThunk =>
  (dispatch, getState) => {
    const {type, business} = onlyChoice(data);
    if (type) dispatch(eventBusinessType.setBusinessType(type));
    // Whoever manages one of them by now goes on looking at what they chose.
    if (business) dispatch(actionsBranch.update(branchOfBusiness(business)));
    else if (!data.some(({id}) => id === getState().restaurant.value?.id)) dispatch(actionsBranch.reset());
  };

/** Opens the only business as it is now. */
const openAnew =
  (page: BusinessPage): AppThunk<Promise<void>> =>
  async dispatch => {
    const business = await dispatch(actionsChain.openOnly(page));
    if (business) await dispatch(reloadBusiness(business.id));
  };

export const actionsChain = {
  getBusinessById: reloadBusiness,
  updateBusinessInChain,

  /** Loads the user's businesses. Resolves with nothing when there is no answer. */
  load: (): AppThunk<Promise<BusinessPage | undefined>> => async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) {
      dispatch(eventChain.isFetching(false));
      return;
    }
    return whileFetching(dispatch, eventChain.isFetching, async () => {
      const [answer, error] = await execPromise(getGraphqlSdk().getBusinesses({userId, businessPage: {size: 300}}));
      if (error && isFeatureFlagEnabled('dpq.omx-app.mainmenu-api-error-ui.allowed-version')) throw error;
      const businesses = answer?.my?.businesses;
      if (!businesses) return;
      const value = {data: businesses.data, nextPage: businesses.nextPage};
      dispatch(eventChain.setChain(value));
      // At once: a terminal prints the orders of its branch, and takes its own for another one's until that is known.
      dispatch(chooseOnly(value));
      return value;
    });
  },

  /** The same, and opens the only one. */
  update: (): AppThunk<Promise<BusinessPage | undefined>> => async dispatch => {
    const value = await dispatch(actionsChain.load());
    if (value) await execPromise(dispatch(openAnew(value)));
    return value;
  },

  /** Opens the business to manage, where the user has no choice. Gives it. */
  openOnly:
    ({data}: BusinessPage): AppThunk<Promise<Business | undefined>> =>
    async (dispatch, getState) => {
      const {business} = onlyChoice(data);
      // The list tells enough to open the shop: staff needn't wait for a question that is refused.
      if (business && getState().restaurant.value?.id !== business.id) await dispatch(switchToBusiness(business));
      // With one branch left there is no branch list to be on.
      if (getCurrentRoute() === 'chainRestaurant' && !businessSelectors.isChain(getState())) {
        reset({index: 0, routes: [{name: 'mainMenu'}]});
      }
      return business;
    },

  /** Chooses the mode, the branch and the business to manage, as far as the user has no choice anyway. */
  checkBusiness:
    (page: BusinessPage): AppThunk<Promise<void>> =>
    dispatch => {
      dispatch(chooseOnly(page));
      return dispatch(openAnew(page));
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

  updateBusinessType:
    (type: BusinessMode): AppThunk =>
    dispatch => {
      dispatch(eventBusinessType.setBusinessType(type));
    },

  /** Unused. */
  savePartial:
    (business: Business): AppThunk<Promise<Business | undefined>> =>
    (dispatch, getState, {api}) =>
      whileFetching(dispatch, eventChain.isFetching, async () => {
        const choice = selectChoice(getState());
        await api.saveRestaurant(business);
        const [reloaded, error] = await execPromise(dispatch(reloadBusiness(business.id, choice)));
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
    (dispatch, _getState, {api}) => {
      const form = new FormData();
      form.append('type', type);
      form.append('restaurantId', String(restaurantId));
      form.append('photoId', photoId);
      return dispatch(updateAndReloadBusiness(restaurantId, () => api.bindStorePhotoRoamly(form)));
    },

  restaurantSettingUpdate:
    (
      input: Change<'restaurantId'>,
    ): AppThunk<Promise<AnswerPart<RestaurantSettingUpdateMutation, ['restaurantSettingUpdate']>>> =>
    dispatch =>
      dispatch(
        updateAndReloadBusiness(input.restaurantId, async () =>
          required((await getGraphqlSdk().restaurantSettingUpdate({in: input})).restaurantSettingUpdate),
        ),
      ),

  businessSettingUpdate:
    (input: Change<'id'>): AppThunk<Promise<BusinessSettingUpdateMutation>> =>
    dispatch =>
      dispatch(updateAndReloadBusiness(input.id, () => getGraphqlSdk().businessSettingUpdate({in: input}))),

  /** Shows no alert on a failure: the profile editor tells it in its own words. */
  restaurantInformationUpdate:
    (
      input: Change<'id'>,
      before?: Business['businessInformation'],
    ): AppThunk<Promise<AnswerPart<RestaurantInformationUpdateMutation, ['restaurantInformationUpdate']>>> =>
    dispatch =>
      whileFetching(dispatch, eventChain.isFetching, () =>
        dispatch(updateAndReloadBusiness(input.id, () => sendBusinessInformation(input, before))),
      ),
};
