import {combineReducers} from '@reduxjs/toolkit';
import addEmployeePage from '../forms/addEmployeePage';
import addMartUnitPage from '../forms/addMartUnitPage';
import comboPromotionPage from '../forms/comboPromotionPage';
import createMultiChannelPage from '../forms/createMultiChannelPage';
import createPromotionPage from '../forms/createPromotionPage';
import createRolePage from '../forms/createRolePage';
import editContactPage from '../forms/editContactPage';
import editEmployeePage from '../forms/editEmployeePage';
import editMenuGroupPage from '../forms/editMenuGroupPage';
import editMenuPage from '../forms/editMenuPage';
import editOptionPage from '../forms/editOptionPage';
import editQuickMenuPage from '../forms/editQuickMenuPage';
import enablePromotionManagePage from '../forms/enablePromotionManagePage';
import manageMultiChannelPage from '../forms/manageMultiChannelPage';
import minimumPurchasePromotionPage from '../forms/minimumPurchasePromotionPage';
import onboardingAddressPage from '../forms/onboardingAddressPage';
import orderDetailPage from '../forms/orderDetailPage';
import orderHistoryFilter from '../forms/orderHistoryFilter';
import outOfStockPage from '../forms/outOfStockPage';
import restaurantPhoto from '../forms/restaurantPhoto';
import smpPromotionFormPage from '../forms/smpPromotionFormPage';
import vatAndServiceChargePage from '../forms/vatAndServiceChargePage';

/** The forms of the editing screens. A form outlives the pickers and pages that it opens; its screen resets it. */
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
