import type {BusinessMode} from './business';

/** A value for each shop, by the shop's id. Settings with other keys have a comment that names the key. */
type ById<Value> = Record<string | number, Value>;

/** A `Date` until the app restarts, then an ISO text. */
export type StoredDate = Date | string;

type SelfPickupIntro = {
  restaurantId: number;
  firstSeenDate: StoredDate | null;
  lastSeenDate: StoredDate | null;
  notShowAgain: boolean;
};

/** The branch in which this device stands. The app guesses it from what staff open when new orders come. */
type TerminalPlace = {
  /** The last mode of the app. */
  mode: BusinessMode;
  /**
   * For each mode of the app: the id of the branch (-1 for all). The more `minutes` with new orders staff have spent in
   * this branch, the more certain it is. Older versions of the app stored no `stays`.
   */
  stays?: {[mode in BusinessMode]?: {id?: number; minutes?: number}};
};

/**
 * Defaults of the settings that the device stores. Flags of badges, tutorials and other hints change once staff have
 * seen the hint.
 */
export const storageState = {
  tutorial_order_new: null as 'YES' | null,
  /** Only has an effect on devices with a built-in printer. */
  auto_print_receipt: true,
  terminalPlace: null as TerminalPlace | null,
  tooltip_email: null as 'YES' | null,
  /** By user id. */
  tooltipAdsBadge: {} as ById<boolean>,
  tooltip_reward_setting: null as 'YES' | null,
  /** Unused. */
  tooltip_promotion: {} as unknown,
  /** Unused. */
  cache_contract_list_id: [] as unknown[],
  /** Unused. */
  cache_gp_contract: [] as unknown[],
  /** Unused. */
  selfDeliveryHint: null as unknown,
  /** False once the e-payment popup was closed. */
  popup_today_order: {} as ById<boolean>,
  /** False once the GP tutorial was closed. */
  popup_start_gp: {} as ById<boolean>,
  printerLogo: false,
  printerFooterEnable: false,
  printerFooterText: '',
  receiptType: 'RECEIPT' as 'ALL' | 'RECEIPT' | 'ORDER',
  disablePreparingOrderPopup: false,
  /** Unused. */
  newDesignPopup: true,
  /** Unused. */
  visibleTutorialOrder: null as unknown,
  /** Unused. */
  manualOpenTime: {} as unknown,
  newBadgeIds: [] as string[],
  /** By holiday name, then by shop id. False once the popup was answered. */
  holidayKey: {} as Record<string, ById<boolean>>,
  pressShareIcon: false,
  pressReportIcon: false,
  pressServiceFeeButton: false,
  disablePopupConfirmGovernmentOrder: false,
  registerEmailReportPopup: false,
  /** "YYYY-MM-DD" */
  registerEmailReportPopupDate: null as string | null,
  comboPromotionPopup: {} as ById<boolean>,
  /** Unused. */
  visibleMultiChannelTooltip: true,
  /** Unused. */
  newHistoryDesign: true,
  /** Unused. */
  newHistoryPopup: false,
  /** By screen name, then by shop id. */
  insightAlert: {} as Record<string, ById<{accept?: string[]; later?: StoredDate[]}>>,
  backgroundNotification: true,
  newBadgeMinimumPurchasePromotion: {} as ById<boolean>,
  /** Unused. */
  newBadgeCreatePromotion: {} as ById<boolean>,
  visibleChangeStorePhotoTooltip: true,
  onboardingChecklistBanner: {} as ById<boolean>,
  /** Unused. */
  adsCreditIds: [] as unknown[],
  /** Unused. */
  startInventory: false,
  /** Unused. */
  popupInventoryCount: {} as unknown,
  /** When staff last saw the pending campaigns, in Unix milliseconds. */
  seenPendingCampaigns: {} as ById<number>,
  /** Unused. */
  createPromotionMenuFirstTime: false,
  haveSeenRestaurantMissionScreen: {} as ById<{seen: true; group: string}>,
  /** By public id of the shop. When the survey was closed. */
  disableGetCSatSurvey: {} as ById<StoredDate>,
  /** The week of the year in which staff last saw the metrics. */
  metricBadgeRecap: {} as ById<number>,
  visibleMenuOptionPresetTooltip: true,
  visibleUseMenuOptionPresetTooltip: true,
  firstTimeOrderTab: false,
  /** By campaign key, then by shop id. When the invitation was answered, in Unix milliseconds. */
  hiddenCampaignKey: {} as Record<string, ById<number>>,
  /** By campaign id, then by shop id. */
  campaignBannerViewed: {} as Record<string, ById<boolean>>,
  /** Unused. */
  revampEnabled: false,
  /** -1 once the offer was accepted. */
  loanToastDismissCount: {} as ById<number>,
  loanToastLastDismissDate: {} as ById<StoredDate>,
  /** When the new report was first opened, in Unix seconds. */
  reportRevamp: {} as ById<number>,
  /** -1 once the photo was changed. */
  photoSuggestionDismissCount: {} as ById<number>,
  photoSuggestionDismissDate: {} as ById<StoredDate>,
  visibleTutorialChangeBranch: false,
  visibleTutorialSetting: false,
  visibleTutorialMenu: false,
  seenReadyToPickupIntroduction: {} as ById<boolean>,
  salesDisplay: true,
  displayAddBranchNewBadge: true,
  displayAddBranchRedDot: true,
  visibleTutorialCondiment: false,
  displayCondimentBottomSheet: true,
  seenCondimentToggle: false,
  /** For the sheet about popular items. */
  seenBottomSheet: false,
  /** By user id. */
  sensitiveInfoDismiss: {} as ById<boolean>,
  /** Unused. */
  autoTransNewBadge: {} as unknown,
  seenAutoTranslation: {} as ById<boolean>,
  visibleExpatTranslationBottomsheet: true,
  expatTranslationMenuTab: true,
  expatTranslationSettingTab: true,
  expatTranslationRestaurantInfo: true,
  /** By order id. */
  reportClickedByOrderId: {} as Record<string, boolean>,
  /** By "<contract id>_<popup id>". */
  seenNoticePopupIdDate: {} as Record<string, StoredDate>,
  increaseGpPopupEnabled: true,
  /** Stored as plain text, not as JSON. */
  restaurantLogoFilename: null as string | null,
  /** When each shop saw the introduction of self-pickup. */
  showFetchoIntroBottomSheet: [] as SelfPickupIntro[],
  showMenuSalesChannelTooltip: true,
  qrboxAdsToastDismissCount: {} as ById<number>,
  qrboxAdsToastLastDismissDate: {} as ById<StoredDate>,
  promotionReportHint: true,
  /** By name of the bubble on the order list. */
  bubbleClosedDate: {} as Record<string, StoredDate>,
  /** By "<user id>@<shop id>". The height of each section of the home. */
  homeHeights: {} as ById<Record<string, number>>,
  /** By "<user id>@<shop id>". */
  homePins: {} as ById<string[]>,
};

export type StorageState = typeof storageState;

/** Keys that the start of the app reads before the settings. */
export const initCommonStateInStorage = {
  config: 'config',
  endpoint: 'endpoint',
  client_id: 'client_id',
  firstRun: 'firstRun',
} as const;

/** Keys that aren't loaded into the store. */
export const extraStorage = {
  createdOrderIds: 'createdOrderIds',
  /** "true" while Android's foreground service should run. */
  backgroundService: 'backgroundService',
  /** "true" once the app has asked to be exempt from battery restrictions. */
  batteryQuestion: 'batteryQuestion',
} as const;

/** Unused. */
export const removeCommonStateInStorage = {token: 'token'} as const;
