import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, reset} from '@/base/navigate';
import {isFeatureFlagEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {branchOfBusiness} from '../branchOfBusiness';
import type {Business, BusinessMode, BusinessPage} from '../business';
import {businessSelectors} from '../businessSelectors';
import {filterBusinessesByType} from '../filterBusinesses';
import {hasPermissionByNamespaceId} from '../permissionSelectors';
import {requireUserId} from '../requireUserId';
import {selectUserId} from '../selectUserId';
import {eventBusinessType} from '../state/businessType';
import {eventChain} from '../state/chain';
import type {AppThunk, RootState} from '../types';
import {whileFetching} from '../whileFetching';
import {actionsBranch} from './branch';
import {reloadAndOpenBusiness, selectChoice, updateBusinessInChain} from './reloadBusiness';
import {
  bindStorePhotoRoamly,
  businessSettingUpdate,
  restaurantInformationUpdate,
  restaurantSettingUpdate,
} from './shopSettings';
import {switchToBusiness} from './switchToBusiness';

// The user's shops are of two kinds: restaurants and marts ("FOOD"), and cloud kitchens. The app shows one kind at a
// time, which is its mode (`businessType`). If the user has only one kind, or only one shop, nobody has to choose.

const onlyEntry = <Entry>(list: Entry[]) => (list.length === 1 ? list[0] : undefined);

/** Returns the mode of the app if all shops have the same one, and the shop if there is only one. */
function findOnlyChoice(businesses: Business[]): {type?: BusinessMode; business?: Business} {
  const food = filterBusinessesByType('FOOD', businesses);
  const kitchens = filterBusinessesByType('CLOUD_KITCHEN', businesses);
  if (food.length > 0 && kitchens.length === 0) return {type: 'FOOD', business: onlyEntry(food)};
  if (kitchens.length > 0 && food.length === 0) return {type: 'CLOUD_KITCHEN', business: onlyEntry(kitchens)};
  return {};
}

/**
 * Sets the mode of the app if all shops have the same one, and the branch:
 * - a single shop is the branch
 * - of several shops, staff keep the branch if they have opened one of the shops; otherwise it is "all branches"
 */
const updateModeAndBranch =
  ({data}: BusinessPage): AppThunk =>
  (dispatch, getState) => {
    const {type, business} = findOnlyChoice(data);
    if (type) dispatch(eventBusinessType.setBusinessType(type));
    if (business) {
      dispatch(actionsBranch.update(branchOfBusiness(business)));
      return;
    }
    const managedId = getState().restaurant.value?.id;
    const hasOpenedShop = data.some(({id}) => id === managedId);
    if (!hasOpenedShop) dispatch(actionsBranch.reset());
  };

/** Leaves the list of branches if only one shop is left to choose. */
function leaveShortBranchList(state: RootState) {
  if (getCurrentRoute() === 'chainRestaurant' && !businessSelectors.isChain(state)) {
    reset({index: 0, routes: [{name: 'mainMenu'}]});
  }
}

/** If the user has a single shop, makes it the managed shop and reloads it. */
const openAndReloadSingleShop =
  (page: BusinessPage): AppThunk<Promise<void>> =>
  async dispatch => {
    const business = await dispatch(actionsChain.openSingleShop(page));
    if (business) await dispatch(reloadAndOpenBusiness(business.id));
  };

export const actionsChain = {
  /** Reloads a shop, and makes it the managed shop. `getBusinessDataById` only loads it. */
  getBusinessById: reloadAndOpenBusiness,
  updateBusinessInChain,

  /**
   * Loads the list of the user's shops. After a failure, returns `undefined`, or throws if the flag
   * `mainmenu-api-error-ui` is on.
   */
  load: (): AppThunk<Promise<BusinessPage | undefined>> => async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) {
      dispatch(eventChain.isFetching(false));
      return;
    }
    return whileFetching(dispatch, eventChain.isFetching, async () => {
      const [response, error] = await execPromise(getGraphqlSdk().getBusinesses({userId, businessPage: {size: 300}}));
      if (error && isFeatureFlagEnabled('dpq.omx-app.mainmenu-api-error-ui.allowed-version')) throw error;
      const businesses = response?.my?.businesses;
      if (!businesses) return;
      const value = {data: businesses.data, nextPage: businesses.nextPage};
      dispatch(eventChain.setChain(value));
      // Sets the branch at once. Without it, a terminal would treat new orders of its own shop like those of another
      // shop.
      dispatch(updateModeAndBranch(value));
      return value;
    });
  },

  /** Like `load`. If the user has a single shop, also makes it the managed shop. */
  update: (): AppThunk<Promise<BusinessPage | undefined>> => async dispatch => {
    const value = await dispatch(actionsChain.load());
    if (value) await execPromise(dispatch(openAndReloadSingleShop(value)));
    return value;
  },

  /**
   * If the user has a single shop, makes it the managed shop and returns it. Also leaves the list of branches, if there
   * is nothing to choose.
   */
  openSingleShop:
    ({data}: BusinessPage): AppThunk<Promise<Business | undefined>> =>
    async (dispatch, getState) => {
      const {business} = findOnlyChoice(data);
      // Uses the record from the list, so that the shop opens even if a reload fails.
      if (business && getState().restaurant.value?.id !== business.id) await dispatch(switchToBusiness(business));
      leaveShortBranchList(getState());
      return business;
    },

  /** Sets the mode, the branch and the managed shop, if the user's shops leave no choice. */
  checkBusiness:
    (page: BusinessPage): AppThunk<Promise<void>> =>
    dispatch => {
      dispatch(updateModeAndBranch(page));
      return dispatch(openAndReloadSingleShop(page));
    },

  /** Loads a shop, and changes nothing in the store. */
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
        const [reloaded, error] = await execPromise(dispatch(reloadAndOpenBusiness(business.id, choice)));
        if (error) throw error;
        return reloaded ?? undefined;
      }),

  bindStorePhotoRoamly,
  restaurantSettingUpdate,
  businessSettingUpdate,
  restaurantInformationUpdate,
};
