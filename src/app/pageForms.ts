import {combineReducers} from '@reduxjs/toolkit';
import addMartUnitPage from '@/features/menu/channels/state/addMartUnitPage';
import createMultiChannelPage from '@/features/menu/channels/state/createMultiChannelPage';
import editQuickMenuPage from '@/features/menu/channels/state/editQuickMenuPage';
import manageMultiChannelPage from '@/features/menu/channels/state/manageMultiChannelPage';
import editMenuPage from '@/features/menu/editor/state/editMenuPage';
import editOptionPage from '@/features/menu/editor/state/editOptionPage';
import editMenuGroupPage from '@/features/menu/list/state/editMenuGroupPage';
import vatAndServiceChargePage from '@/features/money/finance/state/vatAndServiceChargePage';
import onboardingAddressPage from '@/features/onboarding/state/onboardingAddressPage';
import orderHistoryFilter from '@/features/orders/history/state/orderHistoryFilter';
import outOfStockPage from '@/features/orders/history/state/outOfStockPage';
import orderDetailPage from '@/features/orders/order/state/orderDetailPage';
import addEmployeePage from '@/features/people/staff/state/addEmployeePage';
import createRolePage from '@/features/people/staff/state/createRolePage';
import editEmployeePage from '@/features/people/staff/state/editEmployeePage';
import createPromotionPage from '@/features/promotions/forms/state/createPromotionPage';
import enablePromotionManagePage from '@/features/promotions/forms/state/enablePromotionManagePage';
import minimumPurchasePromotionPage from '@/features/promotions/forms/state/minimumPurchasePromotionPage';
import editContactPage from '@/features/shop/profile/state/editContactPage';
import restaurantPhoto from '@/features/shop/profile/state/restaurantPhoto';
import comboPromotionPage from '@/shared/promotions/state/comboPromotionPage';
import smpPromotionFormPage from '@/shared/promotions/state/smpPromotionFormPage';

/**
 * The slice `ui`: forms and filters of single screens. They keep their values while the screen opens other screens. The
 * screen itself has to reset them.
 */
export default combineReducers({
  orderDetailPage,
  onboardingAddressPage,
  editContactPage,
  createPromotionPage,
  comboPromotionPage,
  smpPromotionFormPage,
  enablePromotionManagePage,
  outOfStockPage,
  addEmployeePage,
  editEmployeePage,
  editMenuPage,
  createMultiChannelPage,
  manageMultiChannelPage,
  vatAndServiceChargePage,
  orderHistoryFilter,
  editOptionPage,
  editMenuGroupPage,
  editQuickMenuPage,
  createRolePage,
  minimumPurchasePromotionPage,
  restaurantPhoto,
  addMartUnitPage,
});
