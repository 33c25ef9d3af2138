/**
 * Unused. Exports many groups of operations from one place. The app imports each group from its own file instead, since
 * this file would load most of the app's code.
 */

import {actionsGpSummary} from '@/features/money/finance/operations/gpSummary';
import {actionsCategories} from '@/features/shop/profile/operations/categories';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {actionsAlert} from '@/store/operations/alert';
import {actionsBranch} from '@/store/operations/branch';
import {actionsChain} from '@/store/operations/chain';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {actionsToast} from '@/ui/operations/toast';

export {actionsConfig} from '@/config/operations/config';
export {actionsRemoteConfig} from '@/config/operations/remoteConfig';
export {actionsDeal} from '@/features/customers/deals/operations/deal';
export {actionsCRMMember} from '@/features/customers/reward-cards/operations/crmMember';
export {actionsMultiChannel} from '@/features/menu/channels/operations/multiChannel';
export {actionsDefaultMenuMartPhoto} from '@/features/menu/editor/operations/defaultMenuMartPhoto';
export {actionsPosContract} from '@/features/onboarding/operations/posContract';
export {actionsPosSubscription} from '@/features/onboarding/operations/posSubscription';
export {actionsNotificationSound} from '@/features/orders/alerts/operations/notificationSound';
export {actionsPushToken} from '@/features/orders/alerts/operations/pushToken';
export {actionsOrderHistory} from '@/features/orders/history/operations/orderHistory';
export {actionsOrder} from '@/features/orders/order/operations/order';
export {actionsOrderUpdatePending} from '@/features/orders/order/operations/orderUpdatePending';
export {actionsSensitiveInformation} from '@/features/people/sign-in/operations/sensitiveInformation';
export {actionsTermCondition} from '@/features/people/sign-in/operations/termCondition';
export {actionsUserDeletion} from '@/features/people/sign-in/operations/userDeletion';
export {actionsPermissionGroup} from '@/features/people/staff/operations/permissionGroup';
export {actionsRestaurantSettings} from '@/features/settings/operations/restaurantSettings';
export {actionsCategories} from '@/features/shop/profile/operations/categories';
export {actionsShare} from '@/features/shop/profile/operations/share';
export {actionsAnnouncement} from '@/features/support/announcements/operations/announcement';
export {actionsDeeplink} from '@/navigation/operations/deeplink';
export {actionsApiToken} from '@/services/api/operations/apiToken';
export {actionsDebug} from '@/services/api/operations/debug';
export {actionsUserConnection} from '@/shared/account/operations/userConnection';
export {actionsNotification} from '@/shared/alerts/operations/notification';
export {actionsPdpa} from '@/shared/consents/operations/pdpa';
export {actionsAdsCredit} from '@/shared/finance/operations/adsCredit';
export {actionsBillingInfo} from '@/shared/finance/operations/billingInfo';
export {actionsBNPL} from '@/shared/finance/operations/bnpl';
export {actionsEpayment} from '@/shared/finance/operations/epayment';
export {actionsGoogleMobileAds} from '@/shared/finance/operations/googleMobileAds';
export {actionsMenu} from '@/shared/menu/operations/menu';
export {actionsMenuOption} from '@/shared/menu/operations/menuOption';
export {actionsMenuStatistics} from '@/shared/menu/operations/menuStatistics';
export {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
export {actionsPartnerMenuList} from '@/shared/menu/operations/partnerMenuList';
export {actionsSearchMenuItems} from '@/shared/menu/operations/searchMenuItems';
export {actionsNamespace} from '@/shared/namespaces/operations/namespace';
export {actionsPrinter} from '@/shared/printing/operations/printer';
export {actionsPrinterQueue} from '@/shared/printing/operations/printerQueue';
export {actionsPartnerPromotion} from '@/shared/promotions/operations/partnerPromotion';
export {actionsPromotion} from '@/shared/promotions/operations/promotion';
export {actionsPromotionBundle} from '@/shared/promotions/operations/promotionBundle';
export {actionsReports} from '@/shared/reports/operations/reports';
export {actionsCRM} from '@/shared/reward-cards/operations/crm';
export {actionsOMXService} from '@/shared/shop/operations/omxService';
export {actionsAlert} from '@/store/operations/alert';
export {actionsBranch} from '@/store/operations/branch';
export {actionsChain} from '@/store/operations/chain';
export {actionsDateRange} from '@/store/operations/dateRange';
export {actionsPopup} from '@/store/operations/popup';
export {actionsRestaurant} from '@/store/operations/restaurant';
export {actionsRestaurantPhotoSuggestion} from '@/store/operations/restaurantPhotoSuggestion';
export {actionsStorage} from '@/store/operations/storage';
export {actionsUserSettings} from '@/store/operations/userSettings';
export {actionsToast} from '@/ui/operations/toast';
export {actionsAppReady} from './operations/appReady';
export {actionsInitApp} from './operations/initApp';

/** Unused, too. Short names for nine groups. */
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
 * The same object as the named export, so it can be imported with or without braces. Its values
 * need the imports at the top of the file, since `export {...} from` creates no name inside this
 * module. `actionsGpSummary` isn't in the list of exports, so this module offers it just as
 * `actionsMap.gpBilling`. The other groups in the map are exported under their own names, too. To
 * remove such a group, delete its import and its key here as well as its export.
 */
export default actionsMap;
