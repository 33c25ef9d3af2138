/*
 * Joins the state slices into one reducer, builds the app's store from it when the module loads,
 * and connects that store to code that doesn't import it. An action passes through the middleware
 * to `rootReducer`, which handles resets and a change of shop around the combined slices. The
 * statements after the store's creation depend on their order: each hands the finished store, or
 * functions that work on it, to another module. Operations that aren't needed at once are imported
 * only when they are called.
 */
import {combineReducers, configureStore, type UnknownAction} from '@reduxjs/toolkit';
import {watchReadiness} from '@/base/readiness';
import config from '@/config/state/config';
import remoteConfig from '@/config/state/remoteConfig';
import deal from '@/features/customers/deals/state/deal';
import crmMember from '@/features/customers/reward-cards/state/crmMember';
import crmReport from '@/features/customers/reward-cards/state/crmReport';
import multiChannel from '@/features/menu/channels/state/multiChannel';
import multiChannelWithoutMenu from '@/features/menu/channels/state/multiChannelWithoutMenu';
import defaultMenuMartPhoto from '@/features/menu/editor/state/defaultMenuMartPhoto';
import gpBilling from '@/features/money/finance/state/gpBilling';
import onboarding from '@/features/onboarding/state/onboarding';
import posContract from '@/features/onboarding/state/posContract';
import posSubscription from '@/features/onboarding/state/posSubscription';
import notificationSound from '@/features/orders/alerts/state/notificationSound';
import pushToken from '@/features/orders/alerts/state/pushToken';
import appealDetail from '@/features/orders/history/state/appealDetail';
import appeals from '@/features/orders/history/state/appeals';
import contactCSOrders from '@/features/orders/history/state/contactCSOrders';
import orderHistory from '@/features/orders/history/state/orderHistory';
import readPrices from '@/features/orders/inbox/state/readPrices';
import searchOrders from '@/features/orders/inbox/state/searchOrders';
import statusDeliveryFilter from '@/features/orders/inbox/state/statusDeliveryFilter';
import asyncOrder from '@/features/orders/order/state/asyncOrder';
import disableOrderItemConfirmation from '@/features/orders/order/state/disableOrderItemConfirmation';
import orderDetail from '@/features/orders/order/state/orderDetail';
import orders, {eventOrders} from '@/features/orders/order/state/orders';
import orderUpdatePending from '@/features/orders/order/state/orderUpdatePending';
import statusOrderList from '@/features/orders/order/state/statusOrderList';
import sensitiveInformation from '@/features/people/sign-in/state/sensitiveInformation';
import termsCondition from '@/features/people/sign-in/state/termsCondition';
import userDeletion from '@/features/people/sign-in/state/userDeletion';
import permissionGroup from '@/features/people/staff/state/permissionGroup';
import cSatSurvey from '@/features/popups/state/cSatSurvey';
import tutorialOrder from '@/features/popups/state/tutorialOrder';
import promotionBundle from '@/features/promotions/list/state/promotionBundle';
import restaurantSettings from '@/features/settings/state/restaurantSettings';
import categories from '@/features/shop/profile/state/categories';
import share from '@/features/shop/profile/state/share';
import announcement from '@/features/support/announcements/state/announcement';
import banner from '@/features/support/announcements/state/banner';
import metric from '@/home/state/metric';
import notReadyToPickUpOrders from '@/home/state/notReadyToPickUpOrders';
import todaySales from '@/home/state/todaySales';
import deepLinkParams from '@/navigation/state/deepLinkParams';
import deeplink from '@/navigation/state/deeplink';
import navigationStore from '@/navigation/state/navigationStore';
import {api} from '@/services/api/client';
import apiToken from '@/services/api/state/apiToken';
import debug from '@/services/api/state/debug';
import errorPopup from '@/services/api/state/errorPopup';
import userConnection from '@/shared/account/state/userConnection';
import verifyEmail from '@/shared/account/state/verifyEmail';
import notification from '@/shared/alerts/state/notification';
import campaign from '@/shared/campaigns/state/campaign';
import growthMissionChecklist from '@/shared/checklist/state/growthMissionChecklist';
import onboardingChecklist from '@/shared/checklist/state/onboardingChecklist';
import adsCredit from '@/shared/finance/state/adsCredit';
import adsStatus from '@/shared/finance/state/adsStatus';
import billingInfo from '@/shared/finance/state/billingInfo';
import bnpl from '@/shared/finance/state/bnpl';
import ePayment from '@/shared/finance/state/ePayment';
import googleMobileAds from '@/shared/finance/state/googleMobileAds';
import coLending from '@/shared/lending/state/coLending';
import marketplace from '@/shared/marketplace/state/marketplace';
import menu from '@/shared/menu/state/menu';
import menuOption from '@/shared/menu/state/menuOption';
import menuStatistics from '@/shared/menu/state/menuStatistics';
import partnerMenu from '@/shared/menu/state/partnerMenu';
import partnerMenuList from '@/shared/menu/state/partnerMenuList';
import searchMenuItems from '@/shared/menu/state/searchMenuItems';
import printer from '@/shared/printing/state/printer';
import printerQueue from '@/shared/printing/state/printerQueue';
import partnerPromotion from '@/shared/promotions/state/partnerPromotion';
import promotion from '@/shared/promotions/state/promotion';
import report from '@/shared/reports/state/report';
import crm from '@/shared/reward-cards/state/crm';
import omxService from '@/shared/shop/state/omxService';
import restaurantDelivery from '@/shared/shop/state/restaurantDelivery';
import salesforceChat from '@/shared/support/state/salesforceChat';
import {businessSelectors} from '@/store/businessSelectors';
import {registerStore} from '@/store/current';
import {registerFeatureThunks} from '@/store/featureThunks';
import {queryCacheSlot} from '@/store/queryCacheSlot';
import {shopChanged} from '@/store/shopChanged';
import appReady from '@/store/state/appReady';
import branch from '@/store/state/branch';
import businessType from '@/store/state/businessType';
import chain from '@/store/state/chain';
import customAlert from '@/store/state/customAlert';
import dateRange from '@/store/state/dateRange';
import insightAlert from '@/store/state/insightAlert';
import namespace from '@/store/state/namespace';
import pdpa from '@/store/state/pdpa';
import popup from '@/store/state/popup';
import restaurant from '@/store/state/restaurant';
import restaurantPhotoSuggestion from '@/store/state/restaurantPhotoSuggestion';
import storage from '@/store/state/storage';
import tries from '@/store/state/tries';
import tutorial from '@/store/state/tutorial';
import userSettings from '@/store/state/userSettings';
import toast from '@/ui/state/toast';
import ui from './pageForms';

/**
 * Each key is the name under which the rest of the app reads the slice, as in
 * `getState().apiToken`, and it needn't match the slice's file: `ui` comes from `pageForms`. The
 * query cache brings its own key, which has to be the one its middleware uses.
 */
const combinedReducer = combineReducers({
  appReady,
  restaurant,
  restaurantSettings,
  userSettings,
  campaign,
  config,
  chain,
  apiToken,
  pushToken,
  orders,
  readPrices,
  searchOrders,
  orderHistory,
  menu,
  menuStatistics,
  announcement,
  branch,
  dateRange,
  notification,
  menuOption,
  storage,
  remoteConfig,
  printer,
  share,
  report,
  deeplink,
  crm,
  crmMember,
  gpBilling,
  ePayment,
  businessType,
  statusOrderList,
  termsCondition,
  omxService,
  deal,
  promotion,
  pdpa,
  orderDetail,
  popup,
  notificationSound,
  debug,
  customAlert,
  toast,
  statusDeliveryFilter,
  categories,
  tutorialOrder,
  orderUpdatePending,
  posSubscription,
  billingInfo,
  deepLinkParams,
  printerQueue,
  banner,
  onboarding,
  verifyEmail,
  userConnection,
  adsCredit,
  searchMenuItems,
  salesforceChat,
  partnerMenu,
  userDeletion,
  defaultMenuMartPhoto,
  disableOrderItemConfirmation,
  partnerPromotion,
  partnerMenuList,
  insightAlert,
  ui,
  onboardingChecklist,
  namespace,
  multiChannel,
  multiChannelWithoutMenu,
  permissionGroup,
  crmReport,
  coLending,
  promotionBundle,
  bnpl,
  growthMissionChecklist,
  navigationStore,
  cSatSurvey,
  metric,
  posContract,
  restaurantDelivery,
  appeals,
  marketplace,
  appealDetail,
  restaurantPhotoSuggestion,
  tutorial,
  tries,
  adsStatus,
  todaySales,
  notReadyToPickUpOrders,
  sensitiveInformation,
  contactCSOrders,
  errorPopup,
  asyncOrder,
  googleMobileAds,
  [queryCacheSlot.name]: queryCacheSlot.reducer,
});

/**
 * Derived from the reducer, so a slice added above appears in the type by itself, and a removed
 * one makes its readers fail to compile.
 */
export type RootState = ReturnType<typeof combinedReducer>;

/**
 * "RESET" returns each slice to its initial state. If the managed shop changes, `shopChanged` makes the slices delete
 * the old shop's data.
 */
export function rootReducer(state: RootState | undefined, action: UnknownAction): RootState {
  // An undefined state makes `combineReducers` call each slice with undefined, and a slice answers
  // that with its initial state. The action is still passed on, so a slice could also react to
  // "RESET" itself.
  const next = combinedReducer(action.type === 'RESET' ? undefined : state, action);
  // Compares ids and not objects, so fresh data for the same shop deletes nothing. Going from no
  // shop to shop 5, from 5 to 7, or from 5 to none counts as a change. When the store is created,
  // both sides are normally undefined, which counts as the same shop.
  const isSameShop = next.restaurant.value?.id === state?.restaurant.value?.id;
  // The second pass works on `next`, so the slices get `shopChanged` when the new shop and
  // whatever else the action brought are already stored. Both passes belong to one dispatch:
  // subscribers never see the new shop beside data that the second pass deletes. It calls
  // `combinedReducer` directly, so it can't set off another change of shop.
  return isSameShop ? next : combinedReducer(next, shopChanged());
}

/**
 * Builds a separate store with each call. `preloadedState` may name just some of the slices, and
 * the others begin with their initial state. The cast is needed because the type asks for all of
 * them.
 */
export function setupStore(preloadedState?: Partial<RootState>) {
  // Thunks receive `{api}` as their third argument, which is how `sendSignOut` reaches
  // `api.logout`. The cache's middleware is added behind the default ones, so a dispatched thunk
  // is run before it gets there, and the cache sees only the actions that the thunk dispatches.
  return configureStore({
    reducer: rootReducer,
    preloadedState: preloadedState as RootState | undefined,
    // These checks are off, since the state contains dates, errors and the callbacks of alert buttons.
    middleware: getDefault =>
      getDefault({thunk: {extraArgument: {api}}, serializableCheck: false, immutableCheck: false}).concat(
        queryCacheSlot.middleware,
      ),
  });
}

/**
 * Taken from `setupStore` and not from `configureStore`, so that it includes the middleware's
 * types. With them, `dispatch` accepts thunks and returns what they return.
 */
export type AppStore = ReturnType<typeof setupStore>;

/**
 * Created once, on the first import. Later imports share it, which is why tests have to reset it
 * between them.
 */
export const store = setupStore();
// Code such as `signedIn` gets the store from `@/store/current`, so it has to be registered before
// such code runs.
registerStore(store);
// The query cache loads later. The store then needs an action, of any type, to create the cache's state.
queryCacheSlot.registerDispatch(() => store.dispatch({type: 'queryCache/movedIn'}));
// Lets shared code start operations of features without importing them. The entries are thunks, so
// the dispatch that runs them also supplies `dispatch`.
registerFeatureThunks({
  // The module is loaded at the first call, and later calls reuse it. The id is fixed when the
  // thunk is made, even if the user changes shop while the module loads. A failed load rejects the
  // returned promise.
  updateAdsStatus: businessId => async dispatch => {
    const {actionsAdsStatus} = await import('@/shared/finance/operations/adsStatus');
    return dispatch(actionsAdsStatus.update(businessId));
  },
  // Returns the inner dispatch's result, so a caller that awaits this waits for the approval as
  // well as for the import.
  approveMenu: () => async dispatch => {
    const {actionsMenu} = await import('@/shared/menu/operations/menu');
    return dispatch(actionsMenu.approveMenu());
  },
  // Needs no import of its own, since the orders slice is part of the store already. It therefore
  // takes effect within the dispatch, and the braces keep the action from being returned.
  forgetOrders: () => dispatch => {
    dispatch(eventOrders.resetOrders());
  },
});
// Gets the way to subscribe and a function that reads the state, so `@/base/readiness` needn't
// know the store or its slices.
watchReadiness(store.subscribe, () => {
  // Read anew on each call. A state taken outside the function would stay as it was when the app
  // loaded.
  const state = store.getState();
  // Puts the members of `appReady` and two values from elsewhere into one flat object.
  // `mustChooseShop` is true if either selector says so.
  return {
    ...state.appReady,
    areShopsLoading: state.chain.isFetching,
    mustChooseShop: businessSelectors.isSelectedMode(state) || businessSelectors.isChain(state),
  };
});
