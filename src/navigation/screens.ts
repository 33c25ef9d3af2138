import Login from '@/features/people/sign-in/screens/Login/Login';
import LogoutPage from '@/features/people/sign-in/screens/LogoutPage/LogoutPage';

import {screen} from './screen';

/** Every screen of the app, each loaded when it is first shown. The navigators take their screens from here alone. */
export const screens = {
  // people/sign-in
  Account: screen(() => import('@/features/people/sign-in/screens/Account/Account')),
  ChangePassword: screen(() => import('@/features/people/sign-in/screens/ChangePassword/ChangePassword')),
  CloseStore: screen(() => import('@/features/people/sign-in/screens/CloseStore/CloseStore')),
  DeleteUserConfirm: screen(() => import('@/features/people/sign-in/screens/DeleteUserConfirm/DeleteUserConfirm')),
  DeleteUserReason: screen(() => import('@/features/people/sign-in/screens/DeleteUserReason/DeleteUserReason')),
  DeleteUserVerify: screen(() => import('@/features/people/sign-in/screens/DeleteUserVerify/DeleteUserVerify')),
  EditEmail: screen(() => import('@/features/people/sign-in/screens/EditEmail/EditEmail')),
  ForgetPassword: screen(() => import('@/features/people/sign-in/screens/ForgetPassword/ForgetPassword')),
  Login,
  LoginOTP: screen(() => import('@/features/people/sign-in/screens/LoginOTP/LoginOTP')),
  // There from the start, as the login: whoever has no network must be able to leave.
  LogoutPage,
  Namespace: screen(() => import('@/features/people/sign-in/screens/Namespace/Namespace')),
  OMXWebview: screen(() => import('@/shared/web-page/OMXWebviewScreen')),
  Pdpa: screen(() => import('@/features/people/sign-in/screens/Pdpa/Pdpa')),
  PersonalData: screen(() => import('@/features/people/sign-in/screens/PersonalData/PersonalData')),
  QXRLogin: screen(() => import('@/features/people/sign-in/screens/QXRLogin/QXRLogin')),
  ReportDate: screen(() => import('@/shared/reports/ReportDatePage')),
  ScanQRCode: screen(() => import('@/shared/scanner/ScanQRCode')),
  SelfChangeMobilePhone: screen(
    () => import('@/features/people/sign-in/screens/SelfChangeMobilePhone/SelfChangeMobilePhone'),
  ),
  SensitiveInformation: screen(
    () => import('@/features/people/sign-in/screens/SensitiveInformation/SensitiveInformation'),
  ),
  ServerDown: screen(() => import('@/shared/support/ServerDown/ServerDown')),
  TermsCondition: screen(() => import('@/features/people/sign-in/screens/TermsCondition/TermsCondition')),
  TermsWebview: screen(() => import('@/features/people/sign-in/screens/TermsWebview/TermsWebview')),
  VerifyEmail: screen(() => import('@/features/people/sign-in/screens/VerifyEmail/VerifyEmail')),
  VerifyPhoneNumber: screen(() => import('@/features/people/sign-in/screens/VerifyPhoneNumber/VerifyPhoneNumber')),

  // orders/inbox
  OrderList: screen(() => import('@/features/orders/inbox/screens/OrderList/OrderList')),
  ReadyToPickupIntroduction: screen(
    () => import('@/features/orders/inbox/screens/ReadyToPickupIntroduction/ReadyToPickupIntroduction'),
  ),
  SearchOrders: screen(() => import('@/features/orders/inbox/screens/SearchOrders/SearchOrders')),
  ShopCloseReason: screen(() => import('@/features/orders/inbox/screens/ShopCloseReason/ShopCloseReason')),

  // orders/alerts
  NotificationSound: screen(() => import('@/features/orders/alerts/screens/NotificationSound/NotificationSound')),

  // orders/detail
  OrderDetail: screen(() => import('@/features/orders/detail/screens/OrderDetail/OrderDetail')),

  // settings
  AcceptOrderSetting: screen(() => import('@/features/settings/screens/AcceptOrderSetting/AcceptOrderSetting')),
  ActivityLog: screen(() => import('@/features/settings/screens/ActivityLog/ActivityLog')),
  BankAccountInfo: screen(() => import('@/features/settings/screens/BankAccountInfo/BankAccountInfo')),
  ContactInfo: screen(() => import('@/features/settings/screens/ContactInfo/ContactInfo')),
  CutleryAndCondimentToggle: screen(
    () => import('@/features/settings/screens/CutleryAndCondimentToggle/CutleryAndCondimentToggle'),
  ),
  OMXService: screen(() => import('@/features/settings/screens/OMXService/OMXService')),
  ReceiptOrderPreview: screen(() => import('@/features/settings/screens/ReceiptOrderPreview/ReceiptOrderPreview')),
  ReceiptPreview: screen(() => import('@/features/settings/screens/ReceiptPreview/ReceiptPreview')),
  ReceiptSetting: screen(() => import('@/features/settings/screens/ReceiptSetting/ReceiptSetting')),
  SalesDisplaySetting: screen(() => import('@/features/settings/screens/SalesDisplaySetting/SalesDisplaySetting')),
  Settings: screen(() => import('@/features/settings/screens/Settings/Settings')),

  // orders/history
  AppealComplains: screen(() => import('@/features/orders/history/screens/AppealComplains/AppealComplains')),
  AppealDetail: screen(() => import('@/features/orders/history/screens/AppealDetail/AppealDetail')),
  CancelOrderList: screen(() => import('@/features/orders/history/screens/CancelOrderList/CancelOrderList')),
  ContactCSOrders: screen(() => import('@/features/orders/history/screens/ContactCSOrders/ContactCSOrders')),
  OrderCancel: screen(() => import('@/features/orders/history/screens/OrderCancel/OrderCancel')),
  OrderCancelConfirm: screen(() => import('@/features/orders/history/screens/OrderCancelConfirm/OrderCancelConfirm')),
  OrderHistory: screen(() => import('@/features/orders/history/screens/OrderHistory/OrderHistory')),
  OutOfStock: screen(() => import('@/features/orders/history/screens/OutOfStock/OutOfStock')),
  RangePicker: screen(() => import('@/features/orders/history/screens/RangePicker/RangePicker')),
  SelfCancelContactCSOrders: screen(
    () => import('@/features/orders/history/screens/SelfCancelContactCSOrders/SelfCancelContactCSOrders'),
  ),

  // orders/edit
  DisableOrderItemConfirmation: screen(
    () => import('@/features/orders/edit/screens/DisableOrderItemConfirmation/DisableOrderItemConfirmation'),
  ),
  EditOrder: screen(() => import('@/features/orders/edit/screens/EditOrder/EditOrder')),
  EditOrderOption: screen(() => import('@/features/orders/edit/screens/EditOrderOption/EditOrderOption')),
  EditOrderPromotionOption: screen(
    () => import('@/features/orders/edit/screens/EditOrderPromotionOption/EditOrderPromotionOption'),
  ),
  EditOrderSummary: screen(() => import('@/features/orders/edit/screens/EditOrderSummary/EditOrderSummary')),
  WalletError: screen(() => import('@/features/orders/edit/screens/WalletError/WalletError')),

  // support/web-pages
  AdReport: screen(() => import('@/features/support/web-pages/screens/AdReport/AdReport')),
  AdsManager: screen(() => import('@/features/support/web-pages/screens/AdsManager/AdsManager')),
  Browser: screen(() => import('@/features/support/web-pages/screens/Browser/Browser')),
  CampaignRegisterResult: screen(
    () => import('@/features/support/web-pages/screens/CampaignRegisterResult/CampaignRegisterResult'),
  ),
  CorvipayDigitalWallet: screen(
    () => import('@/features/support/web-pages/screens/CorvipayDigitalWallet/CorvipayDigitalWallet'),
  ),
  CorvipayMerchant: screen(() => import('@/features/support/web-pages/screens/CorvipayMerchant/CorvipayMerchant')),
  ExpiredPoint: screen(() => import('@/features/support/web-pages/screens/ExpiredPoint/ExpiredPoint')),
  Finance: screen(() => import('@/features/support/web-pages/screens/Finance/Finance')),
  OMXCampaign: screen(() => import('@/features/support/web-pages/screens/OMXCampaign/OMXCampaign')),
  OMXMetrics: screen(() => import('@/features/support/web-pages/screens/OMXMetrics/OMXMetrics')),
  OMXPromotion: screen(() => import('@/features/support/web-pages/screens/OMXPromotion/OMXPromotion')),
  OMXReport: screen(() => import('@/features/support/web-pages/screens/OMXReport/OMXReport')),
  OMXSignUpWebview: screen(() => import('@/features/support/web-pages/screens/OMXSignUpWebview/OMXSignUpWebview')),
  ResubmitContract: screen(() => import('@/features/support/web-pages/screens/ResubmitContract/ResubmitContract')),
  TrustedPartner: screen(() => import('@/features/support/web-pages/screens/TrustedPartner/TrustedPartner')),

  // support/announcements
  AnnouncementDetail: screen(
    () => import('@/features/support/announcements/screens/AnnouncementDetail/AnnouncementDetail'),
  ),
  AnnouncementGroup: screen(
    () => import('@/features/support/announcements/screens/AnnouncementGroup/AnnouncementGroup'),
  ),
  AnnouncementList: screen(() => import('@/features/support/announcements/screens/AnnouncementList/AnnouncementList')),

  // support/help
  FaqSound: screen(() => import('@/features/support/help/screens/FaqSound/FaqSound')),
  SalesforceChat: screen(() => import('@/features/support/help/screens/SalesforceChat/SalesforceChat')),
  SupportCenter: screen(() => import('@/features/support/help/screens/SupportCenter/SupportCenter')),
  SupportCenterHome: screen(() => import('@/features/support/help/screens/SupportCenterHome/SupportCenterHome')),
  TroubleShoot: screen(() => import('@/features/support/help/screens/TroubleShoot/TroubleShoot')),

  // shop/profile
  CategoryPicker: screen(() => import('@/features/shop/profile/screens/CategoryPicker/CategoryPicker')),
  CoverPhotoGrading: screen(() => import('@/features/shop/profile/screens/CoverPhotoGrading/CoverPhotoGrading')),
  EditBasicRestaurant: screen(() => import('@/features/shop/profile/screens/EditBasicRestaurant/EditBasicRestaurant')),
  EditContactRestaurant: screen(
    () => import('@/features/shop/profile/screens/EditContactRestaurant/EditContactRestaurant'),
  ),
  EditConvenienceRestaurant: screen(
    () => import('@/features/shop/profile/screens/EditConvenienceRestaurant/EditConvenienceRestaurant'),
  ),
  MapSelect: screen(() => import('@/features/shop/profile/screens/MapSelect/MapSelect')),
  MyRestaurant: screen(() => import('@/features/shop/profile/screens/MyRestaurant/MyRestaurant')),
  PhotographyTips: screen(() => import('@/features/shop/profile/screens/PhotographyTips/PhotographyTips')),
  RestaurantPhoto: screen(() => import('@/features/shop/profile/screens/RestaurantPhoto/RestaurantPhoto')),
  RestaurantPhotoSuggestion: screen(
    () => import('@/features/shop/profile/screens/RestaurantPhotoSuggestion/RestaurantPhotoSuggestion'),
  ),
  Share: screen(() => import('@/features/shop/profile/screens/Share/Share')),
  ShareTemplate: screen(() => import('@/features/shop/profile/screens/ShareTemplate/ShareTemplate')),

  // shop/status
  DeliveryDisallowedDetail: screen(
    () => import('@/features/shop/status/screens/DeliveryDisallowedDetail/DeliveryDisallowedDetail'),
  ),

  // shop/hours
  Holiday: screen(() => import('@/features/shop/hours/screens/Holiday/Holiday')),
  ManualOpen: screen(() => import('@/features/shop/hours/screens/ManualOpen/ManualOpen')),
  OpeningTimePicker: screen(() => import('@/features/shop/hours/screens/OpeningTimePicker/OpeningTimePicker')),
  TemporarilyClosed: screen(() => import('@/features/shop/hours/screens/TemporarilyClosed/TemporarilyClosed')),
  WorkingHour: screen(() => import('@/features/shop/hours/screens/WorkingHour/WorkingHour')),

  // home
  ChainRestaurant: screen(() => import('@/home/screens/ChainRestaurant/ChainRestaurant')),
  MainMenu: screen(() => import('@/home/screens/MainMenu/MainMenu')),
  ManageBranch: screen(() => import('@/home/screens/ManageBranch/ManageBranch')),
  Marketplace: screen(() => import('@/home/screens/Marketplace/Marketplace')),
  NotReadyToPickUpOrders: screen(() => import('@/home/screens/NotReadyToPickUpOrders/NotReadyToPickUpOrders')),
  SelectedMode: screen(() => import('@/home/screens/SelectedMode/SelectedMode')),

  // menu/list
  EditMenuGroup: screen(() => import('@/features/menu/list/screens/EditMenuGroup/EditMenuGroup')),
  ManageMenu: screen(() => import('@/features/menu/list/screens/ManageMenu/ManageMenu')),
  ManageMenuSelection: screen(() => import('@/features/menu/list/screens/ManageMenuSelection/ManageMenuSelection')),
  MenuGroupList: screen(() => import('@/features/menu/list/screens/MenuGroupList/MenuGroupList')),
  MenuImageSelector: screen(() => import('@/features/menu/list/screens/MenuImageSelector/MenuImageSelector')),
  SearchMenu: screen(() => import('@/features/menu/list/screens/SearchMenu/SearchMenu')),
  SelectMultipleMenu: screen(() => import('@/features/menu/list/screens/SelectMultipleMenu/SelectMultipleMenu')),
  SortMenu: screen(() => import('@/features/menu/list/screens/SortMenu/SortMenu')),
  SortMenuGroups: screen(() => import('@/features/menu/list/screens/SortMenuGroups/SortMenuGroups')),

  // menu/editor
  AddOptionToMenu: screen(() => import('@/features/menu/editor/screens/AddOptionToMenu/AddOptionToMenu')),
  EditMenu: screen(() => import('@/features/menu/editor/screens/EditMenu/EditMenu')),
  EditOption: screen(() => import('@/features/menu/editor/screens/EditOption/EditOption')),
  EditProperty: screen(() => import('@/features/menu/editor/screens/EditProperty/EditProperty')),
  ImageMenuItem: screen(() => import('@/features/menu/editor/screens/ImageMenuItem/ImageMenuItem')),
  ImageMenuList: screen(() => import('@/features/menu/editor/screens/ImageMenuList/ImageMenuList')),
  ManageMenuProperty: screen(() => import('@/features/menu/editor/screens/ManageMenuProperty/ManageMenuProperty')),
  MenuListInOption: screen(() => import('@/features/menu/editor/screens/MenuListInOption/MenuListInOption')),
  OtherLanguagesName: screen(() => import('@/features/menu/editor/screens/OtherLanguagesName/OtherLanguagesName')),
  SearchOption: screen(() => import('@/features/menu/editor/screens/SearchOption/SearchOption')),

  // menu/channels
  AddMartProductUnit: screen(() => import('@/features/menu/channels/screens/AddMartProductUnit/AddMartProductUnit')),
  AddQuickMenu: screen(() => import('@/features/menu/channels/screens/AddQuickMenu/AddQuickMenu')),
  CreateMultiChannel: screen(() => import('@/features/menu/channels/screens/CreateMultiChannel/CreateMultiChannel')),
  EditQuickMenu: screen(() => import('@/features/menu/channels/screens/EditQuickMenu/EditQuickMenu')),
  ManageMultiChannel: screen(() => import('@/features/menu/channels/screens/ManageMultiChannel/ManageMultiChannel')),
  MultiChannel: screen(() => import('@/features/menu/channels/screens/MultiChannel/MultiChannel')),

  // promotions/list
  AddMenuToPromotion: screen(() => import('@/features/promotions/list/screens/AddMenuToPromotion/AddMenuToPromotion')),
  BundlePromotionList: screen(
    () => import('@/features/promotions/list/screens/BundlePromotionList/BundlePromotionList'),
  ),
  CreateMoreBundleSuggestion: screen(
    () => import('@/features/promotions/list/screens/CreateMoreBundleSuggestion/CreateMoreBundleSuggestion'),
  ),
  CreatePromotionStoreFront: screen(
    () => import('@/features/promotions/list/screens/CreatePromotionStoreFront/CreatePromotionStoreFront'),
  ),
  CrmPromotionDetail: screen(() => import('@/features/promotions/list/screens/CrmPromotionDetail/CrmPromotionDetail')),
  OfflinePromotionDetail: screen(
    () => import('@/features/promotions/list/screens/OfflinePromotionDetail/OfflinePromotionDetail'),
  ),
  PromotionBundle: screen(() => import('@/features/promotions/list/screens/PromotionBundle/PromotionBundle')),
  PromotionList: screen(() => import('@/features/promotions/list/screens/PromotionList/PromotionList')),
  PromotionType: screen(() => import('@/features/promotions/list/screens/PromotionType/PromotionType')),
  RoamlyPromotionDetail: screen(
    () => import('@/features/promotions/list/screens/RoamlyPromotionDetail/RoamlyPromotionDetail'),
  ),
  SmpPromotionDetail: screen(() => import('@/features/promotions/list/screens/SmpPromotionDetail/SmpPromotionDetail')),

  // promotions/forms
  ComboPromotionForm: screen(() => import('@/features/promotions/forms/screens/ComboPromotionForm/ComboPromotionForm')),
  EditDiscountMenu: screen(() => import('@/features/promotions/forms/screens/EditDiscountMenu/EditDiscountMenu')),
  EditPromotion: screen(() => import('@/features/promotions/forms/screens/EditPromotion/EditPromotion')),
  ManualCreateBundle: screen(() => import('@/features/promotions/forms/screens/ManualCreateBundle/ManualCreateBundle')),
  MinimumPurchasePromotionCreate: screen(
    () => import('@/features/promotions/forms/screens/MinimumPurchasePromotionCreate/MinimumPurchasePromotionCreate'),
  ),
  MinimumPurchasePromotionEdit: screen(
    () => import('@/features/promotions/forms/screens/MinimumPurchasePromotionEdit/MinimumPurchasePromotionEdit'),
  ),
  MinimumPurchasePromotionQuotaForm: screen(
    () =>
      import('@/features/promotions/forms/screens/MinimumPurchasePromotionQuotaForm/MinimumPurchasePromotionQuotaForm'),
  ),
  PromotionBundleCreate: screen(
    () => import('@/features/promotions/forms/screens/PromotionBundleCreate/PromotionBundleCreate'),
  ),
  RoamlyPromotionOption: screen(
    () => import('@/features/promotions/forms/screens/RoamlyPromotionOption/RoamlyPromotionOption'),
  ),
  SelectMenu: screen(() => import('@/features/promotions/forms/screens/SelectMenu/SelectMenu')),
  SelectPartnerMenu: screen(() => import('@/features/promotions/forms/screens/SelectPartnerMenu/SelectPartnerMenu')),
  SelfMenuPromotionForm1: screen(
    () => import('@/features/promotions/forms/screens/SelfMenuPromotionForm1/SelfMenuPromotionForm1'),
  ),
  SelfMenuPromotionForm2: screen(
    () => import('@/features/promotions/forms/screens/SelfMenuPromotionForm2/SelfMenuPromotionForm2'),
  ),

  // people/staff
  AddEmployee: screen(() => import('@/features/people/staff/screens/AddEmployee/AddEmployee')),
  ChangeEmployeePin: screen(() => import('@/features/people/staff/screens/ChangeEmployeePin/ChangeEmployeePin')),
  EditEmployee: screen(() => import('@/features/people/staff/screens/EditEmployee/EditEmployee')),
  EditEmployeeDetail: screen(() => import('@/features/people/staff/screens/EditEmployeeDetail/EditEmployeeDetail')),
  EmployeeAndRoleManage: screen(
    () => import('@/features/people/staff/screens/EmployeeAndRoleManage/EmployeeAndRoleManage'),
  ),
  NoPermissionScreen: screen(() => import('@/features/people/staff/screens/NoPermissionScreen/NoPermissionScreen')),
  RoleCreate: screen(() => import('@/features/people/staff/screens/RoleCreate/RoleCreate')),

  // customers/reward-cards
  CreateCRMPromotion: screen(
    () => import('@/features/customers/reward-cards/screens/CreateCRMPromotion/CreateCRMPromotion'),
  ),
  MemberDetail: screen(() => import('@/features/customers/reward-cards/screens/MemberDetail/MemberDetail')),
  MemberList: screen(() => import('@/features/customers/reward-cards/screens/MemberList/MemberList')),
  QrcodeCard: screen(() => import('@/features/customers/reward-cards/screens/QrcodeCard/QrcodeCard')),
  ReportCrm: screen(() => import('@/features/customers/reward-cards/screens/ReportCrm/ReportCrm')),
  RewardcardEarn: screen(() => import('@/features/customers/reward-cards/screens/RewardcardEarn/RewardcardEarn')),
  RewardcardMain: screen(() => import('@/features/customers/reward-cards/screens/RewardcardMain/RewardcardMain')),
  RewardcardRedeem: screen(() => import('@/features/customers/reward-cards/screens/RewardcardRedeem/RewardcardRedeem')),
  RewardPoint: screen(() => import('@/features/customers/reward-cards/screens/RewardPoint/RewardPoint')),
  RewardSetting: screen(() => import('@/features/customers/reward-cards/screens/RewardSetting/RewardSetting')),
  RewardTemplate: screen(() => import('@/features/customers/reward-cards/screens/RewardTemplate/RewardTemplate')),
  WelcomeBonus: screen(() => import('@/features/customers/reward-cards/screens/WelcomeBonus/WelcomeBonus')),

  // money/finance
  ReportEmail: screen(() => import('@/features/money/finance/screens/ReportEmail/ReportEmail')),
  SaleReport: screen(() => import('@/features/money/finance/screens/SaleReport/SaleReport')),
  SelectReportType: screen(() => import('@/features/money/finance/screens/SelectReportType/SelectReportType')),
  VatAndServiceCharge: screen(() => import('@/features/money/finance/screens/VatAndServiceCharge/VatAndServiceCharge')),

  // money/lending
  BnplFormOffer: screen(() => import('@/features/money/lending/screens/BnplFormOffer/BnplFormOffer')),
  ColendingApproved: screen(() => import('@/features/money/lending/screens/ColendingApproved/ColendingApproved')),
  ColendingConsentAccepted: screen(
    () => import('@/features/money/lending/screens/ColendingConsentAccepted/ColendingConsentAccepted'),
  ),
  ColendingDataSharing: screen(
    () => import('@/features/money/lending/screens/ColendingDataSharing/ColendingDataSharing'),
  ),
  ColendingDescription: screen(
    () => import('@/features/money/lending/screens/ColendingDescription/ColendingDescription'),
  ),
  ColendingPartnerSelection: screen(
    () => import('@/features/money/lending/screens/ColendingPartnerSelection/ColendingPartnerSelection'),
  ),
  ColendingQTOnboarding: screen(
    () => import('@/features/money/lending/screens/ColendingQTOnboarding/ColendingQTOnboarding'),
  ),
  ColendingQTRepayment: screen(
    () => import('@/features/money/lending/screens/ColendingQTRepayment/ColendingQTRepayment'),
  ),
  ColendingTermandCond: screen(
    () => import('@/features/money/lending/screens/ColendingTermandCond/ColendingTermandCond'),
  ),

  // customers/deals
  AllRedemptionPage: screen(() => import('@/features/customers/deals/screens/AllRedemptionPage/AllRedemptionPage')),
  DealDetailPage: screen(() => import('@/features/customers/deals/screens/DealDetailPage/DealDetailPage')),
  DealPage: screen(() => import('@/features/customers/deals/screens/DealPage/DealPage')),
  GovernmentRegistration: screen(
    () => import('@/features/customers/deals/screens/GovernmentRegistration/GovernmentRegistration'),
  ),
  OrderDealDetailPage: screen(
    () => import('@/features/customers/deals/screens/OrderDealDetailPage/OrderDealDetailPage'),
  ),

  // onboarding
  BusinessChecklistNew: screen(() => import('@/features/onboarding/screens/BusinessChecklistNew/BusinessChecklistNew')),
  ChecklistDisplayStoreOnRoamly: screen(
    () => import('@/features/onboarding/screens/ChecklistDisplayStoreOnRoamly/ChecklistDisplayStoreOnRoamly'),
  ),
  Contract: screen(() => import('@/features/onboarding/screens/Contract/Contract')),
  ContractStatus: screen(() => import('@/features/onboarding/screens/ContractStatus/ContractStatus')),
  GPContractVersion: screen(() => import('@/features/onboarding/screens/GPContractVersion/GPContractVersion')),
  GPSelfSignUp: screen(() => import('@/features/onboarding/screens/GPSelfSignUp/GPSelfSignUp')),
  GrowthMission: screen(() => import('@/features/onboarding/screens/GrowthMission/GrowthMission')),
  IncreaseGpNotice: screen(() => import('@/features/onboarding/screens/IncreaseGpNotice/IncreaseGpNotice')),
  OnboardingAddMenu: screen(() => import('@/features/onboarding/screens/OnboardingAddMenu/OnboardingAddMenu')),
  OnboardingAddress: screen(() => import('@/features/onboarding/screens/OnboardingAddress/OnboardingAddress')),
  OnboardingAutoCall: screen(() => import('@/features/onboarding/screens/OnboardingAutoCall/OnboardingAutoCall')),
  OnboardingBasicInfo: screen(() => import('@/features/onboarding/screens/OnboardingBasicInfo/OnboardingBasicInfo')),
  OnboardingDeliveryTime: screen(
    () => import('@/features/onboarding/screens/OnboardingDeliveryTime/OnboardingDeliveryTime'),
  ),
  OnboardingEnd: screen(() => import('@/features/onboarding/screens/OnboardingEnd/OnboardingEnd')),
  OnboardingGPBanner: screen(() => import('@/features/onboarding/screens/OnboardingGPBanner/OnboardingGPBanner')),
  OnboardingLocation: screen(() => import('@/features/onboarding/screens/OnboardingLocation/OnboardingLocation')),
  OnboardingMenuGroup: screen(() => import('@/features/onboarding/screens/OnboardingMenuGroup/OnboardingMenuGroup')),
  OnboardingSetting: screen(() => import('@/features/onboarding/screens/OnboardingSetting/OnboardingSetting')),
  OnboardingStart: screen(() => import('@/features/onboarding/screens/OnboardingStart/OnboardingStart')),
  POSContract: screen(() => import('@/features/onboarding/screens/POSContract/POSContract')),
  POSSubscription: screen(() => import('@/features/onboarding/screens/POSSubscription/POSSubscription')),
  POSSubscriptionChangeSwPackage: screen(
    () => import('@/features/onboarding/screens/POSSubscriptionChangeSwPackage/POSSubscriptionChangeSwPackage'),
  ),
  POSSubscriptionDetail: screen(
    () => import('@/features/onboarding/screens/POSSubscriptionDetail/POSSubscriptionDetail'),
  ),
  PosSubscriptionStatus: screen(
    () => import('@/features/onboarding/screens/PosSubscriptionStatus/PosSubscriptionStatus'),
  ),
  RestaurantMission: screen(() => import('@/features/onboarding/screens/RestaurantMission/RestaurantMission')),

  // popups
  TutorialCondiment: screen(() => import('@/features/popups/screens/TutorialCondiment/TutorialCondiment')),
  TutorialManageBranch: screen(() => import('@/features/popups/screens/TutorialManageBranch/TutorialManageBranch')),
  TutorialMenu: screen(() => import('@/features/popups/screens/TutorialMenu/TutorialMenu')),

  // devtools
  LogRequest: screen(() => import('@/devtools/screens/LogRequest/LogRequest')),
  LogTracker: screen(() => import('@/devtools/screens/LogTracker/LogTracker')),
};
