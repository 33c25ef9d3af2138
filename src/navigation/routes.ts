/*
 * Maps route names to screens in three tables: those tied to a shop, those that aren't, and those
 * the main stack can open on. Building the tables loads little screen code, as `screen` and
 * `lazyScreen` only wrap loaders that run when a screen first opens; `Login` and `LogoutPage` are
 * imported directly instead. `satisfies` checks the entries but keeps their exact keys and param
 * types, from which `routeTypes.ts` derives `RouteName` and `RouteParams`. Keep the keys at an
 * indent of two spaces with `: {` on the same line, because `routeNames.test.ts` finds them by
 * that pattern in this file's text.
 */
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {facts} from '@/device/facts';
import {NotiSetting} from '@/features/orders/inbox/components/NotiSetting';
import Login from '@/features/people/sign-in/screens/Login/Login';
import LogoutPage from '@/features/people/sign-in/screens/LogoutPage/LogoutPage';
import {t} from '@/i18n/i18n';
import {faqUrl, packagesUrl} from './gatewayPages';
import {backArrowTo} from './header';
import {lazyScreen, screen} from './screen';
import type {Route, StackRoute} from './stackScreen';

/** Loads the code of the home. Called right after the sign-in, while the shops are still loading. */
export const loadHome = () => import('./BaseRouteTab');

/**
 * `lazyScreen` expects a module with a default export, while `OnboardingStack.tsx` exports its
 * stack by name, so the loader wraps that export as `{default: ...}`. A static import here would
 * pull the whole onboarding flow into the first load. The wrapper is made once, at module level:
 * React compares component types by identity, so a new wrapper on each render would remount the
 * stack and lose its state. The `onboarding` route hides its own header. The stack's `steps` are
 * part of `RouteName` too, and the names test reads them from that file.
 */
const OnboardingStack = lazyScreen(async () => ({default: (await import('./OnboardingStack')).OnboardingStack}));

/**
 * For `headerLeft`. A function that returns null replaces the default back button with nothing,
 * whereas leaving the option undefined would keep the default button. It affects the header alone:
 * going back by a swipe is a separate option, so `outOfStock` and `disableOrderItemConfirmation`
 * also set `gestureEnabled: false`, while `shopCloseReason` and `bnplFormOffer` change just the
 * button. It is shared as one constant, so the routes that use it pass the same function.
 */
const noBackButton = () => null;

/**
 * The screens of the main stack that belong to one shop. Each keeps its shop, even if staff open another shop. The app
 * and links from outside open screens by these names.
 */
export const shopRoutes = {
  // Orders
  notificationSound: {scope: 'anyone', screen: screen('NotificationSound'), title: 'settings.notificationSound.title'},
  appealComplains: {scope: 'anyone', screen: screen('AppealComplains'), title: 'appeals.appealComplains.title'},
  appealDetail: {scope: 'anyone', screen: screen('AppealDetail'), title: 'appeals.appealDetail.title'},
  contactCSOrders: {scope: 'anyone', screen: screen('ContactCSOrders'), title: 'contactCSOrders.title'},

  // Home
  omxMetrics: {scope: 'anyone', screen: screen('OMXMetrics')},
  marketplace: {scope: 'MARKETPLACE_MARKETPLACE', screen: screen('Marketplace'), title: 'bnpl.marketplace.title'},
  notReadyToPickUpOrders: {
    scope: 'anyone',
    screen: screen('NotReadyToPickUpOrders'),
    title: 'order_history.notReadyToPickUp.title',
  },

  // Shop
  workingHour: {scope: 'anyone', screen: screen('WorkingHour'), title: 'workingHour.title'},
  myRestaurant: {scope: 'anyone', screen: screen('MyRestaurant'), title: 'my_restaurant.title'},
  share: {scope: 'anyone', screen: screen('Share'), title: 'share.title'},
  openingTimePicker: {scope: 'BIZINFO_MANAGE', screen: screen('OpeningTimePicker'), title: 'workingHour.title'},
  holiday: {scope: 'BIZINFO_MANAGE', screen: screen('Holiday'), title: 'holiday.title'},
  editBasic: {scope: 'BIZINFO_MANAGE', screen: screen('EditBasicRestaurant'), title: 'my_restaurant.basic_title'},
  editContactRestaurant: {
    scope: 'BIZINFO_MANAGE',
    screen: screen('EditContactRestaurant'),
    title: 'my_restaurant.contact_title',
  },
  editconvenience: {
    scope: 'BIZINFO_MANAGE',
    screen: screen('EditConvenienceRestaurant'),
    title: 'my_restaurant.convenience_title',
  },
  shareTemplate: {scope: 'anyone', screen: screen('ShareTemplate'), title: 'share.promote.title'},
  mapSelect: {
    scope: 'BIZINFO_MANAGE',
    screen: screen('MapSelect'),
    title: 'my_restaurant.map',
    options: {gestureEnabled: false},
  },
  categoryPicker: {scope: 'BIZINFO_MANAGE', screen: screen('CategoryPicker')},
  temporarilyClosed: {
    scope: 'BIZINFO_MANAGE_DELIVERY_STATUS',
    screen: screen('TemporarilyClosed'),
    title: 'workingHour.temporarilyClosed.title',
    options: {headerTitleAlign: 'center'},
  },
  coverPhotoGrading: {scope: 'BIZINFO_MANAGE', screen: screen('CoverPhotoGrading'), options: {headerShown: false}},
  restaurantPhoto: {scope: 'BIZINFO_MANAGE', screen: screen('RestaurantPhoto'), title: 'restaurantPhoto.title'},
  deliveryDisallowedDetail: {
    scope: 'anyone',
    screen: screen('DeliveryDisallowedDetail'),
    title: 'account.deliveryDisallowed.title',
  },
  photographyTips: {scope: 'anyone', screen: screen('PhotographyTips'), title: 'menu.photography.title'},
  restaurantPhotoSuggestion: {
    scope: 'anyone',
    screen: screen('RestaurantPhotoSuggestion'),
    title: 'restaurantPhotoSuggestion.title',
  },

  // Menu
  sortMenuGroups: {scope: 'MENU_EDIT_GROUP', screen: screen('SortMenuGroups'), title: 'menu.manage_menu_group'},
  editMenu: {scope: 'MENU_EDIT', screen: screen('EditMenu'), title: 'menu.edit_menu'},
  editOption: {scope: 'MENU_EDIT', screen: screen('EditOption'), title: 'menu_option.create_new_option'},
  sortMenu: {scope: 'MENU_EDIT_GROUP', screen: screen('SortMenu'), title: 'menu.sort_menu'},
  addOptionToMenu: {scope: 'MENU_EDIT', screen: screen('AddOptionToMenu'), title: 'menu_option.title'},
  manageMenuProperty: {scope: 'MENU_EDIT', screen: screen('ManageMenuProperty'), title: 'manage_menu_option.title'},
  searchMenu: {scope: 'anyone', screen: screen('SearchMenu'), title: 'menu.picker_search'},
  menuImageSelector: {scope: 'MENU_EDIT', screen: screen('MenuImageSelector'), title: 'imagepicker.title'},
  searchOption: {scope: 'anyone', screen: screen('SearchOption'), title: 'menuOption.searchOption.title'},
  menuListInOption: {
    scope: 'MENU_EDIT',
    screen: screen('MenuListInOption'),
    title: 'menuOption.menuListInOption.title',
  },
  editMenuGroup: {scope: 'MENU_EDIT_GROUP', screen: screen('EditMenuGroup'), title: 'menugroup.add'},
  menuGroupList: {scope: 'MENU_EDIT_GROUP', screen: screen('MenuGroupList'), title: 'menugroup.group_list_title'},
  selectMultipleMenu: {scope: 'anyone', screen: screen('SelectMultipleMenu')},
  imageMenuList: {
    scope: 'MENU_EDIT',
    screen: screen('ImageMenuList'),
    // Pages that open this screen may pass another title.
    initialParams: () => ({title: t('imagepicker.title')}),
  },
  imageMenuItem: {scope: 'MENU_EDIT', screen: screen('ImageMenuItem')},
  addQuickMenu: {scope: 'MENU_EDIT', screen: screen('AddQuickMenu'), title: 'addQuickMenu.titleCoke'},
  editQuickMenu: {scope: 'MENU_EDIT', screen: screen('EditQuickMenu'), title: 'addQuickMenu.titleCoke'},
  multiChannel: {scope: 'MENU_EDIT', screen: screen('MultiChannel'), title: 'multiChannel.title'},
  createMultiChannel: {scope: 'MENU_EDIT', screen: screen('CreateMultiChannel'), title: 'createMultiChannel.title'},
  manageMultiChannel: {scope: 'MENU_EDIT', screen: screen('ManageMultiChannel'), title: 'manageMultiChannel.title'},
  addMartProductUnit: {scope: 'MENU_EDIT', screen: screen('AddMartProductUnit'), title: 'menu.addProductUnit.title'},
  manageMenuSelection: {scope: 'anyone', screen: screen('ManageMenuSelection'), title: 'menu.menu_action_title'},
  otherLanguagesName: {
    scope: 'MENU_EDIT',
    screen: screen('OtherLanguagesName'),
    title: 'expat.otherTranslationLanguage',
  },
  editProperty: {scope: 'MENU_EDIT', screen: screen('EditProperty'), title: 'menu_option.add_choice'},

  // Promotions, campaigns and advertisements
  promotionList: {scope: 'anyone', screen: screen('PromotionList'), title: 'promotion.title'},
  editDiscountMenu: {scope: 'PROMOTION_EDIT', screen: screen('EditDiscountMenu'), title: 'promotion.edit_promotion'},
  editPromotion: {scope: 'PROMOTION_EDIT', screen: screen('EditPromotion'), title: 'promotion.edit_promotion'},
  promotionType: {scope: 'anyone', screen: screen('PromotionType'), title: 'promotion.create_promotion'},
  selfMenuPromotionForm1: {
    scope: 'PROMOTION_EDIT',
    screen: screen('SelfMenuPromotionForm1'),
    title: 'promotion.discount_menu',
  },
  selfMenuPromotionForm2: {
    scope: 'PROMOTION_EDIT',
    screen: screen('SelfMenuPromotionForm2'),
    title: 'promotion.discount_menu',
  },
  adReport: {scope: 'AD_MANAGER', screen: screen('AdReport'), title: 'report.insightReport.title'},
  adsManager: {scope: 'AD_MANAGER', screen: screen('AdsManager')},
  selectMenu: {scope: 'anyone', screen: screen('SelectMenu'), title: 'menu.selectItem'},
  comboPromotionForm: {
    scope: 'PROMOTION_EDIT',
    screen: screen('ComboPromotionForm'),
    title: 'promotion.createComboSet',
  },
  selectPartnerMenu: {scope: 'anyone', screen: screen('SelectPartnerMenu'), title: 'menu.selectItem'},
  createPromotionStoreFront: {
    scope: 'PROMOTION_EDIT',
    screen: screen('CreatePromotionStoreFront'),
    title: 'createPromotionStoreFront.title',
  },
  addMenuToPromotion: {scope: 'PROMOTION_EDIT', screen: screen('AddMenuToPromotion'), options: {headerShown: false}},
  offlinePromotionDetail: {scope: 'anyone', screen: screen('OfflinePromotionDetail'), options: {headerShown: false}},
  crmPromotionDetail: {scope: 'anyone', screen: screen('CrmPromotionDetail'), options: {headerShown: false}},
  smpPromotionDetail: {scope: 'anyone', screen: screen('SmpPromotionDetail'), options: {headerShown: false}},
  roamlyPromotionDetail: {scope: 'anyone', screen: screen('RoamlyPromotionDetail'), options: {headerShown: false}},
  minimumPurchasePromotionCreate: {
    scope: 'PROMOTION_EDIT',
    screen: screen('MinimumPurchasePromotionCreate'),
    title: 'minimumPurchasePromotion.createPromotion',
  },
  minimumPurchasePromotionQuotaForm: {
    scope: 'PROMOTION_EDIT',
    screen: screen('MinimumPurchasePromotionQuotaForm'),
    title: 'promotion.discount_menu',
  },
  minimumPurchasePromotionEdit: {
    scope: 'PROMOTION_EDIT',
    screen: screen('MinimumPurchasePromotionEdit'),
    title: 'menu.selectItem',
  },
  omxCampaign: {
    scope: 'PROMOTION_EDIT',
    screen: screen('OMXCampaign'),
    // A function, so that the flag is read when the function is called. A plain value would be
    // fixed at the moment this module is first imported, and a remote value that arrives later
    // would have no effect. The name `omxCampaign` stays in `RouteName` whatever the flag says,
    // and the names test finds it in the text either way, so neither the compiler nor that test
    // tells a caller that the route depends on a flag.
    isRegistered: () => getRemoteConfigValue('campaignDeeplinksEnabled'),
  },
  campaignRegisterResult: {
    scope: 'PROMOTION_EDIT',
    screen: screen('CampaignRegisterResult'),
    options: {headerShown: false},
  },
  omxPromotion: {scope: 'anyone', screen: screen('OMXPromotion')},
  promotionBundle: {
    scope: 'PROMOTION_EDIT',
    screen: screen('PromotionBundle'),
    title: 'promotionBundle.bundleSuggestion.title',
  },
  promotionBundleCreate: {
    scope: 'PROMOTION_EDIT',
    screen: screen('PromotionBundleCreate'),
    title: 'promotionBundle.createBundleSuggestion.title',
  },
  roamlyPromotionOption: {
    scope: 'PROMOTION_UPDATE_STATUS',
    screen: screen('RoamlyPromotionOption'),
    title: 'promotion.option.title',
  },
  bundlePromotionList: {scope: 'anyone', screen: screen('BundlePromotionList'), title: 'promotionBundle.title'},
  createMoreBundleSuggestion: {
    scope: 'PROMOTION_EDIT',
    screen: screen('CreateMoreBundleSuggestion'),
    options: {headerShown: false},
  },
  manualCreateBundle: {
    scope: 'PROMOTION_EDIT',
    screen: screen('ManualCreateBundle'),
    title: 'promotionBundle.manual.title',
  },

  // Deals and reward cards
  dealPage: {scope: 'DEAL_DEAL', screen: screen('DealPage'), title: 'deal.title'},
  rewardcardMain: {scope: 'CRM_CRM', screen: screen('RewardcardMain'), title: 'rewardCard.title'},
  rewardSetting: {scope: 'CRM_CRM', screen: screen('RewardSetting'), title: 'rewardCard.setting.title'},
  rewardTemplate: {scope: 'CRM_SETTING', screen: screen('RewardTemplate'), title: 'rewardCard.condition_title'},
  rewardcardRedeem: {
    scope: 'CRM_EARN_BURN',
    screen: screen('RewardcardRedeem'),
    title: 'rewardCard.redeem',
    options: {headerLeft: backArrowTo('rewardcardMain')},
  },
  rewardcardEarn: {scope: 'CRM_EARN_BURN', screen: screen('RewardcardEarn'), title: 'rewardCard.earn_redeem'},
  reportCrm: {scope: 'CRM_CRM', screen: screen('ReportCrm'), title: 'report.crm.title'},
  rewardPoint: {scope: 'CRM_ADJUST_POINT', screen: screen('RewardPoint'), title: 'rewardCard.rewardPoint.title'},
  welcomeBonus: {scope: 'CRM_ADJUST_POINT', screen: screen('WelcomeBonus'), title: 'rewardCard.welcomebonus.title'},
  qrcodeCard: {scope: 'CRM_CRM', screen: screen('QrcodeCard'), title: 'rewardCard.qr.title'},
  memberList: {scope: 'CRM_CRM', screen: screen('MemberList'), title: 'member.title'},
  expiredPoint: {scope: 'CRM_CRM', screen: screen('ExpiredPoint'), title: 'rewardCard.expired.title'},
  memberDetail: {scope: 'CRM_CRM', screen: screen('MemberDetail'), title: 'member.detail.title'},
  allRedemptionPage: {scope: 'REPORT_DEAL', screen: screen('AllRedemptionPage'), title: 'deal.allRedemption.title'},
  dealDetailPage: {scope: 'DEAL_DEAL', screen: screen('DealDetailPage'), title: 'deal.dealDetail.title'},
  orderDealDetailPage: {scope: 'DEAL_DEAL', screen: screen('OrderDealDetailPage'), title: 'deal.orderDealDetail.title'},
  governmentRegistration: {scope: 'anyone', screen: screen('GovernmentRegistration'), options: {title: ''}},
  createCRMPromotion: {
    scope: 'PROMOTION_EDIT',
    screen: screen('CreateCRMPromotion'),
    title: 'createCRMPromotion.title',
  },

  // Money and reports
  finance: {scope: 'FINANCE_FINANCE', screen: screen('Finance'), title: 'service_fee.title'},
  reportEmail: {scope: 'REPORT_SALES', screen: screen('ReportEmail'), title: 'reportEmail.title'},
  reportDate: {scope: 'anyone', screen: screen('ReportDate'), title: 'report.date_title'},
  omxReport: {scope: 'REPORT_SALES', screen: screen('OMXReport')},
  vatAndServiceCharge: {
    scope: 'BIZINFO_MANAGE',
    screen: screen('VatAndServiceCharge'),
    title: 'vatAndServiceCharge.title',
  },
  selectReportType: {scope: 'REPORT_SALES', screen: screen('SelectReportType'), title: 'selectReportType.title'},
  saleReport: {scope: 'REPORT_SALES', screen: screen('SaleReport'), title: 'selectReportType.title'},
  colendingDescription: {
    scope: 'LOAN_OFFER',
    screen: screen('ColendingDescription'),
    title: 'coLending.onboarding.detail.corviBk.title',
  },
  colendingDataSharing: {
    scope: 'LOAN_OFFER',
    screen: screen('ColendingDataSharing'),
    title: 'coLending.onboarding.dataSharing.title',
  },
  colendingConsentAccepted: {
    scope: 'LOAN_OFFER',
    screen: screen('ColendingConsentAccepted'),
    options: {headerShown: false},
  },
  colendingTermandCond: {
    scope: 'LOAN_OFFER',
    screen: screen('ColendingTermandCond'),
    title: 'coLending.onboarding.termsAndCond.title',
  },
  colendingApproved: {scope: 'LOAN_OFFER', screen: screen('ColendingApproved'), options: {headerShown: false}},
  bnplFormOffer: {scope: 'BNPL_OFFER', screen: screen('BnplFormOffer'), options: {headerLeft: noBackButton}},
  colendingPartnerSelection: {
    scope: 'LOAN_OFFER',
    screen: screen('ColendingPartnerSelection'),
    title: 'coLending.onboarding.detail.header',
  },
  colendingQTOnboarding: {
    scope: 'LOAN_OFFER',
    screen: screen('ColendingQTOnboarding'),
    title: 'coLending.onboarding.detail.header',
  },
  colendingQTRepayment: {scope: 'LOAN_OFFER', screen: screen('ColendingQTRepayment'), options: {headerShown: false}},
  corvipayDigitalWallet: {scope: 'anyone', screen: screen('CorvipayDigitalWallet')},
  corvipayMerchant: {scope: 'anyone', screen: screen('CorvipayMerchant')},

  // Onboarding and contracts
  omxSignUp: {scope: 'anyone', screen: screen('OMXSignUpWebview'), options: {gestureEnabled: false}},
  growthMission: {
    scope: 'BIZINFO_MANAGE',
    screen: screen('GrowthMission'),
    options: {gestureEnabled: false, headerShown: false},
  },
  contract: {scope: 'CONTRACT_CONTRACT', screen: screen('Contract'), title: 'contract.title'},
  contractStatus: {
    scope: 'CONTRACT_CONTRACT',
    screen: screen('ContractStatus'),
    title: 'contract.contractStatus.title',
  },
  posSubscriptionStatus: {scope: 'anyone', screen: screen('PosSubscriptionStatus'), title: 'posSubscription.status'},
  posSubscription: {scope: 'anyone', screen: screen('POSSubscription')},
  posContract: {scope: 'CONTRACT_CONTRACT', screen: screen('POSContract')},
  posSubscriptionDetail: {
    scope: 'CONTRACT_CONTRACT',
    screen: screen('POSSubscriptionDetail'),
    title: 'posSubscription.packageDetail',
  },
  posSubscriptionChangeSwPackage: {
    scope: 'CONTRACT_CONTRACT',
    screen: screen('POSSubscriptionChangeSwPackage'),
    options: {gestureEnabled: false},
  },
  gpSelfSignUp: {scope: 'CONTRACT_CONTRACT', screen: screen('GPSelfSignUp'), options: {title: ''}},
  gpContractVersion: {scope: 'CONTRACT_CONTRACT', screen: screen('GPContractVersion')},
  resubmitContract: {scope: 'CONTRACT_CONTRACT', screen: screen('ResubmitContract'), options: {title: ''}},
  onboarding: {scope: 'BIZINFO_MANAGE_DELIVERY_STATUS', screen: OnboardingStack, options: {headerShown: false}},
  checklistDisplayStoreOnRoamly: {
    scope: 'anyone',
    screen: screen('ChecklistDisplayStoreOnRoamly'),
    title: 'completeInformation.checkList.headerTitle',
  },
  businessChecklistNew: {
    scope: 'BIZINFO_MANAGE',
    screen: screen('BusinessChecklistNew'),
    options: {headerShadowVisible: false},
  },
  restaurantMission: {
    scope: 'BIZINFO_MANAGE',
    screen: screen('RestaurantMission'),
    options: {headerShadowVisible: false},
  },
  increaseGpNotice: {
    scope: 'anyone',
    screen: screen('IncreaseGpNotice'),
    options: {gestureEnabled: false, headerShown: false, animation: 'slide_from_bottom'},
  },

  // Account and staff
  employeeAndRoleManage: {scope: 'EMPLOYEE_EMPLOYEE', screen: screen('EmployeeAndRoleManage'), title: 'employee.title'},
  addEmployee: {scope: 'EMPLOYEE_EMPLOYEE', screen: screen('AddEmployee'), title: 'addEmployee.addTitle'},
  editEmployee: {scope: 'EMPLOYEE_EMPLOYEE', screen: screen('EditEmployee')},
  editEmployeeDetail: {
    scope: 'EMPLOYEE_EMPLOYEE',
    screen: screen('EditEmployeeDetail'),
    title: 'editEmployee.editName',
  },
  roleCreate: {scope: 'EMPLOYEE_PERMISSION_MANAGEMENT', screen: screen('RoleCreate'), title: 'role.createRole'},

  // Settings
  omxService: {scope: 'FINANCE_FINANCE', screen: screen('OMXService'), title: 'omxService.title'},
  contactInfo: {scope: 'anyone', screen: screen('ContactInfo'), title: 'settings.contact_info'},
  terms: {scope: 'anyone', screen: screen('TermsWebview'), title: 'settings.termsCondition.title'},
  acceptOrderSetting: {
    scope: 'ONLINEORDER_AUTO_ACCEPT',
    screen: screen('AcceptOrderSetting'),
    title: 'acceptOrderSetting.title',
  },
  receiptSetting: {scope: 'anyone', screen: screen('ReceiptSetting'), title: 'receipt.title'},
  receiptPreview: {scope: 'anyone', screen: screen('ReceiptPreview'), title: 'receipt.receipt.previewTitle'},
  receiptOrderPreview: {
    scope: 'anyone',
    screen: screen('ReceiptOrderPreview'),
    title: 'receipt.orderTicket.previewTitle',
  },
  bankAccountInfo: {scope: 'FINANCE_FINANCE', screen: screen('BankAccountInfo'), title: 'e_payment.bankAccount.title'},
  salesDisplaySetting: {
    scope: 'REPORT_SALES',
    screen: screen('SalesDisplaySetting'),
    title: 'salesDisplaySetting.title',
  },
  cutleryAndCondimentToggle: {
    scope: 'anyone',
    screen: screen('CutleryAndCondimentToggle'),
    title: 'condimentAndCutlery.title',
  },

  // Support and announcements
  announcementGroup: {scope: 'BIZINFO_VIEW_INBOX', screen: screen('AnnouncementGroup'), title: 'announcement.title'},
  announcementDetail: {scope: 'BIZINFO_VIEW_INBOX', screen: screen('AnnouncementDetail')},
  announcementList: {scope: 'BIZINFO_VIEW_INBOX', screen: screen('AnnouncementList')},
  faq: {scope: 'anyone', screen: screen('Browser'), initialParams: () => ({url: faqUrl()})},
  packages: {scope: 'anyone', screen: screen('Browser'), initialParams: () => ({url: packagesUrl()})},
  faqSound: {scope: 'anyone', screen: screen('FaqSound'), title: 'supportCenter.noNotiSound'},

  // Web pages of any subject
  webview: {scope: 'anyone', screen: screen('Browser'), options: {gestureEnabled: false}},
  omxWebview: {scope: 'anyone', screen: screen('OMXWebview'), options: {gestureEnabled: false}},
} satisfies Record<string, Route>;

/** The other screens of the main stack. They are about the user or an order, or always use the managed shop. */
export const shopIndependentRoutes = {
  // Orders
  orderHistory: {scope: 'anyone', screen: screen('OrderHistory'), title: 'order_history.title'},
  // Today's orders.
  order: {
    scope: 'anyone',
    screen: screen('OrderList'),
    title: 'order.manage',
    options: {headerRight: NotiSetting},
  },
  searchOrders: {scope: 'anyone', screen: screen('SearchOrders'), title: 'order.searchOrder'},
  orderDetail: {scope: 'anyone', screen: screen('OrderDetail'), title: 'order.detail'},
  orderCancel: {scope: 'anyone', screen: screen('OrderCancel'), title: 'order.cancel_title'},
  editOrder: {scope: 'anyone', screen: screen('EditOrder'), title: 'order.edit_title'},
  outOfStock: {
    scope: 'anyone',
    screen: screen('OutOfStock'),
    title: 'menu.out_of_stock',
    options: {gestureEnabled: false, headerLeft: noBackButton},
  },
  editOrderOption: {scope: 'anyone', screen: screen('EditOrderOption'), title: 'order.edit_title'},
  orderCancelConfirm: {scope: 'anyone', screen: screen('OrderCancelConfirm'), title: 'order.cancel_title'},
  editOrderSummary: {scope: 'anyone', screen: screen('EditOrderSummary'), title: 'editOrder.summary.title'},
  cancelOrderList: {
    scope: 'anyone',
    screen: screen('CancelOrderList'),
    // The title travels as a param instead of the fixed `title` field, so a caller can replace it:
    // params passed to `navigate` win over initial ones of the same name. Opened without params,
    // the screen gets the text of `metrics.banner.failOrder`; opened with `{title: 'Late
    // orders'}`, it gets that instead. Fixed titles are written as keys, but a param holds
    // finished text, hence the call of `t` here. The arrow function delays that call until the
    // params are asked for; a plain object would translate on import and keep that language.
    initialParams: () => ({title: t('metrics.banner.failOrder')}),
  },
  editOrderPromotionOption: {scope: 'anyone', screen: screen('EditOrderPromotionOption'), title: 'order.edit_option'},
  readyToPickupIntroduction: {
    scope: 'anyone',
    screen: screen('ReadyToPickupIntroduction'),
    options: {headerShown: false, animation: 'slide_from_bottom'},
  },
  shopCloseReason: {
    scope: 'BIZINFO_MANAGE_DELIVERY_STATUS',
    screen: screen('ShopCloseReason'),
    title: 'order.contactReason.shopCloseReason',
    options: {headerLeft: noBackButton},
  },
  selfCancelContactCSOrders: {
    scope: 'anyone',
    screen: screen('SelfCancelContactCSOrders'),
    title: 'supportCenter.cancelOrderTopic',
  },
  disableOrderItemConfirmation: {
    scope: 'anyone',
    screen: screen('DisableOrderItemConfirmation'),
    title: 'disableOrderItemConfirmation.headerTitle',
    options: {gestureEnabled: false, headerLeft: noBackButton},
  },

  // Account and staff
  pdpa: {
    scope: 'anyone',
    screen: screen('Pdpa'),
    title: 'pdpa.title',
    options: {presentation: 'modal', gestureEnabled: false},
  },
  account: {scope: 'anyone', screen: screen('Account'), title: 'account.title'},
  editEmail: {scope: 'anyone', screen: screen('EditEmail'), title: 'account.editEmail.title'},
  changePassword: {scope: 'anyone', screen: screen('ChangePassword'), title: 'change_password.title'},
  forgetPassword: {scope: 'anyone', screen: screen('ForgetPassword'), title: 'forget_password.title'},
  loginOTP: {scope: 'anyone', screen: screen('LoginOTP'), title: 'login.otp_title'},
  qxrLogin: {scope: 'anyone', screen: screen('QXRLogin'), options: {headerShown: false}},
  verifyEmail: {scope: 'anyone', screen: screen('VerifyEmail')},
  deleteUserConfirm: {scope: 'anyone', screen: screen('DeleteUserConfirm'), title: 'account.deleteUser.confirmTitle'},
  deleteUserReason: {scope: 'anyone', screen: screen('DeleteUserReason'), title: 'account.deleteUser.confirmTitle'},
  deleteUserVerify: {scope: 'anyone', screen: screen('DeleteUserVerify'), title: 'account.deleteUser.verifyTitle'},
  namespace: {scope: 'anyone', screen: screen('Namespace'), title: 'namespace.title'},
  closeStorePrompt: {scope: 'anyone', screen: screen('CloseStore'), title: 'account.deleteUser.closeStore.title'},
  selfChangeMobilePhone: {
    scope: 'anyone',
    screen: screen('SelfChangeMobilePhone'),
    title: 'account.editPhoneNumber.title',
  },
  verifyPhoneNumber: {scope: 'anyone', screen: screen('VerifyPhoneNumber')},
  // Its code is part of the first load, like the login's, so that users can sign out without a network.
  logoutPage: {scope: 'anyone', screen: LogoutPage},
  termsCondition: {
    scope: 'anyone',
    screen: screen('TermsCondition'),
    options: {headerShown: false, gestureEnabled: false},
  },
  sensitiveInformation: {
    scope: 'anyone',
    screen: screen('SensitiveInformation'),
    options: {headerShown: false, gestureEnabled: false},
  },
  // Like `pdpa`, but the user has to answer.
  pdpaAgreement: {scope: 'anyone', screen: screen('Pdpa'), options: {headerShown: false, gestureEnabled: false}},
  personalData: {scope: 'anyone', screen: screen('PersonalData'), title: 'pdpa.personalData'},
  trustedPartner: {scope: 'anyone', screen: screen('TrustedPartner'), title: 'pdpa.trustedPartner'},
  noPermissionScreen: {scope: 'anyone', screen: screen('NoPermissionScreen'), options: {headerShown: false}},

  // Settings
  settings: {scope: 'anyone', screen: screen('Settings'), title: 'settings.title'},
  activityLog: {scope: 'anyone', screen: screen('ActivityLog'), title: 'activityLog.title'},

  // Photos
  photoCropper: {
    scope: 'anyone',
    screen: screen('PhotoCropper'),
    title: 'imagepicker.crop',
    // True on the web alone. The type of `RouteName` doesn't depend on the platform, so
    // `navigate('photoCropper')` compiles for the native apps as well; code that is shared between
    // platforms has to check the platform before it opens this screen. Unlike the flag of
    // `omxCampaign`, the answer can't change while the app runs.
    isRegistered: () => facts.os === 'web',
  },

  // Support and announcements
  supportCenter: {scope: 'anyone', screen: screen('SupportCenter'), title: 'supportCenter.title'},
  supportCenterHome: {scope: 'anyone', screen: screen('SupportCenterHome'), title: 'supportCenter.title'},
  troubleShoot: {scope: 'anyone', screen: screen('TroubleShoot'), title: 'troubleshooting.title'},
  salesforceChat: {scope: 'anyone', screen: screen('SalesforceChat'), title: 'supportCenter.helpCenter.title'},

  // Tutorials
  tutorialManageBranch: {
    scope: 'anyone',
    screen: screen('TutorialManageBranch'),
    options: {headerShown: false, presentation: 'transparentModal'},
  },
  tutorialMenu: {
    scope: 'anyone',
    screen: screen('TutorialMenu'),
    options: {headerShown: false, presentation: 'transparentModal'},
  },
  tutorialCondiment: {
    scope: 'anyone',
    screen: screen('TutorialCondiment'),
    options: {headerShown: false, presentation: 'transparentModal'},
  },
} satisfies Record<string, Route>;

/** The screens that the main stack can open on, by `selectFirstRoutes`. `mainMenu` waits until the shops are loaded. */
export const firstRoutes = {
  login: {screen: Login, options: {headerShown: false, gestureEnabled: false}},
  selectedMode: {screen: screen('SelectedMode'), options: {headerShown: false}},
  chainRestaurant: {screen: screen('ChainRestaurant'), title: 'branch.manage'},
  mainMenu: {screen: screen('MainMenu'), options: {headerShown: false, gestureEnabled: false}},
  homepage: {screen: lazyScreen(loadHome), options: {headerShown: false, gestureEnabled: false}},
} satisfies Record<string, StackRoute>;
