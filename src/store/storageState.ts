import type {BusinessMode} from './business';

/** By business id, unless told otherwise. */
type ById<Value> = Record<string | number, Value>;

/** A date while the app runs, its ISO text after a restart. */
export type StoredDate = Date | string;

type SelfPickupIntro = {
  restaurantId: number;
  firstSeenDate: StoredDate | null;
  lastSeenDate: StoredDate | null;
  notShowAgain: boolean;
};

/**
 * In which mode the app was last, in which branch the device stands in each, or in all of them, and how many minutes
 * with orders speak for that. An earlier version has kept it without `stays`.
 */
type TerminalPlace = {mode: BusinessMode; stays?: {[mode in BusinessMode]?: {id?: number; minutes?: number}}};

/** Every setting that the device keeps over restarts, with its default. */
export const storageState = {
  tutorial_order_new: null as 'YES' | null,
  /** Only has an effect on devices with a printer built in. */
  auto_print_receipt: true,
  terminalPlace: null as TerminalPlace | null,
  tooltip_email: null as 'YES' | null,
  /** By user id. */
  tooltipAdsBadge: {} as ById<boolean>,
  tooltip_reward_setting: null as 'YES' | null,
  /** Unused. */
  tooltip_promotion: {} as unknown,
  cache_contract_list_id: [] as unknown[],
  cache_gp_contract: [] as unknown[],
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
  /** Unused. False once the sheet was closed. */
  newDesignPopup: true,
  /** Unused. */
  visibleTutorialOrder: null as unknown,
  manualOpenTime: {} as unknown,
  newBadgeIds: [] as string[],
  /** By holiday name, then by business: false once its popup was answered. */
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
  /** By screen name, then by business. */
  insightAlert: {} as Record<string, ById<{accept?: string[]; later?: StoredDate[]}>>,
  backgroundNotification: true,
  newBadgeMinimumPurchasePromotion: {} as ById<boolean>,
  /** Unused. */
  newBadgeCreatePromotion: {} as ById<boolean>,
  visibleChangeStorePhotoTooltip: true,
  onboardingChecklistBanner: {} as ById<boolean>,
  /** Unused. */
  adsCreditIds: [] as unknown[],
  startInventory: false,
  /** Unused. */
  popupInventoryCount: {} as unknown,
  /** Milliseconds. */
  seenPendingCampaigns: {} as ById<number>,
  /** Unused. */
  createPromotionMenuFirstTime: false,
  haveSeenRestaurantMissionScreen: {} as ById<{seen: true; group: string}>,
  /** When the survey was closed. */
  disableGetCSatSurvey: {} as ById<StoredDate>,
  /** The week number of the year. */
  metricBadgeRecap: {} as ById<number>,
  visibleMenuOptionPresetTooltip: true,
  visibleUseMenuOptionPresetTooltip: true,
  firstTimeOrderTab: false,
  /** By campaign configuration key, then by business: milliseconds. */
  hiddenCampaignKey: {} as Record<string, ById<number>>,
  /** By campaign id, then by business. */
  campaignBannerViewed: {} as Record<string, ById<boolean>>,
  /** Unused. */
  revampEnabled: false,
  /** -1 once the offer was accepted. */
  loanToastDismissCount: {} as ById<number>,
  loanToastLastDismissDate: {} as ById<StoredDate>,
  /** Seconds. */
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
  /** By GP contract id and popup id, joined by "_". */
  seenNoticePopupIdDate: {} as Record<string, StoredDate>,
  increaseGpPopupEnabled: true,
  /** Written as raw text by the printing settings. */
  restaurantLogoFilename: null as string | null,
  showFetchoIntroBottomSheet: [] as SelfPickupIntro[],
  showMenuSalesChannelTooltip: true,
  qrboxAdsToastDismissCount: {} as ById<number>,
  qrboxAdsToastLastDismissDate: {} as ById<StoredDate>,
  /** False once it was shown. */
  promotionReportHint: true,
  /** When each bubble over the order list was closed. */
  bubbleClosedDate: {} as Record<string, StoredDate>,
  /** How high each section of the home was at the last visit. */
  homeHeights: {} as ById<Record<string, number>>,
  /** Which pins the home had at the last visit. */
  homePins: {} as ById<string[]>,
};

export type StorageState = typeof storageState;

/** What start-up reads before the settings. */
export const initCommonStateInStorage = {
  config: 'config',
  endpoint: 'endpoint',
  client_id: 'client_id',
  firstRun: 'firstRun',
} as const;

export const extraStorage = {
  createdOrderIds: 'createdOrderIds',
  /** "true" while Android's foreground service is meant to run. */
  backgroundService: 'backgroundService',
  /** "true" once the user was asked to leave the app out of the battery restrictions. */
  batteryQuestion: 'batteryQuestion',
} as const;

/** Unused. */
export const removeCommonStateInStorage = {token: 'token'} as const;
