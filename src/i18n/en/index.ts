/*
 * Gathers the English texts into one table: a few short texts written here, and one group for each
 * JSON file. `t` splits a path at its dots and walks down the table, so `error.network` is the
 * entry `network` of `error.json`. English is also the fallback: a text that the current language
 * lacks is looked up here before `t` turns to `defaultValue` or the path itself. In a browser the
 * table is imported on demand, so `t` may run before it is there. The type of the table matters as
 * well, since `paths.ts` derives from it which paths compile.
 */
import acceptOrderSetting from './acceptOrderSetting.json';
import account from './account.json';
import activityLog from './activityLog.json';
import addEmployee from './addEmployee.json';
import addMenuToPromotion from './addMenuToPromotion.json';
import addQuickMenu from './addQuickMenu.json';
import adManager from './adManager.json';
import adsBadge from './adsBadge.json';
import announcement from './announcement.json';
import appeals from './appeals.json';
import asyncOrder from './asyncOrder.json';
import back_confirm from './back_confirm.json';
import bnpl from './bnpl.json';
import branch from './branch.json';
import call_confirm from './call_confirm.json';
import campaign from './campaign.json';
import change_password from './change_password.json';
import coLending from './coLending.json';
import common from './common.json';
import completeInformation from './completeInformation.json';
import condimentAndCutlery from './condimentAndCutlery.json';
import contactCSOrders from './contactCSOrders.json';
import contract from './contract.json';
import corvipayMerchant from './corvipayMerchant.json';
import createCRMPromotion from './createCRMPromotion.json';
import createMultiChannel from './createMultiChannel.json';
import createPromotionStoreFront from './createPromotionStoreFront.json';
import cSatSurvey from './cSatSurvey.json';
import datetime from './datetime.json';
import deal from './deal.json';
import delivery from './delivery.json';
import delivery_cancel from './delivery_cancel.json';
import digitalWallet from './digitalWallet.json';
import disableOrderItemConfirmation from './disableOrderItemConfirmation.json';
import e_payment from './e_payment.json';
import editEmployee from './editEmployee.json';
import editOrder from './editOrder.json';
import employee from './employee.json';
import error from './error.json';
import expat from './expat.json';
import field_lang from './field_lang.json';
import forget_password from './forget_password.json';
import gp from './gp.json';
import growthMission from './growthMission.json';
import holiday from './holiday.json';
import imagepicker from './imagepicker.json';
import insight from './insight.json';
import loan from './loan.json';
import login from './login.json';
import manage_menu_option from './manage_menu_option.json';
import manageBranch from './manageBranch.json';
import manageMultiChannel from './manageMultiChannel.json';
import martMenu from './martMenu.json';
import member from './member.json';
import menu from './menu.json';
import menu_option from './menu_option.json';
import menugroup from './menugroup.json';
import menuOption from './menuOption.json';
import metrics from './metrics.json';
import minimumPurchasePromotion from './minimumPurchasePromotion.json';
import multiChannel from './multiChannel.json';
import my_restaurant from './my_restaurant.json';
import namespace from './namespace.json';
import newDesign from './newDesign.json';
import notification from './notification.json';
import number from './number.json';
import omxService from './omxService.json';
import onboarding from './onboarding.json';
import onboardingChecklist from './onboardingChecklist.json';
import open_close from './open_close.json';
import order from './order.json';
import order_history from './order_history.json';
import overdue from './overdue.json';
import pdpa from './pdpa.json';
import posSubscription from './posSubscription.json';
import power from './power.json';
import printer from './printer.json';
import promotion from './promotion.json';
import promotionBundle from './promotionBundle.json';
import promotionInfo from './promotionInfo.json';
import promotionList from './promotionList.json';
import promotionType from './promotionType.json';
import qxr from './qxr.json';
import receipt from './receipt.json';
import report from './report.json';
import reportEmail from './reportEmail.json';
import restaurant_info from './restaurant_info.json';
import restaurantPhoto from './restaurantPhoto.json';
import restaurantPhotoSuggestion from './restaurantPhotoSuggestion.json';
import revamp from './revamp.json';
import rewardCard from './rewardCard.json';
import roamlyDeal from './roamlyDeal.json';
import role from './role.json';
import salesDisplaySetting from './salesDisplaySetting.json';
import selectReportType from './selectReportType.json';
import sensitiveInformation from './sensitiveInformation.json';
import service_fee from './service_fee.json';
import settings from './settings.json';
import share from './share.json';
import signup from './signup.json';
import supportCenter from './supportCenter.json';
import tabBar from './tabBar.json';
import transaction from './transaction.json';
import troubleshooting from './troubleshooting.json';
import tutorial from './tutorial.json';
import vatAndServiceCharge from './vatAndServiceCharge.json';
import webview from './webview.json';
import workingHour from './workingHour.json';
import zentabiQR from './zentabiQR.json';

/**
 * The shorthand names are the first parts of paths, so renaming an import changes paths too;
 * `menuOption` and `menu_option` are two separate groups. `TextPath` joins the paths of English
 * and Thai. A text that is removed here but kept in Thai therefore still compiles, and a language
 * without it then shows `defaultValue` or the path. A text with `{{current}}` needs a value of
 * that name: without one the placeholder stays visible, and null leaves a gap. `number` also holds
 * the rules for writing money: with no `unit` to fall back on, amounts would contain the word
 * "undefined".
 */
export default {
  confirm: 'Confirm',
  call_support: 'Contact support team',
  done: 'Done',
  upgrade_new_version: 'New application version {{current}} is available',
  upgrade_required: 'This version is no longer supported, please upgrade to the latest version ({{current}})',
  upgrade_upgrade: 'Upgrade',
  upgrade_cancel: 'Continue',
  select_branch: 'Choose branch',
  acceptOrderSetting,
  account,
  activityLog,
  addEmployee,
  addMenuToPromotion,
  addQuickMenu,
  adManager,
  adsBadge,
  announcement,
  appeals,
  asyncOrder,
  back_confirm,
  bnpl,
  branch,
  call_confirm,
  campaign,
  change_password,
  coLending,
  common,
  completeInformation,
  condimentAndCutlery,
  contactCSOrders,
  contract,
  createCRMPromotion,
  createMultiChannel,
  createPromotionStoreFront,
  cSatSurvey,
  datetime,
  delivery,
  delivery_cancel,
  digitalWallet,
  editEmployee,
  editOrder,
  employee,
  e_payment,
  error,
  expat,
  field_lang,
  forget_password,
  gp,
  growthMission,
  holiday,
  imagepicker,
  insight,
  roamlyDeal,
  corvipayMerchant,
  qxr,
  loan,
  login,
  manageBranch,
  manage_menu_option,
  manageMultiChannel,
  martMenu,
  member,
  menu,
  menugroup,
  menu_option,
  metrics,
  minimumPurchasePromotion,
  multiChannel,
  my_restaurant,
  namespace,
  newDesign,
  notification,
  number,
  onboarding,
  onboardingChecklist,
  open_close,
  menuOption,
  order,
  order_history,
  overdue,
  pdpa,
  posSubscription,
  power,
  promotion,
  promotionBundle,
  promotionInfo,
  promotionList,
  promotionType,
  receipt,
  report,
  reportEmail,
  restaurant_info,
  restaurantPhoto,
  restaurantPhotoSuggestion,
  revamp,
  rewardCard,
  role,
  salesDisplaySetting,
  selectReportType,
  sensitiveInformation,
  service_fee,
  settings,
  share,
  signup,
  zentabiQR,
  supportCenter,
  tabBar,
  transaction,
  troubleshooting,
  tutorial,
  vatAndServiceCharge,
  webview,
  omxService,
  workingHour,
  deal,
  disableOrderItemConfirmation,
  printer,
};
