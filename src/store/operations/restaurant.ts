import {satisfies} from 'semver';

import {GP_MODE} from '@/base/constants/businesses';
import {errorReports} from '@/base/errorReports';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getRefactorShowErrorPopupLogicEnabled, isFeatureFlagEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {execAsyncAction} from '@/services/graphql/execAsyncAction';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  BusinessUpdateMutation,
  RemoveDeliveryStatusMutation,
  RestaurantOnboardingUpdateMutation,
  UpdateBusinessInput,
} from '@/services/graphql/types.generated';

import type {AnswerPart} from '../answerPart';
import {branchOfBusiness} from '../branchOfBusiness';
import type {Business} from '../business';
import {businessSteps} from '../businessSteps';
import {isHolidayQuestionOpen, shouldShowHolidayPopup} from '../holidayPopup';
import {permissionNamespaceApi} from '../permissionNamespace';
import {hasPermissionInNamespace} from '../permissionSelectors';
import {selectUserId} from '../selectUserId';
import {accepted, required} from '../serverAnswer';
import {PopupName} from '../state/popup';
import {eventRestaurant} from '../state/restaurant';
import type {AppThunk, RootState} from '../types';
import {whileFetching} from '../whileFetching';
import {actionsBranch} from './branch';
import {actionsChain, selectChoice} from './chain';
import {actionsImage, imageForm} from './image';
import {actionsPopup} from './popup';

function requireBusiness(state: RootState): Business {
  const business = state.restaurant.value;
  if (!business) throw new Error('Business not found');
  return business;
}

export const actionsRestaurant = {
  /** Makes a business the one being managed, unless that is outdated once its permissions have come. */
  set:
    (business: Business, isOutdated = () => false): AppThunk<Promise<void>> =>
    async dispatch => {
      errorReports.setBusiness({id: String(business.id), name: business.businessInformation.name.primary});

      const fetchPermissions = async () => {
        if (!business.namespace?.id) return;
        await dispatch(actionsRestaurant.setRestaurantNamespacePermission(business.namespace.id));
      };
      const store = () => {
        if (isOutdated()) return;
        dispatch(eventRestaurant.setRestaurant(business));
        if (business.id) dispatch(actionsBranch.update(branchOfBusiness(business)));
      };

      if (!getRefactorShowErrorPopupLogicEnabled()) {
        await fetchPermissions();
        store();
      } else if (isFeatureFlagEnabled('dpq.omx-app.fix-deeplink-no-permission.allowed-version')) {
        await execPromise(fetchPermissions());
        store();
      } else {
        store();
        await fetchPermissions();
      }
    },

  /** Loads what the user may do in a namespace, or takes what is known unless told to fetch. */
  setRestaurantNamespacePermission:
    (namespaceId: string, forceRefetch = false): AppThunk<Promise<string[]>> =>
    (dispatch, getState) =>
      dispatch(
        permissionNamespaceApi.endpoints.getPermissionNamespace.initiate(
          {userId: selectUserId(getState()) || 0, id: namespaceId},
          {subscribe: false, forceRefetch},
        ),
      ).unwrap(),

  /** Forgets the business being managed. Slices that hold something of it go by the same action. */
  reset: (): AppThunk => dispatch => {
    dispatch(actionsBranch.reset());
    dispatch(eventRestaurant.resetRestaurant());
  },

  /** Marks the business's own onboarding as finished. */
  onBoardingSuccess:
    (): AppThunk<Promise<AnswerPart<RestaurantOnboardingUpdateMutation, ['restaurantOnboardingUpdate']>>> =>
    async (dispatch, getState) => {
      const {id, businessInformation} = requireBusiness(getState());
      const choice = selectChoice(getState());
      const answer = await getGraphqlSdk().restaurantOnboardingUpdate({in: {businessId: id, onboardingSuccess: true}});
      const result = accepted(answer.restaurantOnboardingUpdate);
      await execAsyncAction(dispatch(actionsChain.getBusinessById(businessInformation.id, choice)));
      execPromise(dispatch(businessSteps.approveMenu()));
      return result;
    },

  /** Opens the onboarding of a business that hasn't done it, or says that its region opens soon. */
  showOnboarding: (): AppThunk => (dispatch, getState) => {
    const business = getState().restaurant.value;
    if (!business?.businessInformation || business.menuApproved || business.onboardingSuccess) return;
    if (!hasPermissionInNamespace(getState(), 'BIZINFO_MANAGE_DELIVERY_STATUS')) return;
    const {inServiceRegion, inOpenSoonServiceRegion} = business.businessInformation;
    if (inOpenSoonServiceRegion) dispatch(actionsPopup.show(PopupName.expansionPopup));
    else if (inServiceRegion) navigate('onboarding');
  },

  showTutorialGp:
    ({id, menuApproved, businessInformation}: Business): AppThunk =>
    (dispatch, getState) => {
      const gp = businessInformation?.grossProfitInformation;
      const mayShow = getState().storage.popup_start_gp?.[id] !== false;
      if (id && mayShow && menuApproved !== false && gp?.enabled && gp.mode === GP_MODE.REAL) {
        dispatch(actionsPopup.show(PopupName.tutorialGp));
      }
    },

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

  /** Uploads the logo for receipts. */
  uploadImage:
    (uri: string, type: string): AppThunk<Promise<unknown>> =>
    async (dispatch, getState) => {
      const restaurantId = String(requireBusiness(getState()).id);
      const form = await imageForm(uri, {type, description: 'posReceiptSetting', restaurantId});
      return dispatch(actionsImage.uploadImage(form));
    },

  /** Uploads a photo of the shop; the server grades it when asked to. */
  uploadRestaurantPhoto:
    ({
      imageUrl,
      type,
      requestAestheticLevel,
    }: {
      imageUrl: string;
      type: string;
      requestAestheticLevel?: boolean;
    }): AppThunk<Promise<unknown>> =>
    async (dispatch, getState) => {
      const restaurantId = String(requireBusiness(getState()).id);
      const form = await imageForm(imageUrl, {type, description: 'restaurantPhoto', restaurantId});
      if (requestAestheticLevel) form.append('requestAestheticScore', 'true');
      return dispatch(actionsImage.uploadImage(form));
    },

  /** Changes hours, holidays or the delivery status. */
  updateBusinessById:
    (input: UpdateBusinessInput): AppThunk<Promise<AnswerPart<BusinessUpdateMutation, ['businessUpdate']>>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventRestaurant.isFetching, async () => {
        const choice = selectChoice(getState());
        const result = required((await getGraphqlSdk().businessUpdate({in: input})).businessUpdate);
        await execAsyncAction(dispatch(actionsChain.getBusinessById(input.id, choice)));
        await execPromise(dispatch(businessSteps.updateAdsStatus(input.id)));
        return result;
      }),

  /** Ends a delivery status that was forced open or closed. */
  removeDeliveryForceStatus:
    (id: number): AppThunk<Promise<RemoveDeliveryStatusMutation>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventRestaurant.isFetching, async () => {
        const choice = selectChoice(getState());
        const answer = await getGraphqlSdk().removeDeliveryStatus({in: {id}});
        await execAsyncAction(dispatch(actionsChain.getBusinessById(id, choice)));
        await execAsyncAction(dispatch(businessSteps.updateAdsStatus(id)));
        return answer;
      }),
};
