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
import {mayRetryContractPage} from '@/shared/finance/state/ePayment';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuStatistics} from '@/shared/menu/operations/menuStatistics';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {isTranslationNoticeDue} from '@/shared/shop/expatTranslation';
import {needsOpeningConfirmation} from '@/shared/shop/openingHours';
import {actionsOMXService} from '@/shared/shop/operations/omxService';
import type {Business} from '@/store/business';
import {selectHasNewOrder, selectMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsChain} from '@/store/operations/chain';
import {actionsInsightAlert} from '@/store/operations/insightAlert';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurantPhotoSuggestion} from '@/store/operations/restaurantPhotoSuggestion';
import type {Permission} from '@/store/permission';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {selectUserId} from '@/store/selectUserId';
import {PopupName} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';

import {loadLending} from './lending';

const homeRoutes = ['homepage', 'manageBranch', 'mainMenu'];

type Load = AppThunk<Promise<unknown>>;

const managedId = (state: RootState) => state.restaurant.value?.businessInformation?.id;

type Ids = Pick<Business['businessInformation'], 'id' | 'publicId'>;

/**
 * Asks for the shop that is managed by then: what has failed for one is never asked for in the name of another. Each load
 * stands here once, so that what fails twice is asked for once.
 */
const by =
  <Name extends keyof Ids>(name: Name, load: (id: Ids[Name]) => Load): Load =>
  async (dispatch, getState) => {
    const id = getState().restaurant.value?.businessInformation?.[name];
    if (id) await dispatch(load(id));
  };

/** The same for those only who may do this there. */
const ifMay =
  (code: Permission, load: Load): Load =>
  async (dispatch, getState) => {
    if (hasPermissionInNamespace(getState(), code)) await dispatch(load);
  };

/** Popups and tours wait until they are counted: an answer that gets lost is asked for again. */
const countOrders = by('id', businessId => async (dispatch, getState) => {
  const isLacking = () => managedId(getState()) === businessId && selectHasNewOrder(getState()) === undefined;
  const count = () => dispatch(actionsOrder.updateCountWithId(businessId));
  const [, failure] = await execPromise(count());
  if (failure) await execPromise(retryWithBackoff(failure, count, isLacking));
  // The server refuses to tell: then only those that the app learns of itself hold popups back.
  if (isLacking()) dispatch(eventOrders.setCount({status: 'CREATED', value: 0}));
});

const approveMenu: Load = actionsMenu.approveMenu();
const loadAdsCredit: Load = actionsAdsCredit.update();

/** What the home and the pages behind it go by, as far as no section of the home asks for it whenever staff look. */
const quietLoads: Load[] = [
  actionsConfig.getConfig(),
  actionsNamespace.renewPermissions(),
  by('id', actionsOMXService.getOMXService),
  by('id', actionsBNPL.getBnplFormOffer),
  by('id', actionsEpayment.checkAddendum),
  by('id', actionsBillingInfo.getBillingInfo),
  by('publicId', actionsEpayment.getAllEpaymentStatus),
  by('publicId', actionsPosSubscription.getPosSubscriptionRegistration),
  ifMay('CONTRACT_CONTRACT', by('publicId', actionsPosContract.getPosContract)),
  ifMay('PROMOTION_EDIT', actionsCampaign.getPendingCampaigns()),
  ifMay('PROMOTION_EDIT', actionsCampaign.getMyApprovedCampaigns()),
];

/** What may ask staff something, lead them on, or take away what was there until the answer comes. */
const loadsOfVisit: Load[] = [
  dispatch => dispatch(actionsInsightAlert.showInsightAlert(getCurrentRoute())),
  countOrders,
  by('id', actionsRestaurantPhotoSuggestion.getSuggestion),
  by('id', actionsMenuStatistics.getMenuStatistics),
  by('id', loadLending),
  actionsCSatSurvey.getCSatSurvey(),
  by('publicId', restaurantId => async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (userId) await dispatch(actionsCRM.getCRMSetting({userId, restaurantId}, true));
  }),
];

/** What the home still lacks. */
const failedLoads = new Set<Load>();

/** Starts operations that nobody waits for. Each may fail: the others go on, and its section keeps what it had. */
const start =
  (...operations: Load[]): AppThunk =>
  (dispatch, getState) => {
    const shopId = managedId(getState());
    // Nobody lacks what was meant for a shop that is managed no more.
    const noteFailedLoad = (operation: Load) => managedId(getState()) === shopId && failedLoads.add(operation);
    for (const operation of operations) {
      dispatch(operation).then(
        () => failedLoads.delete(operation),
        () => noteFailedLoad(operation),
      );
    }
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
    const isKeptClosed =
      business?.businessInformation.deliveryDisallowed &&
      isFeatureFlagEnabled('dpq.omx-app.validate-delivery-disallowed-manualopen.allowed-version');
    if (isKeptClosed) return false;

    dispatch(start(approveMenu, actionsGoogleMobileAds.init()));
    if (failure) throw failure;
    // Somebody may have gone to another shop meanwhile: its own refresh asks for it.
    if (!business || business.id !== getState().restaurant.value?.id) return false;
    dispatch(start(loadAdsCredit));
    return needsOpeningConfirmation(getState(), business);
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
    const isFree = getCurrentRoute() === 'manageBranch' && !selectMightHaveNewOrder(getState());
    if (isDue && isFree && mayRetryContractPage(getState())) navigate('gpContractVersion');
  },

  /** Tells once on each device that the shop's texts are translated. */
  showTranslationNotice: (): AppThunk => (dispatch, getState) => {
    if (isTranslationNoticeDue(getState())) dispatch(actionsPopup.show(PopupName.expatTranslationBottomsheet));
  },

  countOrders: (): AppThunk => start(countOrders),

  /** Does nothing for a shop that still has steps to do. */
  approveMenu: (): AppThunk => start(approveMenu),

  /** Loads again what has failed since it was loaded last. */
  loadFailed: (): AppThunk => start(...failedLoads),

  /** Starts to load what may be a quarter of an hour old, without a word to anybody. */
  refreshQuietly: (): AppThunk => start(...quietLoads),

  /** Starts to load all that the home goes by, and lets it ask and tell: once a day, and when somebody pulls it. */
  refreshSections: (): AppThunk => start(...quietLoads, ...loadsOfVisit),
};
