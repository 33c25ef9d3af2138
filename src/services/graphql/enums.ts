// The server's enumerations: compare and send their values by these names. If the server adds a value later, the app
// gets a text that equals none of the values here. `TGen` marks types of the server's schema.

export const TGenActionCode = {
  Create: 'CREATE',
  Delete: 'DELETE',
  Unspecified: 'UNSPECIFIED',
  Update: 'UPDATE',
} as const;
/**
 * Type and constant may share a name because TypeScript keeps types and values apart, so one
 * import brings both. `keyof typeof` yields the keys (`'Create' | 'Delete' | ...`), and indexing
 * with them yields the values (`'CREATE' | 'DELETE' | ...`). `as const` is essential: without it
 * each value would widen to `string`, and the type would accept any text. An entry added to the
 * object extends the type by itself. The other pairs below work the same way.
 */
export type TGenActionCode = (typeof TGenActionCode)[keyof typeof TGenActionCode];

export const TGenActionType = {
  Deeplink: 'DEEPLINK',
  Dismiss: 'DISMISS',
  Link: 'LINK',
  RemindTomorrow: 'REMIND_TOMORROW',
  Survey: 'SURVEY',
} as const;
/**
 * These are plain string unions, not TypeScript enums, so a literal `'LINK'` is accepted wherever
 * `TGenActionType.Link` is. The compiler checks spelling but doesn't force use of the constant.
 */
export type TGenActionType = (typeof TGenActionType)[keyof typeof TGenActionType];

export const TGenAdStatus = {
  Active: 'ACTIVE',
  BudgetUsedUp: 'BUDGET_USED_UP',
  Deactivated: 'DEACTIVATED',
  NeverActive: 'NEVER_ACTIVE',
  TemporarilyDisabled: 'TEMPORARILY_DISABLED',
  Unspecified: 'UNSPECIFIED',
  WaitingActive: 'WAITING_ACTIVE',
} as const;
/**
 * Seven separate states, so a test against `Deactivated` alone lets `NEVER_ACTIVE`,
 * `BUDGET_USED_UP` and `TEMPORARILY_DISABLED` through. To ask whether an ad is running, compare
 * with `Active`.
 */
export type TGenAdStatus = (typeof TGenAdStatus)[keyof typeof TGenAdStatus];

export const TGenAppealableComplainDetailRemedyStatus = {
  Appeal: 'APPEAL',
  Appealable: 'APPEALABLE',
  AppealExpired: 'APPEAL_EXPIRED',
  AppealPartialPass: 'APPEAL_PARTIAL_PASS',
  AppealPass: 'APPEAL_PASS',
  AppealReject: 'APPEAL_REJECT',
  CompensateCoupon: 'COMPENSATE_COUPON',
  DeductRevenue: 'DEDUCT_REVENUE',
  Unspecified: 'UNSPECIFIED',
} as const;
/**
 * `Appeal` and `Appealable` are different values, and one text is the start of the other: match
 * with `===`, since a prefix test for `'APPEAL'` would also catch `'APPEALABLE'` and
 * `'APPEAL_PASS'`.
 */
export type TGenAppealableComplainDetailRemedyStatus =
  (typeof TGenAppealableComplainDetailRemedyStatus)[keyof typeof TGenAppealableComplainDetailRemedyStatus];

export const TGenBannerStatus = {
  DisplayBanner: 'DISPLAY_BANNER',
  HideBanner: 'HIDE_BANNER',
  Unspecified: 'UNSPECIFIED',
} as const;
/**
 * Three values, so this doesn't reduce to a boolean: `!== HideBanner` is also true for
 * `UNSPECIFIED`, while `=== DisplayBanner` is not.
 */
export type TGenBannerStatus = (typeof TGenBannerStatus)[keyof typeof TGenBannerStatus];

/**
 * The key `InActive` stands for `'IN_ACTIVE'`, with an underscore. It doesn't equal the
 * `'INACTIVE'` of `TGenRoamlyPromotionStatusFilter`, so the two can't be interchanged.
 */
export const TGenBarcodeServiceAvailability = {
  Active: 'ACTIVE',
  InActive: 'IN_ACTIVE',
  Unspecified: 'UNSPECIFIED',
} as const;
export type TGenBarcodeServiceAvailability =
  (typeof TGenBarcodeServiceAvailability)[keyof typeof TGenBarcodeServiceAvailability];

/**
 * The type's name is part of each key and each text. A bare `'ACTIVE'` from another enumeration
 * therefore never matches here.
 */
export const TGenCampaignBusinessRelationType = {
  CampaignBusinessRelationTypeActive: 'CAMPAIGN_BUSINESS_RELATION_TYPE_ACTIVE',
  CampaignBusinessRelationTypeComingSoon: 'CAMPAIGN_BUSINESS_RELATION_TYPE_COMING_SOON',
  CampaignBusinessRelationTypeDropout: 'CAMPAIGN_BUSINESS_RELATION_TYPE_DROPOUT',
  CampaignBusinessRelationTypeExpired: 'CAMPAIGN_BUSINESS_RELATION_TYPE_EXPIRED',
} as const;
export type TGenCampaignBusinessRelationType =
  (typeof TGenCampaignBusinessRelationType)[keyof typeof TGenCampaignBusinessRelationType];

/**
 * The prefix covers the unspecified case too: `'CAMPAIGN_PLAN_TYPE_UNSPECIFIED'` isn't equal to
 * the plain `'UNSPECIFIED'` used by most enumerations with such a value, so a shared check for
 * that text would miss it.
 */
export const TGenCampaignPlanType = {
  CampaignPlanTypeFake: 'CAMPAIGN_PLAN_TYPE_FAKE',
  CampaignPlanTypeFreeTrial: 'CAMPAIGN_PLAN_TYPE_FREE_TRIAL',
  CampaignPlanTypeReal: 'CAMPAIGN_PLAN_TYPE_REAL',
  CampaignPlanTypeUnspecified: 'CAMPAIGN_PLAN_TYPE_UNSPECIFIED',
} as const;
export type TGenCampaignPlanType = (typeof TGenCampaignPlanType)[keyof typeof TGenCampaignPlanType];

/**
 * The unspecified value has a suffix here, `'UNSPECIFIED_CHECKLIST_GROUP'`, so it needs its own
 * comparison as well.
 */
export const TGenChecklistGroup = {
  Fundamental: 'FUNDAMENTAL',
  Growth: 'GROWTH',
  UnspecifiedChecklistGroup: 'UNSPECIFIED_CHECKLIST_GROUP',
} as const;
export type TGenChecklistGroup = (typeof TGenChecklistGroup)[keyof typeof TGenChecklistGroup];

/**
 * Overlaps with `TGenAppealableComplainDetailRemedyStatus` only in `'APPEALABLE'`. Expiry is
 * `'EXPIRED'` here but `'APPEAL_EXPIRED'` there, so convert between the two explicitly.
 */
export const TGenComplainAppealStatus = {
  Appealable: 'APPEALABLE',
  Appealed: 'APPEALED',
  Expired: 'EXPIRED',
} as const;
export type TGenComplainAppealStatus = (typeof TGenComplainAppealStatus)[keyof typeof TGenComplainAppealStatus];

/**
 * The operators are names, not symbols or functions: code that evaluates a criterion must map each
 * to a comparison. The `OrEqual` forms differ only at the boundary: with a limit of 10, the value
 * 10 meets `LESS_THAN_OR_EQUAL` but not `LESS_THAN`.
 */
export const TGenCriteriaOperator = {
  Equal: 'EQUAL',
  LessThan: 'LESS_THAN',
  LessThanOrEqual: 'LESS_THAN_OR_EQUAL',
  MoreThan: 'MORE_THAN',
  MoreThanOrEqual: 'MORE_THAN_OR_EQUAL',
} as const;
export type TGenCriteriaOperator = (typeof TGenCriteriaOperator)[keyof typeof TGenCriteriaOperator];

/**
 * `'CANCELED_TIMEOUT'` has one L, while `TGenDeletionStatus` has `'CANCELLED'` with two. Keep both
 * spellings, because the text itself is what gets compared.
 */
export const TGenCrmRedemptionStatus = {
  CanceledTimeout: 'CANCELED_TIMEOUT',
  Created: 'CREATED',
  Finish: 'FINISH',
} as const;
export type TGenCrmRedemptionStatus = (typeof TGenCrmRedemptionStatus)[keyof typeof TGenCrmRedemptionStatus];

export const TGenDeletionReason = {
  AppProblem: 'APP_PROBLEM',
  CloseBusiness: 'CLOSE_BUSINESS',
  DontWantToUseAnymore: 'DONT_WANT_TO_USE_ANYMORE',
  Other: 'OTHER',
} as const;
export type TGenDeletionReason = (typeof TGenDeletionReason)[keyof typeof TGenDeletionReason];

export const TGenDeletionStatus = {
  Cancelled: 'CANCELLED',
  Deleted: 'DELETED',
  Pending: 'PENDING',
} as const;
/**
 * No member stands for "no deletion requested", so code has to express that state outside this
 * type, for example with null.
 */
export type TGenDeletionStatus = (typeof TGenDeletionStatus)[keyof typeof TGenDeletionStatus];

export const TGenDeliveryMode = {
  Normal: 'NORMAL',
  NoRush: 'NO_RUSH',
  Rush: 'RUSH',
  SelfPickUp: 'SELF_PICK_UP',
  Unspecified: 'UNSPECIFIED',
} as const;
/**
 * `NORMAL` and `NO_RUSH` are separate modes: treating everything other than `Rush` as normal would
 * merge them, along with `SELF_PICK_UP` and `UNSPECIFIED`.
 */
export type TGenDeliveryMode = (typeof TGenDeliveryMode)[keyof typeof TGenDeliveryMode];

/** The groups of an experiment. */
export const TGenGroup = {
  Control: 'CONTROL',
  Test: 'TEST',
  Unspecified: 'UNSPECIFIED',
} as const;
/**
 * `!== Control` is also true for `UNSPECIFIED`. Compare with `Test` to select the test group
 * alone.
 */
export type TGenGroup = (typeof TGenGroup)[keyof typeof TGenGroup];

export const TGenInsightType = {
  Bottom: 'BOTTOM',
  Popup: 'POPUP',
  Top: 'TOP',
} as const;
export type TGenInsightType = (typeof TGenInsightType)[keyof typeof TGenInsightType];

/** A shop's registration for payments with the wallet CorviPay. */
export const TGenKymRegistrationStatus = {
  CorviPayApproved: 'CORVI_PAY_APPROVED',
  CorviPayPending: 'CORVI_PAY_PENDING',
  CorviPayRejected: 'CORVI_PAY_REJECTED',
  CorviPayUnspecified: 'CORVI_PAY_UNSPECIFIED',
} as const;
export type TGenKymRegistrationStatus = (typeof TGenKymRegistrationStatus)[keyof typeof TGenKymRegistrationStatus];

export const TGenRoamlyPromotionStatus = {
  Available: 'AVAILABLE',
  ComingSoon: 'COMING_SOON',
  OutOfStock: 'OUT_OF_STOCK',
  Unavailable: 'UNAVAILABLE',
} as const;
export type TGenRoamlyPromotionStatus = (typeof TGenRoamlyPromotionStatus)[keyof typeof TGenRoamlyPromotionStatus];

/**
 * Not the same set as `TGenRoamlyPromotionStatus`: only `'COMING_SOON'` occurs in both. A
 * promotion's status can't be passed on as a filter without mapping `'AVAILABLE'`,
 * `'OUT_OF_STOCK'` and `'UNAVAILABLE'` first.
 */
export const TGenRoamlyPromotionStatusFilter = {
  Active: 'ACTIVE',
  ComingSoon: 'COMING_SOON',
  Inactive: 'INACTIVE',
} as const;
export type TGenRoamlyPromotionStatusFilter =
  (typeof TGenRoamlyPromotionStatusFilter)[keyof typeof TGenRoamlyPromotionStatusFilter];

/**
 * The texts are upper case, so a lower-case language code such as `'en'` must be converted before
 * it is compared or sent.
 */
export const TGenLocale = {
  En: 'EN',
  Th: 'TH',
} as const;
export type TGenLocale = (typeof TGenLocale)[keyof typeof TGenLocale];

export const TGenMenuStatus = {
  Available: 'AVAILABLE',
  SoldOutToday: 'SOLD_OUT_TODAY',
  Suspended: 'SUSPENDED',
  Terminated: 'TERMINATED',
  Unspecified: 'UNSPECIFIED',
} as const;
/**
 * Holds every value of `TGenPropertyValueStatus` plus `'TERMINATED'`. The compiler therefore
 * accepts a property value's status as a menu status, but not the reverse until `Terminated` is
 * ruled out.
 */
export type TGenMenuStatus = (typeof TGenMenuStatus)[keyof typeof TGenMenuStatus];

export const TGenMetricName = {
  Cancellation: 'CANCELLATION',
  Complain: 'COMPLAIN',
  ReadyToPickup: 'READY_TO_PICKUP',
  Review: 'REVIEW',
  Unspecified: 'UNSPECIFIED',
} as const;
export type TGenMetricName = (typeof TGenMetricName)[keyof typeof TGenMetricName];

/**
 * Keys are in alphabetical order, not in the order an order passes through them: `Delivering`
 * stands before `FindingDriver`. Don't derive progress from `Object.values` or from an index. A
 * test for `InProgress` also misses `IN_PROGRESS_WITH_READY_TO_PICKUP`, which is a state of its
 * own.
 */
export const TGenOrderState = {
  Created: 'CREATED',
  Delivering: 'DELIVERING',
  DeliverToCustomer: 'DELIVER_TO_CUSTOMER',
  DriverMatched: 'DRIVER_MATCHED',
  FindingDriver: 'FINDING_DRIVER',
  Finish: 'FINISH',
  InProgress: 'IN_PROGRESS',
  InProgressWithReadyToPickup: 'IN_PROGRESS_WITH_READY_TO_PICKUP',
  WaitingPayment: 'WAITING_PAYMENT',
} as const;
export type TGenOrderState = (typeof TGenOrderState)[keyof typeof TGenOrderState];

export const TGenOrderType = {
  Delivery: 'DELIVERY',
  DineIn: 'DINE_IN',
  Pickup: 'PICKUP',
  SelfDelivery: 'SELF_DELIVERY',
} as const;
export type TGenOrderType = (typeof TGenOrderType)[keyof typeof TGenOrderType];

/**
 * `Success` is the one positive result. Test for it rather than for the absence of a known
 * failure, or `UNSPECIFIED` would count as a pass.
 */
export const TGenOtpStatus = {
  FailedAttemptsLimitReached: 'FAILED_ATTEMPTS_LIMIT_REACHED',
  InvalidOtp: 'INVALID_OTP',
  OtpExpired: 'OTP_EXPIRED',
  Success: 'SUCCESS',
  Unspecified: 'UNSPECIFIED',
} as const;
export type TGenOtpStatus = (typeof TGenOtpStatus)[keyof typeof TGenOtpStatus];

export const TGenPartnerType = {
  Qt: 'QT',
  CorviBk: 'CORVI_BK',
  Unspecified: 'UNSPECIFIED',
} as const;
export type TGenPartnerType = (typeof TGenPartnerType)[keyof typeof TGenPartnerType];

export const TGenPaymentType = {
  RestaurantRevenue: 'RESTAURANT_REVENUE',
  Unspecified: 'UNSPECIFIED',
} as const;
export type TGenPaymentType = (typeof TGenPaymentType)[keyof typeof TGenPaymentType];

export const TGenPenaltyAction = {
  Alert: 'ALERT',
  Unspecified: 'UNSPECIFIED',
  VisibilityDeboost: 'VISIBILITY_DEBOOST',
} as const;
export type TGenPenaltyAction = (typeof TGenPenaltyAction)[keyof typeof TGenPenaltyAction];

/**
 * The fallback is `'UNKNOWN'` here, not `'UNSPECIFIED'`. The type gives only the kind of entry, so
 * any sign for an amount has to be derived from it, case by case.
 */
export const TGenPointHistoryType = {
  Add: 'ADD',
  Burn: 'BURN',
  Earn: 'EARN',
  Expire: 'EXPIRE',
  Receive: 'RECEIVE',
  Subtract: 'SUBTRACT',
  Transfer: 'TRANSFER',
  Unknown: 'UNKNOWN',
  Void: 'VOID',
} as const;
export type TGenPointHistoryType = (typeof TGenPointHistoryType)[keyof typeof TGenPointHistoryType];

/**
 * These are names, not durations: turn them into months (6, 12, 24) before any date arithmetic.
 * Sorting the texts would put `'ONE_YEAR'` before `'SIX_MONTH'`.
 */
export const TGenPointLifetime = {
  OneYear: 'ONE_YEAR',
  SixMonth: 'SIX_MONTH',
  TwoYear: 'TWO_YEAR',
} as const;
export type TGenPointLifetime = (typeof TGenPointLifetime)[keyof typeof TGenPointLifetime];

export const TGenPopupActionType = {
  Acknowledge: 'ACKNOWLEDGE',
  Skip: 'SKIP',
} as const;
export type TGenPopupActionType = (typeof TGenPopupActionType)[keyof typeof TGenPopupActionType];

export const TGenPopupMessageType = {
  General: 'GENERAL',
  GpChange: 'GP_CHANGE',
} as const;
export type TGenPopupMessageType = (typeof TGenPopupMessageType)[keyof typeof TGenPopupMessageType];

export const TGenPromotionType = {
  Abs: 'ABS',
  Coupon: 'COUPON',
  DeliveryCoupon: 'DELIVERY_COUPON',
  MenuBundle: 'MENU_BUNDLE',
  NewCustomerCoupon: 'NEW_CUSTOMER_COUPON',
  NewCustomerDeliveryCoupon: 'NEW_CUSTOMER_DELIVERY_COUPON',
  SmpRoamly: 'SMP_ROAMLY',
} as const;
export type TGenPromotionType = (typeof TGenPromotionType)[keyof typeof TGenPromotionType];

export const TGenPropertyValueStatus = {
  Available: 'AVAILABLE',
  SoldOutToday: 'SOLD_OUT_TODAY',
  Suspended: 'SUSPENDED',
  Unspecified: 'UNSPECIFIED',
} as const;
export type TGenPropertyValueStatus = (typeof TGenPropertyValueStatus)[keyof typeof TGenPropertyValueStatus];

/**
 * The same as `TGenPropertyValueStatus` without `Unspecified`. A status of that type must have
 * `'UNSPECIFIED'` ruled out before the compiler accepts it here.
 */
export const TGenPropertyValueStatusInput = {
  Available: 'AVAILABLE',
  SoldOutToday: 'SOLD_OUT_TODAY',
  Suspended: 'SUSPENDED',
} as const;
export type TGenPropertyValueStatusInput =
  (typeof TGenPropertyValueStatusInput)[keyof typeof TGenPropertyValueStatusInput];

/**
 * `ApprovedWithTcPending` doesn't equal `Approved`, and `Decline` and `Rejected` are two values,
 * so a check for either outcome has to name both of its members.
 */
export const TGenRegistrationStatus = {
  Approved: 'APPROVED',
  ApprovedWithTcPending: 'APPROVED_WITH_TC_PENDING',
  Decline: 'DECLINE',
  Pending: 'PENDING',
  Rejected: 'REJECTED',
} as const;
export type TGenRegistrationStatus = (typeof TGenRegistrationStatus)[keyof typeof TGenRegistrationStatus];

export const TGenRestaurantVisibleReason = {
  DeliveryDisallow: 'DELIVERY_DISALLOW',
  Unspecified: 'UNSPECIFIED',
} as const;
export type TGenRestaurantVisibleReason =
  (typeof TGenRestaurantVisibleReason)[keyof typeof TGenRestaurantVisibleReason];

export const TGenReviewType = {
  Editorial: 'EDITORIAL',
  Sponsored: 'SPONSORED',
  User: 'USER',
} as const;
export type TGenReviewType = (typeof TGenReviewType)[keyof typeof TGenReviewType];

/**
 * Alphabetical, not by rank: `Master` comes before `Newbie`, so position says nothing about which
 * reviewer stands higher. `NoRank` is a non-empty text and thus truthy; compare with it explicitly
 * instead of testing for a missing value.
 */
export const TGenReviewerRank = {
  Apprentice: 'APPRENTICE',
  Elite: 'ELITE',
  Expert: 'EXPERT',
  Explorer: 'EXPLORER',
  Gourmet: 'GOURMET',
  Master: 'MASTER',
  Newbie: 'NEWBIE',
  NoRank: 'NO_RANK',
  Reviewer: 'REVIEWER',
  Spotter: 'SPOTTER',
  Superstar: 'SUPERSTAR',
} as const;
export type TGenReviewerRank = (typeof TGenReviewerRank)[keyof typeof TGenReviewerRank];

export const TGenSelfMenuPromotionDiscountType = {
  Amount: 'AMOUNT',
  Percentage: 'PERCENTAGE',
} as const;
export type TGenSelfMenuPromotionDiscountType =
  (typeof TGenSelfMenuPromotionDiscountType)[keyof typeof TGenSelfMenuPromotionDiscountType];

export const TGenSortByType = {
  Asc: 'ASC',
  Desc: 'DESC',
} as const;
export type TGenSortByType = (typeof TGenSortByType)[keyof typeof TGenSortByType];

/** A shop's application for a loan, in the query `getCoLendingCandidate`. */
export const TGenStatus = {
  New: 'NEW',
  OpenRepaying: 'OPEN_REPAYING',
  PermanentlyCancelled: 'PERMANENTLY_CANCELLED',
  Processed: 'PROCESSED',
  Unspecified: 'UNSPECIFIED',
  WaitForProcess: 'WAIT_FOR_PROCESS',
} as const;
export type TGenStatus = (typeof TGenStatus)[keyof typeof TGenStatus];

/** A shop's application for a loan, in the query `loanBorrowerCandidateV2`. */
export const TGenStatusV2 = {
  CandidateOpenRepaying: 'CANDIDATE_OPEN_REPAYING',
  CandidateProcessed: 'CANDIDATE_PROCESSED',
  CandidateStatusPermanentlyCancelled: 'CANDIDATE_STATUS_PERMANENTLY_CANCELLED',
  CandidateStatusWaitForProcess: 'CANDIDATE_STATUS_WAIT_FOR_PROCESS',
  New: 'NEW',
  OfferAccepted: 'OFFER_ACCEPTED',
  OfferClosed: 'OFFER_CLOSED',
  OfferCollecting: 'OFFER_COLLECTING',
  OfferDisbursed: 'OFFER_DISBURSED',
  OfferInactive: 'OFFER_INACTIVE',
  OfferProcessing: 'OFFER_PROCESSING',
  OfferWaitingForDisbursement: 'OFFER_WAITING_FOR_DISBURSEMENT',
  Unspecified: 'UNSPECIFIED',
} as const;
/**
 * Shares only `'NEW'` and `'UNSPECIFIED'` with `TGenStatus`. The other states have different
 * texts, such as `'PROCESSED'` there and `'CANDIDATE_PROCESSED'` here, so a check written for one
 * query doesn't work on the other's result. The prefixes also vary: some candidate states start
 * with `CANDIDATE_STATUS_`, others with just `CANDIDATE_`, so the text can't be built from the
 * older name by one rule.
 */
export type TGenStatusV2 = (typeof TGenStatusV2)[keyof typeof TGenStatusV2];
