import {isE2E} from '@/base/build';
import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {isFeatureFlagEnabled} from '@/config/flags';
import {actionsConfig} from '@/config/operations/config';
import {actionsPosContract} from '@/features/onboarding/operations/posContract';
import {actionsPosSubscription} from '@/features/onboarding/operations/posSubscription';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {eventOrders} from '@/features/orders/order/state/orders';
import {actionsCSatSurvey} from '@/features/popups/operations/cSatSurvey';
import {retryWithBackoff} from '@/services/graphql/retryWithBackoff';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {actionsAdsCredit} from '@/shared/finance/operations/adsCredit';
import {actionsBillingInfo} from '@/shared/finance/operations/billingInfo';
import {actionsBNPL} from '@/shared/finance/operations/bnpl';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {actionsGoogleMobileAds} from '@/shared/finance/operations/googleMobileAds';
import {mayOpenContractPage} from '@/shared/finance/state/ePayment';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuStatistics} from '@/shared/menu/operations/menuStatistics';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {isTranslationNoticeDue} from '@/shared/shop/expatTranslation';
import {needsOpeningConfirmation} from '@/shared/shop/needsOpeningConfirmation';
import {actionsOMXService} from '@/shared/shop/operations/omxService';
import {selectHasNewOrder, selectMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsChain} from '@/store/operations/chain';
import {actionsInsightAlert} from '@/store/operations/insightAlert';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurantPhotoSuggestion} from '@/store/operations/restaurantPhotoSuggestion';
import {selectUserId} from '@/store/selectUserId';
import {PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';

import {loadLending} from './lending';
import {forManagedShop, ifPermitted, type Load, retryFailedLoads, selectManagedId, startLoads} from './loads';

const homeRoutes = ['homepage', 'manageBranch', 'mainMenu'];

/** Counts the new orders. Retries after a failure, since popups and tutorials wait for the count. */
const orderCountLoad = forManagedShop('id', businessId => async (dispatch, getState) => {
  const isMissing = () => selectManagedId(getState()) === businessId && selectHasNewOrder(getState()) === undefined;
  const count = () => dispatch(actionsOrder.updateCountWithId(businessId));
  const [, failure] = await execPromise(count());
  if (failure) await execPromise(retryWithBackoff(failure, count, isMissing));
  // If the server refuses to count, assume that there is no new order: popups and tutorials would never open otherwise.
  // New orders still reach the app as messages.
  if (isMissing()) dispatch(eventOrders.setCount({status: 'CREATED', value: 0}));
});

// Create each load only once: `startLoads` compares them by identity.

const menuApprovalLoad: Load = actionsMenu.approveMenu();
const adsCreditLoad: Load = actionsAdsCredit.update();
const adsServiceLoad: Load = actionsGoogleMobileAds.init();

/** Data that several pages need. Each section of the home loads its own data separately. */
const backgroundLoads: Load[] = [
  actionsConfig.getConfig(),
  actionsNamespace.reloadPermissionsSilently(),
  forManagedShop('id', actionsOMXService.getOMXService),
  forManagedShop('id', actionsBNPL.getBnplFormOffer),
  forManagedShop('id', actionsEpayment.checkAddendum),
  forManagedShop('id', actionsBillingInfo.getBillingInfo),
  forManagedShop('publicId', actionsEpayment.getAllEpaymentStatus),
  forManagedShop('publicId', actionsPosSubscription.getPosSubscriptionRegistration),
  ifPermitted('CONTRACT_CONTRACT', forManagedShop('publicId', actionsPosContract.getPosContract)),
  ifPermitted('PROMOTION_EDIT', actionsCampaign.getPendingCampaigns()),
  ifPermitted('PROMOTION_EDIT', actionsCampaign.getMyApprovedCampaigns()),
];

/** Loads for a new visit. Most of them may interrupt staff with a popup, a toast or another page. */
const visitLoads: Load[] = [
  dispatch => dispatch(actionsInsightAlert.showInsightAlert(getCurrentRoute())),
  orderCountLoad,
  forManagedShop('id', actionsRestaurantPhotoSuggestion.getSuggestion),
  forManagedShop('id', actionsMenuStatistics.getMenuStatistics),
  forManagedShop('id', loadLending),
  actionsCSatSurvey.getCSatSurvey(),
  forManagedShop('publicId', restaurantId => async (dispatch, getState) => {
    const userId = selectUserId(getState());
    const refresh = true;
    if (userId) await dispatch(actionsCRM.getCRMSetting({userId, restaurantId}, refresh));
  }),
];

export const actionsHome = {
  /** Reloads the managed shop, if its home is in front. Returns true if staff have to confirm that it opens today. */
  reloadShop: (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    const businessId = selectManagedId(getState());
    if (!businessId) return false;
    const isHomeInFront = homeRoutes.includes(getCurrentRoute());
    if (!isHomeInFront) {
      dispatch(startLoads(adsServiceLoad));
      return false;
    }

    const [business, failure] = await execPromise(dispatch(actionsChain.getBusinessById(businessId)));
    const isKeptClosed =
      business?.businessInformation.deliveryDisallowed &&
      isFeatureFlagEnabled('dpq.omx-app.validate-delivery-disallowed-manualopen.allowed-version');
    // The platform has blocked the shop, so staff can't open it today.
    if (isKeptClosed) return false;

    // These don't need the response, so start them even if the reload has failed.
    dispatch(startLoads(menuApprovalLoad, adsServiceLoad));
    if (failure) throw failure;
    // If staff have opened another shop meanwhile, the home reloads that shop separately.
    const isStillManaged = business?.id === getState().restaurant.value?.id;
    if (!business || !isStillManaged) return false;
    dispatch(startLoads(adsCreditLoad));
    return needsOpeningConfirmation(getState(), business);
  },

  /** Queues a popup which says that customers can ask for no sauces. Once on each device. */
  showCondimentNotice: (): AppThunk => (dispatch, getState) => {
    const {restaurant, storage} = getState();
    const isDue = restaurant.value?.businessSetting?.condiment && storage.displayCondimentBottomSheet;
    if (isDue && !isE2E()) dispatch(actionsPopup.show(PopupName.condimentBottomSheet));
  },

  /**
   * Opens the new version of the commission contract, if there is one. Without the feature flag, a popup leads to the
   * new version instead: `getGPContractVersion` queues it.
   */
  openNewContract: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const [version] = await execPromise(dispatch(actionsEpayment.getGPContractVersion()));
    const isDue = version?.show_banner && isFeatureFlagEnabled('dpq.omx-app.novate-gp-contract.allowed-version');
    // Don't cover an order or another page. `useNewContract` calls this again when staff come back to the home.
    const canInterrupt = getCurrentRoute() === 'manageBranch' && !selectMightHaveNewOrder(getState());
    if (isDue && canInterrupt && mayOpenContractPage(getState())) navigate('gpContractVersion');
  },

  /** Queues a popup which says that the platform translates the shop's texts. Once on each device. */
  showTranslationNotice: (): AppThunk => (dispatch, getState) => {
    if (isTranslationNoticeDue(getState())) dispatch(actionsPopup.show(PopupName.expatTranslationBottomsheet));
  },

  countOrders: (): AppThunk => startLoads(orderCountLoad),

  /** Approves the menu of a new shop, if its onboarding is complete and its commission contract is enabled. */
  approveMenu: (): AppThunk => startLoads(menuApprovalLoad),

  retryFailedLoads,

  /** Starts only the loads that open no popup or page. Call this when staff return to the home during a visit. */
  refreshInBackground: (): AppThunk => startLoads(...backgroundLoads),

  /** Starts all loads. They may open popups and other pages, so this is for a new visit and for pull to refresh. */
  refreshForVisit: (): AppThunk => startLoads(...backgroundLoads, ...visitLoads),
};
