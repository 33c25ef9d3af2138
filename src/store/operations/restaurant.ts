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

/** The home, and what explains it. Nothing is in front until the first screen is drawn. */
const homes = new Set(['', 'homepage', 'manageBranch', 'tutorialManageBranch']);

function requireBusiness(state: RootState): Business {
  const business = state.restaurant.value;
  if (!business) throw new Error('Business not found');
  return business;
}

/** The business being managed, as long as the user has to bring it to its first order. */
function selectNewShop(state: RootState): Business | undefined {
  const business = state.restaurant.value;
  if (!business?.businessInformation || business.menuApproved || business.onboardingSuccess) return undefined;
  return hasPermissionInNamespace(state, 'BIZINFO_MANAGE_DELIVERY_STATUS') ? business : undefined;
}

/** Whether its home leads to the onboarding. Where delivery opens soon, that can wait. */
export function isOnboardingDue(state: RootState): boolean {
  const information = selectNewShop(state)?.businessInformation;
  return Boolean(information?.inServiceRegion && !information.inOpenSoonServiceRegion);
}

/** Changes what decides when a shop takes orders. The server may change with it whether the shop advertises. */
export const changeOpening =
  <Answer>(id: number, change: () => Promise<Answer>): AppThunk<Promise<Answer>> =>
  async dispatch => {
    const answer = await dispatch(updateAndReloadBusiness(id, change));
    await execPromise(dispatch(featureThunks.updateAdsStatus(id)));
    return answer;
  };

export const actionsRestaurant = {
  set: switchToBusiness,
  /** Unused. */
  setRestaurantNamespacePermission: loadPermissions,

  /** Forgets the business being managed. Slices that hold something of it go by the same action. */
  reset: (): AppThunk => dispatch => {
    dispatch(actionsBranch.reset());
    dispatch(eventRestaurant.resetRestaurant());
  },

  /** Marks the own onboarding of a business, by default the managed one, as finished. */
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

  /** Opens the onboarding of a business that hasn't done it, or says that its region opens soon. */
  showOnboarding: (): AppThunk => (dispatch, getState) => {
    if (selectNewShop(getState())?.businessInformation.inOpenSoonServiceRegion) {
      dispatch(actionsPopup.show(PopupName.expansionPopup));
    }
    // Whoever came by a link or has gone on is not called away: a card on the home leads there, too.
    if (isOnboardingDue(getState()) && homes.has(getCurrentRoute())) navigate('onboarding');
  },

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

  /** Uploads a photo of the shop, by default the managed one; the server grades it when asked to. */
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

  /** Changes hours, holidays or the delivery status. */
  updateBusinessById:
    (input: UpdateBusinessInput): AppThunk<Promise<AnswerPart<BusinessUpdateMutation, ['businessUpdate']>>> =>
    dispatch =>
      whileFetching(dispatch, setShopStatusChanging(input.id), () => {
        const change = async () => required((await getGraphqlSdk().businessUpdate({in: input})).businessUpdate);
        return dispatch(changeOpening(input.id, change));
      }),

  /** Unused. Ends a delivery status that was forced open or closed. */
  removeDeliveryForceStatus:
    (id: number): AppThunk<Promise<RemoveDeliveryStatusMutation>> =>
    dispatch =>
      whileFetching(dispatch, eventRestaurant.isFetching, () =>
        dispatch(changeOpening(id, () => getGraphqlSdk().removeDeliveryStatus({in: {id}}))),
      ),
};
