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
import {actionsAnnouncement} from '@/features/support/announcements/operations/announcement';
import {askAgain} from '@/services/graphql/askAgain';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {actionsOnboardingChecklist} from '@/shared/checklist/operations/onboardingChecklist';
import {actionsAdsCredit} from '@/shared/finance/operations/adsCredit';
import {actionsAdsStatus} from '@/shared/finance/operations/adsStatus';
import {actionsBillingInfo} from '@/shared/finance/operations/billingInfo';
import {actionsBNPL} from '@/shared/finance/operations/bnpl';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {actionsGoogleMobileAds} from '@/shared/finance/operations/googleMobileAds';
import {mayOpenContract} from '@/shared/finance/state/ePayment';
import {actionsMarketplace} from '@/shared/marketplace/operations/marketplace';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuStatistics} from '@/shared/menu/operations/menuStatistics';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {isTranslationNoticeDue} from '@/shared/shop/expatTranslation';
import {isOpeningAsked} from '@/shared/shop/openingHours';
import {actionsOMXService} from '@/shared/shop/operations/omxService';
import {selectHasNewOrder, selectNewOrderWaits} from '@/store/newOrderWaits';
import {actionsChain} from '@/store/operations/chain';
import {actionsInsightAlert} from '@/store/operations/insightAlert';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurantPhotoSuggestion} from '@/store/operations/restaurantPhotoSuggestion';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {selectUserId} from '@/store/selectUserId';
import {PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';

import {loadLending} from './lending';

const homeRoutes = ['homepage', 'manageBranch', 'mainMenu'];

type Load = AppThunk<Promise<unknown>>;

/** What the home still lacks. */
const failedLoads = new Set<Load>();

const reloadManaged: Load = async (dispatch, getState) => {
  const id = getState().restaurant.value?.businessInformation.id;
  if (id) await dispatch(actionsChain.getBusinessById(id));
};

/** Popups and tours wait until they are counted: an answer that gets lost is asked for again. */
const countOrders =
  (businessId: number): Load =>
  async (dispatch, getState) => {
    const isLacking = () =>
      getState().restaurant.value?.id === businessId && selectHasNewOrder(getState()) === undefined;
    const count = () => dispatch(actionsOrder.updateCountWithId(businessId));
    const [, failure] = await execPromise(count());
    if (failure) await execPromise(askAgain(failure, count, isLacking));
    // The server refuses to tell: then only those that the app learns of itself hold popups back.
    if (isLacking()) dispatch(eventOrders.setCount({status: 'CREATED', value: 0}));
  };

/** Starts operations that nobody waits for. Each may fail: the others go on, and its section keeps what it had. */
const start =
  (...operations: Load[]): AppThunk =>
  dispatch => {
    for (const operation of operations) dispatch(operation).catch(() => failedLoads.add(operation));
  };

export const actionsHome = {
  /**
   * Loads the business being managed anew while its home is in front. Answers whether the staff have to say that the
   * shop opens today.
   */
  refreshBusiness: (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    const before = getState().restaurant.value;
    const businessId = before?.businessInformation?.id;
    if (!businessId) return false;
    if (!homeRoutes.includes(getCurrentRoute())) {
      dispatch(start(actionsGoogleMobileAds.init()));
      return false;
    }

    const [business, failure] = await execPromise(dispatch(actionsChain.getBusinessById(businessId)));
    if (failure) failedLoads.add(reloadManaged);
    const isKeptClosed =
      business?.businessInformation.deliveryDisallowed &&
      isFeatureFlagEnabled('dpq.omx-app.validate-delivery-disallowed-manualopen.allowed-version');
    if (isKeptClosed) return false;

    dispatch(start(actionsMenu.approveMenu(), actionsGoogleMobileAds.init()));
    if (failure) throw failure;
    // Somebody may have gone to another shop meanwhile: its own refresh asks for it.
    if (!business || business.id !== getState().restaurant.value?.id) return false;
    dispatch(start(actionsAdsCredit.update()));
    return isOpeningAsked(getState(), business);
  },

  /** Tells once on each device that customers can do without sauces. */
  showCondimentNotice: (): AppThunk => (dispatch, getState) => {
    const {restaurant, storage} = getState();
    const isDue = restaurant.value?.businessSetting?.condiment && storage.displayCondimentBottomSheet;
    if (isDue && !isE2E()) dispatch(actionsPopup.show(PopupName.condimentBottomSheet));
  },

  /** Asks for a new version of the contract. With its flag on the contract opens at once, else a popup tells of it. */
  openNewContract: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const [version] = await execPromise(dispatch(actionsEpayment.getGPContractVersion()));
    const isDue = version?.show_banner && isFeatureFlagEnabled('dpq.omx-app.novate-gp-contract.allowed-version');
    // Whatever the staff have opened meanwhile comes first: they are asked when they are back.
    const isFree = getCurrentRoute() === 'manageBranch' && !selectNewOrderWaits(getState());
    if (isDue && isFree && mayOpenContract(getState())) navigate('gpContractVersion');
  },

  /** Tells once on each device that the shop's texts are translated. */
  showTranslationNotice: (): AppThunk => (dispatch, getState) => {
    if (isTranslationNoticeDue(getState())) dispatch(actionsPopup.show(PopupName.expatTranslationBottomsheet));
  },

  countOrders: (businessId: number): AppThunk => start(countOrders(businessId)),

  /** Loads again what has failed since the sections were loaded last. */
  loadFailed: (): AppThunk => dispatch => {
    const operations = [...failedLoads];
    failedLoads.clear();
    dispatch(start(...operations));
  },

  /** Starts to load what the sections of the home show. A feature that gets its place there is loaded here. */
  refreshSections: (): AppThunk => (dispatch, getState) => {
    failedLoads.clear();
    dispatch(start(actionsConfig.getConfig(), actionsInsightAlert.showInsightAlert(getCurrentRoute())));

    const information = getState().restaurant.value?.businessInformation;
    if (!information) return;
    const {id, publicId, uiMode} = information;
    dispatch(
      start(
        actionsOnboardingChecklist.getOnboardingChecklist(),
        actionsRestaurantPhotoSuggestion.getSuggestion(id),
        actionsAnnouncement.getUnreadAnnouncement(id),
        countOrders(id),
        actionsOMXService.getOMXService(id),
        actionsMenuStatistics.getMenuStatistics(id),
        actionsBNPL.getBnplFormOffer(id),
        actionsMarketplace.showMarketplace(),
        actionsEpayment.checkAddendum(id),
        actionsBillingInfo.getBillingInfo(id),
        loadLending(id),
        actionsCSatSurvey.getCSatSurvey(),
      ),
    );
    if (uiMode !== 'MART') dispatch(start(actionsAdsStatus.update(id)));
    if (hasPermissionInNamespace(getState(), 'PROMOTION_EDIT')) {
      dispatch(
        start(
          actionsCampaign.getPendingCampaigns(),
          actionsCampaign.getParentCampaigns(),
          actionsCampaign.getMyApprovedCampaigns(),
        ),
      );
    }

    if (!publicId) return;
    const userId = selectUserId(getState());
    if (userId) dispatch(start(actionsCRM.getCRMSetting({userId, restaurantId: publicId}, true)));
    dispatch(
      start(
        actionsEpayment.getAllEpaymentStatus(publicId),
        actionsPosSubscription.getPosSubscriptionRegistration(publicId),
      ),
    );
    if (hasPermissionInNamespace(getState(), 'CONTRACT_CONTRACT')) {
      dispatch(start(actionsPosContract.getPosContract(publicId)));
    }
  },
};
