// Made by `npm run graphql` from the schema and the documents beside.

import type {LocalFile} from '@/device/formFile/types';

import type {TGenActionCode, TGenActionType, TGenAdStatus, TGenAppealableComplainDetailRemedyStatus, TGenBannerStatus, TGenBarcodeServiceAvailability, TGenCampaignBusinessRelationType, TGenChecklistGroup, TGenComplainAppealStatus, TGenCrmRedemptionStatus, TGenDeletionReason, TGenDeliveryMode, TGenGroup, TGenInsightType, TGenKymRegistrationStatus, TGenLocale, TGenMenuStatus, TGenMetricName, TGenOrderState, TGenOrderType, TGenPartnerType, TGenPenaltyAction, TGenPointHistoryType, TGenPopupActionType, TGenPopupMessageType, TGenPropertyValueStatus, TGenPropertyValueStatusInput, TGenRegistrationStatus, TGenRestaurantVisibleReason, TGenRoamlyPromotionStatus, TGenRoamlyPromotionStatusFilter, TGenSelfMenuPromotionDiscountType, TGenStatus, TGenStatusV2} from './enums';

export type AdditionalItemInput = {
  name: string;
  price?: number | null;
  unitPrice?: number | null;
};

export type AddRoleInput = {
  role: RoleInput;
};

export type AnswersRequest = {
  businessId: number;
  answers: Array<SurveyAnswerInput>;
};

export type CampaignRegistrationInput = {
  businessId: number;
  parentCampaignId: string | number;
  userRegisteredBy: number;
};

export type CampaignTypeInput = {
  businessId: number;
  type: Array<TGenCampaignBusinessRelationType>;
  isIncludedHiddenCampaign?: boolean | null;
};

export type CancelledOrderMarkAsReadInput = {
  id: number;
};

export type CaptureErrorInput = {
  userId: number;
  appVersion?: string | null;
  os?: string | null;
  deviceModel?: string | null;
  apiRequest?: string | null;
  messageError?: string | null;
  errorStatus?: string | null;
  requestId?: string | null;
  traceId?: string | null;
  businessId?: string | null;
};

export type ChangeEmailInput = {
  newEmail: string;
};

export type ChangePasswordInput = {
  oldPassword: string;
  newPassword: string;
};

export type CloudKitchenOrderForceFinishInput = {
  id: number;
};

export type ComplainsInput = {
  publicId: string;
  page?: PageInput | null;
  refresh?: boolean | null;
};

export type ConsentAnswerInput = {
  key: string;
  id: number;
  accepted: boolean;
};

export type CreateCorviBKLoanConsentInput = {
  candidateId: string | number;
  businessId: number;
};

export type CreateMenuBundlePromotionItemInput = {
  restaurantId: number;
  bundleId?: string | number | null;
  menuItem: MenuItemInput;
  selfMenuPromotion: SelfMenuPromotionInput;
};

export type CreateMenuBundlePromotionItemWithInitialMenusInput = {
  restaurantId: number;
  initialMenuItemIds: Array<string | number>;
  menuItem: MenuItemInput;
  selfMenuPromotion: SelfMenuPromotionInput;
};

export type CreateMenuComboPromotionItemInput = {
  restaurantId: number;
  menuItem: MenuItemInput;
  partnerId?: string | number | null;
  partnerName?: string | null;
  selfMenuPromotion: SelfMenuPromotionInput;
};

export type CreateMenuGroupInput = {
  menuGroup: MenuGroupInput;
};

export type CreateMenuInput = {
  userId?: number | null;
  menu: MenuItemInput;
  channels?: Array<MenuChannelInput> | null;
};

export type CreateMenuPropertyInput = {
  restaurantId: number;
  name: MultiLanguageInput;
  type: string;
  min: number;
  max: number;
  propertyValues: Array<MenuPropertyValueInput>;
};

export type CreateMenusInput = {
  userId?: number | null;
  data: Array<CreateMenuInput>;
};

export type CreateMenuWithSelfMenuPromotionInput = {
  menuInput: CreateMenuInput;
  selfMenuPromotion: SelfMenuPromotionInput;
};

export type CreateMultiChannelInput = {
  multiChannel: MultiChannelInput;
};

export type CreatePromotionInput = {
  businessId: string | number;
  title: LanguageInput;
  promotionType: string;
  info: MinimumPurchaseInfoInput;
  quota: MinimumPurchaseQuotaInput;
  date: MinimumPurchaseDateInput;
  isNoExpired?: boolean | null;
};

export type CreateSelfPromotionInput = {
  selfPromotion: SelfPromotionInput;
};

export type CreateTestOrderInput = {
  businessId?: number | null;
};

export type CreateUserConsentsInput = {
  consents: Array<ConsentAnswerInput>;
};

export type CreateUserTermsAndConditionsInput = {
  userId: number;
  consentId: number;
};

export type CrmPointEarnInput = {
  businessId: string | number;
  phoneNumber: string;
  earnedAmount: number;
  transactionAmount: number;
  transactionRef: string;
  billRef: string;
};

export type CrmPointRedemptionCodeWithPhoneInput = {
  businessId: string | number;
  code: string;
  phoneNumber?: string | null;
  billRef: string;
};

export type DataRangeSummaryReportRequest = {
  restaurantId?: number | null;
  startDate: string;
  endDate: string;
};

export type DealDetailInput = {
  businessId: string | number;
  uri: string;
};

export type DealInput = {
  businessIds?: Array<string | number> | null;
  states?: Array<number> | null;
  startDate?: string | null;
  endDate?: string | null;
  page?: PageInput | null;
};

export type DefaultPhotosInput = {
  q?: string | null;
  page?: PageInput | null;
};

export type DeleteMenuGroupInput = {
  id: string | number;
  restaurantId: number;
};

export type DeleteMenuInput = {
  id: string | number;
  restaurantId: number;
};

export type DeleteMenuItemInPropertyInput = {
  id: string | number;
  restaurantId: number;
  menuItemIds: Array<string | number>;
};

export type DeleteMenuPropertyInput = {
  id: string | number;
};

export type DeleteMultiChannelInput = {
  id: string | number;
};

export type DeleteRoleInput = {
  id: string | number;
};

export type DeleteSelfPromotionInput = {
  businessId: string | number;
  promotionId: string | number;
};

export type DeliveryStatusInput = {
  allowedToPlaceOrder: boolean;
  duration?: number | null;
};

export type DineInOrderAcceptAddItemsInput = {
  id: number;
};

export type EditOrderSummaryInput = {
  orderId: number;
  items?: Array<OrderItemInput> | null;
  structuredOrderItems?: Array<StructuredOrderItemInput> | null;
  promotionItems?: Array<PromotionItemInput> | null;
  additionalItems?: Array<AdditionalItemInput> | null;
  isTestMode?: boolean | null;
};

export type enrollDeviceInput = {
  token: string;
  os?: string | null;
  deviceType: string;
  device?: string | null;
  model?: string | null;
  manufacturer?: string | null;
  bundleId?: string | null;
  info?: string | null;
  appVersion?: string | null;
};

export type Filter = {
  orderTypes?: Array<string> | null;
  businessIds?: Array<string | number> | null;
  step?: string | null;
};

export type FindOutstandingBalanceByBusinessIDQueryInput = {
  businessId: number;
};

export type InboxMessageMarkAsReadInput = {
  inboxMessageId: string | number;
  restaurantId: number;
};

export type InsightAlertInput = {
  businessId: number;
  screenName: string;
};

export type InviteEmployeeInput = {
  namespaceId: string;
  name: string;
  email?: string | null;
  phone?: string | null;
  roleId?: string | null;
  businessIds: Array<number>;
  pin?: string | null;
  invitationType?: string | null;
  userPhone?: string | null;
  userEmail?: string | null;
};

export type LanguageInput = {
  th?: string | null;
  en?: string | null;
};

export type LeaveEmployeeInput = {
  namespaceId: string;
};

export type MenuChannelInput = {
  id: string | number;
  price?: number | null;
  active?: boolean | null;
};

export type MenuGroupInput = {
  id?: string | number | null;
  deleted?: boolean | null;
  seq?: number | null;
  restaurantId: number;
  name: MultiLanguageInput;
  startSellingTime?: number | null;
  endSellingTime?: number | null;
  useSellingTime?: boolean | null;
  forbidOmxAddItem?: boolean | null;
  recommended?: boolean | null;
};

export type MenuItemInput = {
  id?: string | number | null;
  restaurantId: number;
  name: MultiLanguageInput;
  description?: MultiLanguageInput | null;
  deliveryAvailable?: boolean | null;
  price?: number | null;
  selfPickupAvailable?: boolean | null;
  selfPickupPrice?: number | null;
  offlineAvailable?: boolean | null;
  offlinePrice?: number | null;
  recommended?: boolean | null;
  outOfStock?: boolean | null;
  photoId?: string | number | null;
  selectedDefaultPhotoId?: string | number | null;
  hideFromKelvra?: boolean | null;
  menuGroupIds?: Array<string | number> | null;
  nonVat?: boolean | null;
  propertyIds?: Array<string | number> | null;
  menuStatus?: TGenMenuStatus | null;
  unit?: MenuItemUnitInput | null;
  partnerMenuItemId?: string | number | null;
};

export type MenuItemSeqInput = {
  id: string | number;
  seq?: number | null;
};

export type MenuItemsQuery = {
  q?: string | null;
  excludeTerminated?: boolean | null;
};

export type MenuItemUnitInput = {
  unitCount?: number | null;
  unitId: string | number;
  unitSize?: number | null;
};

export type MenuPropertyValueInput = {
  restaurantId?: number | null;
  name: MultiLanguageInput;
  price: number;
  selfPickupPrice?: number | null;
  offlinePrice?: number | null;
  unsetSelfPickupPrice?: boolean | null;
  unsetOfflinePrice?: boolean | null;
  outOfStock?: boolean | null;
  status?: TGenPropertyValueStatusInput | null;
};

export type MetricRequest = {
  startDate: string;
  endDate?: string | null;
};

export type MinimumPurchaseDateInput = {
  startDate: number;
  endDate?: number | null;
  daysOfWeek: Array<string>;
  timePeriods: Array<TimePeriodInput>;
};

export type MinimumPurchaseInfoInput = {
  discount?: number | null;
  minimumAmount?: number | null;
  percentageAmount?: number | null;
  maxDiscount?: number | null;
};

export type MinimumPurchaseQuotaInput = {
  maxQuota?: number | null;
  maxDailyQuota?: number | null;
  maxUserQuota?: number | null;
};

export type MultiChannelInput = {
  restaurantId: number;
  name: string;
  delivery?: boolean | null;
  takeAway?: boolean | null;
  userId?: number | null;
  photoId?: string | number | null;
};

export type MultiLanguageInput = {
  primary?: string | null;
  thai?: string | null;
  english?: string | null;
};

export type OrderItemInput = {
  name: string;
  quantity: number;
  memo?: string | null;
  memoOriginal?: string | null;
  memoTranslated?: string | null;
  menuItemGid?: string | number | null;
};

export type OrderItemOptionInput = {
  key: string;
  values: Array<OrderItemValueInput>;
};

export type OrderItemValueInput = {
  key: string;
  additionalPrice?: number | null;
};

export type OrderMarkAsPrintInput = {
  id: number;
};

export type OrderMarkAsReadInput = {
  id: number;
};

export type OrdersByIdsInput = {
  businessId?: number | null;
  ids: Array<number>;
  pageToken?: string | null;
};

export type OrdersByShortIdInput = {
  shortId: string;
  businessId?: number | null;
  pageToken?: string | null;
};

export type OrdersForSupportInput = {
  businessId?: number | null;
  isCloudKitchen?: boolean | null;
  orderStatuses?: Array<string> | null;
  startDate: number;
  endDate: number;
  pageToken?: string | null;
};

export type OrdersHistoryInput = {
  businessId?: number | null;
  isCloudKitchen?: boolean | null;
  startDate: number;
  endDate: number;
  orderStates?: Array<string> | null;
  customerTypes?: Array<string> | null;
  pageToken?: string | null;
};

export type OrdersStatisticsInput = {
  businessId?: number | null;
  isCloudKitchen?: boolean | null;
  startDate: number;
  endDate: number;
};

export type OrderStatusMarkCanceledOwnerInput = {
  id: number;
  rejectReason?: string | null;
  rejectDescription?: string | null;
};

export type OrderStatusMarkFinishInput = {
  id: number;
};

export type OrderStatusMarkInProgressInput = {
  id: number;
};

export type OrderStatusMarkReadyToPickUpInput = {
  id: number;
};

export type PageInput = {
  size?: number | null;
  token?: string | null;
  number?: number | null;
};

export type PhotoUrlInput = {
  largeUrl?: string | null;
  smallUrl?: string | null;
};

export type PopupInput = {
  businessIds: Array<number>;
  messageType: TGenPopupMessageType;
};

export type PromotionItemInput = {
  promotionId: number;
  name?: string | null;
  quantity: number;
  unitPrice?: number | null;
  memo?: string | null;
  memoOriginal?: string | null;
  memoTranslated?: string | null;
  usageId?: string | number | null;
  options?: Array<PromotionItemOptionInput> | null;
};

export type PromotionItemOptionInput = {
  id: string | number;
  name: string;
  values: Array<PromotionItemValueInput>;
};

export type PromotionItemValueInput = {
  id: string | number;
  name: string;
  additionalPrice?: number | null;
};

export type RecentOrdersInput = {
  businessId?: number | null;
  isCloudKitchen?: boolean | null;
  orderState?: TGenOrderState | null;
  daysAgo?: number | null;
  pageToken?: string | null;
};

export type RecordPopupActionRequest = {
  popupId: string | number;
  actionType: TGenPopupActionType;
  gpContractId?: string | number | null;
  businessIds: Array<number>;
};

export type RedeemDealInput = {
  businessId: string | number;
  couponId: string | number;
};

export type RegionAddressInput = {
  latitude: number;
  longitude: number;
};

export type RemoveDeliveryStatusInput = {
  id: number;
};

export type RestaurantFeatureSettingsUpdateInput = {
  restaurantId: number;
  pickupEnable?: boolean | null;
  dineInEnable?: boolean | null;
};

export type RoleInput = {
  id?: string | number | null;
  namespaceId: string;
  name: string;
  permissions: Array<string>;
};

export type SelectedMenuGroupInput = {
  menuGroupId: string | number;
  menuItemCount?: number | null;
};

export type SelfMenuPromotionInput = {
  id?: string | number | null;
  restaurantId?: number | null;
  menuItemId?: string | number | null;
  menuItemGid?: string | number | null;
  refKey?: string | null;
  discountType: TGenSelfMenuPromotionDiscountType;
  discountAmount: number;
  startDate: number;
  endDate?: number | null;
  noExpired?: boolean | null;
  quota?: number | null;
  limitPerOrder?: number | null;
  limitPerUser?: number | null;
  enable?: boolean | null;
};

export type SelfPromotionInput = {
  businessId: string | number;
  promotionId?: string | number | null;
  title: string;
  description?: string | null;
  discountedPrice: number;
  fullPrice: number;
  limitPerPromotion?: number | null;
  limitPerUser?: number | null;
  photoUrl?: PhotoUrlInput | null;
  startDate: number;
  endDate: number;
};

export type SetMenuPropertyValueStatusInput = {
  id: string | number;
  status: TGenPropertyValueStatusInput;
};

export type SetStockAvailabilitiesInput = {
  id: string | number;
  outOfStock: boolean;
};

export type SortMenuItemInMenuGroupInput = {
  menuGroupId: string | number;
  items: Array<MenuItemSeqInput>;
};

export type StructuredOrderItemInput = {
  name: string;
  quantity: number;
  memo?: string | null;
  memoOriginal?: string | null;
  memoTranslated?: string | null;
  menuItemGid?: string | number | null;
  options?: Array<OrderItemOptionInput> | null;
};

export type SurveyAnswerInput = {
  questionId: string | number;
  values: Array<SurveyValueInput>;
};

export type SurveyValueInput = {
  choiceId: string | number;
  answer?: string | null;
  additional?: string | null;
};

export type TimePeriodInput = {
  begin: string;
  end: string;
};

export type TimeSlotInput = {
  day: 'SUNDAY' | 'MONDAY' | 'TUESDAY' | 'WEDNESDAY' | 'THURSDAY' | 'FRIDAY' | 'SATURDAY';
  from: string;
  to: string;
};

export type UpdateAcceptDailyBalanceReport = {
  acceptDailyBalanceReport: boolean;
};

export type UpdateAccountRequest = {
  name?: string | null;
};

export type UpdateAllMenuGroupInput = {
  restaurantId: number;
  menuGroups: Array<MenuGroupInput>;
};

export type UpdateBusinessInput = {
  id: number;
  workingHours?: Array<TimeSlotInput> | null;
  deliveryHours?: Array<TimeSlotInput> | null;
  temporaryCloseStartDate?: number | null;
  temporaryCloseEndDate?: number | null;
  deliveryStatus?: DeliveryStatusInput | null;
};

export type UpdateBusinessSettingInput = {
  id: number;
  autoOpenCloseDelivery?: boolean | null;
  manualOpen?: boolean | null;
  showPopupManualOpen?: boolean | null;
  voiceNotificationNumber?: string | null;
  voiceNotificationNumber2?: string | null;
  voiceNotificationNumber3?: string | null;
  features?: number | null;
  autoAccept?: boolean | null;
  autoAcceptType?: string | null;
  cancelAfterAccept?: boolean | null;
  cancelAfterAcceptQuota?: number | null;
  cancelAfterAcceptDuration?: number | null;
  condiment?: boolean | null;
};

export type UpdateCrmFeaturedInput = {
  restaurantId: string | number;
  crmFeatured: boolean;
};

export type UpdateCrmSettingInput = {
  restaurantId: string | number;
  bahtToPointRatio: number | string;
  welcomeBonus: number;
  coverId?: string | number | null;
};

export type UpdateFoodOrderItemInput = {
  id: number;
  items?: Array<OrderItemInput> | null;
  structuredOrderItems?: Array<StructuredOrderItemInput> | null;
  promotionItems?: Array<PromotionItemInput> | null;
  additionalItems?: Array<AdditionalItemInput> | null;
};

export type UpdateMenuApproveInput = {
  businessId: number;
  menuApproved: boolean;
};

export type UpdateMenuGroupInput = {
  menuGroup: MenuGroupInput;
};

export type UpdateMenuInput = {
  userId?: number | null;
  menu: MenuItemInput;
  channels?: Array<MenuChannelInput> | null;
};

export type UpdateMenuItemInPropertyInput = {
  id: string | number;
  restaurantId: number;
  menuItemIds: Array<string | number>;
};

export type UpdateMenuItemStatusInput = {
  id: string | number;
  restaurantId: number;
  status: TGenMenuStatus;
};

export type UpdateMenuPropertyInput = {
  id: string | number;
  restaurantId: number;
  name: MultiLanguageInput;
  type: string;
  min: number;
  max: number;
  propertyValues: Array<MenuPropertyValueInput>;
};

export type UpdateMenusOfMultiChannelInput = {
  channelId: string | number;
  restaurantId: number;
  userId?: number | null;
  menus: Array<MenuChannelInput>;
};

export type UpdateMenuWithSelfMenuPromotionInput = {
  menuInput: UpdateMenuInput;
  selfMenuPromotion: SelfMenuPromotionInput;
};

export type UpdateMultiChannelInput = {
  id: string | number;
  multiChannel: MultiChannelInput;
};

export type UpdateNamespaceInput = {
  namespaceId: string;
  name: string;
};

export type UpdateOrderNotificationSoundInput = {
  orderNotificationSound: string;
};

export type UpdatePromotionInput = {
  id: string | number;
  businessId?: string | number | null;
  title?: LanguageInput | null;
  promotionType?: string | null;
  info?: MinimumPurchaseInfoInput | null;
  quota?: MinimumPurchaseQuotaInput | null;
  date?: MinimumPurchaseDateInput | null;
  isNoExpired?: boolean | null;
};

export type UpdateQxPromotionOptionStatusOutOfStockInput = {
  businessId: string | number;
  promotionId: string | number;
  choiceId: string | number;
  outOfStock: boolean;
};

export type UpdateQxPromotionStatusOutOfStockInput = {
  businessId: string | number;
  promotionId: string | number;
  outOfStock: boolean;
};

export type UpdateRestaurantInformationInput = {
  restaurantInformation: unknown;
};

export type UpdateRestaurantOnboardingInput = {
  businessId: number;
  onboardingSuccess: boolean;
};

export type UpdateRestaurantSettingInput = {
  restaurantId: number;
  serviceCharge?: number | null;
  vat?: number | null;
  vatType?: string | null;
  roundingType?: string | null;
};

export type UpdateRoleInput = {
  role: RoleInput;
};

export type UpdateSelectAllMenuInGroupInput = {
  restaurantId: number;
  menuPropertyId: string | number;
  menuGroups?: Array<SelectedMenuGroupInput> | null;
  menuItems?: Array<string | number> | null;
};

export type updateSelfMenuPromotionStatusInput = {
  restaurantId: string | number;
  selfMenuPromotionId: string | number;
  status: string;
};

export type UpdateSelfPromotionInput = {
  selfPromotion: SelfPromotionInput;
};

export type UpdateSelfPromotionStatusInput = {
  businessId: string | number;
  promotionId: string | number;
  status: string;
};

export type UpdateSubscribeMonthlyReport = {
  subscribeMonthlyReport: boolean;
};

export type UpdateSubscribeWeeklyReport = {
  subscribeWeeklyReport: boolean;
};

export type UpdateTestingModeRequest = {
  testingMode: boolean;
};

export type UpdateUserSettingPhoneNumberInput = {
  phoneNumber: string;
};

export type UpdateVoiceNotificationInput = {
  restaurantId: number;
  continuousVoiceNotificationEnabled: boolean;
};

export type UploadActivityLogInput = {
  file: LocalFile;
  logDate: string;
};

export type UploadPhotoInput = {
  file: LocalFile;
  type: string;
  meta?: UploadPhotoMetaInput | null;
};

export type UploadPhotoMetaInput = {
  businessId?: number | null;
};

export type UserConsentInput = {
  keys: Array<string>;
  locale?: TGenLocale | null;
};

export type UserDeletionWithPasswordInput = {
  password: string;
  reason: TGenDeletionReason;
  description?: string | null;
};

export type UserValidateOTPForDeletionWithPhoneInput = {
  code: string;
  reason: TGenDeletionReason;
  description?: string | null;
};

export type LoadAllBusinessInNamespaceFragment = {
  id: number;
  name: string;
  branch?: string | null;
  checker?: string | null;
  posEnabled: boolean;
  restaurantSetting?: {
    setting?: {
      customRoleEnabled?: boolean | null;
    } | null;
  } | null;
};

export type BusinessListFieldsInNamespaceFragment = {
  id: number;
  name: string;
  branch?: string | null;
  checker?: string | null;
  namespace?: {
    id: string;
    name?: string | null;
  } | null;
};

export type RoleFragment = {
  id: string;
  namespace: {
    id: string;
    name?: string | null;
  };
  name: string;
  permissions: Array<string>;
  numberOfEmployeeAssigned: number;
};

export type ImageFieldsFragment = {
  id: string;
  largeUrl?: string | null;
  smallUrl?: string | null;
  thumbnailUrl?: string | null;
  contentUrl?: string | null;
  description?: string | null;
  width?: number | null;
  height?: number | null;
};

export type MultiLanguageFieldsFragment = {
  primary: string;
  thai?: string | null;
  english?: string | null;
};

export type KelvraMultiLanguageFieldsFragment = {
  primary: string;
  thai?: string | null;
  english?: string | null;
};

export type PriceFieldsFragment = {
  exact?: number | null;
  text?: string | null;
};

export type RegionDtoFieldsFragment = {
  id: number;
  type: string;
  name: {
    primary: string;
    thai?: string | null;
    english?: string | null;
  };
};

export type PhotoFragmentFragment = {
  id: string;
  largeUrl?: string | null;
  smallUrl?: string | null;
  width?: number | null;
  height?: number | null;
  thumbnailUrl?: string | null;
  externalId?: string | null;
  uploaderId?: number | null;
  source?: string | null;
  contentUrl?: string | null;
  description?: string | null;
  uploadedDate?: number | null;
  hiddenFromKelvra?: boolean | null;
};

export type CoreMenuItemFieldsInListFragment = {
  id: string;
  gid: string;
  photoId?: string | null;
  maxPerOrder?: number | null;
  menuGroupIds: Array<string>;
  refKey?: string | null;
  restaurantId: number;
  color?: string | null;
  recommended: boolean;
  deliveryAllow?: boolean | null;
  forbidOmxChange: boolean;
  availableStatus: TGenMenuStatus;
  hideFromKelvra?: boolean | null;
  nonVat?: boolean | null;
  partnerMenuItemId?: string | null;
  outOfStock: boolean;
  isOptionSoldOut?: boolean | null;
  name: MultiLanguageFieldsFragment;
  description?: MultiLanguageFieldsFragment | null;
  deliveryAvailable: boolean;
  selfPickupAvailable: boolean;
  offlineAvailable: boolean;
  price?: PriceFieldsFragment | null;
  selfPickupPrice?: PriceFieldsFragment | null;
  offlinePrice?: PriceFieldsFragment | null;
  image?: ImageFieldsFragment | null;
  photo?: ImageFieldsFragment | null;
  appliedSelfMenuPromotion?: SelfMenuPromotionResponseFragment | null;
  incomingSelfMenuPromotion?: SelfMenuPromotionResponseFragment | null;
  multiChannels: Array<{
    id: string;
    name: string;
    type: string;
    channelPrice?: number | null;
    active: boolean;
  }>;
  unit?: {
    unitId: string;
    name: MultiLanguageFieldsFragment;
  } | null;
};

export type CoreMenuItemFieldsFragment = {
  id: string;
  gid: string;
  name: {
    primary: string;
    thai?: string | null;
    english?: string | null;
  };
  isOptionSoldOut?: boolean | null;
  description?: {
    primary: string;
    thai?: string | null;
    english?: string | null;
  } | null;
  deliveryAvailable: boolean;
  selfPickupAvailable: boolean;
  offlineAvailable: boolean;
  price?: {
    exact?: number | null;
  } | null;
  selfPickupPrice?: {
    exact?: number | null;
  } | null;
  offlinePrice?: {
    exact?: number | null;
  } | null;
  recommended: boolean;
  deliveryAllow?: boolean | null;
  properties: Array<CoreMenuPropertyFieldsFragment & {
    values: Array<CoreMenuPropertyValueFieldsFragment>;
  }>;
  image?: {
    id: string;
    smallUrl?: string | null;
    thumbnailUrl?: string | null;
    largeUrl?: string | null;
  } | null;
  photo?: {
    id: string;
    smallUrl?: string | null;
    thumbnailUrl?: string | null;
    largeUrl?: string | null;
  } | null;
  menuGroupIds: Array<string>;
  forbidOmxChange: boolean;
  availableStatus: TGenMenuStatus;
  appliedSelfMenuPromotion?: {
    id: string;
    delivery?: {
      discountPrice?: number | null;
      originalPrice?: number | null;
    } | null;
    selfPickup?: {
      discountPrice?: number | null;
      originalPrice?: number | null;
    } | null;
    discountPrice?: number | null;
    discountType: TGenSelfMenuPromotionDiscountType;
    discountAmount: number;
    startDate: number;
    endDate?: number | null;
    noExpired: boolean;
    enable: boolean;
    quota: number;
    limitPerUser: number;
    limitPerOrder: number;
  } | null;
  incomingSelfMenuPromotion?: {
    id: string;
    discountPrice?: number | null;
    discountType: TGenSelfMenuPromotionDiscountType;
    discountAmount: number;
    startDate: number;
    endDate?: number | null;
    noExpired: boolean;
    enable: boolean;
    quota: number;
    limitPerUser: number;
    limitPerOrder: number;
  } | null;
  hideFromKelvra?: boolean | null;
  partnerMenuItemId?: string | null;
  nonVat?: boolean | null;
  outOfStock: boolean;
  unit?: {
    abbrName?: {
      primary: string;
      thai?: string | null;
      english?: string | null;
    } | null;
    name: {
      primary: string;
      thai?: string | null;
      english?: string | null;
    };
    unitCount?: number | null;
    unitId: string;
    unitSize?: number | null;
  } | null;
  refKey?: string | null;
  descriptionAutoTranslate?: {
    english?: string | null;
  } | null;
  nameAutoTranslate?: {
    english?: string | null;
  } | null;
};

export type MenuItemUnitFieldsFragment = {
  unitId: string;
  name: MultiLanguageFieldsFragment;
  abbrName?: MultiLanguageFieldsFragment | null;
  unitCount?: number | null;
  unitSize?: number | null;
};

export type CoreGroupFieldsFragment = {
  id: string;
  gid: string;
  name: {
    primary: string;
    thai?: string | null;
    english?: string | null;
  };
  nameAutoTranslate?: {
    english?: string | null;
  } | null;
  recommended: boolean;
  useSellingTime: boolean;
  startSellingTime?: number | null;
  endSellingTime?: number | null;
  forbidOmxAddItem: boolean;
  numberOfItems: number;
};

export type CoreMenuPropertyFieldsFragment = {
  id: string;
  gid: string;
  code: string;
  key: string;
  name: MultiLanguageFieldsFragment;
  nameAutoTranslate?: {
    english?: string | null;
  } | null;
  type: string;
  min: number;
  max: number;
  forbidOmxChange?: boolean | null;
  initialMenuPropertyId?: string | null;
};

export type CoreMenuPropertyValueFieldsFragment = {
  id: string;
  gid: string;
  code: string;
  key: string;
  name: MultiLanguageFieldsFragment;
  additionalPrice: number;
  offlinePrice?: number | null;
  selfPickupPrice?: number | null;
  outOfStock: boolean;
  status: TGenPropertyValueStatus;
  nameAutoTranslate?: {
    english?: string | null;
  } | null;
};

export type MenuPropertyValueDtoFieldsFragment = {
  id: string;
  gid: string;
  code: string;
  key: string;
  name: MultiLanguageFieldsFragment;
  additionalPrice: number;
  offlinePrice?: number | null;
  selfPickupPrice?: number | null;
  outOfStock: boolean;
  status: TGenPropertyValueStatus;
};

export type CoreMultiChannelInMenuItemFragment = {
  id: string;
  channelPrice?: number | null;
  active: boolean;
  type: string;
  name: string;
};

export type CoreMultiChannelFieldsFragment = {
  id: string;
  restaurantId: number;
  name: string;
  delivery?: boolean | null;
  takeAway?: boolean | null;
  type: string;
  image?: {
    id: string;
    largeUrl?: string | null;
    smallUrl?: string | null;
    thumbnailUrl?: string | null;
    contentUrl?: string | null;
    description?: string | null;
    width?: number | null;
    height?: number | null;
  } | null;
  numberOfItems?: number | null;
};

export type MultiChannelWithoutMenuFragment = {
  id: string;
  restaurantId: number;
  name: string;
  delivery?: boolean | null;
  takeAway?: boolean | null;
  type: string;
};

export type CoreMenuItemInMultiChannelFragment = {
  channel: {
    menuId: string;
    channelPrice?: number | null;
    active: boolean;
  };
  menu: {
    id: string;
    name: {
      primary: string;
      thai?: string | null;
      english?: string | null;
    };
    offlinePrice?: {
      exact?: number | null;
    } | null;
    price?: {
      exact?: number | null;
    } | null;
    image?: {
      id: string;
      smallUrl?: string | null;
      thumbnailUrl?: string | null;
      largeUrl?: string | null;
    } | null;
  };
};

export type ComboItemsWithGroupFragment = {
  groupId: string;
  groupName: {
    primary: string;
    thai?: string | null;
    english?: string | null;
  };
  recommended?: boolean | null;
  seq?: number | null;
  menuItem: Array<CoreMenuItemFieldsFragment>;
};

export type AvailablePartnerFragmentFragment = {
  id: string;
  name: string;
  bannerLink?: string | null;
  bannerImage?: {
    id: string;
    largeUrl?: string | null;
    smallUrl?: string | null;
    thumbnailUrl?: string | null;
  } | null;
};

export type MenuItemPartnerFragmentFragment = {
  id: string;
  partnerId: string;
  name: {
    primary: string;
    thai?: string | null;
    english?: string | null;
  };
  menuItem?: {
    id: string;
  } | null;
  image?: {
    id: string;
    largeUrl?: string | null;
    smallUrl?: string | null;
    thumbnailUrl?: string | null;
  } | null;
};

export type SelfMenuPromotionResponseFragment = {
  id: string;
  used?: number | null;
  unlimitedQuota?: boolean | null;
  delivery?: {
    discountPrice?: number | null;
    originalPrice?: number | null;
  } | null;
  selfPickup?: {
    discountPrice?: number | null;
    originalPrice?: number | null;
  } | null;
  limitPerUser: number;
  limitPerOrder: number;
  menuItemGlobalId?: string | null;
  discountPrice?: number | null;
  title?: string | null;
  description?: string | null;
  photoId?: string | null;
  originalPrice?: number | null;
  refKey?: string | null;
  availableQuota?: number | null;
  status?: string | null;
  itemRefKey?: string | null;
  noExpired: boolean;
  restaurantId?: number | null;
  discountType: TGenSelfMenuPromotionDiscountType;
  discountAmount: number;
  startDate: number;
  endDate?: number | null;
  enable: boolean;
  active?: boolean | null;
  quota: number;
};

export type MinimumPurchasePromotionFragmentFragment = {
  promotionId: string;
  title?: {
    th?: string | null;
    en?: string | null;
  } | null;
  promotionType?: string | null;
  status: string;
  info: {
    discount?: number | null;
    discountType?: string | null;
    minimumAmount?: number | null;
    percentageAmount?: number | null;
    maxDiscount?: number | null;
  };
  quota?: {
    maxQuota?: number | null;
    maxDailyQuota?: number | null;
    maxUserQuota?: number | null;
    usedQuota?: number | null;
  } | null;
  date: {
    startDate?: number | null;
    endDate?: number | null;
    daysOfWeek: Array<string>;
    timePeriods: Array<{
      begin: string;
      end: string;
    }>;
  };
  subsidies?: Array<{
    source?: string | null;
    amount?: number | null;
  }> | null;
  isNoExpired?: boolean | null;
  isEditable?: boolean | null;
};

export type RoamlyPromotionFragmentFragment = {
  id: string;
  title: string;
  detail?: string | null;
  quota?: number | null;
  claim?: number | null;
  startDate?: number | null;
  endDate?: number | null;
  discountPrice?: number | null;
  createdBy?: string | null;
  published?: boolean | null;
  limitPerUser?: number | null;
  limitPerOrder?: number | null;
  creationTime?: number | null;
  fullPrice?: number | null;
  activeAfter?: number | null;
  photo?: {
    largeUrl?: string | null;
    smallUrl?: string | null;
  } | null;
  information?: {
    id?: string | null;
    partnerCode?: string | null;
    url?: string | null;
    restaurantInternalId?: string | null;
  } | null;
  promotionType?: string | null;
  status: TGenRoamlyPromotionStatus;
  unitPrice?: number | null;
  delivery?: {
    salesChannelAvailable?: boolean | null;
    discountPrice?: number | null;
    fullPrice?: number | null;
    unitPrice?: number | null;
  } | null;
  selfPickup?: {
    salesChannelAvailable?: boolean | null;
    discountPrice?: number | null;
    fullPrice?: number | null;
    unitPrice?: number | null;
  } | null;
  offline?: {
    salesChannelAvailable?: boolean | null;
    discountPrice?: number | null;
    fullPrice?: number | null;
    unitPrice?: number | null;
  } | null;
};

export type CrmSettingFieldsFragment = {
  bahtToPointRatio: number;
  welcomeBonus: number;
  crmFeatured: boolean;
  qrcode?: string | null;
  cover?: ImageFieldsFragment | null;
};

export type UpdateCrmSettingFieldsFragment = {
  bahtToPointRatio: number;
  welcomeBonus: number;
  crmFeatured: boolean;
  cover?: ImageFieldsFragment | null;
};

export type UpdateCrmFeaturedFieldsFragment = {
  crmFeatured: boolean;
};

export type CrmCardFieldsFragment = {
  gid: string;
  phoneNumber: {
    number: string;
  };
  businessId: string;
  point: number;
  creationTime?: number | null;
  member?: {
    phoneNumber?: {
      number: string;
    } | null;
    name?: string | null;
    email?: string | null;
    gender?: string | null;
    birthDate?: string | null;
    creationTime?: number | null;
  } | null;
  totalEarnPoint?: number | null;
  totalBurnPoint?: number | null;
  latestVisitTime?: number | null;
};

export type CrmPointHistoryFieldsFragment = {
  pointHistoryType: TGenPointHistoryType;
  point: number;
  creationTime: number;
  id: string;
};

export type GetCrmReportFieldsFragment = {
  remainingPoint: number;
  redeemedPoint: number;
  topRedeemItem?: {
    entities: Array<{
      seq: number;
      name: string;
      amount: number;
    }>;
  } | null;
};

export type DealDetailsFragment = {
  businessId?: string | null;
  businessName?: string | null;
  businessBranch?: string | null;
  orderId?: string | null;
  dealTitle?: string | null;
  couponId?: string | null;
  paymentMethod?: string | null;
  orderState?: number | null;
  creationTime?: number | null;
  price?: number | null;
  dealId?: string | null;
  code?: string | null;
  redemptionTime?: number | null;
  expirationTime?: number | null;
  refundTime?: number | null;
  displayTime?: number | null;
  gpPercent?: number | null;
  gpPrice?: number | null;
  gpVat?: number | null;
  merchandisePrice?: number | null;
  merchandiseVat?: number | null;
  vatPercent?: number | null;
  revenue?: number | null;
  voucherPartnerCode?: {
    dealGid?: string | null;
    gid?: string | null;
    code?: string | null;
    qrCodeUrl?: string | null;
    state?: string | null;
    policyText?: string | null;
  } | null;
};

export type DealStatisticFieldsFragment = {
  state?: number | null;
  price?: number | null;
  revenue?: number | null;
  numberOfCoupons?: number | null;
  coupons?: Array<{
    title?: string | null;
    price?: number | null;
    numberOfCoupons?: number | null;
    gpPercent?: number | null;
    gpPrice?: number | null;
    gpVat?: number | null;
    revenue?: number | null;
    vatPercent?: number | null;
  }> | null;
};

export type GpContractFieldFragment = {
  state?: string | null;
  public_id?: string | null;
  state_name?: string | null;
  title?: string | null;
  contract_number?: string | null;
  reject_reasons?: {
    passport_copy_rejected_reason?: string | null;
    bank_account_copy_rejected_reason?: string | null;
    pp_20_copy_rejected_reason?: string | null;
    company_confirmation_copy_rejected_reason?: string | null;
    signature_rejected_reason?: string | null;
  } | null;
  resubmit_url?: string | null;
  queue_key?: string | null;
  contract_submission_time?: string | null;
  customer_type?: string | null;
  download_url?: string | null;
  type?: string | null;
};

export type PendingCampaignFragment = {
  id: string;
};

export type ParentCampaignFragment = {
  id: string;
  name: string;
  key: string;
  detail?: string | null;
  thumbnailImageUrl?: string | null;
  bannerImageUrl?: string | null;
  regisStartTime?: number | null;
  regisEndTime?: number | null;
  campaignStartTime?: number | null;
  campaignEndTime?: number | null;
};

export type RecommendedParentCampaignFragment = {
  id: string;
  name: string;
  key: string;
  detail?: string | null;
  thumbnailImageUrl?: string | null;
  bannerImageUrl?: string | null;
  regisStartTime?: number | null;
  regisEndTime?: number | null;
  campaignStartTime?: number | null;
  campaignEndTime?: number | null;
  recommendDescription?: string | null;
  iconName?: string | null;
};

export type AnnouncementFieldsFragment = {
  deletionTime?: number | null;
  popupKey?: string | null;
  softDeleted?: boolean | null;
  id: string;
  read: boolean;
  mid?: string | null;
  lock?: boolean | null;
  title: string;
  subtitle?: string | null;
  description?: string | null;
  templateKey?: string | null;
  highPriority?: boolean | null;
  category?: string | null;
  createdTime: number;
  image?: string | null;
  campaignId?: string | null;
};

export type UpdateUserSettingsFieldsFragment = {
  id: number;
  name?: string | null;
  email?: string | null;
  phoneNumber?: {
    number: string;
  } | null;
  testingMode: boolean;
  subscribeMonthlyReport: boolean;
  subscribeWeeklyReport: boolean;
  acceptDailyBalanceReport: boolean;
  emailVerifiedTime?: number | null;
  shouldChangePassword: boolean;
  orderNotificationSound?: string | null;
};

export type StructureOrderItemFieldsFragment = {
  menuItemId?: number | null;
  name: string;
  quantity: number;
  unitPrice: number;
  memo?: string | null;
  memoOriginal?: string | null;
  memoTranslated?: string | null;
  basePrice?: number | null;
  options: Array<{
    name: string;
    displayName?: string | null;
    values: Array<{
      name: string;
      displayName?: string | null;
      unitPrice?: number | null;
      gid?: string | null;
    }>;
  }>;
  selfMenuPromotionId?: number | null;
  selfMenuPromotionGid?: string | null;
  menuItemGid?: string | null;
  originalPrice?: number | null;
  totalOriginalPrice?: number | null;
  totalPrice: number;
  groupName?: string | null;
  groupStatus?: string | null;
};

export type AdditionalItemFieldsFragment = {
  name: string;
  price: number;
  groupName?: string | null;
  groupStatus?: string | null;
  note?: string | null;
};

export type PromotionItemFieldsFragment = {
  name: string;
  quantity: number;
  unitPrice: number;
  promotionId: number;
  memo?: string | null;
  memoOriginal?: string | null;
  memoTranslated?: string | null;
  originalPrice?: number | null;
  totalOriginalPrice?: number | null;
  totalPrice: number;
  groupName?: string | null;
  groupStatus?: string | null;
  reservedQuotaQuantity?: number | null;
  hasOption?: boolean | null;
  options: Array<{
    id: string;
    name: string;
    values: Array<{
      id: string;
      name: string;
      additionalPrice?: number | null;
    }>;
  }>;
  usageId?: string | null;
};

export type ShortOnlineOrderDetailFieldsFragment = {
  id: number;
  orderType: TGenOrderType;
  orderStatus: string;
  orderId: string;
  orderPlacedTime?: number | null;
  acceptedTime?: number | null;
  orderReadyToPickUpTime?: number | null;
  revenueRecognitionTime?: number | null;
  bankTransferConfirmTime?: number | null;
  driverArrivedTime?: number | null;
  business?: {
    id: number;
    branch?: {
      primary: string;
    } | null;
  } | null;
  customerType: string;
  customerTotalPrice?: number | null;
  totalPrice: number;
  pendingOrders?: number | null;
  totalOrders?: number | null;
  customer?: {
    name?: string | null;
  } | null;
  items: Array<{
    name: string;
  }>;
  promotionItems: Array<{
    name: string;
  }>;
  structuredOrderItems: Array<{
    name: string;
  }>;
  latestAddedItems: Array<{
    name: string;
  }>;
  latestStructuredOrderItems: Array<{
    name: string;
  }>;
  governmentCampaign?: {
    campaignType?: string | null;
    customerConfirmTime?: number | null;
    restaurantConfirmTime?: number | null;
  } | null;
  new: boolean;
  paid: boolean;
  updatePending: boolean;
  tableLabel?: string | null;
  deliveryMode?: TGenDeliveryMode | null;
  options?: {
    isFirstTimePlaceOrderRestaurant?: boolean | null;
  } | null;
};

export type FoodOrderItemFieldsFragment = {
  name: string;
  quantity: number;
  menuItemId?: number | null;
  menuItemGid?: string | null;
  memo?: string | null;
  memoOriginal?: string | null;
  memoTranslated?: string | null;
  unitPrice: number;
  originalPrice?: number | null;
  totalPrice: number;
  totalOriginalPrice?: number | null;
  selfMenuPromotionId?: number | null;
  selfMenuPromotionGid?: string | null;
  groupName?: string | null;
  groupStatus?: string | null;
};

export type OnlineOrderDetailFieldsFragment = {
  id: number;
  restaurantId: number;
  orderStatus: string;
  customer?: {
    id?: number | null;
    name?: string | null;
    phoneNumber?: string | null;
  } | null;
  orderId: string;
  items: Array<FoodOrderItemFieldsFragment>;
  structuredOrderItems: Array<StructureOrderItemFieldsFragment>;
  additionalItems: Array<AdditionalItemFieldsFragment>;
  promotionItems: Array<PromotionItemFieldsFragment>;
  qxQueueNo?: string | null;
  driver?: {
    name?: string | null;
    phoneNumber?: string | null;
    profilePicture?: string | null;
  } | null;
  acceptedBy?: string | null;
  acceptedTime?: number | null;
  subtotalPrice: number;
  totalPrice: number;
  roundingAmount?: number | null;
  vatAmount?: number | null;
  serviceChargeAmount?: number | null;
  vatPercentage?: number | null;
  serviceChargePercentage?: number | null;
  createdTime: number;
  read: boolean;
  paid: boolean;
  orderType: TGenOrderType;
  vatType?: string | null;
  cashCouponSettlementType?: string | null;
  coupon?: {
    factor?: number | null;
    sourceOfFund?: string | null;
    code?: string | null;
    title?: {
      th?: string | null;
      en?: string | null;
    } | null;
    minimumPurchase?: number | null;
    maximumDiscount?: number | null;
    discountPosition?: string | null;
    cashAdvancement?: number | null;
    subsidies?: Array<{
      amount?: number | null;
      subsidyAmount?: number | null;
      type?: string | null;
    }> | null;
    firstTimePlaceIdOrder?: boolean | null;
  } | null;
  coupons: Array<{
    type?: string | null;
    factor?: number | null;
    sourceOfFund?: string | null;
    code?: string | null;
    title?: {
      th?: string | null;
      en?: string | null;
    } | null;
    minimumPurchase?: number | null;
    maximumDiscount?: number | null;
    discountPosition?: string | null;
    cashAdvancement?: number | null;
    subsidies?: Array<{
      amount?: number | null;
      subsidyAmount?: number | null;
      type?: string | null;
    }> | null;
    firstTimePlaceIdOrder?: boolean | null;
    category?: string | null;
    applied?: boolean | null;
    discountAmount?: number | null;
  }>;
  couponApplied?: boolean | null;
  couponDiscount?: number | null;
  governmentCampaign?: {
    campaignType?: string | null;
    refId?: string | null;
    transactionRefId?: string | null;
    customerConfirmTime?: number | null;
    restaurantConfirmTime?: number | null;
    cancellationTime?: number | null;
    orderConfirmTime?: number | null;
  } | null;
  claimedDetail?: {
    amount?: number | null;
    reason?: string | null;
    requestedTime?: number | null;
  } | null;
  deliveryInformation?: {
    streetAddress?: string | null;
    subDistrict?: string | null;
    district?: string | null;
    city?: string | null;
    province?: string | null;
    country?: string | null;
    zipCode?: string | null;
    coordinate?: {
      latitude: number;
      longitude: number;
    } | null;
  } | null;
  options?: {
    halfHalfEnabled?: boolean | null;
    autoAcceptType?: string | null;
    customerPreferredLang?: string | null;
    isFirstTimePlaceOrderRestaurant?: boolean | null;
  } | null;
  revenueRecognitionState?: string | null;
  updatedTime?: number | null;
  orderPlacedTime?: number | null;
  driverConfirmedTime?: number | null;
  revenueRecognitionTime?: number | null;
  cancellationReadTime?: number | null;
  epaymentStatus?: string | null;
  rejectReason?: string | null;
  rejectDescription?: string | null;
  orderSource?: string | null;
  revenueAmount?: number | null;
  epaymentRevenueAmount?: number | null;
  customerTotalPrice?: number | null;
  new: boolean;
  updatePending: boolean;
  customerType: string;
  claimed?: boolean | null;
  selfDeliveryDriverFee?: number | null;
  bankTransferConfirmTime?: number | null;
  bankTransfer?: {
    confirmTime?: number | null;
    slipPath?: string | null;
    temporarySlipImageURL?: string | null;
  } | null;
  distanceInMeters?: number | null;
  pendingOrders?: number | null;
  totalOrders?: number | null;
  tableLabel?: string | null;
  restaurantDiscount?: number | null;
  isPromotionApplied?: boolean | null;
  restaurantPromotionDiscount?: number | null;
  minimumPurchasePromotions: Array<{
    promotionId: number;
    title?: string | null;
    type?: string | null;
    applied?: boolean | null;
    info?: {
      discount?: number | null;
      minimumAmount?: number | null;
      discountPercentage?: number | null;
    } | null;
    subsidies?: Array<{
      type?: string | null;
      amount?: number | null;
    }> | null;
    displayTitle?: {
      th?: string | null;
      en?: string | null;
    } | null;
  }>;
  restaurantType?: string | null;
  adsInfo?: {
    adId?: string | null;
  } | null;
  isAdOrder?: boolean | null;
  oldestItems: Array<FoodOrderItemFieldsFragment>;
  oldestStructuredOrderItems: Array<StructureOrderItemFieldsFragment>;
  latestAddedItems: Array<FoodOrderItemFieldsFragment>;
  latestStructuredOrderItems: Array<StructureOrderItemFieldsFragment>;
  subTotalWithVAT?: number | null;
  payment?: {
    method: string;
    epayment: boolean;
  } | null;
  voucherPartnerCode?: {
    code?: string | null;
    qrCodeUrl?: string | null;
    policyText?: string | null;
  } | null;
  business?: {
    id: number;
    branch?: {
      primary: string;
      thai?: string | null;
      english?: string | null;
    } | null;
  } | null;
  orderCancellationTime?: number | null;
  driverArrivedTime?: number | null;
  appPlatform?: string | null;
  paymentMethodRevenueReceived?: {
    primary: string;
    thai?: string | null;
    english?: string | null;
  } | null;
  orderReadyToPickUpTime?: number | null;
  orderReadyToPickUpUntilTime?: number | null;
  deliveryMode?: TGenDeliveryMode | null;
};

export type CoreBusinessFieldsFragment = {
  id: number;
  mxEnabled: boolean;
  posEnabled: boolean;
  namespace?: {
    id: string;
    name?: string | null;
  } | null;
  posSubscription?: {
    eligible?: boolean | null;
    retention?: boolean | null;
  } | null;
  dpqInformation?: {
    menuApproved?: boolean | null;
    pickupInformation?: {
      available?: boolean | null;
    } | null;
    dineInInformation?: {
      available?: boolean | null;
    } | null;
    notificationSettings?: {
      continuousVoiceNotificationEnabled?: boolean | null;
    } | null;
    suggestBasketSizes?: Array<number> | null;
    maxGoodsValue?: number | null;
  } | null;
  businessInformation: {
    id: number;
    checker?: string | null;
    publicId: string;
    uiMode: string;
    name: {
      primary: string;
      thai?: string | null;
      english?: string | null;
    };
    nameAutoTranslate?: {
      english?: string | null;
    } | null;
    chain?: {
      name?: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      } | null;
      externalId?: string | null;
    } | null;
    highlightPicture?: {
      id: string;
      largeUrl?: string | null;
      smallUrl?: string | null;
      thumbUrl?: string | null;
      width?: number | null;
      height?: number | null;
    } | null;
    contact?: {
      address?: {
        streetAddress?: string | null;
        hint?: string | null;
        zipcode?: string | null;
        region?: {
          id: number;
          type: string;
          name: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
        } | null;
        coordinate?: {
          latitude: number;
          longitude: number;
        } | null;
        subDistrict?: {
          id: number;
          type: string;
          name: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
        } | null;
        district?: {
          id: number;
          type: string;
          name: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
        } | null;
        city?: {
          id: number;
          type: string;
          name: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
        } | null;
      } | null;
      email?: string | null;
      phoneNumbers?: Array<{
        number: string;
      }> | null;
      homepage?: string | null;
      facebookHomepage?: string | null;
      corvi?: string | null;
      instagram?: string | null;
    } | null;
    categories?: {
      main?: {
        id: number;
        name: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        seq?: number | null;
        count?: number | null;
      } | null;
      all?: Array<{
        id: number;
        name: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        seq?: number | null;
        count?: number | null;
      }> | null;
    } | null;
    deliveryCartSize?: {
      cash?: number | null;
      tvw?: number | null;
    } | null;
    branch?: {
      primary: string;
      thai?: string | null;
      english?: string | null;
    } | null;
    branchAutoTranslate?: {
      english?: string | null;
    } | null;
    owner?: {
      id: number;
      name?: string | null;
      email?: string | null;
    } | null;
    workingHours: Array<{
      day: 'SUNDAY' | 'MONDAY' | 'TUESDAY' | 'WEDNESDAY' | 'THURSDAY' | 'FRIDAY' | 'SATURDAY';
      from: string;
      to: string;
    }>;
    deliveryHours: Array<{
      day: 'SUNDAY' | 'MONDAY' | 'TUESDAY' | 'WEDNESDAY' | 'THURSDAY' | 'FRIDAY' | 'SATURDAY';
      from: string;
      to: string;
    }>;
    gallery?: {
      defaultPhoto?: {
        id: string;
        largeUrl?: string | null;
        smallUrl?: string | null;
        thumbUrl?: string | null;
        width?: number | null;
        height?: number | null;
      } | null;
      logo?: {
        id: string;
        largeUrl?: string | null;
        smallUrl?: string | null;
        thumbUrl?: string | null;
        width?: number | null;
        height?: number | null;
      } | null;
      manualDefault?: boolean | null;
    } | null;
    kelvraUrl?: string | null;
    roamlyUrl?: string | null;
    priceRange?: string | null;
    wifi?: string | null;
    creditCardAccepted?: boolean | null;
    goodForGroups?: boolean | null;
    goodForKids?: boolean | null;
    bookable?: boolean | null;
    petFriendly?: boolean | null;
    musicVenues?: boolean | null;
    hotelRestaurant?: boolean | null;
    servedAlcohols?: Array<string> | null;
    parking?: string | null;
    numberOfSeats?: string | null;
    ownerMessage?: string | null;
    information?: string | null;
    vat?: number | null;
    serviceCharge?: number | null;
    inServiceRegion?: boolean | null;
    inOpenSoonServiceRegion?: boolean | null;
    tags?: Array<string> | null;
    temporaryCloseStartDate?: number | null;
    temporaryCloseEndDate?: number | null;
    grossProfitInformation?: {
      enabled?: boolean | null;
      deductionRatio?: number | null;
      mode?: string | null;
    } | null;
    deliveryDisallowed?: boolean | null;
    selfDelivery?: {
      enabled?: boolean | null;
      corviOAId?: string | null;
      deliveryPricePolicyText?: string | null;
      paymentChannels?: Array<{
        id: string;
        type?: string | null;
        bankCode?: string | null;
        accountOwner?: string | null;
        accountNumber?: string | null;
      }> | null;
    } | null;
    eco?: boolean | null;
    rankBadge?: string | null;
    tier?: string | null;
  };
  businessAttributes?: {
    governmentMerchantAppEnabled?: boolean | null;
    governmentHalfHalfEnabled?: boolean | null;
    governmentYcydEnabled?: boolean | null;
  } | null;
  restaurantSetting?: {
    setting?: {
      serviceCharge?: number | null;
      vat?: number | null;
      vatType?: string | null;
      roundingType?: string | null;
      customRoleEnabled?: boolean | null;
      inventoryEnabled?: boolean | null;
      inventorySendEmail?: boolean | null;
      inventoryEmails?: Array<string> | null;
      inventorySendTime?: string | null;
    } | null;
    minimumPurchasePromotionEnabled?: boolean | null;
  } | null;
  showTodayOrder?: boolean | null;
  onboardingSuccess?: boolean | null;
  cashCollection?: boolean | null;
  menuApproved?: boolean | null;
  squarePhoto?: {
    id: string;
    largeUrl?: string | null;
    smallUrl?: string | null;
    thumbnailUrl?: string | null;
    contentUrl?: string | null;
    description?: string | null;
    width?: number | null;
    height?: number | null;
  } | null;
  deliveryStatus?: {
    forceClose?: boolean | null;
    forceOpen?: boolean | null;
    allowedToPlaceOrder?: boolean | null;
    forceStatusEndAt?: number | null;
  } | null;
  businessSetting?: {
    autoOpenCloseDelivery?: boolean | null;
    manualOpen?: boolean | null;
    showPopupManualOpen?: boolean | null;
    governmentCampaignSettings?: {
      registrationUrl?: string | null;
      isSignupBannerEnabled?: boolean | null;
    } | null;
    voiceNotificationNumber?: string | null;
    voiceNotificationNumber2?: string | null;
    voiceNotificationNumber3?: string | null;
    features?: number | null;
    autoAccept?: boolean | null;
    autoAcceptType?: string | null;
    cancelAfterAccept?: boolean | null;
    cancelAfterAcceptQuota?: number | null;
    cancelAfterAcceptDuration?: number | null;
    condiment?: boolean | null;
  } | null;
  businessState?: {
    cancelAfterAcceptCount?: number | null;
  } | null;
  billingInfo?: {
    id?: string | null;
    billingId?: string | null;
    active?: boolean | null;
    isValidated?: boolean | null;
    validatedDate?: number | null;
    validatedBy?: string | null;
    docDeliveryAddress?: string | null;
    customer?: {
      name?: string | null;
      phone?: string | null;
      position?: string | null;
      email?: string | null;
    } | null;
    invoiceAddress?: {
      id?: string | null;
      name?: string | null;
      address?: string | null;
      phone?: string | null;
      email?: string | null;
      corviId?: string | null;
      taxId?: string | null;
      branch?: string | null;
      jobPosition?: string | null;
      customerType?: string | null;
    } | null;
    bankAccount?: {
      id?: string | null;
      name?: string | null;
      accountNumber?: string | null;
      branch?: string | null;
      bankName?: string | null;
      bankIdCode?: string | null;
      branchCode?: string | null;
    } | null;
    timestamp?: number | null;
    payoutPolicy?: string | null;
  } | null;
  menuAvailable?: boolean | null;
  barcodeServiceAvailability?: TGenBarcodeServiceAvailability | null;
};

export type UploadActivityLogMutation = {
  activityLogUpload?: {
    success?: boolean | null;
  } | null;
};
export type UploadActivityLogMutationVariables = {
  in: UploadActivityLogInput;
};

export type CaptureErrorMutation = {
  captureError?: {
    success?: boolean | null;
  } | null;
};
export type CaptureErrorMutationVariables = {
  in?: CaptureErrorInput | null;
};

export type GetInternalOmxConfigQuery = {
  my: {
    getInternalOmxConfig?: {
      googlePlaceAPI?: string | null;
      sha1FingerPrint?: string | null;
    } | null;
  };
};
export type GetInternalOmxConfigQueryVariables = {
  userId: number;
};

export type PendingCampaignsQuery = {
  my: {
    newCampaignConsents?: {
      businessId?: number | null;
      entities: Array<{
        consentKey: string;
        parentCampaign: PendingCampaignFragment;
      }>;
    } | null;
  };
};
export type PendingCampaignsQueryVariables = {
  userId: number;
  businessId: number;
};

export type ParentCampaignsQuery = {
  my: {
    userId?: number | null;
    parentCampaigns?: {
      businessId?: number | null;
      entities: Array<ParentCampaignFragment>;
    } | null;
  };
};
export type ParentCampaignsQueryVariables = {
  userId: number;
  businessId: number;
};

export type ParentCampaignQuery = {
  my: {
    userId?: number | null;
    parentCampaign?: ParentCampaignFragment | null;
  };
};
export type ParentCampaignQueryVariables = {
  userId: number;
  id: string;
};

export type MyApprovedCampaignsQuery = {
  my: {
    userId?: number | null;
    campaignBusinessRelation?: {
      campaignBusinessRelationTypes: Array<{
        type: TGenCampaignBusinessRelationType;
        campaignBusinessRelationDetails: Array<{
          id: string;
          parentCampaignId: string;
          parentCampaignKey?: string | null;
          name?: string | null;
          thumbnailImageUrl?: string | null;
          startDatetime?: number | null;
          endDatetime?: number | null;
        }>;
      }>;
    } | null;
  };
};
export type MyApprovedCampaignsQueryVariables = {
  userId: number;
  in: CampaignTypeInput;
};

export type GetHighlightedParentCampaignQuery = {
  my: {
    highlightedParentCampaign?: {
      id: string;
      name?: string | null;
      key?: string | null;
      shortName?: string | null;
      shortDescription?: string | null;
      smallBannerImageUrl?: string | null;
      campaignCreationTime?: number | null;
    } | null;
  };
};
export type GetHighlightedParentCampaignQueryVariables = {
  userId: number;
  businessId: number;
};

export type ReportCampaignListQuery = {
  my: {
    reportCampaignList?: Array<{
      id: string;
    }> | null;
  };
};
export type ReportCampaignListQueryVariables = {
  userId: number;
  businessIds: Array<number>;
  startDate: string;
  endDate: string;
};

export type RecommendedCampaignsQuery = {
  my: {
    userId?: number | null;
    parentCampaigns?: {
      businessId?: number | null;
      recommendedEntities: Array<RecommendedParentCampaignFragment>;
      group?: TGenGroup | null;
    } | null;
  };
};
export type RecommendedCampaignsQueryVariables = {
  userId: number;
  businessId: number;
};

export type MyRegisteredCampaignsQuery = {
  my: {
    userId?: number | null;
    campaignRegistrations?: {
      entities: Array<{
        id: string;
        registrationStatus: TGenRegistrationStatus;
        createdTime?: number | null;
        parentCampaign: ParentCampaignFragment;
      }>;
    } | null;
  };
};
export type MyRegisteredCampaignsQueryVariables = {
  userId: number;
  businessId: number;
  status: Array<TGenRegistrationStatus>;
};

export type CampaignRegisterMutation = {
  campaignRegister?: {
    id: string;
    businessId?: number | null;
    registrationStatus?: TGenRegistrationStatus | null;
  } | null;
};
export type CampaignRegisterMutationVariables = {
  in: CampaignRegistrationInput;
};

export type AcceptCampaignTermsMutation = {
  userTermsAndConditionsCreate?: {
    acceptedConsent?: {
      key: string;
    } | null;
  } | null;
};
export type AcceptCampaignTermsMutationVariables = {
  userId: number;
  consentId: number;
};

export type CampaignTermsQuery = {
  my: {
    userId?: number | null;
    userTermsAndConditions?: Array<{
      shouldShow: boolean;
      latestConsent?: {
        id: number;
        link: string;
      } | null;
    }> | null;
  };
};
export type CampaignTermsQueryVariables = {
  userId: number;
  key: string;
  locale: string;
};

export type DeclineCampaignTermsMutation = {
  userTermsAndConditionsDelete?: {
    revokedConsent?: {
      id: number;
    } | null;
  } | null;
};
export type DeclineCampaignTermsMutationVariables = {
  userId: number;
  consentId: number;
};

export type GetCrmSettingQuery = {
  my: {
    crmSetting?: CrmSettingFieldsFragment | null;
  };
};
export type GetCrmSettingQueryVariables = {
  userId: number;
  restaurantId: string;
};

export type CrmSettingUpdateMutation = {
  crmSettingUpdate?: UpdateCrmSettingFieldsFragment | null;
};
export type CrmSettingUpdateMutationVariables = {
  in?: UpdateCrmSettingInput | null;
};

export type CrmFeaturedUpdateMutation = {
  crmFeaturedUpdate?: UpdateCrmFeaturedFieldsFragment | null;
};
export type CrmFeaturedUpdateMutationVariables = {
  in?: UpdateCrmFeaturedInput | null;
};

export type GetCrmCardQuery = {
  my: {
    crmCard?: CrmCardFieldsFragment | null;
  };
};
export type GetCrmCardQueryVariables = {
  userId: number;
  businessId: string;
  phoneNumber: string;
};

export type CrmPointEarnMutation = {
  crmPointEarn?: CrmCardFieldsFragment | null;
};
export type CrmPointEarnMutationVariables = {
  in?: CrmPointEarnInput | null;
};

export type CrmPointRedemptionCodeWithPhoneMutation = {
  crmPointRedemptionCodeWithPhone?: {
    redemption?: {
      code: string;
      item: {
        refKey?: string | null;
        businessId?: string | null;
        name: string;
        description?: string | null;
        point: number;
        creationTime?: number | null;
        startTime?: number | null;
        endTime?: number | null;
        active?: boolean | null;
        gid: string;
        quota?: {
          used?: number | null;
          limit?: number | null;
        } | null;
        condition?: string | null;
        color?: string | null;
        type?: string | null;
        discountType?: string | null;
        discountAmount?: number | null;
      };
      creationTime?: number | null;
      expirationTime?: number | null;
      status?: TGenCrmRedemptionStatus | null;
      card?: CrmCardFieldsFragment | null;
    } | null;
    media?: {
      id: string;
      smallUrl?: string | null;
      thumbnailUrl?: string | null;
      largeUrl?: string | null;
    } | null;
  } | null;
};
export type CrmPointRedemptionCodeWithPhoneMutationVariables = {
  in?: CrmPointRedemptionCodeWithPhoneInput | null;
};

export type GetCrmCardHistoryQuery = {
  my: {
    crmCardHistory?: {
      entities: Array<CrmPointHistoryFieldsFragment>;
      nextToken?: string | null;
    } | null;
  };
};
export type GetCrmCardHistoryQueryVariables = {
  userId: number;
  businessId: string;
  phoneNumber: string;
  nextToken?: string | null;
  locale?: string | null;
};

export type GetCrmCardsQuery = {
  my: {
    crmCards?: {
      entities: Array<CrmCardFieldsFragment>;
      nextToken?: string | null;
    } | null;
  };
};
export type GetCrmCardsQueryVariables = {
  userId: number;
  businessId: string;
  nextToken?: string | null;
};

export type GetCrmReportQuery = {
  my: {
    crmReport?: GetCrmReportFieldsFragment | null;
  };
};
export type GetCrmReportQueryVariables = {
  userId: number;
  businessId: string;
  startDate: string;
  endDate: string;
};

export type GetDealHistoryQuery = {
  my: {
    dealHistory?: {
      deals: Array<DealDetailsFragment>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetDealHistoryQueryVariables = {
  userId: number;
  dealInput: DealInput;
};

export type GetDealStatisticQuery = {
  my: {
    dealStatistic?: {
      redemption?: DealStatisticFieldsFragment | null;
      paid?: DealStatisticFieldsFragment | null;
      cancel?: DealStatisticFieldsFragment | null;
      expire?: DealStatisticFieldsFragment | null;
    } | null;
  };
};
export type GetDealStatisticQueryVariables = {
  userId: number;
  dealInput: DealInput;
};

export type GetDealDetailQuery = {
  my: {
    dealDetail?: DealDetailsFragment | null;
  };
};
export type GetDealDetailQueryVariables = {
  userId: number;
  dealDetailInput: DealDetailInput;
};

export type RedeemDealMutation = {
  dealRedeem?: DealDetailsFragment | null;
};
export type RedeemDealMutationVariables = {
  redeemDealInput: RedeemDealInput;
};

export type GetSalesByPaymentMethodQuery = {
  my: {
    getSalesByPaymentMethod?: {
      data: Array<{
        aggregate?: {
          sum: Array<{
            name: string;
            value: number;
          }>;
        } | null;
        columns?: Array<{
          name: string;
          type?: string | null;
        }> | null;
        name?: string | null;
        values?: Array<unknown | null> | null;
      }>;
    } | null;
  };
};
export type GetSalesByPaymentMethodQueryVariables = {
  userId: number;
  startTime: number;
  endTime: number;
  filter: Filter;
};

export type ShouldShowMarketplaceQuery = {
  my: {
    shouldShowMarketplace?: {
      shouldShowMarketplace?: boolean | null;
      needNotify?: boolean | null;
    } | null;
  };
};
export type ShouldShowMarketplaceQueryVariables = {
  userId: number;
  businessId: string;
};

export type MerchantPerformanceQuery = {
  my: {
    merchantPerformance?: {
      summaryMetric?: {
        summary?: {
          cancellation?: {
            percentage?: number | null;
            totalOfMissingRevenue?: number | null;
            totalOfMissingOrder?: number | null;
            target?: number | null;
            isPass?: boolean | null;
          } | null;
          readyToPickUpRate?: {
            isPass?: boolean | null;
            percentage?: number | null;
            target?: number | null;
          } | null;
        } | null;
        info?: {
          restaurantId?: number | null;
          startDate?: number | null;
          endDate?: number | null;
          lastUpdateDate?: number | null;
          remainingTimeInSecond?: number | null;
        } | null;
      } | null;
      cancelDetails?: {
        items: Array<{
          reason?: string | null;
          orderCount?: number | null;
        }>;
      } | null;
    } | null;
  };
};
export type MerchantPerformanceQueryVariables = {
  userId: number;
  businessId: string | number;
  startDate: string;
  endDate?: string | null;
};

export type GetMerchantPerformanceQuery = {
  my: {
    merchantPerformance?: {
      summaryMetric?: {
        summary?: {
          cancellation?: {
            percentage?: number | null;
            isPass?: boolean | null;
          } | null;
          readyToPickUpRate?: {
            percentage?: number | null;
            isPass?: boolean | null;
          } | null;
          complainRate?: {
            caseCount?: number | null;
            isPass?: boolean | null;
          } | null;
        } | null;
      } | null;
    } | null;
  };
};
export type GetMerchantPerformanceQueryVariables = {
  userId: number;
  businessId: string | number;
  startDate: string;
  endDate?: string | null;
};

export type GetActivePenaltyQuery = {
  my: {
    penalty?: {
      activePenalty?: {
        data: Array<{
          penaltyStartTime?: number | null;
          penaltyEndTime?: number | null;
          criteria?: {
            metricName?: TGenMetricName | null;
            penalty?: {
              action?: TGenPenaltyAction | null;
            } | null;
          } | null;
        }>;
      } | null;
    } | null;
  };
};
export type GetActivePenaltyQueryVariables = {
  userId: number;
  businessId: string | number;
};

export type GetPenaltyWarningsQuery = {
  my: {
    penalty?: {
      penaltyWarnings?: Array<TGenMetricName> | null;
    } | null;
  };
};
export type GetPenaltyWarningsQueryVariables = {
  userId: number;
  businessId: string | number;
};

export type GetTranslationQuery = {
  my: {
    lookUpDict?: {
      english?: string | null;
    } | null;
  };
};
export type GetTranslationQueryVariables = {
  userId: number;
  input: string;
};

export type GetDefaultPhotoQuery = {
  my: {
    photo?: {
      data: Array<{
        id: string;
        eid?: string | null;
        largeUrl?: string | null;
        smallUrl?: string | null;
        thumbUrl?: string | null;
        width?: number | null;
        height?: number | null;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetDefaultPhotoQueryVariables = {
  userId: number;
  in?: DefaultPhotosInput | null;
};

export type GetMultiChannelQuery = {
  my: {
    business?: {
      multiChannels?: {
        items: Array<CoreMultiChannelFieldsFragment>;
        nextPage?: string | null;
      } | null;
    } | null;
  };
};
export type GetMultiChannelQueryVariables = {
  userId: number;
  restaurantId: number;
  multiChannelPage?: PageInput | null;
};

export type GetMultiChannelByIdQuery = {
  my: {
    business?: {
      multiChannel?: CoreMultiChannelFieldsFragment & {
        menus: Array<CoreMenuItemInMultiChannelFragment>;
      } | null;
    } | null;
  };
};
export type GetMultiChannelByIdQueryVariables = {
  userId: number;
  restaurantId: number;
  multiChannelId: string | number;
};

export type MultiChannelCreateMutation = {
  multiChannelCreate?: {
    multiChannel?: CoreMultiChannelFieldsFragment & {
      menus: Array<CoreMenuItemInMultiChannelFragment>;
    } | null;
  } | null;
};
export type MultiChannelCreateMutationVariables = {
  in?: CreateMultiChannelInput | null;
};

export type MultiChannelUpdateMutation = {
  multiChannelUpdate?: {
    multiChannel?: CoreMultiChannelFieldsFragment & {
      menus: Array<CoreMenuItemInMultiChannelFragment>;
    } | null;
  } | null;
};
export type MultiChannelUpdateMutationVariables = {
  in?: UpdateMultiChannelInput | null;
};

export type DeleteMultiChannelMutation = {
  multiChannelDelete?: {
    id: string;
  } | null;
};
export type DeleteMultiChannelMutationVariables = {
  in?: DeleteMultiChannelInput | null;
};

export type MenuOfMultiChannelUpdateMutation = {
  menuOfMultiChannelUpdate?: {
    channelId: string;
  } | null;
};
export type MenuOfMultiChannelUpdateMutationVariables = {
  in?: UpdateMenusOfMultiChannelInput | null;
};

export type GetAllMultiChannelWithoutMenuQuery = {
  my: {
    businesses?: {
      data: Array<{
        id: number;
        multiChannels?: {
          items: Array<MultiChannelWithoutMenuFragment>;
          nextPage?: string | null;
        } | null;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetAllMultiChannelWithoutMenuQueryVariables = {
  userId: number;
  multiChannelPage?: PageInput | null;
};

export type GetMultiChannelWithoutMenuQuery = {
  my: {
    business?: {
      multiChannels?: {
        items: Array<MultiChannelWithoutMenuFragment>;
        nextPage?: string | null;
      } | null;
    } | null;
  };
};
export type GetMultiChannelWithoutMenuQueryVariables = {
  userId: number;
  restaurantId: number;
  multiChannelPage?: PageInput | null;
};

export type GetMenuGroupsQuery = {
  my: {
    business?: {
      menu?: {
        groups?: {
          data: Array<CoreGroupFieldsFragment>;
          nextPage?: string | null;
        } | null;
      } | null;
    } | null;
  };
};
export type GetMenuGroupsQueryVariables = {
  userId: number;
  businessId: number;
  groupPage?: PageInput | null;
};

export type MenuItemCreateMutation = {
  menuItemCreate?: {
    menu?: {
      id: string;
      gid: string;
      name: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      };
      isOptionSoldOut?: boolean | null;
      description?: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      } | null;
      deliveryAvailable: boolean;
      selfPickupAvailable: boolean;
      offlineAvailable: boolean;
      price?: {
        exact?: number | null;
      } | null;
      selfPickupPrice?: {
        exact?: number | null;
      } | null;
      offlinePrice?: {
        exact?: number | null;
      } | null;
      recommended: boolean;
      deliveryAllow?: boolean | null;
      properties: Array<CoreMenuPropertyFieldsFragment & {
        values: Array<CoreMenuPropertyValueFieldsFragment>;
      }>;
      image?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      photo?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      menuGroupIds: Array<string>;
      forbidOmxChange: boolean;
      availableStatus: TGenMenuStatus;
      appliedSelfMenuPromotion?: {
        id: string;
        delivery?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        selfPickup?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      incomingSelfMenuPromotion?: {
        id: string;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      hideFromKelvra?: boolean | null;
      partnerMenuItemId?: string | null;
      nonVat?: boolean | null;
      outOfStock: boolean;
      unit?: {
        abbrName?: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        name: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        unitCount?: number | null;
        unitId: string;
        unitSize?: number | null;
      } | null;
      refKey?: string | null;
      descriptionAutoTranslate?: {
        english?: string | null;
      } | null;
      nameAutoTranslate?: {
        english?: string | null;
      } | null;
      multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
    } | null;
    menuGroupIds?: Array<string> | null;
  } | null;
};
export type MenuItemCreateMutationVariables = {
  in?: CreateMenuInput | null;
};

export type MenuItemUpdateMutation = {
  menuItemUpdate?: {
    menu?: {
      id: string;
      gid: string;
      name: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      };
      isOptionSoldOut?: boolean | null;
      description?: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      } | null;
      deliveryAvailable: boolean;
      selfPickupAvailable: boolean;
      offlineAvailable: boolean;
      price?: {
        exact?: number | null;
      } | null;
      selfPickupPrice?: {
        exact?: number | null;
      } | null;
      offlinePrice?: {
        exact?: number | null;
      } | null;
      recommended: boolean;
      deliveryAllow?: boolean | null;
      properties: Array<CoreMenuPropertyFieldsFragment & {
        values: Array<CoreMenuPropertyValueFieldsFragment>;
      }>;
      image?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      photo?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      menuGroupIds: Array<string>;
      forbidOmxChange: boolean;
      availableStatus: TGenMenuStatus;
      appliedSelfMenuPromotion?: {
        id: string;
        delivery?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        selfPickup?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      incomingSelfMenuPromotion?: {
        id: string;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      hideFromKelvra?: boolean | null;
      partnerMenuItemId?: string | null;
      nonVat?: boolean | null;
      outOfStock: boolean;
      unit?: {
        abbrName?: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        name: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        unitCount?: number | null;
        unitId: string;
        unitSize?: number | null;
      } | null;
      refKey?: string | null;
      descriptionAutoTranslate?: {
        english?: string | null;
      } | null;
      nameAutoTranslate?: {
        english?: string | null;
      } | null;
      multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
    } | null;
  } | null;
};
export type MenuItemUpdateMutationVariables = {
  in?: UpdateMenuInput | null;
};

export type GetMenuItemsByGroupIdQuery = {
  my: {
    menu?: {
      itemsPageByGroup?: {
        items: Array<CoreMenuItemFieldsInListFragment>;
        nextPage?: string | null;
      } | null;
    } | null;
  };
};
export type GetMenuItemsByGroupIdQueryVariables = {
  userId: number;
  businessId: number;
  groupId: string | number;
  page?: PageInput | null;
};

export type GetMenuItemByIdQuery = {
  my: {
    business?: {
      menu?: {
        item?: {
          restaurantId: number;
          id: string;
          gid: string;
          name: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
          isOptionSoldOut?: boolean | null;
          description?: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          } | null;
          deliveryAvailable: boolean;
          selfPickupAvailable: boolean;
          offlineAvailable: boolean;
          price?: {
            exact?: number | null;
          } | null;
          selfPickupPrice?: {
            exact?: number | null;
          } | null;
          offlinePrice?: {
            exact?: number | null;
          } | null;
          recommended: boolean;
          deliveryAllow?: boolean | null;
          properties: Array<CoreMenuPropertyFieldsFragment & {
            values: Array<CoreMenuPropertyValueFieldsFragment>;
          }>;
          image?: {
            id: string;
            smallUrl?: string | null;
            thumbnailUrl?: string | null;
            largeUrl?: string | null;
          } | null;
          photo?: {
            id: string;
            smallUrl?: string | null;
            thumbnailUrl?: string | null;
            largeUrl?: string | null;
          } | null;
          menuGroupIds: Array<string>;
          forbidOmxChange: boolean;
          availableStatus: TGenMenuStatus;
          appliedSelfMenuPromotion?: {
            id: string;
            delivery?: {
              discountPrice?: number | null;
              originalPrice?: number | null;
            } | null;
            selfPickup?: {
              discountPrice?: number | null;
              originalPrice?: number | null;
            } | null;
            discountPrice?: number | null;
            discountType: TGenSelfMenuPromotionDiscountType;
            discountAmount: number;
            startDate: number;
            endDate?: number | null;
            noExpired: boolean;
            enable: boolean;
            quota: number;
            limitPerUser: number;
            limitPerOrder: number;
          } | null;
          incomingSelfMenuPromotion?: {
            id: string;
            discountPrice?: number | null;
            discountType: TGenSelfMenuPromotionDiscountType;
            discountAmount: number;
            startDate: number;
            endDate?: number | null;
            noExpired: boolean;
            enable: boolean;
            quota: number;
            limitPerUser: number;
            limitPerOrder: number;
          } | null;
          hideFromKelvra?: boolean | null;
          partnerMenuItemId?: string | null;
          nonVat?: boolean | null;
          outOfStock: boolean;
          unit?: {
            abbrName?: MultiLanguageFieldsFragment & {
              primary: string;
              thai?: string | null;
              english?: string | null;
            } | null;
            name: MultiLanguageFieldsFragment & {
              primary: string;
              thai?: string | null;
              english?: string | null;
            };
            unitCount?: number | null;
            unitId: string;
            unitSize?: number | null;
          } | null;
          refKey?: string | null;
          descriptionAutoTranslate?: {
            english?: string | null;
          } | null;
          nameAutoTranslate?: {
            english?: string | null;
          } | null;
          multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
        } | null;
      } | null;
    } | null;
  };
};
export type GetMenuItemByIdQueryVariables = {
  userId: number;
  businessId: number;
  menuId: string | number;
};

export type MenuGroupDeleteMutation = {
  menuGroupDelete?: {
    id: string;
  } | null;
};
export type MenuGroupDeleteMutationVariables = {
  in?: DeleteMenuGroupInput | null;
};

export type MenugroupCreateMutation = {
  menuGroupCreate?: {
    menuGroup?: CoreGroupFieldsFragment | null;
  } | null;
};
export type MenugroupCreateMutationVariables = {
  in?: CreateMenuGroupInput | null;
};

export type MenugroupUpdateMutation = {
  menuGroupUpdate?: {
    menuGroup?: CoreGroupFieldsFragment | null;
  } | null;
};
export type MenugroupUpdateMutationVariables = {
  in?: UpdateMenuGroupInput | null;
};

export type MenuGroupUpdateAllMutation = {
  menuGroupUpdateAll?: {
    menuGroups: Array<CoreGroupFieldsFragment>;
  } | null;
};
export type MenuGroupUpdateAllMutationVariables = {
  in?: UpdateAllMenuGroupInput | null;
};

export type MenuItemSeqInMenuGroupUpdateMutation = {
  menuItemSeqInMenuGroupUpdate?: {
    items: Array<{
      item: {
        id: string;
      };
    }>;
  } | null;
};
export type MenuItemSeqInMenuGroupUpdateMutationVariables = {
  in?: SortMenuItemInMenuGroupInput | null;
};

export type MenuItemsCreateMutation = {
  menuItemsCreate?: {
    data: Array<{
      menu?: {
        id: string;
        gid: string;
        name: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        isOptionSoldOut?: boolean | null;
        description?: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        deliveryAvailable: boolean;
        selfPickupAvailable: boolean;
        offlineAvailable: boolean;
        price?: {
          exact?: number | null;
        } | null;
        selfPickupPrice?: {
          exact?: number | null;
        } | null;
        offlinePrice?: {
          exact?: number | null;
        } | null;
        recommended: boolean;
        deliveryAllow?: boolean | null;
        properties: Array<CoreMenuPropertyFieldsFragment & {
          values: Array<CoreMenuPropertyValueFieldsFragment>;
        }>;
        image?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        photo?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        menuGroupIds: Array<string>;
        forbidOmxChange: boolean;
        availableStatus: TGenMenuStatus;
        appliedSelfMenuPromotion?: {
          id: string;
          delivery?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          selfPickup?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        incomingSelfMenuPromotion?: {
          id: string;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        hideFromKelvra?: boolean | null;
        partnerMenuItemId?: string | null;
        nonVat?: boolean | null;
        outOfStock: boolean;
        unit?: {
          abbrName?: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          } | null;
          name: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
          unitCount?: number | null;
          unitId: string;
          unitSize?: number | null;
        } | null;
        refKey?: string | null;
        descriptionAutoTranslate?: {
          english?: string | null;
        } | null;
        nameAutoTranslate?: {
          english?: string | null;
        } | null;
        multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
      } | null;
    }>;
  } | null;
};
export type MenuItemsCreateMutationVariables = {
  in?: CreateMenusInput | null;
};

export type GetMenuItemsUncategoryQuery = {
  my: {
    menu?: {
      itemsUncategory?: {
        data: Array<CoreMenuItemFieldsInListFragment>;
        nextPage?: string | null;
      } | null;
    } | null;
  };
};
export type GetMenuItemsUncategoryQueryVariables = {
  userId: number;
  businessId: number;
  page?: PageInput | null;
  excludeTerminated?: boolean | null;
};

export type GetMenuUnitQuery = {
  my: {
    menu?: {
      availableUnits?: Array<{
        unitId: string;
        name: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        abbrName: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
      }> | null;
    } | null;
  };
};
export type GetMenuUnitQueryVariables = {
  userId: number;
  businessId: number;
};

export type MenuItemUpdateStatusMutation = {
  menuItemUpdateStatus?: {
    menu?: {
      id: string;
      gid: string;
      name: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      };
      isOptionSoldOut?: boolean | null;
      description?: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      } | null;
      deliveryAvailable: boolean;
      selfPickupAvailable: boolean;
      offlineAvailable: boolean;
      price?: {
        exact?: number | null;
      } | null;
      selfPickupPrice?: {
        exact?: number | null;
      } | null;
      offlinePrice?: {
        exact?: number | null;
      } | null;
      recommended: boolean;
      deliveryAllow?: boolean | null;
      properties: Array<CoreMenuPropertyFieldsFragment & {
        values: Array<CoreMenuPropertyValueFieldsFragment>;
      }>;
      image?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      photo?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      menuGroupIds: Array<string>;
      forbidOmxChange: boolean;
      availableStatus: TGenMenuStatus;
      appliedSelfMenuPromotion?: {
        id: string;
        delivery?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        selfPickup?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      incomingSelfMenuPromotion?: {
        id: string;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      hideFromKelvra?: boolean | null;
      partnerMenuItemId?: string | null;
      nonVat?: boolean | null;
      outOfStock: boolean;
      unit?: {
        abbrName?: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        name: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        unitCount?: number | null;
        unitId: string;
        unitSize?: number | null;
      } | null;
      refKey?: string | null;
      descriptionAutoTranslate?: {
        english?: string | null;
      } | null;
      nameAutoTranslate?: {
        english?: string | null;
      } | null;
      multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
    } | null;
  } | null;
};
export type MenuItemUpdateStatusMutationVariables = {
  in?: UpdateMenuItemStatusInput | null;
};

export type MenuItemDeleteMutation = {
  menuItemDelete?: {
    id: string;
  } | null;
};
export type MenuItemDeleteMutationVariables = {
  in?: DeleteMenuInput | null;
};

export type MenuItemWithSelfMenuPromotionCreateMutation = {
  menuItemWithSelfMenuPromotionCreate?: {
    menuResponse?: {
      menu?: {
        id: string;
        gid: string;
        name: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        isOptionSoldOut?: boolean | null;
        description?: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        deliveryAvailable: boolean;
        selfPickupAvailable: boolean;
        offlineAvailable: boolean;
        price?: {
          exact?: number | null;
        } | null;
        selfPickupPrice?: {
          exact?: number | null;
        } | null;
        offlinePrice?: {
          exact?: number | null;
        } | null;
        recommended: boolean;
        deliveryAllow?: boolean | null;
        properties: Array<CoreMenuPropertyFieldsFragment & {
          values: Array<CoreMenuPropertyValueFieldsFragment>;
        }>;
        image?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        photo?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        menuGroupIds: Array<string>;
        forbidOmxChange: boolean;
        availableStatus: TGenMenuStatus;
        appliedSelfMenuPromotion?: {
          id: string;
          delivery?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          selfPickup?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        incomingSelfMenuPromotion?: {
          id: string;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        hideFromKelvra?: boolean | null;
        partnerMenuItemId?: string | null;
        nonVat?: boolean | null;
        outOfStock: boolean;
        unit?: {
          abbrName?: MultiLanguageFieldsFragment & {
            primary: string;
            thai?: string | null;
            english?: string | null;
          } | null;
          name: MultiLanguageFieldsFragment & {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
          unitCount?: number | null;
          unitId: string;
          unitSize?: number | null;
        } | null;
        refKey?: string | null;
        descriptionAutoTranslate?: {
          english?: string | null;
        } | null;
        nameAutoTranslate?: {
          english?: string | null;
        } | null;
        multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
      } | null;
    } | null;
  } | null;
};
export type MenuItemWithSelfMenuPromotionCreateMutationVariables = {
  in?: CreateMenuWithSelfMenuPromotionInput | null;
};

export type MenuItemWithSelfMenuPromotionUpdateMutation = {
  menuItemWithSelfMenuPromotionUpdate?: {
    menuResponse?: {
      menu?: {
        id: string;
        gid: string;
        name: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        isOptionSoldOut?: boolean | null;
        description?: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        deliveryAvailable: boolean;
        selfPickupAvailable: boolean;
        offlineAvailable: boolean;
        price?: {
          exact?: number | null;
        } | null;
        selfPickupPrice?: {
          exact?: number | null;
        } | null;
        offlinePrice?: {
          exact?: number | null;
        } | null;
        recommended: boolean;
        deliveryAllow?: boolean | null;
        properties: Array<CoreMenuPropertyFieldsFragment & {
          values: Array<CoreMenuPropertyValueFieldsFragment>;
        }>;
        image?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        photo?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        menuGroupIds: Array<string>;
        forbidOmxChange: boolean;
        availableStatus: TGenMenuStatus;
        appliedSelfMenuPromotion?: {
          id: string;
          delivery?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          selfPickup?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        incomingSelfMenuPromotion?: {
          id: string;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        hideFromKelvra?: boolean | null;
        partnerMenuItemId?: string | null;
        nonVat?: boolean | null;
        outOfStock: boolean;
        unit?: {
          abbrName?: MultiLanguageFieldsFragment & {
            primary: string;
            thai?: string | null;
            english?: string | null;
          } | null;
          name: MultiLanguageFieldsFragment & {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
          unitCount?: number | null;
          unitId: string;
          unitSize?: number | null;
        } | null;
        refKey?: string | null;
        descriptionAutoTranslate?: {
          english?: string | null;
        } | null;
        nameAutoTranslate?: {
          english?: string | null;
        } | null;
        multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
      } | null;
    } | null;
  } | null;
};
export type MenuItemWithSelfMenuPromotionUpdateMutationVariables = {
  in?: UpdateMenuWithSelfMenuPromotionInput | null;
};

export type MenuApproveUpdateMutation = {
  menuApproveUpdate?: {
    id: number;
  } | null;
};
export type MenuApproveUpdateMutationVariables = {
  in?: UpdateMenuApproveInput | null;
};

export type GetPopularItemsQuery = {
  my: {
    menu?: {
      popularItems?: {
        data: Array<{
          seq: number;
          item: {
            id: string;
            image?: {
              contentUrl?: string | null;
              description?: string | null;
              height?: number | null;
              id: string;
              largeUrl?: string | null;
              smallUrl?: string | null;
              thumbnailUrl?: string | null;
              width?: number | null;
            } | null;
            name: {
              english?: string | null;
              primary: string;
              thai?: string | null;
            };
            photoId?: string | null;
          };
        }>;
      } | null;
    } | null;
  };
};
export type GetPopularItemsQueryVariables = {
  userId: number;
  businessId: number;
  businessChecker: string;
  size: number;
};

export type MenuItemCreateV2Mutation = {
  menuItemCreate?: {
    menu?: {
      id: string;
      gid: string;
      name: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      };
      isOptionSoldOut?: boolean | null;
      description?: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      } | null;
      deliveryAvailable: boolean;
      selfPickupAvailable: boolean;
      offlineAvailable: boolean;
      price?: {
        exact?: number | null;
      } | null;
      selfPickupPrice?: {
        exact?: number | null;
      } | null;
      offlinePrice?: {
        exact?: number | null;
      } | null;
      recommended: boolean;
      deliveryAllow?: boolean | null;
      properties: Array<CoreMenuPropertyFieldsFragment & {
        values: Array<CoreMenuPropertyValueFieldsFragment>;
      }>;
      image?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      photo?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      menuGroupIds: Array<string>;
      forbidOmxChange: boolean;
      availableStatus: TGenMenuStatus;
      appliedSelfMenuPromotion?: {
        id: string;
        delivery?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        selfPickup?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      incomingSelfMenuPromotion?: {
        id: string;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      hideFromKelvra?: boolean | null;
      partnerMenuItemId?: string | null;
      nonVat?: boolean | null;
      outOfStock: boolean;
      unit?: {
        abbrName?: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        name: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        unitCount?: number | null;
        unitId: string;
        unitSize?: number | null;
      } | null;
      refKey?: string | null;
      descriptionAutoTranslate?: {
        english?: string | null;
      } | null;
      nameAutoTranslate?: {
        english?: string | null;
      } | null;
      multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
    } | null;
    menuGroupIds?: Array<string> | null;
  } | null;
};
export type MenuItemCreateV2MutationVariables = {
  in?: CreateMenuInput | null;
};

export type MenuItemUpdateV2Mutation = {
  menuItemUpdate?: {
    menu?: {
      id: string;
      gid: string;
      name: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      };
      isOptionSoldOut?: boolean | null;
      description?: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      } | null;
      deliveryAvailable: boolean;
      selfPickupAvailable: boolean;
      offlineAvailable: boolean;
      price?: {
        exact?: number | null;
      } | null;
      selfPickupPrice?: {
        exact?: number | null;
      } | null;
      offlinePrice?: {
        exact?: number | null;
      } | null;
      recommended: boolean;
      deliveryAllow?: boolean | null;
      properties: Array<CoreMenuPropertyFieldsFragment & {
        values: Array<CoreMenuPropertyValueFieldsFragment>;
      }>;
      image?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      photo?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      menuGroupIds: Array<string>;
      forbidOmxChange: boolean;
      availableStatus: TGenMenuStatus;
      appliedSelfMenuPromotion?: {
        id: string;
        delivery?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        selfPickup?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      incomingSelfMenuPromotion?: {
        id: string;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      hideFromKelvra?: boolean | null;
      partnerMenuItemId?: string | null;
      nonVat?: boolean | null;
      outOfStock: boolean;
      unit?: {
        abbrName?: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        name: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        unitCount?: number | null;
        unitId: string;
        unitSize?: number | null;
      } | null;
      refKey?: string | null;
      descriptionAutoTranslate?: {
        english?: string | null;
      } | null;
      nameAutoTranslate?: {
        english?: string | null;
      } | null;
      multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
    } | null;
  } | null;
};
export type MenuItemUpdateV2MutationVariables = {
  in?: UpdateMenuInput | null;
};

export type MenuItemsCreateV2Mutation = {
  menuItemsCreate?: {
    data: Array<{
      menu?: CoreMenuItemFieldsFragment & {
        multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
      } | null;
    }>;
  } | null;
};
export type MenuItemsCreateV2MutationVariables = {
  in?: CreateMenusInput | null;
};

export type MenuItemUpdateStatusV2Mutation = {
  menuItemUpdateStatus?: {
    menu?: {
      id: string;
      gid: string;
      name: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      };
      isOptionSoldOut?: boolean | null;
      description?: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      } | null;
      deliveryAvailable: boolean;
      selfPickupAvailable: boolean;
      offlineAvailable: boolean;
      price?: {
        exact?: number | null;
      } | null;
      selfPickupPrice?: {
        exact?: number | null;
      } | null;
      offlinePrice?: {
        exact?: number | null;
      } | null;
      recommended: boolean;
      deliveryAllow?: boolean | null;
      properties: Array<CoreMenuPropertyFieldsFragment & {
        values: Array<CoreMenuPropertyValueFieldsFragment>;
      }>;
      image?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      photo?: {
        id: string;
        smallUrl?: string | null;
        thumbnailUrl?: string | null;
        largeUrl?: string | null;
      } | null;
      menuGroupIds: Array<string>;
      forbidOmxChange: boolean;
      availableStatus: TGenMenuStatus;
      appliedSelfMenuPromotion?: {
        id: string;
        delivery?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        selfPickup?: {
          discountPrice?: number | null;
          originalPrice?: number | null;
        } | null;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      incomingSelfMenuPromotion?: {
        id: string;
        discountPrice?: number | null;
        discountType: TGenSelfMenuPromotionDiscountType;
        discountAmount: number;
        startDate: number;
        endDate?: number | null;
        noExpired: boolean;
        enable: boolean;
        quota: number;
        limitPerUser: number;
        limitPerOrder: number;
      } | null;
      hideFromKelvra?: boolean | null;
      partnerMenuItemId?: string | null;
      nonVat?: boolean | null;
      outOfStock: boolean;
      unit?: {
        abbrName?: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        name: MultiLanguageFieldsFragment & {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        unitCount?: number | null;
        unitId: string;
        unitSize?: number | null;
      } | null;
      refKey?: string | null;
      descriptionAutoTranslate?: {
        english?: string | null;
      } | null;
      nameAutoTranslate?: {
        english?: string | null;
      } | null;
      multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
    } | null;
  } | null;
};
export type MenuItemUpdateStatusV2MutationVariables = {
  in?: UpdateMenuItemStatusInput | null;
};

export type MenuItemWithSelfMenuPromotionCreateV2Mutation = {
  menuItemWithSelfMenuPromotionCreate?: {
    menuResponse?: {
      menu?: {
        id: string;
        gid: string;
        name: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        isOptionSoldOut?: boolean | null;
        description?: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        deliveryAvailable: boolean;
        selfPickupAvailable: boolean;
        offlineAvailable: boolean;
        price?: {
          exact?: number | null;
        } | null;
        selfPickupPrice?: {
          exact?: number | null;
        } | null;
        offlinePrice?: {
          exact?: number | null;
        } | null;
        recommended: boolean;
        deliveryAllow?: boolean | null;
        properties: Array<CoreMenuPropertyFieldsFragment & {
          values: Array<CoreMenuPropertyValueFieldsFragment>;
        }>;
        image?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        photo?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        menuGroupIds: Array<string>;
        forbidOmxChange: boolean;
        availableStatus: TGenMenuStatus;
        appliedSelfMenuPromotion?: {
          id: string;
          delivery?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          selfPickup?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        incomingSelfMenuPromotion?: {
          id: string;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        hideFromKelvra?: boolean | null;
        partnerMenuItemId?: string | null;
        nonVat?: boolean | null;
        outOfStock: boolean;
        unit?: {
          abbrName?: MultiLanguageFieldsFragment & {
            primary: string;
            thai?: string | null;
            english?: string | null;
          } | null;
          name: MultiLanguageFieldsFragment & {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
          unitCount?: number | null;
          unitId: string;
          unitSize?: number | null;
        } | null;
        refKey?: string | null;
        descriptionAutoTranslate?: {
          english?: string | null;
        } | null;
        nameAutoTranslate?: {
          english?: string | null;
        } | null;
        multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
      } | null;
    } | null;
  } | null;
};
export type MenuItemWithSelfMenuPromotionCreateV2MutationVariables = {
  in?: CreateMenuWithSelfMenuPromotionInput | null;
};

export type MenuItemWithSelfMenuPromotionUpdateV2Mutation = {
  menuItemWithSelfMenuPromotionUpdate?: {
    menuResponse?: {
      menu?: {
        id: string;
        gid: string;
        name: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        };
        isOptionSoldOut?: boolean | null;
        description?: {
          primary: string;
          thai?: string | null;
          english?: string | null;
        } | null;
        deliveryAvailable: boolean;
        selfPickupAvailable: boolean;
        offlineAvailable: boolean;
        price?: {
          exact?: number | null;
        } | null;
        selfPickupPrice?: {
          exact?: number | null;
        } | null;
        offlinePrice?: {
          exact?: number | null;
        } | null;
        recommended: boolean;
        deliveryAllow?: boolean | null;
        properties: Array<CoreMenuPropertyFieldsFragment & {
          values: Array<CoreMenuPropertyValueFieldsFragment>;
        }>;
        image?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        photo?: {
          id: string;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          largeUrl?: string | null;
        } | null;
        menuGroupIds: Array<string>;
        forbidOmxChange: boolean;
        availableStatus: TGenMenuStatus;
        appliedSelfMenuPromotion?: {
          id: string;
          delivery?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          selfPickup?: {
            discountPrice?: number | null;
            originalPrice?: number | null;
          } | null;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        incomingSelfMenuPromotion?: {
          id: string;
          discountPrice?: number | null;
          discountType: TGenSelfMenuPromotionDiscountType;
          discountAmount: number;
          startDate: number;
          endDate?: number | null;
          noExpired: boolean;
          enable: boolean;
          quota: number;
          limitPerUser: number;
          limitPerOrder: number;
        } | null;
        hideFromKelvra?: boolean | null;
        partnerMenuItemId?: string | null;
        nonVat?: boolean | null;
        outOfStock: boolean;
        unit?: {
          abbrName?: MultiLanguageFieldsFragment & {
            primary: string;
            thai?: string | null;
            english?: string | null;
          } | null;
          name: MultiLanguageFieldsFragment & {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
          unitCount?: number | null;
          unitId: string;
          unitSize?: number | null;
        } | null;
        refKey?: string | null;
        descriptionAutoTranslate?: {
          english?: string | null;
        } | null;
        nameAutoTranslate?: {
          english?: string | null;
        } | null;
        multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
      } | null;
    } | null;
  } | null;
};
export type MenuItemWithSelfMenuPromotionUpdateV2MutationVariables = {
  in?: UpdateMenuWithSelfMenuPromotionInput | null;
};

export type IsMenuItemCountExceedingQuery = {
  my: {
    IsMenuItemCountExceeding?: boolean | null;
  };
};
export type IsMenuItemCountExceedingQueryVariables = {
  userId: number;
  businessId: number;
  size: number;
};

export type GetMenuPropertiesQuery = {
  my: {
    business?: {
      menu?: {
        properties?: {
          data: Array<CoreMenuPropertyFieldsFragment & {
            values: Array<CoreMenuPropertyValueFieldsFragment>;
          }>;
          nextPage?: string | null;
        } | null;
      } | null;
    } | null;
  };
};
export type GetMenuPropertiesQueryVariables = {
  userId: number;
  businessId: number;
  page?: PageInput | null;
};

export type MenuPropertyCreateMutation = {
  menuPropertyCreate?: {
    property?: CoreMenuPropertyFieldsFragment & {
      values: Array<CoreMenuPropertyValueFieldsFragment>;
    } | null;
  } | null;
};
export type MenuPropertyCreateMutationVariables = {
  in?: CreateMenuPropertyInput | null;
};

export type MenuPropertyUpdateMutation = {
  menuPropertyUpdate?: {
    property?: CoreMenuPropertyFieldsFragment & {
      values: Array<CoreMenuPropertyValueFieldsFragment>;
    } | null;
  } | null;
};
export type MenuPropertyUpdateMutationVariables = {
  in?: UpdateMenuPropertyInput | null;
};

export type MenuPropertyDeleteMutation = {
  menuPropertyDelete?: {
    id: string;
  } | null;
};
export type MenuPropertyDeleteMutationVariables = {
  in?: DeleteMenuPropertyInput | null;
};

export type GetMenuPropertyByIdQuery = {
  my: {
    business?: {
      menu?: {
        property?: CoreMenuPropertyFieldsFragment & {
          values: Array<CoreMenuPropertyValueFieldsFragment>;
          menuItems: Array<CoreMenuItemFieldsInListFragment>;
        } | null;
      } | null;
    } | null;
  };
};
export type GetMenuPropertyByIdQueryVariables = {
  userId: number;
  businessId: number;
  id: string | number;
  menuBundleVisible?: boolean | null;
};

export type MenuItemInPropertyDeleteMutation = {
  menuItemInPropertyDelete?: {
    id: string;
  } | null;
};
export type MenuItemInPropertyDeleteMutationVariables = {
  in?: DeleteMenuItemInPropertyInput | null;
};

export type MenuItemInPropertyUpdateMutation = {
  menuItemInPropertyUpdate?: {
    id: string;
  } | null;
};
export type MenuItemInPropertyUpdateMutationVariables = {
  in?: UpdateMenuItemInPropertyInput | null;
};

export type MenuPropertyValueSetStockAvailabilitiesMutation = {
  menuPropertyValueSetStockAvailabilities?: {
    propertyValues: Array<MenuPropertyValueDtoFieldsFragment>;
  } | null;
};
export type MenuPropertyValueSetStockAvailabilitiesMutationVariables = {
  in: Array<SetStockAvailabilitiesInput>;
};

export type MenuPropertyValueSetStatusMutation = {
  menuPropertyValueSetStatus?: {
    propertyValues: Array<MenuPropertyValueDtoFieldsFragment>;
  } | null;
};
export type MenuPropertyValueSetStatusMutationVariables = {
  in: Array<SetMenuPropertyValueStatusInput>;
};

export type UpdateSelectAllMenuInGroupMutation = {
  updateSelectAllMenuInGroup?: {
    message?: string | null;
  } | null;
};
export type UpdateSelectAllMenuInGroupMutationVariables = {
  in?: UpdateSelectAllMenuInGroupInput | null;
};

export type GetMenuStatisticQuery = {
  my: {
    menu?: {
      statistics?: {
        numberOfMenuGroups: number;
        numberOfMenuGroupsWithoutItem: number;
        numberOfMenuItems: number;
        numberOfMenuItemsWithNoGroup: number;
      } | null;
    } | null;
  };
};
export type GetMenuStatisticQueryVariables = {
  userId: number;
  businessId: number;
};

export type GetSearchMenuItemsQuery = {
  my: {
    menu?: {
      itemsSearch?: {
        data: Array<CoreMenuItemFieldsInListFragment & {
          properties: Array<CoreMenuPropertyFieldsFragment & {
            values: Array<CoreMenuPropertyValueFieldsFragment>;
          }>;
        }>;
        nextPage?: string | null;
      } | null;
    } | null;
  };
};
export type GetSearchMenuItemsQueryVariables = {
  userId: number;
  businessId: number;
  menuItemsQuery?: MenuItemsQuery | null;
  itemsPage?: PageInput | null;
};

export type GetMenuItemsQuery = {
  my: {
    menu?: {
      items?: {
        data: Array<CoreMenuItemFieldsInListFragment>;
        nextPage?: string | null;
      } | null;
    } | null;
  };
};
export type GetMenuItemsQueryVariables = {
  userId: number;
  businessId: number;
  uncategorize?: boolean | null;
  excludeTerminated?: boolean | null;
  page?: PageInput | null;
};

export type GetAvailablePartnersQuery = {
  my: {
    menu?: {
      availablePartners?: Array<AvailablePartnerFragmentFragment> | null;
    } | null;
  };
};
export type GetAvailablePartnersQueryVariables = {
  userId: number;
  businessId: number;
};

export type GetItemsByPartnerIdQuery = {
  my: {
    menu?: {
      itemsByPartner?: Array<MenuItemPartnerFragmentFragment & {
        menuKeyword?: string | null;
      }> | null;
    } | null;
  };
};
export type GetItemsByPartnerIdQueryVariables = {
  userId: number;
  businessId: number;
  partnerId: string | number;
};

export type GetPartnerMenuItemWithGroupQuery = {
  my: {
    menu?: {
      comboItemsWithGroups?: Array<ComboItemsWithGroupFragment> | null;
    } | null;
  };
};
export type GetPartnerMenuItemWithGroupQueryVariables = {
  userId: number;
  businessId: number;
  partnerId: string | number;
};

export type SendDateRangeSummaryReportMutation = {
  sendDateRangeSummaryReport?: {
    success?: boolean | null;
  } | null;
};
export type SendDateRangeSummaryReportMutationVariables = {
  in?: DataRangeSummaryReportRequest | null;
};

export type UserAcceptDailyBalanceReportUpdateMutation = {
  userAcceptDailyBalanceReportUpdate?: UpdateUserSettingsFieldsFragment | null;
};
export type UserAcceptDailyBalanceReportUpdateMutationVariables = {
  in?: UpdateAcceptDailyBalanceReport | null;
};

export type UserSubscribeWeeklyReportUpdateMutation = {
  userSubscribeWeeklyReportUpdate?: UpdateUserSettingsFieldsFragment | null;
};
export type UserSubscribeWeeklyReportUpdateMutationVariables = {
  in?: UpdateSubscribeWeeklyReport | null;
};

export type UserSubscribeMonthlyReportUpdateMutation = {
  userSubscribeMonthlyReportUpdate?: UpdateUserSettingsFieldsFragment | null;
};
export type UserSubscribeMonthlyReportUpdateMutationVariables = {
  in?: UpdateSubscribeMonthlyReport | null;
};

export type ActiveCreditsQuery = {
  my: {
    activeCredits?: {
      remainingAmount?: number | null;
    } | null;
  };
};
export type ActiveCreditsQueryVariables = {
  userId: number;
  businessId: string;
};

export type AdStatusQuery = {
  my: {
    adStatus?: {
      adStatus?: TGenAdStatus | null;
      showAdCredit?: boolean | null;
    } | null;
  };
};
export type AdStatusQueryVariables = {
  userId: number;
  businessId: number;
};

export type BnplFormOfferQuery = {
  my: {
    bnplFormOffer?: {
      bannerStatus?: TGenBannerStatus | null;
      candidateId?: string | null;
      formUrl?: string | null;
    } | null;
  };
};
export type BnplFormOfferQueryVariables = {
  userId: number;
  businessId: number;
};

export type GetCoLendingCandidateQuery = {
  my: {
    loanBorrowerCandidate?: {
      id: string;
      status?: TGenStatus | null;
      latestActionCode?: TGenActionCode | null;
      estimatedCreditLine?: number | null;
      maskedNationalId?: string | null;
      name?: string | null;
    } | null;
  };
};
export type GetCoLendingCandidateQueryVariables = {
  userId: number;
  businessId: number;
};

export type FindOutstandingBalanceByBusinessIdQuery = {
  my: {
    findOutstandingBalanceByBusinessID?: {
      hasOutstandingBalance?: boolean | null;
      outstandingBalanceAmount?: number | null;
      dueDate?: number | null;
      refLink?: string | null;
    } | null;
  };
};
export type FindOutstandingBalanceByBusinessIdQueryVariables = {
  userId: number;
  in: FindOutstandingBalanceByBusinessIDQueryInput;
  hasFinancePermission: boolean;
};

export type GetLoanFinanceInfoQuery = {
  my: {
    loanFinanceInfo?: {
      shouldShowCashLoan?: boolean | null;
    } | null;
  };
};
export type GetLoanFinanceInfoQueryVariables = {
  userId: number;
  restaurantId: number;
};

export type GetShouldShowCashLoanQuery = {
  my: {
    shouldShowCashLoan?: {
      shouldShowCorviBKCashLoan?: boolean | null;
      shouldShowQTCashLoan?: boolean | null;
    } | null;
  };
};
export type GetShouldShowCashLoanQueryVariables = {
  userId: number;
  restaurantId: string;
};

export type LoanBorrowerCandidateV2Query = {
  my: {
    loanBorrowerCandidateV2?: {
      loanBorrowerCandidates: Array<{
        id: string;
        status?: TGenStatusV2 | null;
        latestActionCode?: TGenActionCode | null;
        maskedNationalId?: string | null;
        name?: string | null;
        hideBanner?: boolean | null;
        partnerType?: TGenPartnerType | null;
        offerId?: string | null;
        offerAmount?: number | null;
      }>;
    } | null;
  };
};
export type LoanBorrowerCandidateV2QueryVariables = {
  userId: number;
  businessId: number;
};

export type CreateCorviBkConsentMutation = {
  createCorviBKConsent?: {
    acceptedConsent?: {
      id: number;
      key: string;
      url?: string | null;
    } | null;
    errorStatus?: string | null;
  } | null;
};
export type CreateCorviBkConsentMutationVariables = {
  in: CreateCorviBKLoanConsentInput;
};

export type GetLoanQtOverdueOfferQuery = {
  my: {
    loanQtOverdueOffer?: {
      overdueOffers: Array<{
        offerId: string;
        externalRefId?: string | null;
        overdueAmount?: number | null;
        dueDate?: number | null;
        refLink?: string | null;
      }>;
      nextPageToken?: string | null;
    } | null;
  };
};
export type GetLoanQtOverdueOfferQueryVariables = {
  userId: number;
  businessId: number;
  pageSize: number;
};

export type GetLoanHistoryOverdueQuery = {
  my: {
    getLoanHistoryOverdue?: {
      loanHistoryOverdue: Array<{
        partnerType?: number | null;
        refID?: string | null;
        repaymentPlanID?: string | null;
      }>;
    } | null;
  };
};
export type GetLoanHistoryOverdueQueryVariables = {
  userId: number;
  businessId: string;
};

export type GetDigitalWalletStatusQuery = {
  my: {
    kym?: {
      registrationBanner?: TGenKymRegistrationStatus | null;
    } | null;
  };
};
export type GetDigitalWalletStatusQueryVariables = {
  userId: number;
  restaurantId: string;
};

export type GetAllEpaymentStatusQuery = {
  my: {
    gpContract?: GpContractFieldFragment | null;
    ePaymentAddendums?: GpContractFieldFragment | null;
    Contracts?: Array<GpContractFieldFragment> | null;
  };
};
export type GetAllEpaymentStatusQueryVariables = {
  userId: number;
  restaurantId: string;
};

export type RestaurantOnboardingUpdateMutation = {
  restaurantOnboardingUpdate?: {
    success?: boolean | null;
  } | null;
};
export type RestaurantOnboardingUpdateMutationVariables = {
  in?: UpdateRestaurantOnboardingInput | null;
};

export type GetRegionAddressQuery = {
  my: {
    regionAddress?: {
      street?: string | null;
      zipCode?: string | null;
      region?: RegionDtoFieldsFragment | null;
      city?: RegionDtoFieldsFragment | null;
      subDistrict?: RegionDtoFieldsFragment | null;
      district?: RegionDtoFieldsFragment | null;
    } | null;
  };
};
export type GetRegionAddressQueryVariables = {
  userId: number;
  in: RegionAddressInput;
};

export type GetGpContractVersionQuery = {
  my: {
    gpContractVersion?: {
      force_show_banner?: boolean | null;
      show_banner?: boolean | null;
    } | null;
  };
};
export type GetGpContractVersionQueryVariables = {
  userId: number;
  restaurantId: string;
  omxEmail: string;
  restaurantList?: Array<number> | null;
};

export type GpContractsQuery = {
  my: {
    business?: {
      gpContracts?: Array<{
        id: string;
        startTime?: number | null;
        endTime?: number | null;
        type: string;
        status: string;
      }> | null;
    } | null;
  };
};
export type GpContractsQueryVariables = {
  userId: number;
  businessId: number;
};

export type GetBusinessChecklistQuery = {
  my: {
    checklist?: {
      checked?: boolean | null;
      currentChecked?: number | null;
      totalChecklist?: number | null;
      details: Array<{
        id: string;
        type?: string | null;
        title?: {
          thai?: string | null;
          english?: string | null;
        } | null;
        tooltips?: {
          thai?: string | null;
          english?: string | null;
        } | null;
        bannerImgUrl?: string | null;
        checked?: boolean | null;
        currentStage?: number | null;
        required?: number | null;
        checklistGroup?: TGenChecklistGroup | null;
        rewards?: Array<{
          id: string;
          type?: string | null;
          title?: {
            thai?: string | null;
            english?: string | null;
          } | null;
          tooltips?: {
            thai?: string | null;
            english?: string | null;
          } | null;
          iconUrl?: string | null;
        }> | null;
        ctaDeeplink?: string | null;
        claimed?: boolean | null;
        claimedAt?: number | null;
      }>;
    } | null;
  };
};
export type GetBusinessChecklistQueryVariables = {
  userId: number;
  businessId: number;
  checklistGroup?: TGenChecklistGroup | null;
  checker?: string | null;
};

export type GetPosContractQuery = {
  my: {
    posContract?: {
      isSigningRequired?: boolean | null;
    } | null;
  };
};
export type GetPosContractQueryVariables = {
  userId: number;
  businessId: string;
};

export type GetPosSubscriptionRegistrationQuery = {
  my: {
    posSubscriptionRegistration?: {
      id: string;
      businessId: string;
      status?: string | null;
      creationTime?: number | null;
      updateTime?: number | null;
      billingInfo?: {
        id?: string | null;
        billingId?: string | null;
        name?: string | null;
        email?: string | null;
        phoneNo?: string | null;
        address?: string | null;
        deliveryAddress?: {
          id?: string | null;
          street?: string | null;
          subDistrict?: string | null;
          district?: string | null;
          province?: string | null;
          zipCode?: string | null;
        } | null;
      } | null;
      hwSubscriptionPackage?: {
        id: string;
        globalId?: string | null;
        title?: string | null;
        description?: string | null;
        active?: boolean | null;
        photo?: PhotoFragmentFragment | null;
        alternativePhoto?: PhotoFragmentFragment | null;
        seq?: number | null;
        price?: number | null;
        vatIncluded?: boolean | null;
        type?: string | null;
      } | null;
      swSubscriptionPackage?: {
        id: string;
        globalId?: string | null;
        title?: string | null;
        description?: string | null;
        active?: boolean | null;
        photo?: PhotoFragmentFragment | null;
        seq?: number | null;
        price?: number | null;
        vatIncluded?: boolean | null;
        type?: string | null;
      } | null;
      allowToChangeSwPackage?: boolean | null;
      allowToChangeSwPackageDuration?: number | null;
    } | null;
  };
};
export type GetPosSubscriptionRegistrationQueryVariables = {
  userId: number;
  businessId: string;
};

export type GetPosSubscriptionStatusQuery = {
  my: {
    posSubscriptionRegistration?: {
      statusLogs?: Array<{
        status: string;
        createdTime?: number | null;
      }> | null;
    } | null;
  };
};
export type GetPosSubscriptionStatusQueryVariables = {
  userId: number;
  businessId: string;
};

export type MyPreChatQuery = {
  my: {
    preChat?: {
      reportRider?: Array<{
        key: string;
        value?: string | null;
      }> | null;
    } | null;
  };
};
export type MyPreChatQueryVariables = {
  userId: number;
  foodOrderId: number;
};

export type GetMyPreChatReportClaimQuery = {
  my: {
    preChat?: {
      reportClaim?: {
        orderStatusLog: Array<{
          oldStatus?: string | null;
          newStatus?: string | null;
          changedTime?: number | null;
        }>;
        data: Array<{
          key: string;
          value?: string | null;
        }>;
      } | null;
    } | null;
  };
};
export type GetMyPreChatReportClaimQueryVariables = {
  userId: number;
  foodOrderId: number;
};

export type SearchOrdersByShortIdQuery = {
  my: {
    searchOrdersByShortId?: {
      data: Array<{
        foodOrder?: ShortOnlineOrderDetailFieldsFragment | null;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type SearchOrdersByShortIdQueryVariables = {
  userId: number;
  in: OrdersByShortIdInput;
};

export type OrderNotificationSoundUpdateMutation = {
  orderNotificationSoundUpdate?: {
    orderNotificationSound?: string | null;
  } | null;
};
export type OrderNotificationSoundUpdateMutationVariables = {
  in?: UpdateOrderNotificationSoundInput | null;
};

export type GetComplainDetailQuery = {
  my: {
    complainDetail?: {
      guiltType?: string | null;
      imageUrls: Array<string>;
      noteToMerchant?: string | null;
      merchantDeductedTime?: number | null;
      isAppealable?: boolean | null;
      appealableUntil?: number | null;
      complainedTime?: number | null;
      revenueAmount?: number | null;
      orderId?: string | null;
      roamlyOrderId: string;
      remedy: Array<{
        status?: TGenAppealableComplainDetailRemedyStatus | null;
        actionTime?: number | null;
        amount?: number | null;
      }>;
      caseId?: string | null;
    } | null;
  };
};
export type GetComplainDetailQueryVariables = {
  userId: number;
  orderId: string;
};

export type GetComplainsQuery = {
  my: {
    complains?: {
      data: Array<{
        roamlyOrderId: string;
        guiltType?: string | null;
        complainedTime?: number | null;
        appealedStatus?: TGenComplainAppealStatus | null;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetComplainsQueryVariables = {
  userId: number;
  in: ComplainsInput;
};

export type GetOrdersForSupportQuery = {
  my: {
    ordersForSupport?: {
      data: Array<{
        foodOrder?: OnlineOrderDetailFieldsFragment | null;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetOrdersForSupportQueryVariables = {
  userId: number;
  in: OrdersForSupportInput;
};

export type EnrollDeviceMutation = {
  enrollDevice?: {
    id: string;
  } | null;
};
export type EnrollDeviceMutationVariables = {
  in?: enrollDeviceInput | null;
};

export type GetNotificationSoundQuery = {
  my: {
    business?: {
      dpqInformation?: {
        notificationSettings?: {
          continuousVoiceNotificationEnabled?: boolean | null;
        } | null;
      } | null;
    } | null;
  };
};
export type GetNotificationSoundQueryVariables = {
  userId: number;
  restaurantId: number;
};

export type UpdateNotificationSoundMutation = {
  voiceNotificationUpdate?: {
    restaurantId: number;
    continuousVoiceNotificationEnabled: boolean;
  } | null;
};
export type UpdateNotificationSoundMutationVariables = {
  in: UpdateVoiceNotificationInput;
};

export type GetNotReadyToPickUpOrdersQuery = {
  my: {
    merchantPerformance?: {
      notReadyToPickUpOrders?: {
        foodOrderIds: Array<number>;
      } | null;
    } | null;
  };
};
export type GetNotReadyToPickUpOrdersQueryVariables = {
  userId: number;
  businessId: string | number;
  request?: MetricRequest | null;
};

export type GetOnlineOrderDetailByIdQuery = {
  my: {
    business?: {
      order?: {
        onlineOrderDetail?: {
          foodOrder?: OnlineOrderDetailFieldsFragment | null;
        } | null;
      } | null;
    } | null;
  };
};
export type GetOnlineOrderDetailByIdQueryVariables = {
  userId: number;
  businessId: number;
  orderId: number;
};

export type UpdateFoodOrderItemMutation = {
  updateFoodOrderItem?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
  } | null;
};
export type UpdateFoodOrderItemMutationVariables = {
  in?: UpdateFoodOrderItemInput | null;
};

export type OrderStatusChangedTimeQuery = {
  my: {
    orderStatusChangedTime?: {
      changedTime?: number | null;
    } | null;
  };
};
export type OrderStatusChangedTimeQueryVariables = {
  userId: number;
  businessId: number;
  orderId: number;
  newOrderStatus: string;
};

export type GetReadyToPickupOnlineOrderDetailByIdQuery = {
  my: {
    business?: {
      order?: {
        onlineOrderDetail?: {
          foodOrder?: {
            updatedTime?: number | null;
            orderStatus: string;
            driverConfirmedTime?: number | null;
            driverArrivedTime?: number | null;
            orderReadyToPickUpTime?: number | null;
            orderReadyToPickUpUntilTime?: number | null;
          } | null;
        } | null;
      } | null;
    } | null;
  };
};
export type GetReadyToPickupOnlineOrderDetailByIdQueryVariables = {
  userId: number;
  businessId: number;
  orderId: number;
};

export type UpdateFoodOrderItemV2Mutation = {
  updateFoodOrderItemV2?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
    message?: string | null;
  } | null;
};
export type UpdateFoodOrderItemV2MutationVariables = {
  in?: UpdateFoodOrderItemInput | null;
};

export type GetRtpBarcodeQuery = {
  my: {
    business?: {
      order?: {
        rtpBarcode?: string | null;
      } | null;
    } | null;
  };
};
export type GetRtpBarcodeQueryVariables = {
  userId: number;
  businessId: number;
  orderId: number;
};

export type GetOrderHistoryQuery = {
  my: {
    ordersHistory?: {
      data: Array<{
        foodOrder?: OnlineOrderDetailFieldsFragment | null;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetOrderHistoryQueryVariables = {
  userId: number;
  ordersHistoryInput: OrdersHistoryInput;
};

export type GetOrderStatisticsQuery = {
  my: {
    ordersStatistics?: {
      revenue: number;
      cashRevenue: number;
      epaymentRevenue: number;
      numberOfFinishOrder: number;
      numberOfCancelledOrder: number;
    } | null;
  };
};
export type GetOrderStatisticsQueryVariables = {
  userId: number;
  orderStatisticsInput: OrdersStatisticsInput;
};

export type CancelledOrderMarkAsReadMutation = {
  cancelledOrderMarkAsRead?: {
    data?: {
      foodOrder?: OnlineOrderDetailFieldsFragment | null;
    } | null;
  } | null;
};
export type CancelledOrderMarkAsReadMutationVariables = {
  in: CancelledOrderMarkAsReadInput;
};

export type GetOrderCompensationQuery = {
  my: {
    business?: {
      order?: {
        compensation?: {
          source?: string | null;
          requestor?: string | null;
          reason?: string | null;
        } | null;
      } | null;
    } | null;
  };
};
export type GetOrderCompensationQueryVariables = {
  userId: number;
  businessId: number;
  orderId: number;
  locale?: string | null;
};

export type GetOrdersByIdsQuery = {
  my: {
    ordersByIds?: {
      data: Array<{
        foodOrder?: OnlineOrderDetailFieldsFragment | null;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetOrdersByIdsQueryVariables = {
  userId: number;
  in: OrdersByIdsInput;
};

export type EditOrderSummaryQuery = {
  my: {
    getEditOrderSummary?: {
      unavailableMinimumPurchasePromotions: Array<{
        name?: string | null;
        minimumPurchase?: number | null;
      }>;
      unavailableCoupons: Array<{
        name?: string | null;
        minimumPurchase?: number | null;
        category?: string | null;
      }>;
      unavailablePromotionItems: Array<{
        name?: string | null;
        minimumPurchase?: number | null;
        isExcludePromotion?: boolean | null;
      }>;
      isValidEditPrice: boolean;
      minimumPurchase?: number | null;
      oldSubTotalPrice?: number | null;
      newSubTotalPrice?: number | null;
      oldTotalPriceWithDeliveryFee?: number | null;
      newTotalPriceWithDeliveryFee?: number | null;
      items: Array<{
        name: string;
        unitPrice: number;
        totalPrice: number;
        totalOriginalPrice?: number | null;
        originalPrice?: number | null;
        memo?: string | null;
        menuItemId?: number | null;
        menuItemGid?: string | null;
        quantity: number;
      }>;
      additionalItems: Array<{
        name: string;
        unitPrice: number;
      }>;
      promotionItems: Array<{
        name: string;
        unitPrice: number;
        totalPrice: number;
        totalOriginalPrice?: number | null;
        originalPrice?: number | null;
        memo?: string | null;
        quantity: number;
        promotionId: number;
      }>;
      structuredOrderItems: Array<{
        name: string;
        unitPrice: number;
        totalPrice: number;
        totalOriginalPrice?: number | null;
        originalPrice?: number | null;
        memo?: string | null;
        menuItemId?: number | null;
        menuItemGid?: string | null;
        quantity: number;
        options: Array<{
          name: string;
          displayName?: string | null;
          values: Array<{
            name: string;
            displayName?: string | null;
            additionalPrice?: number | null;
          }>;
        }>;
      }>;
    } | null;
  };
};
export type EditOrderSummaryQueryVariables = {
  userId: number;
  in?: EditOrderSummaryInput | null;
};

export type GetOrderCountQuery = {
  my: {
    orderCount?: {
      CREATED: number;
      CANCELED: number;
    } | null;
  };
};
export type GetOrderCountQueryVariables = {
  userId: number;
  businessIds?: Array<number> | null;
};

export type RecentOrdersQuery = {
  my: {
    recentOrders?: {
      data: Array<{
        foodOrder?: OnlineOrderDetailFieldsFragment | null;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type RecentOrdersQueryVariables = {
  userId: number;
  in: RecentOrdersInput;
};

export type GetOrderListQuery = {
  my: {
    recentOrders?: {
      data: Array<{
        foodOrder?: ShortOnlineOrderDetailFieldsFragment | null;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetOrderListQueryVariables = {
  userId: number;
  in: RecentOrdersInput;
};

export type OrderMarkAsReadMutation = {
  orderMarkAsRead?: {
    void?: boolean | null;
  } | null;
};
export type OrderMarkAsReadMutationVariables = {
  in?: OrderMarkAsReadInput | null;
};

export type DineInOrderAcceptAddItemsMutation = {
  dineInOrderAcceptAddItems?: {
    data?: {
      foodOrder?: OnlineOrderDetailFieldsFragment | null;
    } | null;
  } | null;
};
export type DineInOrderAcceptAddItemsMutationVariables = {
  in?: DineInOrderAcceptAddItemsInput | null;
};

export type ForceFinishCkOrderMutation = {
  cloudKitchenOrderForceFinish?: {
    void?: boolean | null;
  } | null;
};
export type ForceFinishCkOrderMutationVariables = {
  in?: CloudKitchenOrderForceFinishInput | null;
};

export type OrderStatusMarkInProgressMutation = {
  orderStatusMarkInProgress?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
  } | null;
};
export type OrderStatusMarkInProgressMutationVariables = {
  in?: OrderStatusMarkInProgressInput | null;
};

export type OrderStatusMarkReadyToPickUpMutation = {
  orderStatusMarkReadyToPickUp?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
  } | null;
};
export type OrderStatusMarkReadyToPickUpMutationVariables = {
  in?: OrderStatusMarkReadyToPickUpInput | null;
};

export type OrderStatusMarkFinishMutation = {
  orderStatusMarkFinish?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
  } | null;
};
export type OrderStatusMarkFinishMutationVariables = {
  in?: OrderStatusMarkFinishInput | null;
};

export type OrderStatusMarkCanceledOwnerMutation = {
  orderStatusMarkCanceledOwner?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
  } | null;
};
export type OrderStatusMarkCanceledOwnerMutationVariables = {
  in?: OrderStatusMarkCanceledOwnerInput | null;
};

export type CreateTestOrderMutation = {
  createTestOrder?: {
    data?: {
      foodOrder?: {
        id: number;
      } | null;
    } | null;
  } | null;
};
export type CreateTestOrderMutationVariables = {
  in?: CreateTestOrderInput | null;
};

export type OrderStatusMarkCanceledOwnerV2Mutation = {
  orderStatusMarkCanceledOwnerV2?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
    message?: string | null;
  } | null;
};
export type OrderStatusMarkCanceledOwnerV2MutationVariables = {
  in?: OrderStatusMarkCanceledOwnerInput | null;
};

export type OrderStatusMarkFinishV2Mutation = {
  orderStatusMarkFinishV2?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
    message?: string | null;
  } | null;
};
export type OrderStatusMarkFinishV2MutationVariables = {
  in?: OrderStatusMarkFinishInput | null;
};

export type OrderStatusMarkReadyToPickUpV2Mutation = {
  orderStatusMarkReadyToPickUpV2?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
    message?: string | null;
  } | null;
};
export type OrderStatusMarkReadyToPickUpV2MutationVariables = {
  in?: OrderStatusMarkReadyToPickUpInput | null;
};

export type OrderStatusMarkInProgressV2Mutation = {
  orderStatusMarkInProgressV2?: {
    foodOrder?: OnlineOrderDetailFieldsFragment | null;
    message?: string | null;
  } | null;
};
export type OrderStatusMarkInProgressV2MutationVariables = {
  in?: OrderStatusMarkInProgressInput | null;
};

export type OrderMarkAsPrintMutation = {
  orderMarkAsPrint?: {
    printTime?: number | null;
  } | null;
};
export type OrderMarkAsPrintMutationVariables = {
  in?: OrderMarkAsPrintInput | null;
};

export type GetUserConsentsQuery = {
  my: {
    userTermsAndConditions?: Array<{
      consentId?: number | null;
      consentKey: string;
      value?: boolean | null;
      shouldShow: boolean;
      latestConsent?: {
        id: number;
        link: string;
      } | null;
    }> | null;
  };
};
export type GetUserConsentsQueryVariables = {
  userId: number;
  consentKeys: Array<string>;
  locale?: string | null;
};

export type AcceptConsentMutation = {
  userTermsAndConditionsCreate?: {
    acceptedConsent?: {
      id: number;
    } | null;
  } | null;
};
export type AcceptConsentMutationVariables = {
  in?: CreateUserTermsAndConditionsInput | null;
};

export type VerifyUserCodeMutation = {
  userCodeVerification?: {
    success?: boolean | null;
  } | null;
};
export type VerifyUserCodeMutationVariables = {
  code: string;
};

export type GetUserConnectionQuery = {
  my: {
    userConnectionDetail?: {
      zelConnect?: boolean | null;
    } | null;
  };
};
export type GetUserConnectionQueryVariables = {
  userId: number;
};

export type GetUserDeletionPolicyQuery = {
  my: {
    userDeletionPolicy?: {
      data?: string | null;
    } | null;
  };
};
export type GetUserDeletionPolicyQueryVariables = {
  userId: number;
};

export type RequestDeleteUserByOtpMutation = {
  userRequestOTPForDeletionWithPhone?: {
    void?: boolean | null;
  } | null;
};
export type RequestDeleteUserByOtpMutationVariables = {
  count?: number | null;
};

export type UserDeletionWithPasswordMutation = {
  userDeletionWithPassword?: {
    success?: boolean | null;
  } | null;
};
export type UserDeletionWithPasswordMutationVariables = {
  in?: UserDeletionWithPasswordInput | null;
};

export type ValidateDeleteUserByOtpMutation = {
  userValidateOTPForDeletionWithPhone?: {
    void?: boolean | null;
  } | null;
};
export type ValidateDeleteUserByOtpMutationVariables = {
  in?: UserValidateOTPForDeletionWithPhoneInput | null;
};

export type GetUserSettingsQuery = {
  my: {
    userSettings?: {
      id: number;
      name?: string | null;
      email?: string | null;
      phoneNumber?: {
        number: string;
      } | null;
      testingMode: boolean;
      subscribeMonthlyReport: boolean;
      subscribeWeeklyReport: boolean;
      acceptDailyBalanceReport: boolean;
      emailVerifiedTime?: number | null;
      shouldChangePassword: boolean;
      orderNotificationSound?: string | null;
      deletionRequestTime?: number | null;
    } | null;
  };
};
export type GetUserSettingsQueryVariables = {
  userId: number;
};

export type UserAccountUpdateMutation = {
  userAccountUpdate?: UpdateUserSettingsFieldsFragment | null;
};
export type UserAccountUpdateMutationVariables = {
  in?: UpdateAccountRequest | null;
};

export type UserTestingModeUpdateMutation = {
  userTestingModeUpdate?: UpdateUserSettingsFieldsFragment | null;
};
export type UserTestingModeUpdateMutationVariables = {
  in?: UpdateTestingModeRequest | null;
};

export type UserSettingPhoneNumberUpdateMutation = {
  userSettingPhoneNumberUpdate?: {
    success?: boolean | null;
    message?: string | null;
  } | null;
};
export type UserSettingPhoneNumberUpdateMutationVariables = {
  in?: UpdateUserSettingPhoneNumberInput | null;
};

export type UserChangeEmailMutation = {
  userChangeEmail?: {
    success?: boolean | null;
  } | null;
};
export type UserChangeEmailMutationVariables = {
  in: ChangeEmailInput;
};

export type UserChangePasswordMutation = {
  userChangePassword?: {
    success?: boolean | null;
  } | null;
};
export type UserChangePasswordMutationVariables = {
  in: ChangePasswordInput;
};

export type GetConsentPdpaAgreementQuery = {
  my: {
    consent?: {
      consents?: {
        data: Array<{
          id: number;
          key: string;
          title: string;
          detail?: string | null;
          summary?: string | null;
          rejectText?: string | null;
          creationTime?: {
            iso?: string | null;
            full?: string | null;
            timePassed?: string | null;
          } | null;
          delationTime?: number | null;
        }>;
      } | null;
    } | null;
  };
};
export type GetConsentPdpaAgreementQueryVariables = {
  userId: number;
  locale?: TGenLocale | null;
};

export type GetUserConsentPdpaQuery = {
  my: {
    consent?: {
      userConsents?: {
        data: Array<{
          id: number;
          key: string;
          accepted?: boolean | null;
          creationTime?: number | null;
        }>;
      } | null;
    } | null;
  };
};
export type GetUserConsentPdpaQueryVariables = {
  userId: number;
  userConsentInput: UserConsentInput;
};

export type CreateUserConsentPdpaMutation = {
  userConsentCreate?: {
    data: Array<{
      id: number;
      key: string;
      accepted?: boolean | null;
      creationTime?: number | null;
    }>;
  } | null;
};
export type CreateUserConsentPdpaMutationVariables = {
  in: CreateUserConsentsInput;
};

export type PermissionGroupsQuery = {
  permissions?: Array<{
    titleEN: string;
    titleTH: string;
    permissions: Array<{
      code: string;
      descEN: string;
      descTH: string;
    }>;
  }> | null;
};
export type PermissionGroupsQueryVariables = Record<string, never>;

export type NamespaceQueryQuery = {
  my: {
    namespaces?: {
      data: Array<{
        id: string;
        permissions: Array<string>;
        namespace: {
          id: string;
          name?: string | null;
        };
        employee?: {
          roleName?: string | null;
        } | null;
        businesses: {
          data: Array<BusinessListFieldsInNamespaceFragment>;
          nextPage?: string | null;
        };
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type NamespaceQueryQueryVariables = {
  userId: number;
  token?: string | null;
};

export type GetBusinessesByNamespaceIdQuery = {
  my: {
    namespace?: {
      businesses: {
        data: Array<BusinessListFieldsInNamespaceFragment>;
        nextPage?: string | null;
      };
    } | null;
  };
};
export type GetBusinessesByNamespaceIdQueryVariables = {
  userId: number;
  id: string | number;
  businessPage?: PageInput | null;
};

export type LoadAllBusinessQueryQuery = {
  my: {
    namespace?: {
      id: string;
      businesses: {
        data: Array<LoadAllBusinessInNamespaceFragment>;
        nextPage?: string | null;
      };
    } | null;
  };
};
export type LoadAllBusinessQueryQueryVariables = {
  userId: number;
  id: string | number;
  size: number;
};

export type EmployeeQueryQuery = {
  my: {
    namespace?: {
      id: string;
      employees: {
        data: Array<{
          userId: number;
          name: string;
          role?: {
            id: string;
            name: string;
          } | null;
          roleName?: string | null;
          email?: string | null;
          phone?: string | null;
          userEmail?: string | null;
          userPhone?: string | null;
          pinDisabled?: boolean | null;
          businesses: {
            data: Array<{
              businessId: number;
              businessChecker?: string | null;
              businessName: string;
              businessBranch?: string | null;
            }>;
            nextPage?: string | null;
          };
        }>;
        nextPage?: string | null;
      };
    } | null;
  };
};
export type EmployeeQueryQueryVariables = {
  userId: number;
  id: string | number;
  token?: string | null;
  businessSize?: number | null;
};

export type PendingEmployeesQueryQuery = {
  my: {
    namespace?: {
      id: string;
      pendingEmployees: {
        data: Array<{
          id: string;
          name: string;
          role?: {
            id: string;
            name: string;
          } | null;
          roleName?: string | null;
          email?: string | null;
          phone?: string | null;
          userEmail?: string | null;
          userPhone?: string | null;
          businesses: {
            data: Array<{
              businessId: number;
              businessChecker?: string | null;
              businessName: string;
              businessBranch?: string | null;
            }>;
            nextPage?: string | null;
          };
        }>;
        nextPage?: string | null;
      };
    } | null;
  };
};
export type PendingEmployeesQueryQueryVariables = {
  userId: number;
  id: string | number;
  token?: string | null;
};

export type UpdateBusinessMutation = {
  employeeUpdate?: {
    employee?: {
      userId: number;
      name: string;
      role?: {
        id: string;
        name: string;
      } | null;
      roleName?: string | null;
      email?: string | null;
      phone?: string | null;
      userEmail?: string | null;
      userPhone?: string | null;
      pinDisabled?: boolean | null;
      businesses: {
        data: Array<{
          businessId: number;
          businessChecker?: string | null;
          businessName: string;
          businessBranch?: string | null;
        }>;
        nextPage?: string | null;
      };
    } | null;
  } | null;
};
export type UpdateBusinessMutationVariables = {
  namespaceId: string;
  userId: number;
  name?: string | null;
  roleId?: string | null;
  email?: string | null;
  phone?: string | null;
  pin?: string | null;
};

export type AddEmployeeBusinessMutation = {
  employeeAddBusinesses?: {
    void?: boolean | null;
  } | null;
};
export type AddEmployeeBusinessMutationVariables = {
  namespaceId: string;
  userId: number;
  businessIds: Array<number>;
};

export type RemoveEmployeeBusinessMutation = {
  employeeRemoveBusinesses?: {
    void?: boolean | null;
  } | null;
};
export type RemoveEmployeeBusinessMutationVariables = {
  namespaceId: string;
  userId: number;
  businessIds: Array<number>;
};

export type EmployeeInviteMutation = {
  employeeInvite?: {
    existingUser?: boolean | null;
    invitationType?: string | null;
  } | null;
};
export type EmployeeInviteMutationVariables = {
  in?: InviteEmployeeInput | null;
};

export type RemoveEmployeeMutation = {
  employeeDelete?: {
    void?: boolean | null;
  } | null;
};
export type RemoveEmployeeMutationVariables = {
  namespaceId: string;
  userId: number;
};

export type NamespaceRolesQueryQuery = {
  my: {
    namespace?: {
      id: string;
      roles: {
        data: Array<RoleFragment>;
        nextPage?: string | null;
      };
    } | null;
  };
};
export type NamespaceRolesQueryQueryVariables = {
  userId: number;
  id: string | number;
  token?: string | null;
};

export type EditNamespaceNameMutation = {
  namespaceUpdate?: {
    void?: boolean | null;
  } | null;
};
export type EditNamespaceNameMutationVariables = {
  in?: UpdateNamespaceInput | null;
};

export type ReinviteEmployeeMutation = {
  employeeReInvite?: {
    void?: boolean | null;
  } | null;
};
export type ReinviteEmployeeMutationVariables = {
  namespaceId: string;
  pendingEmployeeId: string;
};

export type RandomPinQuery = {
  my: {
    userId?: number | null;
    namespace?: {
      randomPin?: {
        pin: string;
      } | null;
    } | null;
  };
};
export type RandomPinQueryVariables = {
  userId: number;
  id: string | number;
};

export type EmployeeCheckPinMutation = {
  employeeCheckPin?: {
    valid: boolean;
  } | null;
};
export type EmployeeCheckPinMutationVariables = {
  namespaceId: string;
  pin: string;
};

export type LoadAllPosBusinessQueryQuery = {
  my: {
    namespace?: {
      id: string;
      businesses: {
        data: Array<LoadAllBusinessInNamespaceFragment>;
        nextPage?: string | null;
      };
    } | null;
  };
};
export type LoadAllPosBusinessQueryQueryVariables = {
  userId: number;
  id: string | number;
  size: number;
};

export type UpdateEmployeePinMutation = {
  employeeUpdate?: {
    employee?: {
      userId: number;
      name: string;
      role?: {
        id: string;
        name: string;
      } | null;
      roleName?: string | null;
      email?: string | null;
      phone?: string | null;
      userEmail?: string | null;
      userPhone?: string | null;
      pinDisabled?: boolean | null;
      businesses: {
        data: Array<{
          businessId: number;
          businessChecker?: string | null;
          businessName: string;
          businessBranch?: string | null;
        }>;
        nextPage?: string | null;
      };
    } | null;
  } | null;
};
export type UpdateEmployeePinMutationVariables = {
  namespaceId: string;
  userId: number;
  pin?: string | null;
};

export type RoleCreateMutation = {
  roleCreate?: {
    role?: RoleFragment | null;
  } | null;
};
export type RoleCreateMutationVariables = {
  in?: AddRoleInput | null;
};

export type RoleUpdateMutation = {
  roleUpdate?: {
    role?: RoleFragment | null;
  } | null;
};
export type RoleUpdateMutationVariables = {
  in?: UpdateRoleInput | null;
};

export type RoleDeleteMutation = {
  roleDelete?: {
    void?: boolean | null;
  } | null;
};
export type RoleDeleteMutationVariables = {
  in?: DeleteRoleInput | null;
};

export type GetPermissionsInNamespacesQuery = {
  my: {
    namespaces?: {
      data: Array<{
        id: string;
        permissions: Array<string>;
      }>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetPermissionsInNamespacesQueryVariables = {
  userId: number;
  page?: PageInput | null;
};

export type EmployeeLeaveMutation = {
  employeeLeave?: {
    void?: boolean | null;
  } | null;
};
export type EmployeeLeaveMutationVariables = {
  in?: LeaveEmployeeInput | null;
};

export type PermissionNamespaceQuery = {
  my: {
    namespace?: {
      permissions?: Array<string> | null;
    } | null;
  };
};
export type PermissionNamespaceQueryVariables = {
  userId: number;
  id: string | number;
};

export type GetCSatSurveyQuery = {
  my: {
    survey?: {
      businessId?: number | null;
      checkCSATQuestions?: {
        isSurveyNeeded: boolean;
      } | null;
      getCSATQuestions?: {
        questions: Array<{
          questionId: string;
          name: string;
          isFirst?: boolean | null;
          isRequired?: boolean | null;
          questionType: string;
          choices: Array<{
            choiceId: string;
            name?: string | null;
            seq?: number | null;
            hasTextBox?: boolean | null;
            placeholderTextBox?: string | null;
            nextQuestion?: string | null;
          }>;
        }>;
        totalQuestion: number;
      } | null;
    } | null;
  };
};
export type GetCSatSurveyQueryVariables = {
  userId: number;
  businessId: number;
};

export type RecordCsatAnswersMutation = {
  recordCSATAnswers?: {
    state?: string | null;
  } | null;
};
export type RecordCsatAnswersMutationVariables = {
  in?: AnswersRequest | null;
};

export type GetInsightAlertQuery = {
  my: {
    insightAlertPopup?: {
      businessId?: number | null;
      id: string;
      title?: string | null;
      description?: string | null;
      imageUrl?: string | null;
      type: TGenInsightType;
      primaryAction?: {
        label?: string | null;
        actionType?: TGenActionType | null;
        survey?: boolean | null;
        url?: string | null;
      } | null;
      secondaryAction?: {
        label?: string | null;
        actionType?: TGenActionType | null;
      } | null;
      tracking?: {
        name?: string | null;
        custom?: {
          type?: string | null;
        } | null;
      } | null;
    } | null;
  };
};
export type GetInsightAlertQueryVariables = {
  userId: number;
  in: InsightAlertInput;
};

export type GetNoticePopupQuery = {
  my: {
    popup?: {
      popups: Array<{
        popupId: string;
        titleThai?: string | null;
        titleEnglish?: string | null;
        contentThai?: string | null;
        contentEnglish?: string | null;
        gpContractId?: string | null;
        businessIds?: Array<number> | null;
      }>;
    } | null;
  };
};
export type GetNoticePopupQueryVariables = {
  userId: number;
  popupInput: PopupInput;
};

export type RecordPopupActionMutation = {
  recordPopupAction?: {
    isSuccess: boolean;
    errorMessages?: Array<string> | null;
  } | null;
};
export type RecordPopupActionMutationVariables = {
  in: RecordPopupActionRequest;
};

export type GetPartnerComboPromotionConfigQuery = {
  my: {
    comboPromotion?: Array<{
      partnerName: string;
      name?: {
        th?: string | null;
        en?: string | null;
      } | null;
      description?: {
        th?: string | null;
        en?: string | null;
      } | null;
      keywordItem?: {
        th?: string | null;
        en?: string | null;
      } | null;
      keywordMenuItem?: {
        th?: string | null;
        en?: string | null;
      } | null;
      keywordMenuGroup?: {
        th?: string | null;
        en?: string | null;
      } | null;
      logoImage?: string | null;
      popupImage?: string | null;
      popupHeaderText?: {
        th?: string | null;
        en?: string | null;
      } | null;
      popupBodyText?: {
        th?: string | null;
        en?: string | null;
      } | null;
      additionalMenuDescription?: {
        th?: string | null;
        en?: string | null;
      } | null;
      enabled?: boolean | null;
    }> | null;
  };
};
export type GetPartnerComboPromotionConfigQueryVariables = {
  userId: number;
};

export type GetMinimumPurchasePromotionQuery = {
  my: {
    promotion?: {
      minimumPurchasePromotions?: {
        data: Array<MinimumPurchasePromotionFragmentFragment>;
      } | null;
    } | null;
  };
};
export type GetMinimumPurchasePromotionQueryVariables = {
  userId: number;
  businessId: string | number;
  pageNumber?: number | null;
  status: string;
};

export type GetNumberOfMinimumPurchasePromotionQuery = {
  my: {
    promotion?: {
      minimumPurchasePromotions?: {
        numberOfEntities: number;
      } | null;
    } | null;
  };
};
export type GetNumberOfMinimumPurchasePromotionQueryVariables = {
  userId: number;
  businessId: string | number;
  pageNumber?: number | null;
  status: string;
};

export type MinimumPurchasePromotionsCreateMutation = {
  minimumPurchasePromotionsCreate?: MinimumPurchasePromotionFragmentFragment | null;
};
export type MinimumPurchasePromotionsCreateMutationVariables = {
  in?: CreatePromotionInput | null;
};

export type MinimumPurchasePromotionsUpdateStatusMutation = {
  minimumPurchasePromotionsUpdateStatus?: {
    void?: boolean | null;
  } | null;
};
export type MinimumPurchasePromotionsUpdateStatusMutationVariables = {
  id: string | number;
  status: string;
};

export type MinimumPurchasePromotionsUpdateMutation = {
  minimumPurchasePromotionsUpdate?: MinimumPurchasePromotionFragmentFragment | null;
};
export type MinimumPurchasePromotionsUpdateMutationVariables = {
  in?: UpdatePromotionInput | null;
};

export type GetRoamlyPromotionsQuery = {
  my: {
    promotion?: {
      roamlyPromotions?: {
        items: Array<RoamlyPromotionFragmentFragment>;
        nextPage?: string | null;
      } | null;
    } | null;
  };
};
export type GetRoamlyPromotionsQueryVariables = {
  userId: number;
  businessId: string | number;
  token?: string | null;
  status: TGenRoamlyPromotionStatusFilter;
};

export type SetRoamlyPromotionOutOfStockMutation = {
  qxPromotionUpdateStatusOutOfStock?: {
    businessId: string;
  } | null;
};
export type SetRoamlyPromotionOutOfStockMutationVariables = {
  in?: UpdateQxPromotionStatusOutOfStockInput | null;
};

export type CreateSelfPromotionMutation = {
  selfPromotionCreate?: {
    promotionId?: string | null;
  } | null;
};
export type CreateSelfPromotionMutationVariables = {
  in?: CreateSelfPromotionInput | null;
};

export type UpdateSelfPromotionMutation = {
  selfPromotionUpdate?: {
    promotionId?: string | null;
  } | null;
};
export type UpdateSelfPromotionMutationVariables = {
  in?: UpdateSelfPromotionInput | null;
};

export type UpdateSelfPromotionStatusMutation = {
  selfPromotionUpdateStatus?: {
    promotionId?: string | null;
  } | null;
};
export type UpdateSelfPromotionStatusMutationVariables = {
  in?: UpdateSelfPromotionStatusInput | null;
};

export type DeleteSelfPromotionMutation = {
  selfPromotionDelete?: {
    promotionId?: string | null;
  } | null;
};
export type DeleteSelfPromotionMutationVariables = {
  in?: DeleteSelfPromotionInput | null;
};

export type MenuItemCreateComboPromotionMutation = {
  menuItemCreateComboPromotion?: {
    menuItem?: CoreMenuItemFieldsInListFragment | null;
  } | null;
};
export type MenuItemCreateComboPromotionMutationVariables = {
  in?: CreateMenuComboPromotionItemInput | null;
};

export type GetRoamlyPromotionOptionsQuery = {
  my: {
    promotion?: {
      roamlyPromotionOptions?: {
        options: Array<{
          id: string;
          name: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
          choices: Array<{
            id: string;
            name: {
              primary: string;
              thai?: string | null;
              english?: string | null;
            };
            outOfStock: boolean;
            additionalPrice?: number | null;
            selfPickupPrice?: number | null;
            offlinePrice?: number | null;
          }>;
          type?: string | null;
          min?: number | null;
          max?: number | null;
        }>;
      } | null;
    } | null;
  };
};
export type GetRoamlyPromotionOptionsQueryVariables = {
  userId: number;
  businessId: string | number;
  promotionId: string | number;
};

export type QxPromotionOptionUpdateStatusOutOfStockMutation = {
  qxPromotionOptionUpdateStatusOutOfStock?: {
    choice?: {
      id: string;
      name: {
        primary: string;
        thai?: string | null;
        english?: string | null;
      };
      outOfStock: boolean;
      additionalPrice?: number | null;
      selfPickupPrice?: number | null;
      offlinePrice?: number | null;
    } | null;
  } | null;
};
export type QxPromotionOptionUpdateStatusOutOfStockMutationVariables = {
  in?: UpdateQxPromotionOptionStatusOutOfStockInput | null;
};

export type UpdateSelfMenuPromotionStatusMutation = {
  updateSelfMenuPromotionStatus?: {
    success?: boolean | null;
  } | null;
};
export type UpdateSelfMenuPromotionStatusMutationVariables = {
  in?: updateSelfMenuPromotionStatusInput | null;
};

export type GetBundleSuggestionQuery = {
  my: {
    bundleSuggestion?: {
      bundles: Array<{
        bundleId: string;
        bundleName?: string | null;
        suggestionDiscountPrice?: number | null;
        totalSalesFrequency?: number | null;
        items: Array<{
          id: string;
          gid: string;
          name: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          };
          isOptionSoldOut?: boolean | null;
          description?: {
            primary: string;
            thai?: string | null;
            english?: string | null;
          } | null;
          deliveryAvailable: boolean;
          selfPickupAvailable: boolean;
          offlineAvailable: boolean;
          price?: {
            exact?: number | null;
          } | null;
          selfPickupPrice?: {
            exact?: number | null;
          } | null;
          offlinePrice?: {
            exact?: number | null;
          } | null;
          recommended: boolean;
          deliveryAllow?: boolean | null;
          properties: Array<CoreMenuPropertyFieldsFragment & {
            values: Array<CoreMenuPropertyValueFieldsFragment>;
          }>;
          image?: {
            id: string;
            smallUrl?: string | null;
            thumbnailUrl?: string | null;
            largeUrl?: string | null;
          } | null;
          photo?: {
            id: string;
            smallUrl?: string | null;
            thumbnailUrl?: string | null;
            largeUrl?: string | null;
          } | null;
          menuGroupIds: Array<string>;
          forbidOmxChange: boolean;
          availableStatus: TGenMenuStatus;
          appliedSelfMenuPromotion?: {
            id: string;
            delivery?: {
              discountPrice?: number | null;
              originalPrice?: number | null;
            } | null;
            selfPickup?: {
              discountPrice?: number | null;
              originalPrice?: number | null;
            } | null;
            discountPrice?: number | null;
            discountType: TGenSelfMenuPromotionDiscountType;
            discountAmount: number;
            startDate: number;
            endDate?: number | null;
            noExpired: boolean;
            enable: boolean;
            quota: number;
            limitPerUser: number;
            limitPerOrder: number;
          } | null;
          incomingSelfMenuPromotion?: {
            id: string;
            discountPrice?: number | null;
            discountType: TGenSelfMenuPromotionDiscountType;
            discountAmount: number;
            startDate: number;
            endDate?: number | null;
            noExpired: boolean;
            enable: boolean;
            quota: number;
            limitPerUser: number;
            limitPerOrder: number;
          } | null;
          hideFromKelvra?: boolean | null;
          partnerMenuItemId?: string | null;
          nonVat?: boolean | null;
          outOfStock: boolean;
          unit?: {
            abbrName?: MultiLanguageFieldsFragment & {
              primary: string;
              thai?: string | null;
              english?: string | null;
            } | null;
            name: MultiLanguageFieldsFragment & {
              primary: string;
              thai?: string | null;
              english?: string | null;
            };
            unitCount?: number | null;
            unitId: string;
            unitSize?: number | null;
          } | null;
          refKey?: string | null;
          descriptionAutoTranslate?: {
            english?: string | null;
          } | null;
          nameAutoTranslate?: {
            english?: string | null;
          } | null;
          color?: string | null;
          multiChannels: Array<CoreMultiChannelInMenuItemFragment>;
        }>;
      }>;
    } | null;
  };
};
export type GetBundleSuggestionQueryVariables = {
  userId: number;
  businessId: number;
};

export type CreateBundlePromotionMutation = {
  menuItemBundlePromotionCreate?: {
    menuItem?: {
      id: string;
    } | null;
  } | null;
};
export type CreateBundlePromotionMutationVariables = {
  in?: CreateMenuBundlePromotionItemInput | null;
};

export type CreateBundleFromInitialMenusMutation = {
  menuItemBundlePromotionWithInitialMenusCreate?: {
    menuItem?: {
      id: string;
    } | null;
  } | null;
};
export type CreateBundleFromInitialMenusMutationVariables = {
  in?: CreateMenuBundlePromotionItemWithInitialMenusInput | null;
};

export type BusinessUpdateMutation = {
  businessUpdate?: {
    id: number;
    workingHours: Array<{
      day: 'SUNDAY' | 'MONDAY' | 'TUESDAY' | 'WEDNESDAY' | 'THURSDAY' | 'FRIDAY' | 'SATURDAY';
      from: string;
      to: string;
    }>;
    deliveryHours: Array<{
      day: 'SUNDAY' | 'MONDAY' | 'TUESDAY' | 'WEDNESDAY' | 'THURSDAY' | 'FRIDAY' | 'SATURDAY';
      from: string;
      to: string;
    }>;
    temporaryCloseStartDate?: number | null;
    temporaryCloseEndDate?: number | null;
    deliveryStatus?: {
      forceClose?: boolean | null;
      forceOpen?: boolean | null;
      allowedToPlaceOrder?: boolean | null;
      forceStatusEndAt?: number | null;
    } | null;
  } | null;
};
export type BusinessUpdateMutationVariables = {
  in?: UpdateBusinessInput | null;
};

export type RemoveDeliveryStatusMutation = {
  removeDeliveryStatus?: {
    restaurantId: number;
    forceOpen?: boolean | null;
    forceClose?: boolean | null;
    allowedToPlaceOrder?: boolean | null;
    forceStatusEndAt?: number | null;
  } | null;
};
export type RemoveDeliveryStatusMutationVariables = {
  in?: RemoveDeliveryStatusInput | null;
};

export type GetRestaurantDeliveryDisallowedReasonQuery = {
  my: {
    checkRestaurantVisible?: {
      reasons: Array<{
        reasonType?: TGenRestaurantVisibleReason | null;
        reasonDetail?: string | null;
        detail?: string | null;
        action?: string | null;
        linkRef?: string | null;
        actionRef?: string | null;
        isShowContactCenterButton?: boolean | null;
      }>;
      restaurantVisible: boolean;
    } | null;
  };
};
export type GetRestaurantDeliveryDisallowedReasonQueryVariables = {
  userId: number;
  restaurantId: number;
};

export type GetRestaurntSuggestionPhotoQuery = {
  my: {
    businessPreviewPhoto?: {
      entities: Array<{
        seq: number;
        seqGroup?: number | null;
        photo: {
          id: string;
          eid?: string | null;
          largeUrl?: string | null;
          smallUrl?: string | null;
          thumbnailUrl?: string | null;
          width?: number | null;
          height?: number | null;
        };
      }>;
    } | null;
  };
};
export type GetRestaurntSuggestionPhotoQueryVariables = {
  userId: number;
  restaurantId: number;
};

export type GetPromoteQuery = {
  my: {
    promote?: {
      message?: string | null;
      url?: string | null;
      corviOAUrl?: string | null;
      richMenuUrl?: string | null;
      imageBackgroundUrl?: string | null;
    } | null;
  };
};
export type GetPromoteQueryVariables = {
  userId: number;
  businessId: number;
};

export type GetFramesQuery = {
  my: {
    frames?: Array<{
      name: string;
      image: string;
      allowed: boolean;
      description?: {
        th?: string | null;
        en?: string | null;
      } | null;
      buttonText?: {
        th?: string | null;
        en?: string | null;
      } | null;
      link?: string | null;
    }> | null;
  };
};
export type GetFramesQueryVariables = {
  userId: number;
  businessId: number;
};

export type UploadPhotoMutation = {
  uploadPhoto?: {
    id: string;
    largeUrl: string;
    smallUrl: string;
    thumbUrl: string;
    width?: number | null;
    height?: number | null;
  } | null;
};
export type UploadPhotoMutationVariables = {
  in: UploadPhotoInput;
};

export type GetDpqInFormationQuery = {
  my: {
    business?: {
      dpqInformation?: {
        pickupAvailable?: boolean | null;
        deliveryAvailable?: boolean | null;
        notificationSettings?: {
          continuousVoiceNotificationEnabled?: boolean | null;
        } | null;
        dineInAvailable?: boolean | null;
      } | null;
    } | null;
  };
};
export type GetDpqInFormationQueryVariables = {
  userId: number;
  restaurantId: number;
};

export type UpdateDpqInformationMutation = {
  restaurantFeatureSettingsUpdate?: {
    pickupAvailable: boolean;
    dineInAvailable: boolean;
  } | null;
};
export type UpdateDpqInformationMutationVariables = {
  in: RestaurantFeatureSettingsUpdateInput;
};

export type GetBusinessCategoriesQuery = {
  my: {
    businessCategories?: Array<{
      id: number;
      count?: number | null;
      seq?: number | null;
      icon?: string | null;
      name: KelvraMultiLanguageFieldsFragment;
    }> | null;
  };
};
export type GetBusinessCategoriesQueryVariables = {
  userId: number;
  domainIds: Array<number>;
};

export type GetBusinessQuery = {
  my: {
    business?: CoreBusinessFieldsFragment & {
      gpSummary?: {
        outstandingBalance?: number | null;
        dueTime?: number | null;
      } | null;
    } | null;
  };
};
export type GetBusinessQueryVariables = {
  userId: number;
  restaurantId: number;
  hasFinancePermission: boolean;
};

export type GetBusinessesQuery = {
  my: {
    businesses?: {
      data: Array<CoreBusinessFieldsFragment>;
      nextPage?: string | null;
    } | null;
  };
};
export type GetBusinessesQueryVariables = {
  userId: number;
  businessPage?: PageInput | null;
};

export type RestaurantSettingUpdateMutation = {
  restaurantSettingUpdate?: {
    setting?: {
      restaurantId: number;
    } | null;
  } | null;
};
export type RestaurantSettingUpdateMutationVariables = {
  in?: UpdateRestaurantSettingInput | null;
};

export type BusinessSettingUpdateMutation = {
  businessSettingUpdate?: {
    autoOpenCloseDelivery?: boolean | null;
    manualOpen?: boolean | null;
    voiceNotificationNumber?: string | null;
    voiceNotificationNumber2?: string | null;
    voiceNotificationNumber3?: string | null;
    features?: number | null;
    autoAccept?: boolean | null;
    autoAcceptType?: string | null;
    cancelAfterAccept?: boolean | null;
    cancelAfterAcceptQuota?: number | null;
    cancelAfterAcceptDuration?: number | null;
  } | null;
};
export type BusinessSettingUpdateMutationVariables = {
  in?: UpdateBusinessSettingInput | null;
};

export type RestaurantInformationUpdateMutation = {
  restaurantInformationUpdate?: {
    id: number;
  } | null;
};
export type RestaurantInformationUpdateMutationVariables = {
  in?: UpdateRestaurantInformationInput | null;
};

export type GetAnnouncementQuery = {
  my: {
    business?: {
      getInboxMessage?: {
        data: Array<AnnouncementFieldsFragment>;
        next?: string | null;
      } | null;
    } | null;
  };
};
export type GetAnnouncementQueryVariables = {
  userId: number;
  businessId: number;
  category?: string | null;
  page?: PageInput | null;
};

export type GetAnnouncementCategoryCountQuery = {
  my: {
    business?: {
      getInboxCategory?: {
        data: Array<{
          category: string;
          count: number;
          url?: string | null;
          latestInboxMessage?: AnnouncementFieldsFragment | null;
        }>;
      } | null;
    } | null;
  };
};
export type GetAnnouncementCategoryCountQueryVariables = {
  userId: number;
  businessId: number;
};

export type GetUnreadAnnouncementQuery = {
  my: {
    business?: {
      getInboxCount?: {
        count: number;
      } | null;
    } | null;
  };
};
export type GetUnreadAnnouncementQueryVariables = {
  userId: number;
  businessId: number;
};

export type MarkAnnouncementAsReadMutation = {
  inboxMessageMarkAsRead?: {
    success?: boolean | null;
  } | null;
};
export type MarkAnnouncementAsReadMutationVariables = {
  in?: InboxMessageMarkAsReadInput | null;
};

export type GetPopupAnnouncementQuery = {
  my: {
    business?: {
      getPopup?: {
        data: Array<AnnouncementFieldsFragment>;
        next?: string | null;
      } | null;
    } | null;
  };
};
export type GetPopupAnnouncementQueryVariables = {
  userId: number;
  businessId: number;
  page?: PageInput | null;
};

export type GetBusinessBannersQuery = {
  my: {
    business?: {
      banners?: Array<{
        id: string;
        link?: string | null;
        image?: string | null;
        contract?: boolean | null;
        external?: boolean | null;
        tracking?: {
          onDone?: {
            ea?: string | null;
            ec?: string | null;
            el?: string | null;
          } | null;
          onClick?: {
            ea?: string | null;
            ec?: string | null;
            el?: string | null;
          } | null;
          impression?: {
            ea?: string | null;
            ec?: string | null;
            el?: string | null;
          } | null;
        } | null;
      }> | null;
    } | null;
  };
};
export type GetBusinessBannersQueryVariables = {
  userId: number;
  restaurantId: number;
  version: string;
};

