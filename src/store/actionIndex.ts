// For screens. Operations import the one module that they call: importing this index from them breaks the start.

import {actionsToast} from '@/ui/operations/toast';
import {actionsAlert} from './operations/alert';
import {actionsBranch} from './operations/branch';
import {actionsCategories} from './operations/categories';
import {actionsChain} from './operations/chain';
import {actionsCRM} from './operations/crm';
import {actionsGpSummary} from './operations/gpSummary';
import {actionsPopup} from './operations/popup';
import {actionsRestaurant} from './operations/restaurant';

export {actionsAppReady} from '@/app/operations/appReady';
export {actionsInitApp} from '@/app/operations/initApp';
export {actionsConfig} from '@/config/operations/config';
export {actionsRemoteConfig} from '@/config/operations/remoteConfig';
export {actionsPdpa} from '@/features/auth/operations/pdpa';
export {actionsDeal} from '@/features/deals/operations/deal';
export {actionsAdsCredit} from '@/features/finance/operations/adsCredit';
export {actionsBillingInfo} from '@/features/finance/operations/billingInfo';
export {actionsBNPL} from '@/features/finance/operations/bnpl';
export {actionsEpayment} from '@/features/finance/operations/epayment';
export {actionsGoogleMobileAds} from '@/features/finance/operations/googleMobileAds';
export {actionsDefaultMenuMartPhoto} from '@/features/menu/operations/defaultMenuMartPhoto';
export {actionsMenu} from '@/features/menu/operations/menu';
export {actionsMenuOption} from '@/features/menu/operations/menuOption';
export {actionsMenuStatistics} from '@/features/menu/operations/menuStatistics';
export {actionsSearchMenuItems} from '@/features/menu/operations/searchMenuItems';
export {actionsPartnerMenu} from '@/features/menu-channels/operations/partnerMenu';
export {actionsPartnerMenuList} from '@/features/menu-channels/operations/partnerMenuList';
export {actionsPosContract} from '@/features/onboarding/operations/posContract';
export {actionsPosSubscription} from '@/features/onboarding/operations/posSubscription';
export {actionsNotification} from '@/features/order-alerts/operations/notification';
export {actionsNotificationSound} from '@/features/order-alerts/operations/notificationSound';
export {actionsPushToken} from '@/features/order-alerts/operations/pushToken';
export {actionsOrder} from '@/features/order-inbox/operations/order';
export {actionsOrderHistory} from '@/features/order-inbox/operations/orderHistory';
export {actionsOrderUpdatePending} from '@/features/order-inbox/operations/orderUpdatePending';
export {actionsPrinter} from '@/features/printing/operations/printer';
export {actionsPrinterQueue} from '@/features/printing/operations/printerQueue';
export {actionsPromotion} from '@/features/promotions/operations/promotion';
export {actionsCRMMember} from '@/features/reward-cards/operations/crmMember';
export {actionsNamespace} from '@/features/staff/operations/namespace';
export {actionsAnnouncement} from '@/features/support/operations/announcement';
export {actionsApiToken} from '@/services/api/operations/apiToken';
export {actionsDebug} from '@/services/api/operations/debug';
export {actionsToast} from '@/ui/operations/toast';
export {actionsAlert} from './operations/alert';
export {actionsBranch} from './operations/branch';
export {actionsCategories} from './operations/categories';
export {actionsChain} from './operations/chain';
export {actionsCRM} from './operations/crm';
export {actionsDateRange} from './operations/dateRange';
export {actionsDeeplink} from './operations/deeplink';
export {actionsOMXService} from './operations/omxService';
export {actionsPopup} from './operations/popup';
export {actionsReports} from './operations/reports';
export {actionsRestaurant} from './operations/restaurant';
export {actionsRestaurantPhotoSuggestion} from './operations/restaurantPhotoSuggestion';
export {actionsRestaurantSettings} from './operations/restaurantSettings';
export {actionsSensitiveInformation} from './operations/sensitiveInformation';
export {actionsShare} from './operations/share';
export {actionsStorage} from './operations/storage';
export {actionsTermCondition} from './operations/termCondition';
export {actionsUserConnection} from './operations/userConnection';
export {actionsUserDeletion} from './operations/userDeletion';
export {actionsUserSettings} from './operations/userSettings';

/**
 * Gives some groups a second, shorter name. The keys don't always follow the export names:
 * `gpBilling` holds `actionsGpSummary`, which this index doesn't export by name, and `customAlert`
 * holds `actionsAlert`. The groups used here are imported as well as re-exported, because `export
 * … from` creates no local variable. The literal reads each group once, when this module runs,
 * while the re-exports stay live bindings. So the modules of these groups must have finished
 * loading by then: in an import circle that enters through one of them, its group would not be
 * ready to be copied.
 */
export const actionsMap = {
  restaurant: actionsRestaurant,
  chain: actionsChain,
  branch: actionsBranch,
  crm: actionsCRM,
  gpBilling: actionsGpSummary,
  popup: actionsPopup,
  customAlert: actionsAlert,
  toast: actionsToast,
  categories: actionsCategories,
};

/**
 * The default export and the named `actionsMap` are the same object, so a change to one shows in
 * the other. The test of this index takes both out before it counts the groups, then spreads the
 * map's entries next to the named ones to check that none is empty. A group that is added only to
 * the map is therefore checked for presence but not counted, while a new named export changes the
 * count.
 */
export default actionsMap;
