export const BUSINESS_TYPE = {FOOD: 'FOOD', CLOUD_KITCHEN: 'CLOUD_KITCHEN', MART: 'MART'} as const;

/** Only shops with "REAL" pay fees (GP) to the platform, see `paysFees`. */
export const GP_MODE = {REAL: 'REAL', FAKE: 'FAKE'} as const;

/** A shop's rank. `NONE_GP`: the shop pays no fees (GP). */
export const RankBadge = {
  EMPTY: 'EMPTY',
  BASIC: 'BASIC',
  NONE_GP: 'NONE_GP',
  GOOD: 'GOOD',
  VERY_GOOD: 'VERY_GOOD',
  USER_CHOICE: 'USER_CHOICE',
} as const;

/** Electronic contracts have the states of `E_CONTRACT_STATE` instead. */
export const CONTRACT_STATE = {
  DRAFT: 'draft',
  VALIDATING: 'validating',
  ACCOUNT_VALIDATING: 'account_validating',
  WAITING: 'waiting',
  APPROVED: 'approved',
  CANCELLED: 'cancelled',
  UNREGISTERED: 'unregistered',
  OPS_REJECTED: 'ops_rejected',
  ACCT_REJECTED: 'acct_rejected',
  PENDING_DEPOSIT: 'pending_deposit',
  WAITING_E_PAYMENT: 'waiting_e_payment',
  APPLYING_E_PAYMENT: 'applying_e_payment',
} as const;

export const E_CONTRACT_STATE = {
  DRAFT: 'DRAFT',
  SALE_APPROVING: 'SALE_APPROVING',
  SALE_REJECTED: 'SALE_REJECTED',
  INFORMATION_VALIDATING: 'INFORMATION_VALIDATING',
  ACCOUNT_VALIDATING: 'ACCOUNT_VALIDATING',
  WAITING_APPROVAL: 'WAITING_APPROVAL',
  APPROVED: 'APPROVED',
  INFORMATION_REJECTED: 'INFORMATION_REJECTED',
  ACCOUNT_REJECTED: 'ACCOUNT_REJECTED',
  ACTIVATE_GP_REJECTED: 'ACTIVATE_GP_REJECTED',
  SUSPENDED: 'SUSPENDED',
  TERMINATED: 'TERMINATED',
} as const;

/** Fields of a contract that say why a document was rejected. */
export const REJECT_REASON = [
  'passport_copy_rejected_reason',
  'bank_account_copy_rejected_reason',
  'pp_20_copy_rejected_reason',
  'company_confirmation_copy_rejected_reason',
  'signature_rejected_reason',
] as const;

export const POS_SUBSCRIPTION_STATUS = {
  DRAFT: 'DRAFT',
  CREATED: 'CREATED',
  VERIFIED: 'VERIFIED',
  APPROVED: 'APPROVED',
  EQUIPMENT_DELIVERING: 'EQUIPMENT_DELIVERING',
  EQUIPMENT_DELIVERED: 'EQUIPMENT_DELIVERED',
  ACTIVE: 'ACTIVE',
  PENDING_CANCELLATION: 'PENDING_CANCELLATION',
  SUSPENDED: 'SUSPENDED',
  CANCELED: 'CANCELED',
} as const;

/** The apps that an employee may use. */
export const EmployeeAccessibleMode = {ALL: 'ALL', POS: 'POS'} as const;

/** Fields of the form for a new employee: the phone number or email address with which the employee signs in. */
export const EmployeeVerificationType = {PHONE: 'userPhone', EMAIL: 'userEmail'} as const;
