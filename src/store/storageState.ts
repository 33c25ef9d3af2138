/** By business id, unless told otherwise. */
type ById<Value> = Record<string | number, Value>;

/** A date while the app runs, its ISO text after a restart. */
export type StoredDate = Date | string;

/** Loaded at start, but read by nothing today. */
type Unused = unknown;

type SelfPickupIntro = {
  restaurantId: number;
  firstSeenDate: StoredDate | null;
  lastSeenDate: StoredDate | null;
  notShowAgain: boolean;
};

export type StorageState = {
  tutorial_order_new: 'YES' | null;
  /** Only has an effect on devices with a printer built in. */
  auto_print_receipt: boolean;
  tooltip_email: 'YES' | null;
  /** By user id. */
  tooltipAdsBadge: ById<boolean>;
  tooltip_reward_setting: 'YES' | null;
  tooltip_promotion: Unused;
  cache_contract_list_id: Unused[];
  cache_gp_contract: Unused[];
  selfDeliveryHint: Unused;
  /** False once the e-payment popup was closed. */
  popup_today_order: ById<boolean>;
  /** False once the GP tutorial was closed. */
  popup_start_gp: ById<boolean>;
  printerLogo: boolean;
  printerFooterEnable: boolean;
  printerFooterText: string;
  receiptType: 'ALL' | 'RECEIPT' | 'ORDER';
  disablePreparingOrderPopup: boolean;
  /** False once the sheet was closed. */
  newDesignPopup: boolean;
  visibleTutorialOrder: Unused;
  manualOpenTime: Unused;
  newBadgeIds: string[];
  /** By holiday name, then by business: false once its popup was answered. */
  holidayKey: Record<string, ById<boolean>>;
  pressShareIcon: boolean;
  pressReportIcon: boolean;
  pressServiceFeeButton: boolean;
  disablePopupConfirmGovernmentOrder: boolean;
  registerEmailReportPopup: boolean;
  /** "YYYY-MM-DD" */
  registerEmailReportPopupDate: string | null;
  comboPromotionPopup: ById<boolean>;
  visibleMultiChannelTooltip: boolean;
  newHistoryDesign: boolean;
  newHistoryPopup: boolean;
  /** By screen name, then by business. */
  insightAlert: Record<string, ById<{accept?: string[]; later?: StoredDate[]}>>;
  backgroundNotification: boolean;
  newBadgeMinimumPurchasePromotion: ById<boolean>;
  newBadgeCreatePromotion: ById<boolean>;
  visibleChangeStorePhotoTooltip: boolean;
  onboardingChecklistBanner: ById<boolean>;
  adsCreditIds: Unused[];
  startInventory: boolean;
  popupInventoryCount: Unused;
  /** Milliseconds. */
  seenPendingCampaigns: ById<number>;
  createPromotionMenuFirstTime: boolean;
  haveSeenRestaurantMissionScreen: ById<{seen: true; group: string}>;
  /** When the survey was closed. */
  disableGetCSatSurvey: ById<StoredDate>;
  /** The week number of the year. */
  metricBadgeRecap: ById<number>;
  visibleMenuOptionPresetTooltip: boolean;
  visibleUseMenuOptionPresetTooltip: boolean;
  firstTimeOrderTab: boolean;
  /** By campaign configuration key, then by business: milliseconds. */
  hiddenCampaignKey: Record<string, ById<number>>;
  /** By campaign id, then by business. */
  campaignBannerViewed: Record<string, ById<boolean>>;
  revampEnabled: boolean;
  /** -1 once the offer was accepted. */
  loanToastDismissCount: ById<number>;
  loanToastLastDismissDate: ById<StoredDate>;
  /** Seconds. */
  reportRevamp: ById<number>;
  /** -1 once the photo was changed. */
  photoSuggestionDismissCount: ById<number>;
  photoSuggestionDismissDate: ById<StoredDate>;
  visibleTutorialChangeBranch: boolean;
  visibleTutorialSetting: boolean;
  visibleTutorialMenu: boolean;
  seenReadyToPickupIntroduction: ById<boolean>;
  salesDisplay: boolean;
  displayAddBranchNewBadge: boolean;
  displayAddBranchRedDot: boolean;
  visibleTutorialCondiment: boolean;
  displayCondimentBottomSheet: boolean;
  seenCondimentToggle: boolean;
  seenBottomSheet: boolean;
  /** By user id. */
  sensitiveInfoDismiss: ById<boolean>;
  autoTransNewBadge: Unused;
  seenAutoTranslation: ById<boolean>;
  visibleExpatTranslationBottomsheet: boolean;
  expatTranslationMenuTab: boolean;
  expatTranslationSettingTab: boolean;
  expatTranslationRestaurantInfo: boolean;
  /** By order id. */
  reportClickedByOrderId: Record<string, boolean>;
  /** By GP contract id and popup id, joined by "_". */
  seenNoticePopupIdDate: Record<string, StoredDate>;
  increaseGpPopupEnabled: boolean;
  /** Written as raw text by the printing settings. */
  restaurantLogoFilename: string | null;
  showFetchoIntroBottomSheet: SelfPickupIntro[];
  showMenuSalesChannelTooltip: boolean;
  qrboxAdsToastDismissCount: ById<number>;
  qrboxAdsToastLastDismissDate: ById<StoredDate>;
};

/** Every setting that the device keeps over restarts, with its default. */
export const storageState: StorageState = {
  tutorial_order_new: null,
  auto_print_receipt: true,
  tooltip_email: null,
  tooltipAdsBadge: {},
  tooltip_reward_setting: null,
  tooltip_promotion: {},
  cache_contract_list_id: [],
  cache_gp_contract: [],
  selfDeliveryHint: null,
  popup_today_order: {},
  popup_start_gp: {},
  printerLogo: false,
  printerFooterEnable: false,
  printerFooterText: '',
  receiptType: 'RECEIPT',
  disablePreparingOrderPopup: false,
  newDesignPopup: true,
  visibleTutorialOrder: null,
  manualOpenTime: {},
  newBadgeIds: [],
  holidayKey: {},
  pressShareIcon: false,
  pressReportIcon: false,
  pressServiceFeeButton: false,
  disablePopupConfirmGovernmentOrder: false,
  registerEmailReportPopup: false,
  registerEmailReportPopupDate: null,
  comboPromotionPopup: {},
  visibleMultiChannelTooltip: true,
  newHistoryDesign: true,
  newHistoryPopup: false,
  insightAlert: {},
  backgroundNotification: true,
  newBadgeMinimumPurchasePromotion: {},
  newBadgeCreatePromotion: {},
  visibleChangeStorePhotoTooltip: true,
  onboardingChecklistBanner: {},
  adsCreditIds: [],
  startInventory: false,
  popupInventoryCount: {},
  seenPendingCampaigns: {},
  createPromotionMenuFirstTime: false,
  haveSeenRestaurantMissionScreen: {},
  disableGetCSatSurvey: {},
  metricBadgeRecap: {},
  visibleMenuOptionPresetTooltip: true,
  visibleUseMenuOptionPresetTooltip: true,
  firstTimeOrderTab: false,
  hiddenCampaignKey: {},
  campaignBannerViewed: {},
  revampEnabled: false,
  loanToastDismissCount: {},
  loanToastLastDismissDate: {},
  reportRevamp: {},
  photoSuggestionDismissCount: {},
  photoSuggestionDismissDate: {},
  visibleTutorialChangeBranch: false,
  visibleTutorialSetting: false,
  visibleTutorialMenu: false,
  seenReadyToPickupIntroduction: {},
  salesDisplay: true,
  displayAddBranchNewBadge: true,
  displayAddBranchRedDot: true,
  visibleTutorialCondiment: false,
  displayCondimentBottomSheet: true,
  seenCondimentToggle: false,
  seenBottomSheet: false,
  sensitiveInfoDismiss: {},
  autoTransNewBadge: {},
  seenAutoTranslation: {},
  visibleExpatTranslationBottomsheet: true,
  expatTranslationMenuTab: true,
  expatTranslationSettingTab: true,
  expatTranslationRestaurantInfo: true,
  reportClickedByOrderId: {},
  seenNoticePopupIdDate: {},
  increaseGpPopupEnabled: true,
  restaurantLogoFilename: null,
  showFetchoIntroBottomSheet: [],
  showMenuSalesChannelTooltip: true,
  qrboxAdsToastDismissCount: {},
  qrboxAdsToastLastDismissDate: {},
};

/** What start-up reads before the settings. */
export const initCommonStateInStorage = {
  config: 'config',
  endpoint: 'endpoint',
  client_id: 'client_id',
  firstRun: 'firstRun',
} as const;

export const extraStorage = {createdOrderIds: 'createdOrderIds'} as const;

export const removeCommonStateInStorage = {token: 'token'} as const;
