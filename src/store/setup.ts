/*
 * Combines the slices and the query cache into one Redux store, creates that store on import, and
 * connects it to other modules. An action passes the middleware and then `rootReducer`, which
 * hands it to the reducer of each slice, with the old state or, for a reset, with none. The last
 * lines depend on their order: the store must exist before it is registered and watched. Importing
 * this module therefore has effects, while `setupStore` alone only builds a further store.
 */
import {combineReducers, configureStore, type UnknownAction} from '@reduxjs/toolkit';
import appReady from '@/app/state/appReady';
import {watchReadiness} from '@/base/readiness';
import config from '@/config/state/config';
import remoteConfig from '@/config/state/remoteConfig';
import pdpa from '@/features/auth/state/pdpa';
import {actionsAdsStatus} from '@/features/finance/operations/adsStatus';
import adsCredit from '@/features/finance/state/adsCredit';
import adsStatus from '@/features/finance/state/adsStatus';
import billingInfo from '@/features/finance/state/billingInfo';
import bnpl from '@/features/finance/state/bnpl';
import ePayment from '@/features/finance/state/ePayment';
import googleMobileAds from '@/features/finance/state/googleMobileAds';
import {actionsMenu} from '@/features/menu/operations/menu';
import defaultMenuMartPhoto from '@/features/menu/state/defaultMenuMartPhoto';
import menu from '@/features/menu/state/menu';
import menuOption from '@/features/menu/state/menuOption';
import menuStatistics from '@/features/menu/state/menuStatistics';
import searchMenuItems from '@/features/menu/state/searchMenuItems';
import partnerMenu from '@/features/menu-channels/state/partnerMenu';
import partnerMenuList from '@/features/menu-channels/state/partnerMenuList';
import posContract from '@/features/onboarding/state/posContract';
import posSubscription from '@/features/onboarding/state/posSubscription';
import notification from '@/features/order-alerts/state/notification';
import notificationSound from '@/features/order-alerts/state/notificationSound';
import pushToken from '@/features/order-alerts/state/pushToken';
import asyncOrder from '@/features/order-inbox/state/asyncOrder';
import orderDetail from '@/features/order-inbox/state/orderDetail';
import orderHistory from '@/features/order-inbox/state/orderHistory';
import orders from '@/features/order-inbox/state/orders';
import orderUpdatePending from '@/features/order-inbox/state/orderUpdatePending';
import printer from '@/features/printing/state/printer';
import printerQueue from '@/features/printing/state/printerQueue';
import promotion from '@/features/promotions/state/promotion';
import crmMember from '@/features/reward-cards/state/crmMember';
import restaurantDelivery from '@/features/shop-status/state/restaurantDelivery';
import announcement from '@/features/support/state/announcement';
import deepLinkParams from '@/navigation/state/deepLinkParams';
import marketplace from '@/navigation/state/marketplace';
import {api} from '@/services/api/client';
import apiToken from '@/services/api/state/apiToken';
import debug from '@/services/api/state/debug';
import errorPopup from '@/services/api/state/errorPopup';
import toast from '@/ui/state/toast';
import {baseApi} from './baseApi';
import {registerBusinessSteps} from './businessSteps';
import {registerStore} from './current';
import appealDetail from './state/appealDetail';
import appeals from './state/appeals';
import banner from './state/banner';
import branch from './state/branch';
import businessType from './state/businessType';
import campaign from './state/campaign';
import categories from './state/categories';
import chain from './state/chain';
import coLending from './state/coLending';
import contactCSOrders from './state/contactCSOrders';
import crm from './state/crm';
import crmReport from './state/crmReport';
import cSatSurvey from './state/cSatSurvey';
import customAlert from './state/customAlert';
import dateRange from './state/dateRange';
import deal from './state/deal';
import deeplink from './state/deeplink';
import disableOrderItemConfirmation from './state/disableOrderItemConfirmation';
import gpBilling from './state/gpBilling';
import growthMissionChecklist from './state/growthMissionChecklist';
import insightAlert from './state/insightAlert';
import metric from './state/metric';
import multiChannel from './state/multiChannel';
import multiChannelWithoutMenu from './state/multiChannelWithoutMenu';
import namespace from './state/namespace';
import navigationStore from './state/navigationStore';
import notReadyToPickUpOrders from './state/notReadyToPickUpOrders';
import omxService from './state/omxService';
import onboarding from './state/onboarding';
import onboardingChecklist from './state/onboardingChecklist';
import partnerPromotion from './state/partnerPromotion';
import permissionGroup from './state/permissionGroup';
import popup from './state/popup';
import promotionBundle from './state/promotionBundle';
import report from './state/report';
import restaurant from './state/restaurant';
import restaurantPhotoSuggestion from './state/restaurantPhotoSuggestion';
import restaurantSettings from './state/restaurantSettings';
import salesforceChat from './state/salesforceChat';
import searchOrders from './state/searchOrders';
import sensitiveInformation from './state/sensitiveInformation';
import share from './state/share';
import statusDeliveryFilter from './state/statusDeliveryFilter';
import statusOrderList from './state/statusOrderList';
import storage from './state/storage';
import termsCondition from './state/termsCondition';
import todaySales from './state/todaySales';
import tutorial from './state/tutorial';
import tutorialOrder from './state/tutorialOrder';
import ui from './state/ui';
import userConnection from './state/userConnection';
import userDeletion from './state/userDeletion';
import userSettings from './state/userSettings';
import verifyEmail from './state/verifyEmail';

/**
 * Each key is the name of a field in the state, so renaming one breaks readers such as
 * `getState().restaurant`. Every action reaches every reducer, which lets one slice react to an
 * action of another: the growth mission checklist clears itself on `resetRestaurant`. A reducer
 * must return a value for an absent state, or `combineReducers` throws. The cache has to stay
 * under `baseApi.reducerPath`, because its selectors look for it there.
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
  adsStatus,
  todaySales,
  notReadyToPickUpOrders,
  sensitiveInformation,
  contactCSOrders,
  errorPopup,
  asyncOrder,
  googleMobileAds,
  [baseApi.reducerPath]: baseApi.reducer,
});

/**
 * Derived from the reducers, so a new slice appears in the type as soon as it is added above.
 */
export type RootState = ReturnType<typeof combinedReducer>;

/** "RESET" hands every slice an absent state, so each goes back to what it was when the app loaded. */
export function rootReducer(state: RootState | undefined, action: UnknownAction): RootState {
  // The action is still passed on, and a slice without a case for it returns its initial state.
  // For example, `dateRange` gets back the very dates made at load. The query cache loses its data
  // too, but its timers live in the middleware and not in the state, so a reset doesn't clear
  // them.
  return combinedReducer(action.type === 'RESET' ? undefined : state, action);
}

/**
 * Each call returns a store with a state of its own. `preloadedState` may hold just some slices:
 * `combineReducers` gives the others no state, so they start with their initial one, which is why
 * the cast to the full type does no harm. Thunks get `{api}` as their third argument. The
 * middleware of `baseApi` comes after the default ones, so thunks are already unwrapped when it
 * sees an action. Without it, cached queries wouldn't expire or be fetched again after an
 * invalidation.
 */
export function setupStore(preloadedState?: Partial<RootState>) {
  return configureStore({
    reducer: rootReducer,
    preloadedState: preloadedState as RootState | undefined,
    // The state holds dates, errors and the callbacks of alert buttons.
    middleware: getDefault =>
      getDefault({thunk: {extraArgument: {api}}, serializableCheck: false, immutableCheck: false}).concat(
        baseApi.middleware,
      ),
  });
}

/**
 * Inferred from `setupStore`, so `dispatch` also accepts thunks that expect `{api}`.
 */
export type AppStore = ReturnType<typeof setupStore>;

/**
 * Created once, when the module is first imported. All importers share it, so tests that change it
 * have to reset it.
 */
export const store = setupStore();
// Code such as `getPrefillUrl` takes the store from './current' instead of importing it from here,
// so this has to run before such code is called.
registerStore(store);
// Both operations are handed over as plain functions, apart from the objects that hold them, so
// neither may rely on `this`.
registerBusinessSteps({updateAdsStatus: actionsAdsStatus.update, approveMenu: actionsMenu.approveMenu});
// Redux calls its subscribers after dispatches without passing the state, hence the function that
// reads `appReady` anew. Passing the value itself would fix it at what it was on load.
watchReadiness(store.subscribe, () => store.getState().appReady);
