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

import type {AnswerPart} from '../answerPart';
import type {Business} from '../business';
import {featureThunks} from '../featureThunks';
import {isHolidayQuestionOpen, shouldShowHolidayPopup} from '../holidayPopup';
import {paysFees} from '../paysFees';
import {hasPermissionInNamespace} from '../permissionSelectors';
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

/** The home and its tutorial. "" is the route name before the first screen is drawn. */
const homes = new Set(['', 'homepage', 'manageBranch', 'tutorialManageBranch']);

function requireBusiness(state: RootState): Business {
  const business = state.restaurant.value;
  if (!business) throw new Error('Business not found');
  return business;
}

/** Returns the managed shop if its onboarding isn't complete, and this user may complete it. */
function selectNewShop(state: RootState): Business | undefined {
  const business = state.restaurant.value;
  if (!business?.businessInformation || business.menuApproved || business.onboardingSuccess) return undefined;
  return hasPermissionInNamespace(state, 'BIZINFO_MANAGE_DELIVERY_STATUS') ? business : undefined;
}

/** True if the managed shop is new, and staff should start its onboarding now. False in regions without delivery yet. */
export function isOnboardingDue(state: RootState): boolean {
  const information = selectNewShop(state)?.businessInformation;
  return Boolean(information?.inServiceRegion && !information.inOpenSoonServiceRegion);
}

/**
 * Runs a change of when a shop takes orders, then reloads the shop and whether it runs ads, since the server may change the ads
 * together with the opening.
 */
export const changeOpening =
  <Result>(id: number, change: () => Promise<Result>): AppThunk<Promise<Result>> =>
  async dispatch => {
    const result = await dispatch(updateAndReloadBusiness(id, change));
    await execPromise(dispatch(featureThunks.updateAdsStatus(id)));
    return result;
  };

export const actionsRestaurant = {
  set: switchToBusiness,
  /** Unused. */
  setRestaurantNamespacePermission: loadPermissions,

  /** Leaves the managed shop: no shop is managed then, and all branches are chosen. Its data leave the store. */
  reset: (): AppThunk => dispatch => {
    dispatch(actionsBranch.reset());
    dispatch(eventRestaurant.resetRestaurant());
  },

  /** Marks the onboarding of a shop as complete. `business`: the managed shop by default. */
  onBoardingSuccess:
    (
      business?: Business,
    ): AppThunk<Promise<AnswerPart<RestaurantOnboardingUpdateMutation, ['restaurantOnboardingUpdate']>>> =>
    async (dispatch, getState) => {
      const {id, businessInformation} = business ?? requireBusiness(getState());
      const result = await dispatch(
        updateAndReloadBusiness(businessInformation.id, async () => {
          const input = {businessId: id, onboardingSuccess: true};
          return accepted((await getGraphqlSdk().restaurantOnboardingUpdate({in: input})).restaurantOnboardingUpdate);
        }),
      );
      fireAndForget(dispatch(featureThunks.approveMenu()));
      return result;
    },

  /** Opens the onboarding of a new shop. In a region where delivery opens later, shows a popup that says so. */
  showOnboarding: (): AppThunk => (dispatch, getState) => {
    if (selectNewShop(getState())?.businessInformation.inOpenSoonServiceRegion) {
      dispatch(actionsPopup.show(PopupName.expansionPopup));
    }
    // Staff who are on another page by now aren't interrupted. They find the onboarding by a card on the home.
    if (isOnboardingDue(getState()) && homes.has(getCurrentRoute())) navigate('onboarding');
  },

  /** Queues the tutorial about the platform's fees (GP), until staff have closed it once for this shop. */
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

  showHolidayPopup:
    (businessId: number): AppThunk =>
    (dispatch, getState) => {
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
      const restaurantId = String(requireBusiness(getState()).id);
      const form = await imageForm(uri, {type, description: 'posReceiptSetting', restaurantId});
      return dispatch(actionsImage.uploadImage(form));
    },

  /**
   * Uploads a photo of a shop, by default the managed shop. `requestAestheticLevel`: asks the server to grade the photo, which
   * it returns as `aestheticLevel`.
   */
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
      const restaurantId = String(businessId ?? requireBusiness(getState()).id);
      const form = await imageForm(imageUrl, {type, description: 'restaurantPhoto', restaurantId});
      if (requestAestheticLevel) form.append('requestAestheticScore', 'true');
      return dispatch(actionsImage.uploadImage(form));
    },

  /** Changes the opening hours, the holidays or the delivery status of a shop. */
  updateBusinessById:
    (input: UpdateBusinessInput): AppThunk<Promise<AnswerPart<BusinessUpdateMutation, ['businessUpdate']>>> =>
    dispatch =>
      whileFetching(dispatch, setShopStatusChanging(input.id), () => {
        const change = async () => required((await getGraphqlSdk().businessUpdate({in: input})).businessUpdate);
        return dispatch(changeOpening(input.id, change));
      }),

  /** Unused. Ends a forced opening or closing: the shop follows its opening hours again. */
  removeDeliveryForceStatus:
    (id: number): AppThunk<Promise<RemoveDeliveryStatusMutation>> =>
    dispatch =>
      whileFetching(dispatch, eventRestaurant.isFetching, () =>
        dispatch(changeOpening(id, () => getGraphqlSdk().removeDeliveryStatus({in: {id}}))),
      ),
};
