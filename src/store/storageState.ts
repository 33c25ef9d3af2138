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

/** Defaults of the settings that the device stores. */
export const storageState = {
  // Choices of staff.
  /** Only has an effect on devices with a built-in printer. */
  auto_print_receipt: true,
  receiptType: 'RECEIPT' as 'ALL' | 'RECEIPT' | 'ORDER',
  printerLogo: false,
  /** Stored as plain text, not as JSON. */
  restaurantLogoFilename: null as string | null,
  printerFooterEnable: false,
  printerFooterText: '',
  /** Whether Android keeps the app running in the background, to receive orders. */
  backgroundNotification: true,
  /** Whether the home shows today's sales. */
  salesDisplay: true,
  disablePreparingOrderPopup: false,
  disablePopupConfirmGovernmentOrder: false,
  /** True if staff no longer want the offer to get the sales report by email. */
  registerEmailReportPopup: false,
  /** When staff last closed this offer: "YYYY-MM-DD". */
  registerEmailReportPopupDate: null as string | null,
  /** Only the debug menu changes it. */
  increaseGpPopupEnabled: true,

  // The app's own records.
  terminalPlace: null as TerminalPlace | null,
  /** By "<user id>@<shop id>". The height of each section of the home. */
  homeHeights: {} as ById<Record<string, number>>,
  /** By "<user id>@<shop id>". */
  homePins: {} as ById<string[]>,
  /** By order id. True if staff have reported the order to support. */
  reportClickedByOrderId: {} as Record<string, boolean>,

  // Hints, tutorials and marks that are true or "YES" once staff have seen them.
  tutorial_order_new: null as 'YES' | null,
  tooltip_email: null as 'YES' | null,
  tooltip_reward_setting: null as 'YES' | null,
  /** By user id. */
  tooltipAdsBadge: {} as ById<boolean>,
  pressShareIcon: false,
  pressReportIcon: false,
  pressServiceFeeButton: false,
  visibleTutorialChangeBranch: false,
  visibleTutorialSetting: false,
  visibleTutorialMenu: false,
  visibleTutorialCondiment: false,
  /** For the tooltip that points to the tab with the orders. */
  firstTimeOrderTab: false,
  /** For the introduction of the popular items. */
  seenBottomSheet: false,
  seenCondimentToggle: false,
  seenReadyToPickupIntroduction: {} as ById<boolean>,
  seenAutoTranslation: {} as ById<boolean>,
  haveSeenRestaurantMissionScreen: {} as ById<{seen: true; group: string}>,
  /** By campaign id, then by shop id. */
  campaignBannerViewed: {} as Record<string, ById<boolean>>,
  /** By user id. */
  sensitiveInfoDismiss: {} as ById<boolean>,

  // Hints, popups and marks that are false once staff have seen or answered them.
  /** For the popup about e-payment. */
  popup_today_order: {} as ById<boolean>,
  /** For the tutorial about the platform's fees (GP). */
  popup_start_gp: {} as ById<boolean>,
  /** By holiday name, then by shop id. */
  holidayKey: {} as Record<string, ById<boolean>>,
  comboPromotionPopup: {} as ById<boolean>,
  newBadgeMinimumPurchasePromotion: {} as ById<boolean>,
  onboardingChecklistBanner: {} as ById<boolean>,
  visibleChangeStorePhotoTooltip: true,
  visibleMenuOptionPresetTooltip: true,
  visibleUseMenuOptionPresetTooltip: true,
  visibleExpatTranslationBottomsheet: true,
  expatTranslationMenuTab: true,
  expatTranslationSettingTab: true,
  expatTranslationRestaurantInfo: true,
  displayAddBranchNewBadge: true,
  displayAddBranchRedDot: true,
  displayCondimentBottomSheet: true,
  showMenuSalesChannelTooltip: true,
  promotionReportHint: true,

  // Which notices staff have seen or closed, when, and how often.
  newBadgeIds: [] as string[],
  /** By screen name, then by shop id. */
  insightAlert: {} as Record<string, ById<{accept?: string[]; later?: StoredDate[]}>>,
  /** When staff last saw the pending campaigns, in Unix milliseconds. */
  seenPendingCampaigns: {} as ById<number>,
  /** By public id of the shop. When the survey was closed. */
  disableGetCSatSurvey: {} as ById<StoredDate>,
  /** The week of the year in which staff last saw the metrics. */
  metricBadgeRecap: {} as ById<number>,
  /** By campaign key, then by shop id. When the invitation was answered, in Unix milliseconds. */
  hiddenCampaignKey: {} as Record<string, ById<number>>,
  /** When the new report was first opened, in Unix seconds. */
  reportRevamp: {} as ById<number>,
  /** -1 once the offer was accepted. */
  loanToastDismissCount: {} as ById<number>,
  loanToastLastDismissDate: {} as ById<StoredDate>,
  /** -1 once staff have changed the photo or refused the suggested ones. */
  photoSuggestionDismissCount: {} as ById<number>,
  photoSuggestionDismissDate: {} as ById<StoredDate>,
  qrboxAdsToastDismissCount: {} as ById<number>,
  qrboxAdsToastLastDismissDate: {} as ById<StoredDate>,
  /** By "<contract id>_<popup id>". */
  seenNoticePopupIdDate: {} as Record<string, StoredDate>,
  /** When each shop saw the introduction of self-pickup. */
  showFetchoIntroBottomSheet: [] as SelfPickupIntro[],
  /** By name of the bubble on the order list. */
  bubbleClosedDate: {} as Record<string, StoredDate>,

  // Unused.
  tooltip_promotion: {} as unknown,
  cache_contract_list_id: [] as unknown[],
  cache_gp_contract: [] as unknown[],
  selfDeliveryHint: null as unknown,
  newDesignPopup: true,
  visibleTutorialOrder: null as unknown,
  manualOpenTime: {} as unknown,
  visibleMultiChannelTooltip: true,
  newHistoryDesign: true,
  newHistoryPopup: false,
  newBadgeCreatePromotion: {} as ById<boolean>,
  adsCreditIds: [] as unknown[],
  startInventory: false,
  popupInventoryCount: {} as unknown,
  createPromotionMenuFirstTime: false,
  revampEnabled: false,
  autoTransNewBadge: {} as unknown,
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
