/** The code of all screens that load later. Routes refer to these names: `screen('Account')`. */
export const screens = {
  // people/sign-in
  Account: () => import('@/features/people/sign-in/screens/Account/Account'),
  // Each value is a function around the import, so building the table loads no screen. Without the
  // arrow in front, loading would start as soon as this table is evaluated.
  ChangePassword: () => import('@/features/people/sign-in/screens/ChangePassword/ChangePassword'),
  // The path is a literal string, so TypeScript can check that the file exists and infer the type
  // of its module. A path put together at run time would lose both.
  CloseStore: () => import('@/features/people/sign-in/screens/CloseStore/CloseStore'),
  // Entries within a group stand in alphabetical order, not in the order in which the screens
  // open. Confirm comes before Reason and Verify for that reason alone, so don't read a flow from
  // it.
  DeleteUserConfirm: () => import('@/features/people/sign-in/screens/DeleteUserConfirm/DeleteUserConfirm'),
  DeleteUserReason: () => import('@/features/people/sign-in/screens/DeleteUserReason/DeleteUserReason'),
  DeleteUserVerify: () => import('@/features/people/sign-in/screens/DeleteUserVerify/DeleteUserVerify'),
  // The first call loads and evaluates the module. A later call resolves to the same module, so
  // variables at the top level of a screen's file keep their values when the screen opens a second
  // time.
  EditEmail: () => import('@/features/people/sign-in/screens/EditEmail/EditEmail'),
  ForgetPassword: () => import('@/features/people/sign-in/screens/ForgetPassword/ForgetPassword'),
  // The result is a promise of the whole module, not of a component. Whoever calls the entry has
  // to pick the export that holds the screen.
  LoginOTP: () => import('@/features/people/sign-in/screens/LoginOTP/LoginOTP'),
  // Lookup by name is case-sensitive. With a small n, the result would be undefined, and calling
  // that would throw a TypeError before any import starts.
  Namespace: () => import('@/features/people/sign-in/screens/Namespace/Namespace'),
  Pdpa: () => import('@/features/people/sign-in/screens/Pdpa/Pdpa'),
  PersonalData: () => import('@/features/people/sign-in/screens/PersonalData/PersonalData'),
  // Code at the top level of a screen's file doesn't run through this table until the entry is
  // called. A listener or registration that must exist from app start can't rely on it.
  QXRLogin: () => import('@/features/people/sign-in/screens/QXRLogin/QXRLogin'),
  SelfChangeMobilePhone: () => import('@/features/people/sign-in/screens/SelfChangeMobilePhone/SelfChangeMobilePhone'),
  SensitiveInformation: () => import('@/features/people/sign-in/screens/SensitiveInformation/SensitiveInformation'),
  TermsCondition: () => import('@/features/people/sign-in/screens/TermsCondition/TermsCondition'),
  TermsWebview: () => import('@/features/people/sign-in/screens/TermsWebview/TermsWebview'),
  // The table has no type annotation, so TypeScript knows its keys as exact names. Annotating it
  // as a Record with string keys would let a misspelled name compile.
  VerifyEmail: () => import('@/features/people/sign-in/screens/VerifyEmail/VerifyEmail'),
  VerifyPhoneNumber: () => import('@/features/people/sign-in/screens/VerifyPhoneNumber/VerifyPhoneNumber'),

  // orders/inbox
  OrderList: () => import('@/features/orders/inbox/screens/OrderList/OrderList'),
  // The path sits on a line of its own, but it is still the returned expression. With braces
  // around it and no return, the function would give undefined instead of a promise.
  ReadyToPickupIntroduction: () =>
    import('@/features/orders/inbox/screens/ReadyToPickupIntroduction/ReadyToPickupIntroduction'),
  // For entries from the features folder, the heading of the group is the part of the path between
  // features and screens. A new entry under orders/inbox therefore starts with
  // features/orders/inbox/screens.
  SearchOrders: () => import('@/features/orders/inbox/screens/SearchOrders/SearchOrders'),
  // Key, folder and file share one name here. Renaming the folder or the file only needs a new
  // path in this line, but renaming the key also affects the routes that refer to it.
  ShopCloseReason: () => import('@/features/orders/inbox/screens/ShopCloseReason/ShopCloseReason'),

  // orders/alerts
  NotificationSound: () => import('@/features/orders/alerts/screens/NotificationSound/NotificationSound'),

  // orders/detail
  OrderDetail: () => import('@/features/orders/detail/screens/OrderDetail/OrderDetail'),

  // settings
  AcceptOrderSetting: () => import('@/features/settings/screens/AcceptOrderSetting/AcceptOrderSetting'),
  // If an import fails, the promise rejects and the caller gets the error. The table itself
  // neither catches it nor tries again.
  ActivityLog: () => import('@/features/settings/screens/ActivityLog/ActivityLog'),
  BankAccountInfo: () => import('@/features/settings/screens/BankAccountInfo/BankAccountInfo'),
  // The delay holds only while no code that loads at start imports this file statically. One such
  // import would bring the module in early, and the entry would then just return what is already
  // there.
  ContactInfo: () => import('@/features/settings/screens/ContactInfo/ContactInfo'),
  CutleryAndCondimentToggle: () =>
    import('@/features/settings/screens/CutleryAndCondimentToggle/CutleryAndCondimentToggle'),
  OMXService: () => import('@/features/settings/screens/OMXService/OMXService'),
  // This name and ReceiptPreview differ only by the word in the middle, and they load different
  // files. When editing one, compare its key with its path, since a swap could go unnoticed where
  // the caller accepts either module.
  ReceiptOrderPreview: () => import('@/features/settings/screens/ReceiptOrderPreview/ReceiptOrderPreview'),
  ReceiptPreview: () => import('@/features/settings/screens/ReceiptPreview/ReceiptPreview'),
  ReceiptSetting: () => import('@/features/settings/screens/ReceiptSetting/ReceiptSetting'),
  SalesDisplaySetting: () => import('@/features/settings/screens/SalesDisplaySetting/SalesDisplaySetting'),
  // The lowercase settings in the path is the folder of the feature. The two capitalised ones
  // after screens are the screen's own folder and file.
  Settings: () => import('@/features/settings/screens/Settings/Settings'),

  // orders/history
  AppealComplains: () => import('@/features/orders/history/screens/AppealComplains/AppealComplains'),
  // The position of an entry has no effect on the lookup. It can move to another group without any
  // change for its routes, as long as its key stays the same.
  AppealDetail: () => import('@/features/orders/history/screens/AppealDetail/AppealDetail'),
  CancelOrderList: () => import('@/features/orders/history/screens/CancelOrderList/CancelOrderList'),
  // This name is also the end of SelfCancelContactCSOrders below, which loads another file. A
  // plain text search finds both, so a bulk rename would change both.
  ContactCSOrders: () => import('@/features/orders/history/screens/ContactCSOrders/ContactCSOrders'),
  DisableOrderItemConfirmation: () =>
    import('@/features/orders/history/screens/DisableOrderItemConfirmation/DisableOrderItemConfirmation'),
  // OrderCancel and CancelOrderList use the same two words in opposite orders. They are not
  // interchangeable: each leads to its own folder.
  OrderCancel: () => import('@/features/orders/history/screens/OrderCancel/OrderCancel'),
  // Calling the entry for OrderCancel doesn't call this one. The module loads when this function
  // runs, or earlier if another loaded module imports it.
  OrderCancelConfirm: () => import('@/features/orders/history/screens/OrderCancelConfirm/OrderCancelConfirm'),
  OrderHistory: () => import('@/features/orders/history/screens/OrderHistory/OrderHistory'),
  OutOfStock: () => import('@/features/orders/history/screens/OutOfStock/OutOfStock'),
  // An entry takes no arguments, so what a screen needs to know can't be passed here. The entry
  // supplies only the code.
  RangePicker: () => import('@/features/orders/history/screens/RangePicker/RangePicker'),
  SelfCancelContactCSOrders: () =>
    import('@/features/orders/history/screens/SelfCancelContactCSOrders/SelfCancelContactCSOrders'),

  // orders/edit
  EditOrder: () => import('@/features/orders/edit/screens/EditOrder/EditOrder'),
  // Calling an entry before its screen is needed is enough to load the code early. Once that call
  // has finished, the next one resolves without loading the module again.
  EditOrderOption: () => import('@/features/orders/edit/screens/EditOrderOption/EditOrderOption'),
  EditOrderPromotionOption: () =>
    import('@/features/orders/edit/screens/EditOrderPromotionOption/EditOrderPromotionOption'),
  // Calls that overlap share one evaluation of the module. Two quick calls therefore give two
  // promises, but the top-level code of the screen's file runs once.
  EditOrderSummary: () => import('@/features/orders/edit/screens/EditOrderSummary/EditOrderSummary'),
  WalletError: () => import('@/features/orders/edit/screens/WalletError/WalletError'),

  // support/web-pages
  AdReport: () => import('@/features/support/web-pages/screens/AdReport/AdReport'),
  AdsManager: () => import('@/features/support/web-pages/screens/AdsManager/AdsManager'),
  // A key may occur only once in the whole table, not just in its group. TypeScript rejects a
  // second one in the same literal, while plain JavaScript would silently keep the last.
  Browser: () => import('@/features/support/web-pages/screens/Browser/Browser'),
  CampaignRegisterResult: () =>
    import('@/features/support/web-pages/screens/CampaignRegisterResult/CampaignRegisterResult'),
  CorvipayDigitalWallet: () =>
    import('@/features/support/web-pages/screens/CorvipayDigitalWallet/CorvipayDigitalWallet'),
  CorvipayMerchant: () => import('@/features/support/web-pages/screens/CorvipayMerchant/CorvipayMerchant'),
  ExpiredPoint: () => import('@/features/support/web-pages/screens/ExpiredPoint/ExpiredPoint'),
  Finance: () => import('@/features/support/web-pages/screens/Finance/Finance'),
  OMXCampaign: () => import('@/features/support/web-pages/screens/OMXCampaign/OMXCampaign'),
  OMXMetrics: () => import('@/features/support/web-pages/screens/OMXMetrics/OMXMetrics'),
  OMXPromotion: () => import('@/features/support/web-pages/screens/OMXPromotion/OMXPromotion'),
  OMXReport: () => import('@/features/support/web-pages/screens/OMXReport/OMXReport'),
  // This entry loads a file from support/web-pages. OMXWebview, near the end of the table, is a
  // different module from the shared folder, so a route has to name exactly the one it means.
  OMXSignUpWebview: () => import('@/features/support/web-pages/screens/OMXSignUpWebview/OMXSignUpWebview'),
  ResubmitContract: () => import('@/features/support/web-pages/screens/ResubmitContract/ResubmitContract'),
  TrustedPartner: () => import('@/features/support/web-pages/screens/TrustedPartner/TrustedPartner'),

  // support/announcements
  AnnouncementDetail: () => import('@/features/support/announcements/screens/AnnouncementDetail/AnnouncementDetail'),
  // The promise of each entry has the type of its own module. Code that picks an entry by a
  // variable name gets a union of those types, and can use only what they have in common.
  AnnouncementGroup: () => import('@/features/support/announcements/screens/AnnouncementGroup/AnnouncementGroup'),
  AnnouncementList: () => import('@/features/support/announcements/screens/AnnouncementList/AnnouncementList'),

  // support/help
  FaqSound: () => import('@/features/support/help/screens/FaqSound/FaqSound'),
  SalesforceChat: () => import('@/features/support/help/screens/SalesforceChat/SalesforceChat'),
  // SupportCenter is also the beginning of the next key, but a lookup needs the full name. Nothing
  // falls back from the longer name to the shorter one.
  SupportCenter: () => import('@/features/support/help/screens/SupportCenter/SupportCenter'),
  SupportCenterHome: () => import('@/features/support/help/screens/SupportCenterHome/SupportCenterHome'),
  TroubleShoot: () => import('@/features/support/help/screens/TroubleShoot/TroubleShoot'),

  // shop/profile
  CategoryPicker: () => import('@/features/shop/profile/screens/CategoryPicker/CategoryPicker'),
  CoverPhotoGrading: () => import('@/features/shop/profile/screens/CoverPhotoGrading/CoverPhotoGrading'),
  // Since the imports sit inside functions, this table pulls in no other module while it is
  // evaluated. A screen's file can therefore import navigation code without creating a load cycle
  // through the table.
  EditBasicRestaurant: () => import('@/features/shop/profile/screens/EditBasicRestaurant/EditBasicRestaurant'),
  EditContactRestaurant: () => import('@/features/shop/profile/screens/EditContactRestaurant/EditContactRestaurant'),
  EditConvenienceRestaurant: () =>
    import('@/features/shop/profile/screens/EditConvenienceRestaurant/EditConvenienceRestaurant'),
  MapSelect: () => import('@/features/shop/profile/screens/MapSelect/MapSelect'),
  // Removing an entry also removes this link to the file. If nothing else imports the file, a
  // bundler that follows imports leaves it out of the app.
  MyRestaurant: () => import('@/features/shop/profile/screens/MyRestaurant/MyRestaurant'),
  PhotographyTips: () => import('@/features/shop/profile/screens/PhotographyTips/PhotographyTips'),
  RestaurantPhoto: () => import('@/features/shop/profile/screens/RestaurantPhoto/RestaurantPhoto'),
  RestaurantPhotoSuggestion: () =>
    import('@/features/shop/profile/screens/RestaurantPhotoSuggestion/RestaurantPhotoSuggestion'),
  Share: () => import('@/features/shop/profile/screens/Share/Share'),
  ShareTemplate: () => import('@/features/shop/profile/screens/ShareTemplate/ShareTemplate'),

  // shop/status
  DeliveryDisallowedDetail: () =>
    import('@/features/shop/status/screens/DeliveryDisallowedDetail/DeliveryDisallowedDetail'),

  // shop/hours
  Holiday: () => import('@/features/shop/hours/screens/Holiday/Holiday'),
  ManualOpen: () => import('@/features/shop/hours/screens/ManualOpen/ManualOpen'),
  OpeningTimePicker: () => import('@/features/shop/hours/screens/OpeningTimePicker/OpeningTimePicker'),
  // Headings follow folders, not subjects. TemporarilyClosed stands here because its file is in
  // shop/hours, while ShopCloseReason stands under orders/inbox. Look for an entry by its folder
  // or search for its name.
  TemporarilyClosed: () => import('@/features/shop/hours/screens/TemporarilyClosed/TemporarilyClosed'),
  WorkingHour: () => import('@/features/shop/hours/screens/WorkingHour/WorkingHour'),

  // home
  ChainRestaurant: () => import('@/home/screens/ChainRestaurant/ChainRestaurant'),
  // The home screens lie outside the features folder, so their paths start with home/screens. A
  // line copied from another group needs this prefix as well as the new name.
  MainMenu: () => import('@/home/screens/MainMenu/MainMenu'),
  // When the home has no inner state yet, currentScreenOf in screenState.ts returns
  // 'manageBranch', with a small m. That string and this key are separate: renaming one leaves the
  // other as it was, and TypeScript reports nothing.
  ManageBranch: () => import('@/home/screens/ManageBranch/ManageBranch'),
  Marketplace: () => import('@/home/screens/Marketplace/Marketplace'),
  NotReadyToPickUpOrders: () => import('@/home/screens/NotReadyToPickUpOrders/NotReadyToPickUpOrders'),
  SelectedMode: () => import('@/home/screens/SelectedMode/SelectedMode'),

  // menu/list
  EditMenuGroup: () => import('@/features/menu/list/screens/EditMenuGroup/EditMenuGroup'),
  // The current screen in the store is a route name, such as the 'manageMenu' in the test of the
  // listener. It is not the key of this table, so don't compare the two directly.
  ManageMenu: () => import('@/features/menu/list/screens/ManageMenu/ManageMenu'),
  ManageMenuSelection: () => import('@/features/menu/list/screens/ManageMenuSelection/ManageMenuSelection'),
  MenuGroupList: () => import('@/features/menu/list/screens/MenuGroupList/MenuGroupList'),
  MenuImageSelector: () => import('@/features/menu/list/screens/MenuImageSelector/MenuImageSelector'),
  SearchMenu: () => import('@/features/menu/list/screens/SearchMenu/SearchMenu'),
  SelectMultipleMenu: () => import('@/features/menu/list/screens/SelectMultipleMenu/SelectMultipleMenu'),
  SortMenu: () => import('@/features/menu/list/screens/SortMenu/SortMenu'),
  SortMenuGroups: () => import('@/features/menu/list/screens/SortMenuGroups/SortMenuGroups'),

  // menu/editor
  AddOptionToMenu: () => import('@/features/menu/editor/screens/AddOptionToMenu/AddOptionToMenu'),
  // For example, calling screens.EditMenu() returns a pending promise at once. The module then
  // loads, and the promise resolves to its exports, so the caller needs something to show in the
  // meantime.
  EditMenu: () => import('@/features/menu/editor/screens/EditMenu/EditMenu'),
  EditOption: () => import('@/features/menu/editor/screens/EditOption/EditOption'),
  EditProperty: () => import('@/features/menu/editor/screens/EditProperty/EditProperty'),
  ImageMenuItem: () => import('@/features/menu/editor/screens/ImageMenuItem/ImageMenuItem'),
  ImageMenuList: () => import('@/features/menu/editor/screens/ImageMenuList/ImageMenuList'),
  // This entry comes from menu/editor, while ManageMenu and ManageMenuSelection come from
  // menu/list. A shared beginning of the name doesn't mean a shared folder.
  ManageMenuProperty: () => import('@/features/menu/editor/screens/ManageMenuProperty/ManageMenuProperty'),
  MenuListInOption: () => import('@/features/menu/editor/screens/MenuListInOption/MenuListInOption'),
  OtherLanguagesName: () => import('@/features/menu/editor/screens/OtherLanguagesName/OtherLanguagesName'),
  SearchOption: () => import('@/features/menu/editor/screens/SearchOption/SearchOption'),

  // menu/channels
  AddMartProductUnit: () => import('@/features/menu/channels/screens/AddMartProductUnit/AddMartProductUnit'),
  AddQuickMenu: () => import('@/features/menu/channels/screens/AddQuickMenu/AddQuickMenu'),
  CreateMultiChannel: () => import('@/features/menu/channels/screens/CreateMultiChannel/CreateMultiChannel'),
  EditQuickMenu: () => import('@/features/menu/channels/screens/EditQuickMenu/EditQuickMenu'),
  ManageMultiChannel: () => import('@/features/menu/channels/screens/ManageMultiChannel/ManageMultiChannel'),
  // The sorting goes by the first letters, so MultiChannel comes last here, and CreateMultiChannel
  // is separated from the two other entries with that ending.
  MultiChannel: () => import('@/features/menu/channels/screens/MultiChannel/MultiChannel'),

  // promotions/list
  AddMenuToPromotion: () => import('@/features/promotions/list/screens/AddMenuToPromotion/AddMenuToPromotion'),
  BundlePromotionList: () => import('@/features/promotions/list/screens/BundlePromotionList/BundlePromotionList'),
  CreateMoreBundleSuggestion: () =>
    import('@/features/promotions/list/screens/CreateMoreBundleSuggestion/CreateMoreBundleSuggestion'),
  CreatePromotionStoreFront: () =>
    import('@/features/promotions/list/screens/CreatePromotionStoreFront/CreatePromotionStoreFront'),
  CrmPromotionDetail: () => import('@/features/promotions/list/screens/CrmPromotionDetail/CrmPromotionDetail'),
  OfflinePromotionDetail: () =>
    import('@/features/promotions/list/screens/OfflinePromotionDetail/OfflinePromotionDetail'),
  // PromotionBundle is in promotions/list, but PromotionBundleCreate is in promotions/forms.
  // Moving either file means changing its path here, while its key, and with it the routes, can
  // stay.
  PromotionBundle: () => import('@/features/promotions/list/screens/PromotionBundle/PromotionBundle'),
  PromotionList: () => import('@/features/promotions/list/screens/PromotionList/PromotionList'),
  PromotionType: () => import('@/features/promotions/list/screens/PromotionType/PromotionType'),
  RoamlyPromotionDetail: () => import('@/features/promotions/list/screens/RoamlyPromotionDetail/RoamlyPromotionDetail'),
  SmpPromotionDetail: () => import('@/features/promotions/list/screens/SmpPromotionDetail/SmpPromotionDetail'),

  // promotions/forms
  ComboPromotionForm: () => import('@/features/promotions/forms/screens/ComboPromotionForm/ComboPromotionForm'),
  EditDiscountMenu: () => import('@/features/promotions/forms/screens/EditDiscountMenu/EditDiscountMenu'),
  EditPromotion: () => import('@/features/promotions/forms/screens/EditPromotion/EditPromotion'),
  ManualCreateBundle: () => import('@/features/promotions/forms/screens/ManualCreateBundle/ManualCreateBundle'),
  MinimumPurchasePromotionCreate: () =>
    import('@/features/promotions/forms/screens/MinimumPurchasePromotionCreate/MinimumPurchasePromotionCreate'),
  MinimumPurchasePromotionEdit: () =>
    import('@/features/promotions/forms/screens/MinimumPurchasePromotionEdit/MinimumPurchasePromotionEdit'),
  MinimumPurchasePromotionQuotaForm: () =>
    import('@/features/promotions/forms/screens/MinimumPurchasePromotionQuotaForm/MinimumPurchasePromotionQuotaForm'),
  PromotionBundleCreate: () =>
    import('@/features/promotions/forms/screens/PromotionBundleCreate/PromotionBundleCreate'),
  RoamlyPromotionOption: () =>
    import('@/features/promotions/forms/screens/RoamlyPromotionOption/RoamlyPromotionOption'),
  SelectMenu: () => import('@/features/promotions/forms/screens/SelectMenu/SelectMenu'),
  SelectPartnerMenu: () => import('@/features/promotions/forms/screens/SelectPartnerMenu/SelectPartnerMenu'),
  // The two numbered forms load separately. Calling the entry of form 1 doesn't call that of form
  // 2, so going on to the second form can involve another wait.
  SelfMenuPromotionForm1: () =>
    import('@/features/promotions/forms/screens/SelfMenuPromotionForm1/SelfMenuPromotionForm1'),
  SelfMenuPromotionForm2: () =>
    import('@/features/promotions/forms/screens/SelfMenuPromotionForm2/SelfMenuPromotionForm2'),

  // people/staff
  AddEmployee: () => import('@/features/people/staff/screens/AddEmployee/AddEmployee'),
  ChangeEmployeePin: () => import('@/features/people/staff/screens/ChangeEmployeePin/ChangeEmployeePin'),
  EditEmployee: () => import('@/features/people/staff/screens/EditEmployee/EditEmployee'),
  EditEmployeeDetail: () => import('@/features/people/staff/screens/EditEmployeeDetail/EditEmployeeDetail'),
  EmployeeAndRoleManage: () => import('@/features/people/staff/screens/EmployeeAndRoleManage/EmployeeAndRoleManage'),
  // The word Screen is part of this key, unlike in the entries around it. A lookup of NoPermission
  // alone gives undefined.
  NoPermissionScreen: () => import('@/features/people/staff/screens/NoPermissionScreen/NoPermissionScreen'),
  RoleCreate: () => import('@/features/people/staff/screens/RoleCreate/RoleCreate'),

  // customers/reward-cards
  CreateCRMPromotion: () => import('@/features/customers/reward-cards/screens/CreateCRMPromotion/CreateCRMPromotion'),
  MemberDetail: () => import('@/features/customers/reward-cards/screens/MemberDetail/MemberDetail'),
  MemberList: () => import('@/features/customers/reward-cards/screens/MemberList/MemberList'),
  QrcodeCard: () => import('@/features/customers/reward-cards/screens/QrcodeCard/QrcodeCard'),
  ReportCrm: () => import('@/features/customers/reward-cards/screens/ReportCrm/ReportCrm'),
  RewardcardEarn: () => import('@/features/customers/reward-cards/screens/RewardcardEarn/RewardcardEarn'),
  RewardcardMain: () => import('@/features/customers/reward-cards/screens/RewardcardMain/RewardcardMain'),
  RewardcardRedeem: () => import('@/features/customers/reward-cards/screens/RewardcardRedeem/RewardcardRedeem'),
  // The alphabetical order ignores case: RewardcardRedeem comes before RewardPoint because c
  // precedes p. A sort by character codes would put RewardPoint first, since capitals precede
  // small letters there, and would reorder this group.
  RewardPoint: () => import('@/features/customers/reward-cards/screens/RewardPoint/RewardPoint'),
  RewardSetting: () => import('@/features/customers/reward-cards/screens/RewardSetting/RewardSetting'),
  RewardTemplate: () => import('@/features/customers/reward-cards/screens/RewardTemplate/RewardTemplate'),
  WelcomeBonus: () => import('@/features/customers/reward-cards/screens/WelcomeBonus/WelcomeBonus'),

  // money/finance
  ReportEmail: () => import('@/features/money/finance/screens/ReportEmail/ReportEmail'),
  SaleReport: () => import('@/features/money/finance/screens/SaleReport/SaleReport'),
  SelectReportType: () => import('@/features/money/finance/screens/SelectReportType/SelectReportType'),
  VatAndServiceCharge: () => import('@/features/money/finance/screens/VatAndServiceCharge/VatAndServiceCharge'),

  // money/lending
  BnplFormOffer: () => import('@/features/money/lending/screens/BnplFormOffer/BnplFormOffer'),
  ColendingApproved: () => import('@/features/money/lending/screens/ColendingApproved/ColendingApproved'),
  ColendingConsentAccepted: () =>
    import('@/features/money/lending/screens/ColendingConsentAccepted/ColendingConsentAccepted'),
  ColendingDataSharing: () => import('@/features/money/lending/screens/ColendingDataSharing/ColendingDataSharing'),
  ColendingDescription: () => import('@/features/money/lending/screens/ColendingDescription/ColendingDescription'),
  ColendingPartnerSelection: () =>
    import('@/features/money/lending/screens/ColendingPartnerSelection/ColendingPartnerSelection'),
  ColendingQTOnboarding: () => import('@/features/money/lending/screens/ColendingQTOnboarding/ColendingQTOnboarding'),
  ColendingQTRepayment: () => import('@/features/money/lending/screens/ColendingQTRepayment/ColendingQTRepayment'),
  // The small a in the middle is the spelling of the key, the folder and the file. Changing it in
  // the path alone would break the import, and changing the key alone would break the routes that
  // use it.
  ColendingTermandCond: () => import('@/features/money/lending/screens/ColendingTermandCond/ColendingTermandCond'),

  // customers/deals
  AllRedemptionPage: () => import('@/features/customers/deals/screens/AllRedemptionPage/AllRedemptionPage'),
  DealDetailPage: () => import('@/features/customers/deals/screens/DealDetailPage/DealDetailPage'),
  DealPage: () => import('@/features/customers/deals/screens/DealPage/DealPage'),
  GovernmentRegistration: () =>
    import('@/features/customers/deals/screens/GovernmentRegistration/GovernmentRegistration'),
  OrderDealDetailPage: () => import('@/features/customers/deals/screens/OrderDealDetailPage/OrderDealDetailPage'),

  // onboarding
  BusinessChecklistNew: () => import('@/features/onboarding/screens/BusinessChecklistNew/BusinessChecklistNew'),
  ChecklistDisplayStoreOnRoamly: () =>
    import('@/features/onboarding/screens/ChecklistDisplayStoreOnRoamly/ChecklistDisplayStoreOnRoamly'),
  Contract: () => import('@/features/onboarding/screens/Contract/Contract'),
  ContractStatus: () => import('@/features/onboarding/screens/ContractStatus/ContractStatus'),
  GPContractVersion: () => import('@/features/onboarding/screens/GPContractVersion/GPContractVersion'),
  GPSelfSignUp: () => import('@/features/onboarding/screens/GPSelfSignUp/GPSelfSignUp'),
  GrowthMission: () => import('@/features/onboarding/screens/GrowthMission/GrowthMission'),
  IncreaseGpNotice: () => import('@/features/onboarding/screens/IncreaseGpNotice/IncreaseGpNotice'),
  OnboardingAddMenu: () => import('@/features/onboarding/screens/OnboardingAddMenu/OnboardingAddMenu'),
  OnboardingAddress: () => import('@/features/onboarding/screens/OnboardingAddress/OnboardingAddress'),
  OnboardingAutoCall: () => import('@/features/onboarding/screens/OnboardingAutoCall/OnboardingAutoCall'),
  OnboardingBasicInfo: () => import('@/features/onboarding/screens/OnboardingBasicInfo/OnboardingBasicInfo'),
  OnboardingDeliveryTime: () => import('@/features/onboarding/screens/OnboardingDeliveryTime/OnboardingDeliveryTime'),
  OnboardingEnd: () => import('@/features/onboarding/screens/OnboardingEnd/OnboardingEnd'),
  OnboardingGPBanner: () => import('@/features/onboarding/screens/OnboardingGPBanner/OnboardingGPBanner'),
  OnboardingLocation: () => import('@/features/onboarding/screens/OnboardingLocation/OnboardingLocation'),
  OnboardingMenuGroup: () => import('@/features/onboarding/screens/OnboardingMenuGroup/OnboardingMenuGroup'),
  OnboardingSetting: () => import('@/features/onboarding/screens/OnboardingSetting/OnboardingSetting'),
  OnboardingStart: () => import('@/features/onboarding/screens/OnboardingStart/OnboardingStart'),
  POSContract: () => import('@/features/onboarding/screens/POSContract/POSContract'),
  POSSubscription: () => import('@/features/onboarding/screens/POSSubscription/POSSubscription'),
  POSSubscriptionChangeSwPackage: () =>
    import('@/features/onboarding/screens/POSSubscriptionChangeSwPackage/POSSubscriptionChangeSwPackage'),
  POSSubscriptionDetail: () => import('@/features/onboarding/screens/POSSubscriptionDetail/POSSubscriptionDetail'),
  // This key starts with Pos, and the entries above it with POS. The path must match the case on
  // disk too: an import with the wrong case can work on a file system that ignores case and fail
  // on one that doesn't.
  PosSubscriptionStatus: () => import('@/features/onboarding/screens/PosSubscriptionStatus/PosSubscriptionStatus'),
  RestaurantMission: () => import('@/features/onboarding/screens/RestaurantMission/RestaurantMission'),

  // popups
  TutorialCondiment: () => import('@/features/popups/screens/TutorialCondiment/TutorialCondiment'),
  TutorialManageBranch: () => import('@/features/popups/screens/TutorialManageBranch/TutorialManageBranch'),
  TutorialMenu: () => import('@/features/popups/screens/TutorialMenu/TutorialMenu'),

  // shared
  OMXWebview: () => import('@/shared/web-page/OMXWebviewScreen'),
  // A shared file can have another name than its key: ReportDate loads ReportDatePage, and
  // OMXWebview loads OMXWebviewScreen. Routes know only the key, so such a file can be renamed by
  // changing just its path here.
  ReportDate: () => import('@/shared/reports/ReportDatePage'),
  ScanQRCode: () => import('@/shared/scanner/ScanQRCode'),
  // ServerDown has a folder of its own inside support. The files of the three entries above it lie
  // directly in web-page, reports and scanner.
  ServerDown: () => import('@/shared/support/ServerDown/ServerDown'),

  // ui
  PhotoCropper: () => import('@/ui/photos/PhotoCropper'),

  // devtools
  LogRequest: () => import('@/devtools/screens/LogRequest/LogRequest'),
  LogTracker: () => import('@/devtools/screens/LogTracker/LogTracker'),
};
