import type {BusinessMode} from './business';

/** One value for each shop, by `id` of the shop, if the comment of the setting names no other key. */
type ById<Value> = Record<string | number, Value>;

/** A `Date` until the app restarts, and an ISO text after this, since the device stores JSON. */
export type StoredDate = Date | string;

type SelfPickupIntro = {
  restaurantId: number;
  firstSeenDate: StoredDate | null;
  lastSeenDate: StoredDate | null;
  notShowAgain: boolean;
};

/** The branch in which this device stands: `features/orders/order/terminalPlace.ts` finds it out. */
type TerminalPlace = {
  /** The mode in which the app ran last. */
  mode: BusinessMode;
  /**
   * By mode: the id of the branch, or -1 for all branches, and how many minutes with new orders confirm this. An earlier
   * version of the app stored no `stays`.
   */
  stays?: {[mode in BusinessMode]?: {id?: number; minutes?: number}};
};

/** The settings that the device stores, with their defaults. Most of them remember which tutorials and popups staff have seen. */
export const storageState = {
  tutorial_order_new: null as 'YES' | null,
  /** Whether accepted orders are printed by themselves. Only has an effect on devices with a built-in printer. */
  auto_print_receipt: true,
  terminalPlace: null as TerminalPlace | null,
  tooltip_email: null as 'YES' | null,
  /** By user id. True once the user has seen the tooltip. */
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
  /** By name of the holiday, then by shop id. False once staff have answered the popup about this holiday. */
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
  /** By screen name, then by shop id. `accept`: ids of the alerts that staff accepted. `later`: when they postponed one. */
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
  /** When staff last looked at the pending campaigns, in Unix milliseconds. */
  seenPendingCampaigns: {} as ById<number>,
  /** Unused. */
  createPromotionMenuFirstTime: false,
  haveSeenRestaurantMissionScreen: {} as ById<{seen: true; group: string}>,
  /** By public id of the shop. When staff closed the survey. */
  disableGetCSatSurvey: {} as ById<StoredDate>,
  /** The week of the year in which staff last looked at the metrics of the shop. */
  metricBadgeRecap: {} as ById<number>,
  visibleMenuOptionPresetTooltip: true,
  visibleUseMenuOptionPresetTooltip: true,
  firstTimeOrderTab: false,
  /** By key of the campaign's remote configuration, then by shop id. When staff answered the invitation, in Unix milliseconds. */
  hiddenCampaignKey: {} as Record<string, ById<number>>,
  /** By campaign id, then by shop id. */
  campaignBannerViewed: {} as Record<string, ById<boolean>>,
  /** Unused. */
  revampEnabled: false,
  /** How often staff closed the loan offer. -1 once they accepted it. */
  loanToastDismissCount: {} as ById<number>,
  loanToastLastDismissDate: {} as ById<StoredDate>,
  /** When staff opened the new sales report, in Unix seconds. */
  reportRevamp: {} as ById<number>,
  /** How often staff closed the photo suggestions. -1 once they changed the photo. */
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
  /** By "<id of the GP contract>_<id of the popup>". The day on which staff saw the popup. */
  seenNoticePopupIdDate: {} as Record<string, StoredDate>,
  increaseGpPopupEnabled: true,
  /** Stored as plain text, not as JSON: `shared/printing/logo.ts` writes it. */
  restaurantLogoFilename: null as string | null,
  showFetchoIntroBottomSheet: [] as SelfPickupIntro[],
  showMenuSalesChannelTooltip: true,
  qrboxAdsToastDismissCount: {} as ById<number>,
  qrboxAdsToastLastDismissDate: {} as ById<StoredDate>,
  /** False once it was shown. */
  promotionReportHint: true,
  /** By name of the floating bubble on the order list. When staff closed the bubble. */
  bubbleClosedDate: {} as Record<string, StoredDate>,
  /** By "<user id>@<shop id>". The height of each section of the home at the last visit. */
  homeHeights: {} as ById<Record<string, number>>,
  /** By "<user id>@<shop id>". The pins that the home showed at the last visit. */
  homePins: {} as ById<string[]>,
};

export type StorageState = typeof storageState;

/** Storage keys that the start of the app reads before `storageState`. */
export const initCommonStateInStorage = {
  config: 'config',
  endpoint: 'endpoint',
  client_id: 'client_id',
  firstRun: 'firstRun',
} as const;

/** Storage keys of single features, which aren't loaded into the store. */
export const extraStorage = {
  createdOrderIds: 'createdOrderIds',
  /** "true" while Android's foreground service should run. */
  backgroundService: 'backgroundService',
  /** "true" once the app has asked the user to exempt it from battery optimisation. */
  batteryQuestion: 'batteryQuestion',
} as const;

/** Unused. */
export const removeCommonStateInStorage = {token: 'token'} as const;
