import {screen} from './screen';

/** Every screen of the app, each loaded when it is first shown. The navigators take their screens from here alone. */
export const screens = {
  // auth
  Account: screen(() => import('@/features/auth/screens/Account/Account')),
  ChangePassword: screen(() => import('@/features/auth/screens/ChangePassword/ChangePassword')),
  CloseStore: screen(() => import('@/features/auth/screens/CloseStore/CloseStore')),
  DeleteUserConfirm: screen(() => import('@/features/auth/screens/DeleteUserConfirm/DeleteUserConfirm')),
  DeleteUserReason: screen(() => import('@/features/auth/screens/DeleteUserReason/DeleteUserReason')),
  DeleteUserVerify: screen(() => import('@/features/auth/screens/DeleteUserVerify/DeleteUserVerify')),
  EditEmail: screen(() => import('@/features/auth/screens/EditEmail/EditEmail')),
  ForgetPassword: screen(() => import('@/features/auth/screens/ForgetPassword/ForgetPassword')),
  Login: screen(() => import('@/features/auth/screens/Login/Login')),
  LoginOTP: screen(() => import('@/features/auth/screens/LoginOTP/LoginOTP')),
  LogoutPage: screen(() => import('@/features/auth/screens/LogoutPage/LogoutPage')),
  Namespace: screen(() => import('@/features/auth/screens/Namespace/Namespace')),
  Pdpa: screen(() => import('@/features/auth/screens/Pdpa/Pdpa')),
  PersonalData: screen(() => import('@/features/auth/screens/PersonalData/PersonalData')),
  QXRLogin: screen(() => import('@/features/auth/screens/QXRLogin/QXRLogin')),
  SelfChangeMobilePhone: screen(() => import('@/features/auth/screens/SelfChangeMobilePhone/SelfChangeMobilePhone')),
  SensitiveInformation: screen(() => import('@/features/auth/screens/SensitiveInformation/SensitiveInformation')),
  TermsCondition: screen(() => import('@/features/auth/screens/TermsCondition/TermsCondition')),
  TermsWebview: screen(() => import('@/features/auth/screens/TermsWebview/TermsWebview')),
  VerifyEmail: screen(() => import('@/features/auth/screens/VerifyEmail/VerifyEmail')),
  VerifyPhoneNumber: screen(() => import('@/features/auth/screens/VerifyPhoneNumber/VerifyPhoneNumber')),

  // order-inbox
  OrderList: screen(() => import('@/features/order-inbox/screens/OrderList/OrderList')),
  ReadyToPickupIntroduction: screen(
    () => import('@/features/order-inbox/screens/ReadyToPickupIntroduction/ReadyToPickupIntroduction'),
  ),
  SearchOrders: screen(() => import('@/features/order-inbox/screens/SearchOrders/SearchOrders')),
  ShopCloseReason: screen(() => import('@/features/order-inbox/screens/ShopCloseReason/ShopCloseReason')),

  // order-alerts
  NotificationSound: screen(() => import('@/features/order-alerts/screens/NotificationSound/NotificationSound')),

  // order-detail
  OrderDetail: screen(() => import('@/features/order-detail/screens/OrderDetail/OrderDetail')),

  // printing
  ReceiptOrderPreview: screen(() => import('@/features/printing/screens/ReceiptOrderPreview/ReceiptOrderPreview')),
  ReceiptPreview: screen(() => import('@/features/printing/screens/ReceiptPreview/ReceiptPreview')),
  ReceiptSetting: screen(() => import('@/features/printing/screens/ReceiptSetting/ReceiptSetting')),

  // order-history
  AppealComplains: screen(() => import('@/features/order-history/screens/AppealComplains/AppealComplains')),
  AppealDetail: screen(() => import('@/features/order-history/screens/AppealDetail/AppealDetail')),
  CancelOrderList: screen(() => import('@/features/order-history/screens/CancelOrderList/CancelOrderList')),
  ContactCSOrders: screen(() => import('@/features/order-history/screens/ContactCSOrders/ContactCSOrders')),
  OrderCancel: screen(() => import('@/features/order-history/screens/OrderCancel/OrderCancel')),
  OrderCancelConfirm: screen(() => import('@/features/order-history/screens/OrderCancelConfirm/OrderCancelConfirm')),
  OrderHistory: screen(() => import('@/features/order-history/screens/OrderHistory/OrderHistory')),
  OutOfStock: screen(() => import('@/features/order-history/screens/OutOfStock/OutOfStock')),
  RangePicker: screen(() => import('@/features/order-history/screens/RangePicker/RangePicker')),

  // order-edit
  DisableOrderItemConfirmation: screen(
    () => import('@/features/order-edit/screens/DisableOrderItemConfirmation/DisableOrderItemConfirmation'),
  ),
  EditOrder: screen(() => import('@/features/order-edit/screens/EditOrder/EditOrder')),
  EditOrderOption: screen(() => import('@/features/order-edit/screens/EditOrderOption/EditOrderOption')),
  EditOrderPromotionOption: screen(
    () => import('@/features/order-edit/screens/EditOrderPromotionOption/EditOrderPromotionOption'),
  ),
  EditOrderSummary: screen(() => import('@/features/order-edit/screens/EditOrderSummary/EditOrderSummary')),
  WalletError: screen(() => import('@/features/order-edit/screens/WalletError/WalletError')),

  // support
  AdReport: screen(() => import('@/features/support/screens/AdReport/AdReport')),
  AdsManager: screen(() => import('@/features/support/screens/AdsManager/AdsManager')),
  AnnouncementDetail: screen(() => import('@/features/support/screens/AnnouncementDetail/AnnouncementDetail')),
  AnnouncementGroup: screen(() => import('@/features/support/screens/AnnouncementGroup/AnnouncementGroup')),
  AnnouncementList: screen(() => import('@/features/support/screens/AnnouncementList/AnnouncementList')),
  Browser: screen(() => import('@/features/support/screens/Browser/Browser')),
  CampaignRegisterResult: screen(
    () => import('@/features/support/screens/CampaignRegisterResult/CampaignRegisterResult'),
  ),
  CorvipayDigitalWallet: screen(() => import('@/features/support/screens/CorvipayDigitalWallet/CorvipayDigitalWallet')),
  CorvipayMerchant: screen(() => import('@/features/support/screens/CorvipayMerchant/CorvipayMerchant')),
  ExpiredPoint: screen(() => import('@/features/support/screens/ExpiredPoint/ExpiredPoint')),
  FaqSound: screen(() => import('@/features/support/screens/FaqSound/FaqSound')),
  Finance: screen(() => import('@/features/support/screens/Finance/Finance')),
  OMXCampaign: screen(() => import('@/features/support/screens/OMXCampaign/OMXCampaign')),
  OMXMetrics: screen(() => import('@/features/support/screens/OMXMetrics/OMXMetrics')),
  OMXPromotion: screen(() => import('@/features/support/screens/OMXPromotion/OMXPromotion')),
  OMXReport: screen(() => import('@/features/support/screens/OMXReport/OMXReport')),
  OMXSignUpWebview: screen(() => import('@/features/support/screens/OMXSignUpWebview/OMXSignUpWebview')),
  OMXWebview: screen(() => import('@/features/support/screens/OMXWebview/OMXWebview')),
  ResubmitContract: screen(() => import('@/features/support/screens/ResubmitContract/ResubmitContract')),
  SalesforceChat: screen(() => import('@/features/support/screens/SalesforceChat/SalesforceChat')),
  SelfCancelContactCSOrders: screen(
    () => import('@/features/support/screens/SelfCancelContactCSOrders/SelfCancelContactCSOrders'),
  ),
  ServerDown: screen(() => import('@/features/support/screens/ServerDown/ServerDown')),
  SupportCenter: screen(() => import('@/features/support/screens/SupportCenter/SupportCenter')),
  SupportCenterHome: screen(() => import('@/features/support/screens/SupportCenterHome/SupportCenterHome')),
  TroubleShoot: screen(() => import('@/features/support/screens/TroubleShoot/TroubleShoot')),
  TrustedPartner: screen(() => import('@/features/support/screens/TrustedPartner/TrustedPartner')),

  // shop-status
  AcceptOrderSetting: screen(() => import('@/features/shop-status/screens/AcceptOrderSetting/AcceptOrderSetting')),
  ActivityLog: screen(() => import('@/features/shop-status/screens/ActivityLog/ActivityLog')),
  BankAccountInfo: screen(() => import('@/features/shop-status/screens/BankAccountInfo/BankAccountInfo')),
  CategoryPicker: screen(() => import('@/features/shop-status/screens/CategoryPicker/CategoryPicker')),
  ContactInfo: screen(() => import('@/features/shop-status/screens/ContactInfo/ContactInfo')),
  CutleryAndCondimentToggle: screen(
    () => import('@/features/shop-status/screens/CutleryAndCondimentToggle/CutleryAndCondimentToggle'),
  ),
  DeliveryDisallowedDetail: screen(
    () => import('@/features/shop-status/screens/DeliveryDisallowedDetail/DeliveryDisallowedDetail'),
  ),
  Holiday: screen(() => import('@/features/shop-status/screens/Holiday/Holiday')),
  ManualOpen: screen(() => import('@/features/shop-status/screens/ManualOpen/ManualOpen')),
  OMXService: screen(() => import('@/features/shop-status/screens/OMXService/OMXService')),
  OpeningTimePicker: screen(() => import('@/features/shop-status/screens/OpeningTimePicker/OpeningTimePicker')),
  SalesDisplaySetting: screen(() => import('@/features/shop-status/screens/SalesDisplaySetting/SalesDisplaySetting')),
  Settings: screen(() => import('@/features/shop-status/screens/Settings/Settings')),
  TemporarilyClosed: screen(() => import('@/features/shop-status/screens/TemporarilyClosed/TemporarilyClosed')),
  WorkingHour: screen(() => import('@/features/shop-status/screens/WorkingHour/WorkingHour')),

  // home
  ChainRestaurant: screen(() => import('@/features/home/screens/ChainRestaurant/ChainRestaurant')),
  MainMenu: screen(() => import('@/features/home/screens/MainMenu/MainMenu')),
  ManageBranch: screen(() => import('@/features/home/screens/ManageBranch/ManageBranch')),
  Marketplace: screen(() => import('@/features/home/screens/Marketplace/Marketplace')),
  NotReadyToPickUpOrders: screen(() => import('@/features/home/screens/NotReadyToPickUpOrders/NotReadyToPickUpOrders')),
  SelectedMode: screen(() => import('@/features/home/screens/SelectedMode/SelectedMode')),

  // menu
  EditMenuGroup: screen(() => import('@/features/menu/screens/EditMenuGroup/EditMenuGroup')),
  EditProperty: screen(() => import('@/features/menu/screens/EditProperty/EditProperty')),
  ManageMenu: screen(() => import('@/features/menu/screens/ManageMenu/ManageMenu')),
  ManageMenuSelection: screen(() => import('@/features/menu/screens/ManageMenuSelection/ManageMenuSelection')),
  MenuGroupList: screen(() => import('@/features/menu/screens/MenuGroupList/MenuGroupList')),
  MenuImageSelector: screen(() => import('@/features/menu/screens/MenuImageSelector/MenuImageSelector')),
  SearchMenu: screen(() => import('@/features/menu/screens/SearchMenu/SearchMenu')),
  SelectMultipleMenu: screen(() => import('@/features/menu/screens/SelectMultipleMenu/SelectMultipleMenu')),
  SortMenu: screen(() => import('@/features/menu/screens/SortMenu/SortMenu')),
  SortMenuGroups: screen(() => import('@/features/menu/screens/SortMenuGroups/SortMenuGroups')),

  // menu-editor
  AddOptionToMenu: screen(() => import('@/features/menu-editor/screens/AddOptionToMenu/AddOptionToMenu')),
  EditMenu: screen(() => import('@/features/menu-editor/screens/EditMenu/EditMenu')),
  EditOption: screen(() => import('@/features/menu-editor/screens/EditOption/EditOption')),
  ImageMenuItem: screen(() => import('@/features/menu-editor/screens/ImageMenuItem/ImageMenuItem')),
  ImageMenuList: screen(() => import('@/features/menu-editor/screens/ImageMenuList/ImageMenuList')),
  ManageMenuProperty: screen(() => import('@/features/menu-editor/screens/ManageMenuProperty/ManageMenuProperty')),
  MenuListInOption: screen(() => import('@/features/menu-editor/screens/MenuListInOption/MenuListInOption')),
  OtherLanguagesName: screen(() => import('@/features/menu-editor/screens/OtherLanguagesName/OtherLanguagesName')),
  SearchOption: screen(() => import('@/features/menu-editor/screens/SearchOption/SearchOption')),

  // menu-channels
  AddMartProductUnit: screen(() => import('@/features/menu-channels/screens/AddMartProductUnit/AddMartProductUnit')),
  AddQuickMenu: screen(() => import('@/features/menu-channels/screens/AddQuickMenu/AddQuickMenu')),
  CreateMultiChannel: screen(() => import('@/features/menu-channels/screens/CreateMultiChannel/CreateMultiChannel')),
  EditQuickMenu: screen(() => import('@/features/menu-channels/screens/EditQuickMenu/EditQuickMenu')),
  ManageMultiChannel: screen(() => import('@/features/menu-channels/screens/ManageMultiChannel/ManageMultiChannel')),
  MultiChannel: screen(() => import('@/features/menu-channels/screens/MultiChannel/MultiChannel')),

  // promotions
  AddMenuToPromotion: screen(() => import('@/features/promotions/screens/AddMenuToPromotion/AddMenuToPromotion')),
  BundlePromotionList: screen(() => import('@/features/promotions/screens/BundlePromotionList/BundlePromotionList')),
  CreateMoreBundleSuggestion: screen(
    () => import('@/features/promotions/screens/CreateMoreBundleSuggestion/CreateMoreBundleSuggestion'),
  ),
  CreatePromotionStoreFront: screen(
    () => import('@/features/promotions/screens/CreatePromotionStoreFront/CreatePromotionStoreFront'),
  ),
  CrmPromotionDetail: screen(() => import('@/features/promotions/screens/CrmPromotionDetail/CrmPromotionDetail')),
  OfflinePromotionDetail: screen(
    () => import('@/features/promotions/screens/OfflinePromotionDetail/OfflinePromotionDetail'),
  ),
  PromotionBundle: screen(() => import('@/features/promotions/screens/PromotionBundle/PromotionBundle')),
  PromotionList: screen(() => import('@/features/promotions/screens/PromotionList/PromotionList')),
  PromotionType: screen(() => import('@/features/promotions/screens/PromotionType/PromotionType')),
  RoamlyPromotionDetail: screen(
    () => import('@/features/promotions/screens/RoamlyPromotionDetail/RoamlyPromotionDetail'),
  ),
  SmpPromotionDetail: screen(() => import('@/features/promotions/screens/SmpPromotionDetail/SmpPromotionDetail')),

  // promotion-forms
  ComboPromotionForm: screen(() => import('@/features/promotion-forms/screens/ComboPromotionForm/ComboPromotionForm')),
  EditDiscountMenu: screen(() => import('@/features/promotion-forms/screens/EditDiscountMenu/EditDiscountMenu')),
  EditPromotion: screen(() => import('@/features/promotion-forms/screens/EditPromotion/EditPromotion')),
  ManualCreateBundle: screen(() => import('@/features/promotion-forms/screens/ManualCreateBundle/ManualCreateBundle')),
  MinimumPurchasePromotionCreate: screen(
    () => import('@/features/promotion-forms/screens/MinimumPurchasePromotionCreate/MinimumPurchasePromotionCreate'),
  ),
  MinimumPurchasePromotionEdit: screen(
    () => import('@/features/promotion-forms/screens/MinimumPurchasePromotionEdit/MinimumPurchasePromotionEdit'),
  ),
  MinimumPurchasePromotionQuotaForm: screen(
    () =>
      import('@/features/promotion-forms/screens/MinimumPurchasePromotionQuotaForm/MinimumPurchasePromotionQuotaForm'),
  ),
  PromotionBundleCreate: screen(
    () => import('@/features/promotion-forms/screens/PromotionBundleCreate/PromotionBundleCreate'),
  ),
  RoamlyPromotionOption: screen(
    () => import('@/features/promotion-forms/screens/RoamlyPromotionOption/RoamlyPromotionOption'),
  ),
  SelectMenu: screen(() => import('@/features/promotion-forms/screens/SelectMenu/SelectMenu')),
  SelectPartnerMenu: screen(() => import('@/features/promotion-forms/screens/SelectPartnerMenu/SelectPartnerMenu')),
  SelfMenuPromotionForm1: screen(
    () => import('@/features/promotion-forms/screens/SelfMenuPromotionForm1/SelfMenuPromotionForm1'),
  ),
  SelfMenuPromotionForm2: screen(
    () => import('@/features/promotion-forms/screens/SelfMenuPromotionForm2/SelfMenuPromotionForm2'),
  ),

  // profile
  CoverPhotoGrading: screen(() => import('@/features/profile/screens/CoverPhotoGrading/CoverPhotoGrading')),
  EditBasicRestaurant: screen(() => import('@/features/profile/screens/EditBasicRestaurant/EditBasicRestaurant')),
  EditContactRestaurant: screen(() => import('@/features/profile/screens/EditContactRestaurant/EditContactRestaurant')),
  EditConvenienceRestaurant: screen(
    () => import('@/features/profile/screens/EditConvenienceRestaurant/EditConvenienceRestaurant'),
  ),
  MapSelect: screen(() => import('@/features/profile/screens/MapSelect/MapSelect')),
  MyRestaurant: screen(() => import('@/features/profile/screens/MyRestaurant/MyRestaurant')),
  PhotographyTips: screen(() => import('@/features/profile/screens/PhotographyTips/PhotographyTips')),
  RestaurantPhoto: screen(() => import('@/features/profile/screens/RestaurantPhoto/RestaurantPhoto')),
  RestaurantPhotoSuggestion: screen(
    () => import('@/features/profile/screens/RestaurantPhotoSuggestion/RestaurantPhotoSuggestion'),
  ),
  Share: screen(() => import('@/features/profile/screens/Share/Share')),
  ShareTemplate: screen(() => import('@/features/profile/screens/ShareTemplate/ShareTemplate')),

  // staff
  AddEmployee: screen(() => import('@/features/staff/screens/AddEmployee/AddEmployee')),
  ChangeEmployeePin: screen(() => import('@/features/staff/screens/ChangeEmployeePin/ChangeEmployeePin')),
  EditEmployee: screen(() => import('@/features/staff/screens/EditEmployee/EditEmployee')),
  EditEmployeeDetail: screen(() => import('@/features/staff/screens/EditEmployeeDetail/EditEmployeeDetail')),
  EmployeeAndRoleManage: screen(() => import('@/features/staff/screens/EmployeeAndRoleManage/EmployeeAndRoleManage')),
  NoPermissionScreen: screen(() => import('@/features/staff/screens/NoPermissionScreen/NoPermissionScreen')),
  RoleCreate: screen(() => import('@/features/staff/screens/RoleCreate/RoleCreate')),

  // reward-cards
  CreateCRMPromotion: screen(() => import('@/features/reward-cards/screens/CreateCRMPromotion/CreateCRMPromotion')),
  MemberDetail: screen(() => import('@/features/reward-cards/screens/MemberDetail/MemberDetail')),
  MemberList: screen(() => import('@/features/reward-cards/screens/MemberList/MemberList')),
  QrcodeCard: screen(() => import('@/features/reward-cards/screens/QrcodeCard/QrcodeCard')),
  ReportCrm: screen(() => import('@/features/reward-cards/screens/ReportCrm/ReportCrm')),
  RewardPoint: screen(() => import('@/features/reward-cards/screens/RewardPoint/RewardPoint')),
  RewardSetting: screen(() => import('@/features/reward-cards/screens/RewardSetting/RewardSetting')),
  RewardTemplate: screen(() => import('@/features/reward-cards/screens/RewardTemplate/RewardTemplate')),
  RewardcardEarn: screen(() => import('@/features/reward-cards/screens/RewardcardEarn/RewardcardEarn')),
  RewardcardMain: screen(() => import('@/features/reward-cards/screens/RewardcardMain/RewardcardMain')),
  RewardcardRedeem: screen(() => import('@/features/reward-cards/screens/RewardcardRedeem/RewardcardRedeem')),
  ScanQRCode: screen(() => import('@/features/reward-cards/screens/ScanQRCode/ScanQRCode')),
  WelcomeBonus: screen(() => import('@/features/reward-cards/screens/WelcomeBonus/WelcomeBonus')),

  // finance
  ReportDate: screen(() => import('@/features/finance/screens/ReportDate/ReportDate')),
  ReportEmail: screen(() => import('@/features/finance/screens/ReportEmail/ReportEmail')),
  SaleReport: screen(() => import('@/features/finance/screens/SaleReport/SaleReport')),
  SelectReportType: screen(() => import('@/features/finance/screens/SelectReportType/SelectReportType')),
  VatAndServiceCharge: screen(() => import('@/features/finance/screens/VatAndServiceCharge/VatAndServiceCharge')),

  // lending
  BnplFormOffer: screen(() => import('@/features/lending/screens/BnplFormOffer/BnplFormOffer')),
  ColendingApproved: screen(() => import('@/features/lending/screens/ColendingApproved/ColendingApproved')),
  ColendingConsentAccepted: screen(
    () => import('@/features/lending/screens/ColendingConsentAccepted/ColendingConsentAccepted'),
  ),
  ColendingDataSharing: screen(() => import('@/features/lending/screens/ColendingDataSharing/ColendingDataSharing')),
  ColendingDescription: screen(() => import('@/features/lending/screens/ColendingDescription/ColendingDescription')),
  ColendingQTOnboarding: screen(() => import('@/features/lending/screens/ColendingQTOnboarding/ColendingQTOnboarding')),
  ColendingQTRepayment: screen(() => import('@/features/lending/screens/ColendingQTRepayment/ColendingQTRepayment')),
  ColendingPartnerSelection: screen(
    () => import('@/features/lending/screens/ColendingPartnerSelection/ColendingPartnerSelection'),
  ),
  ColendingTermandCond: screen(() => import('@/features/lending/screens/ColendingTermandCond/ColendingTermandCond')),

  // deals
  AllRedemptionPage: screen(() => import('@/features/deals/screens/AllRedemptionPage/AllRedemptionPage')),
  DealDetailPage: screen(() => import('@/features/deals/screens/DealDetailPage/DealDetailPage')),
  DealPage: screen(() => import('@/features/deals/screens/DealPage/DealPage')),
  GovernmentRegistration: screen(
    () => import('@/features/deals/screens/GovernmentRegistration/GovernmentRegistration'),
  ),
  OrderDealDetailPage: screen(() => import('@/features/deals/screens/OrderDealDetailPage/OrderDealDetailPage')),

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
