import satisfies from 'semver/functions/satisfies';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {isFeatureFlagEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  BusinessUpdateMutation,
  RemoveDeliveryStatusMutation,
  RestaurantOnboardingUpdateMutation,
  UpdateBusinessInput,
} from '@/services/graphql/types.generated';
import type {Business} from '../business';
import {featureThunks} from '../featureThunks';
import {isHolidayQuestionOpen, shouldShowHolidayPopup} from '../holidayPopup';
import {paysFees} from '../paysFees';
import {hasPermissionInNamespace} from '../permissionSelectors';
import type {ResponsePart} from '../responsePart';
import {accepted, required} from '../serverAnswer';
import {PopupName} from '../state/popup';
import {eventRestaurant, setShopStatusChanging} from '../state/restaurant';
import type {AppThunk, RootState} from '../types';
import {whileFetching} from '../whileFetching';
import {actionsBranch} from './branch';

import {actionsImage, imageForm, type SentPhoto} from './image';
import {actionsPopup} from './popup';
import {updateAndReloadBusiness} from './reloadBusiness';
import {loadPermissions, switchToBusiness} from './switchToBusiness';

/** Screens on which the onboarding may open by itself. "" means that no screen is open yet. */
const homes = new Set(['', 'homepage', 'manageBranch', 'tutorialManageBranch']);

function requireManagedShop(state: RootState): Business {
  const business = state.restaurant.value;
  if (!business) throw new Error('Business not found');
  return business;
}

/** Returns the managed shop if this user still has to complete its onboarding. */
function selectNewShop(state: RootState): Business | undefined {
  const business = state.restaurant.value;
  if (!business?.businessInformation || business.menuApproved || business.onboardingSuccess) return undefined;
  return hasPermissionInNamespace(state, 'BIZINFO_MANAGE_DELIVERY_STATUS') ? business : undefined;
}

/** True if staff should start the onboarding of the managed shop. Not in a region without delivery yet. */
export function isOnboardingDue(state: RootState): boolean {
  const information = selectNewShop(state)?.businessInformation;
  return Boolean(information?.inServiceRegion && !information.inOpenSoonServiceRegion);
}

/**
 * Changes when a shop takes orders, then also reloads whether it runs ads, since the server may change both together.
 */
export const changeOpening =
  <Result>(id: number, change: () => Promise<Result>): AppThunk<Promise<Result>> =>
  async dispatch => {
    const result = await dispatch(updateAndReloadBusiness(id, change));
    await execPromise(dispatch(featureThunks.updateAdsStatus(id)));
    return result;
  };

export const actionsRestaurant = {
  /** Makes a shop the managed shop. */
  set: switchToBusiness,
  /** Unused. */
  setRestaurantNamespacePermission: loadPermissions,

  /** Leaves the managed shop, and chooses all branches. */
  reset: (): AppThunk => dispatch => {
    dispatch(actionsBranch.reset());
    dispatch(eventRestaurant.resetRestaurant());
  },

  /** Marks the onboarding of a shop as complete, by default of the managed shop. */
  onBoardingSuccess:
    (
      business?: Business,
    ): AppThunk<Promise<ResponsePart<RestaurantOnboardingUpdateMutation, ['restaurantOnboardingUpdate']>>> =>
    async (dispatch, getState) => {
      const shop = business ?? requireManagedShop(getState());
      const complete = async () => {
        const input = {businessId: shop.id, onboardingSuccess: true};
        return accepted((await getGraphqlSdk().restaurantOnboardingUpdate({in: input})).restaurantOnboardingUpdate);
      };
      const result = await dispatch(updateAndReloadBusiness(shop.businessInformation.id, complete));
      // The menu can only be approved once the onboarding is complete.
      fireAndForget(dispatch(featureThunks.approveMenu()));
      return result;
    },

  /** Opens the onboarding of a new shop, or says that delivery opens soon in its region. */
  showOnboarding: (): AppThunk => (dispatch, getState) => {
    if (selectNewShop(getState())?.businessInformation.inOpenSoonServiceRegion) {
      dispatch(actionsPopup.show(PopupName.expansionPopup));
    }
    // Staff on another page aren't interrupted: a card on the home also leads to the onboarding.
    if (isOnboardingDue(getState()) && homes.has(getCurrentRoute())) navigate('onboarding');
  },

  /** Queues the tutorial about the platform's fees (GP), unless staff have closed it before. */
  showTutorialGp:
    (business: Business): AppThunk =>
    (dispatch, getState) => {
      const {id, menuApproved} = business;
      const mayShow = getState().storage.popup_start_gp[id] !== false;
      if (id && mayShow && menuApproved !== false && paysFees(business))
        dispatch(actionsPopup.show(PopupName.tutorialGp));
    },

  /** Unused. */
  showNewDesignSheet: (): AppThunk => (dispatch, getState) => {
    if (getState().storage.newDesignPopup && satisfies(facts.appVersion, '<=7.20210125.0')) {
      dispatch(actionsPopup.show(PopupName.newDesign));
    }
  },

  /** Asks staff whether the managed shop closes on the coming holiday. `businessId`: the id of this shop. */
  showHolidayPopup:
    (businessId: number): AppThunk =>
    (dispatch, getState) => {
      // With the flag, shops that already close during the holiday aren't asked.
      const isDue = isFeatureFlagEnabled('dpq.omx-app.improve-holiday-popup.allowed-version')
        ? shouldShowHolidayPopup(getState())
        : isHolidayQuestionOpen(getState(), businessId);
      if (!isDue) return;
      customTrackEvent({ec: 'holidayPopup', ea: EVENT_ACTION.impress, el: 'holidayPopup'});
      dispatch(actionsPopup.show(PopupName.holidayPopup));
    },

  /** Unused. Uploads the logo for receipts. */
  uploadImage:
    (uri: string, type: string): AppThunk<Promise<unknown>> =>
    async (dispatch, getState) => {
      const restaurantId = String(requireManagedShop(getState()).id);
      const form = await imageForm(uri, {type, description: 'posReceiptSetting', restaurantId});
      return dispatch(actionsImage.uploadImage(form));
    },

  /** By default for the managed shop. `requestAestheticLevel`: the server also grades the photo. */
  uploadRestaurantPhoto:
    ({
      imageUrl,
      type,
      businessId,
      requestAestheticLevel,
    }: {
      imageUrl: string;
      type: string;
      businessId?: number;
      requestAestheticLevel?: boolean;
    }): AppThunk<Promise<SentPhoto>> =>
    async (dispatch, getState) => {
      const restaurantId = String(businessId ?? requireManagedShop(getState()).id);
      const form = await imageForm(imageUrl, {type, description: 'restaurantPhoto', restaurantId});
      if (requestAestheticLevel) form.append('requestAestheticScore', 'true');
      return dispatch(actionsImage.uploadImage(form));
    },

  /** Changes the opening hours, holidays or delivery status of a shop. */
  updateBusinessById:
    (input: UpdateBusinessInput): AppThunk<Promise<ResponsePart<BusinessUpdateMutation, ['businessUpdate']>>> =>
    dispatch =>
      whileFetching(dispatch, setShopStatusChanging(input.id), () => {
        const change = async () => required((await getGraphqlSdk().businessUpdate({in: input})).businessUpdate);
        return dispatch(changeOpening(input.id, change));
      }),

  /** Unused. Ends a forced opening or closing. */
  removeDeliveryForceStatus:
    (id: number): AppThunk<Promise<RemoveDeliveryStatusMutation>> =>
    dispatch =>
      whileFetching(dispatch, eventRestaurant.isFetching, () =>
        dispatch(changeOpening(id, () => getGraphqlSdk().removeDeliveryStatus({in: {id}}))),
      ),
};
