/*
 * Puts together the table of texts for Chinese, with one group for each JSON file and a few single
 * texts at the top level. The import path decides the language of a group: those from `../en/`
 * show the English texts, and those from `./` have their own file in this folder. To give a group
 * its own texts, add a JSON file here and change its import path; the exported object stays as it
 * is. The test of the tables compares the result with English, and the differences it lists for
 * Chinese are all in groups from this folder.
 */
import acceptOrderSetting from '../en/acceptOrderSetting.json';
import account from '../en/account.json';
import activityLog from '../en/activityLog.json';
import addEmployee from '../en/addEmployee.json';
import addMenuToPromotion from '../en/addMenuToPromotion.json';
import adsBadge from '../en/adsBadge.json';
import announcement from '../en/announcement.json';
import appeals from '../en/appeals.json';
import back_confirm from '../en/back_confirm.json';
import bnpl from '../en/bnpl.json';
import branch from '../en/branch.json';
import call_confirm from '../en/call_confirm.json';
import change_password from '../en/change_password.json';
import coLending from '../en/coLending.json';
import completeInformation from '../en/completeInformation.json';
import contactCSOrders from '../en/contactCSOrders.json';
import contract from '../en/contract.json';
import createCRMPromotion from '../en/createCRMPromotion.json';
import createMultiChannel from '../en/createMultiChannel.json';
import createPromotionStoreFront from '../en/createPromotionStoreFront.json';
import cSatSurvey from '../en/cSatSurvey.json';
import datetime from '../en/datetime.json';
import delivery from '../en/delivery.json';
import delivery_cancel from '../en/delivery_cancel.json';
import digitalWallet from '../en/digitalWallet.json';
import e_payment from '../en/e_payment.json';
import editEmployee from '../en/editEmployee.json';
import editOrder from '../en/editOrder.json';
import employee from '../en/employee.json';
import error from '../en/error.json';
import field_lang from '../en/field_lang.json';
import forget_password from '../en/forget_password.json';
import gp from '../en/gp.json';
import growthMission from '../en/growthMission.json';
import holiday from '../en/holiday.json';
import insight from '../en/insight.json';
import loan from '../en/loan.json';
import manageBranch from '../en/manageBranch.json';
import manageMultiChannel from '../en/manageMultiChannel.json';
import member from '../en/member.json';
import multiChannel from '../en/multiChannel.json';
import my_restaurant from '../en/my_restaurant.json';
import namespace from '../en/namespace.json';
import newDesign from '../en/newDesign.json';
import number from '../en/number.json';
import omxService from '../en/omxService.json';
import onboarding from '../en/onboarding.json';
import onboardingChecklist from '../en/onboardingChecklist.json';
import overdue from '../en/overdue.json';
import pdpa from '../en/pdpa.json';
import power from '../en/power.json';
import printer from '../en/printer.json';
import qxr from '../en/qxr.json';
import receipt from '../en/receipt.json';
import reportEmail from '../en/reportEmail.json';
import restaurantPhoto from '../en/restaurantPhoto.json';
import restaurantPhotoSuggestion from '../en/restaurantPhotoSuggestion.json';
import role from '../en/role.json';
import salesDisplaySetting from '../en/salesDisplaySetting.json';
import selectReportType from '../en/selectReportType.json';
import signup from '../en/signup.json';
import supportCenter from '../en/supportCenter.json';
import transaction from '../en/transaction.json';
import troubleshooting from '../en/troubleshooting.json';
import tutorial from '../en/tutorial.json';
import vatAndServiceCharge from '../en/vatAndServiceCharge.json';
import webview from '../en/webview.json';
import zentabiQR from '../en/zentabiQR.json';
import addQuickMenu from './addQuickMenu.json';
import adManager from './adManager.json';
import common from './common.json';
import deal from './deal.json';
import imagepicker from './imagepicker.json';
import login from './login.json';
import manage_menu_option from './manage_menu_option.json';
import martMenu from './martMenu.json';
import menu from './menu.json';
import menu_option from './menu_option.json';
import menugroup from './menugroup.json';
import menuOption from './menuOption.json';
import metrics from './metrics.json';
import minimumPurchasePromotion from './minimumPurchasePromotion.json';
import notification from './notification.json';
import open_close from './open_close.json';
import order from './order.json';
import order_history from './order_history.json';
import posSubscription from './posSubscription.json';
import promotion from './promotion.json';
import promotionBundle from './promotionBundle.json';
import promotionInfo from './promotionInfo.json';
import promotionList from './promotionList.json';
import promotionType from './promotionType.json';
import report from './report.json';
import restaurant_info from './restaurant_info.json';
import rewardCard from './rewardCard.json';
import service_fee from './service_fee.json';
import settings from './settings.json';
import share from './share.json';
import workingHour from './workingHour.json';

/**
 * The shorthand entries make each import name the first part of a text's path, as in
 * `order.readyToPickup.delivering`. So renaming an import here also renames its group, and lookups
 * by the old path no longer find it. `menu_option`, `menuOption` and `manage_menu_option` are
 * three separate groups. A group that is imported but not entered here is absent from the table,
 * and the test doesn't report that, since it ignores texts that only English has. Keep
 * `{{current}}` in the upgrade texts: `ForceUpdate` passes the newest version under that name to
 * `upgrade_required`.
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
  back_confirm,
  bnpl,
  branch,
  call_confirm,
  change_password,
  coLending,
  common,
  completeInformation,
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
  field_lang,
  forget_password,
  gp,
  growthMission,
  holiday,
  imagepicker,
  insight,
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
  rewardCard,
  role,
  salesDisplaySetting,
  selectReportType,
  service_fee,
  settings,
  share,
  signup,
  zentabiQR,
  supportCenter,
  transaction,
  troubleshooting,
  tutorial,
  vatAndServiceCharge,
  webview,
  omxService,
  workingHour,
  deal,
  printer,
};
